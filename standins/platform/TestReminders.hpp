#pragma once

namespace standins {

/// No device is there to show the reminders later. Scripts check "reminders" in its place: a line for each that is
/// pending, such as "2027-01-06 12:00 Your daily reward is waiting."
void NameRemindersForScripts();

}  // namespace standins
