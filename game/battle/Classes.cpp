#include "game/battle/Classes.hpp"

#include "game/battle/Gameplay.hpp"
#include "game/battle/cutscene/CutSceneManager.hpp"
#include "game/battle/cutscene/CutSceneUIController.hpp"

namespace game {

void ListBattleClasses() { Class::List<Gameplay, CutSceneManager, CutSceneUIController, CutSceneUIEvent>(); }

}  // namespace game
