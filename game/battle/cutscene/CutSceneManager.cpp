#include "game/battle/cutscene/CutSceneManager.hpp"

namespace game {

void CutSceneManager::SkipCutScence() { PENDING("starts the battle"); }

}  // namespace game
