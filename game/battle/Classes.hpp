#pragma once

namespace game {

void ListBattleClasses();

}  // namespace game
