#pragma once

namespace game {

void ListCrossbowEventClasses();

}  // namespace game
