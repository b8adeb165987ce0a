#pragma once

namespace game {

void ListMissionPanelClasses();

}  // namespace game
