#pragma once

namespace game {

void ListEventsClasses();

}  // namespace game
