#include "game/battle/Classes.hpp"

#include "game/battle/Gameplay.hpp"
#include "game/battle/cutscene/CutSceneManager.hpp"
#include "game/battle/cutscene/CutSceneUIController.hpp"
#include "game/battle/scene/TargetObject.hpp"

namespace game {

void ListBattleClasses() {
    Class::List<Gameplay, CutSceneManager, CutSceneUIController, CutSceneUIEvent, TargetObject>();
}

}  // namespace game
