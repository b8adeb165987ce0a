#pragma once

#include <string>
#include <vector>

namespace standins {

/// Answers in place of each server and outside service that the settings do not name, and fills those settings.
/// Call it once the data folder and the settings are known, before the game starts.
void Install();

/// One line for each thing in the stand-ins' content that does not resolve. The lines are logged too.
std::vector<std::string> CheckContent();

}  // namespace standins
