#include "game/battle/Classes.hpp"

#include "game/battle/Gameplay.hpp"
#include "game/battle/ambient/DisplayAids.hpp"
#include "game/battle/ambient/Ornaments.hpp"
#include "game/battle/ambient/ScriptedEffects.hpp"
#include "game/battle/ambient/Weather.hpp"
#include "game/battle/crossbow/Arrow.hpp"
#include "game/battle/crossbow/ArrowInEnv.hpp"
#include "game/battle/crossbow/DummyTargets.hpp"
#include "game/battle/crossbow/TargetObject.hpp"
#include "game/battle/cutscene/CutSceneAction.hpp"
#include "game/battle/cutscene/CutSceneElements.hpp"
#include "game/battle/cutscene/CutSceneManager.hpp"
#include "game/battle/cutscene/CutSceneObjAction.hpp"
#include "game/battle/cutscene/CutSceneUIController.hpp"
#include "game/battle/cutscene/ZCutsceneManager.hpp"
#include "game/battle/cutscene/ZombieCutscene.hpp"
#include "game/battle/drone/Drone.hpp"
#include "game/battle/luckygift/GiftRouteManager.hpp"
#include "game/battle/popups/BuyArrowUIController.hpp"
#include "game/battle/popups/DroneReceivePopup.hpp"
#include "game/battle/popups/GuiHandSkinInfo.hpp"
#include "game/battle/popups/GuiSpawnZombieEvent.hpp"
#include "game/battle/popups/GuiWaveCompletedController.hpp"
#include "game/battle/popups/NewFeaturePopup.hpp"
#include "game/battle/popups/WaitingPopup.hpp"
#include "game/battle/shots/Gunfire.hpp"

namespace game {

void ListBattleClasses() {
    Class::List<Gameplay, Gunfire, CutSceneManager, CutSceneUIController, CutSceneUIEvent>();
    Class::List<CutSceneItem, CutSceneElemBase, CutSceneElemSimple, CutSceneElemRoute, CutSceneElemRouteAnim>();
    Class::List<CutSceneObjAction, CutSceneObjActionRotate, CutSceneWindowBreak>();
    Class::List<NewFeaturePopupController, NewFeaturePopup, GuiHandSkinInfo, DroneReceivePopup, WaitingPopup>();
    Class::List<GuiSpawnZombieController, GuiSpawnZombieEvent, GuiWaveCompletedController, GuiWaveCompletedEvent>();
    Class::List<BuyArrowUIController>();
    Class::List<CutSceneSound, CutSceneAction, ZombieCutscene, ZCutsceneManager>();
    Class::List<Arrow, ArrowInEnv, TargetObject, BossArea, DummyTarget, DummyTargetManager>();
    Class::List<Drone, GiftRouteManager, LuckyGiftController>();
    Class::List<YAnimator, MyRotation, RandomizeColor, Enviroment_Cloud, Enviroment_Snow>();
    Class::List<SC_EF_LightAnim_01, SC_EF_DisWakeUp_01, SC_EF_ShellEF_01, speedController>();
    Class::List<MultiLightmapData, SortingLayerName, RadialBlurFilter, AutoCheckSpriteAtlat, Explorer, DebugPoint>();
}

}  // namespace game
