#pragma once

namespace game {

void ListBattleEffectClasses();

}  // namespace game
