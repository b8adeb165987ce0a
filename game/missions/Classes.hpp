#pragma once

namespace game {

void ListMissionClasses();

}  // namespace game
