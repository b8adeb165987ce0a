#pragma once

namespace game {

void ListEquipClasses();

}  // namespace game
