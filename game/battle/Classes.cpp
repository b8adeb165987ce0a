#include "game/battle/Classes.hpp"

#include "game/battle/Gameplay.hpp"
#include "game/battle/cutscene/CutSceneAction.hpp"
#include "game/battle/cutscene/CutSceneElements.hpp"
#include "game/battle/cutscene/CutSceneManager.hpp"
#include "game/battle/cutscene/CutSceneObjAction.hpp"
#include "game/battle/cutscene/CutSceneUIController.hpp"
#include "game/battle/cutscene/ZombieCutscene.hpp"
#include "game/battle/popups/BuyArrowUIController.hpp"
#include "game/battle/popups/DroneReceivePopup.hpp"
#include "game/battle/popups/GuiHandSkinInfo.hpp"
#include "game/battle/popups/GuiSpawnZombieEvent.hpp"
#include "game/battle/popups/GuiWaveCompletedController.hpp"
#include "game/battle/popups/NewFeaturePopup.hpp"
#include "game/battle/popups/WaitingPopup.hpp"
#include "game/battle/scene/TargetObject.hpp"

namespace game {

void ListBattleClasses() {
    Class::List<Gameplay, CutSceneManager, CutSceneUIController, CutSceneUIEvent, TargetObject>();
    Class::List<CutSceneItem, CutSceneElemBase, CutSceneElemSimple, CutSceneElemRoute, CutSceneElemRouteAnim>();
    Class::List<CutSceneObjAction, CutSceneObjActionRotate, CutSceneWindowBreak>();
    Class::List<CutSceneSound, CutSceneAction, ZombieCutscene>();
    Class::List<NewFeaturePopupController, NewFeaturePopup, GuiHandSkinInfo, DroneReceivePopup, WaitingPopup>();
    Class::List<GuiSpawnZombieController, GuiSpawnZombieEvent, GuiWaveCompletedController, GuiWaveCompletedEvent>();
    Class::List<BuyArrowUIController>();
}

}  // namespace game
