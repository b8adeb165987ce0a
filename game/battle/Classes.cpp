#include "game/battle/Classes.hpp"

#include "game/battle/Gameplay.hpp"
#include "game/battle/cutscene/CutSceneAction.hpp"
#include "game/battle/cutscene/CutSceneElements.hpp"
#include "game/battle/cutscene/CutSceneManager.hpp"
#include "game/battle/cutscene/CutSceneObjAction.hpp"
#include "game/battle/cutscene/CutSceneUIController.hpp"
#include "game/battle/cutscene/ZombieCutscene.hpp"
#include "game/battle/scene/TargetObject.hpp"

namespace game {

void ListBattleClasses() {
    Class::List<Gameplay, CutSceneManager, CutSceneUIController, CutSceneUIEvent, TargetObject>();
    Class::List<CutSceneItem, CutSceneElemBase, CutSceneElemSimple, CutSceneElemRoute, CutSceneElemRouteAnim>();
    Class::List<CutSceneObjAction, CutSceneObjActionRotate, CutSceneWindowBreak>();
    Class::List<CutSceneSound, CutSceneAction, ZombieCutscene>();
}

}  // namespace game
