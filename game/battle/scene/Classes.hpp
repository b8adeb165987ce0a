#pragma once

namespace game {

void ListBattleSceneClasses();

}  // namespace game
