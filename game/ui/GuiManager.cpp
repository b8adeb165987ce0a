#include "game/ui/GuiManager.hpp"

#include <utility>

#include "engine/assets/Resources.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/scene/Template.hpp"
#include "engine/script/NamedValues.hpp"
#include "engine/ui/Atlas.hpp"
#include "engine/ui/Font.hpp"
#include "game/battle/hud/ShowDamageController.hpp"
#include "game/battle/popups/GuiHandSkinInfo.hpp"
#include "game/battle/scene/AutoPlay.hpp"
#include "game/events/FrankensteinEvent.hpp"
#include "game/events/StPatrickEvent.hpp"
#include "game/events/crossbow/EventGunTrial.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/loading/LoadingManager.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/profile/UserData.hpp"
#include "game/profile/eShowDamage.hpp"
#include "game/screens/GuiFeedBack.hpp"
#include "game/screens/GuiFeedBackSniper.hpp"
#include "game/screens/RemindLoginFB.hpp"
#include "game/screens/options/NoticeControl.hpp"
#include "game/services/ads/GuiWatchVideo.hpp"
#include "game/tutorial/TutorialManager.hpp"
#include "game/tutorial/ZTutorialManager.hpp"
#include "game/ui/AutoEnableUIPanel.hpp"
#include "game/ui/ManualScale.hpp"
#include "game/ui/SwitchIfAlive.hpp"
#include "game/ui/TextChangeEff.hpp"

namespace game {
namespace {

constexpr int FramesBeforeReentry = 5;

bool IsMapScene() { return ZSystem::instance()->curSceneID == SceneID::Map; }

}  // namespace

void GuiManager::Describe(ClassList<GuiManager>& it) {
    FIELDS(_UIcamera, controllers, autoEnableUIPanel, lockAllControl, manualScale, bigMap, curDialogShow, mapGO, goNpc,
           goNpc_AR, trueTypFont, trueTypFontNonLatinh, trueTypFontThai, uiAtlas1, uiAtlas2, uiAtlas3, uiAtlas4,
           uiAtlas5, uiAtlas6, uiAtlasGun1, uiAtlasGun2, uiAtlasGun3, uiAtlasGloveDefault, uiAtlasEventCDN,
           uiAtlasMonkeyEvent, uiAtlasMonkeyEventStatics, uiAtlasLoading1, uiAtlasZBInfoBattle, textChangeEff,
           showDamageController, guiFeedback, feedBackSniper, remindLoginFB, guiWatchVideo, guiHandSkinInfo,
           stpatrickEvent, frankensteinEvent, zTutorialManager);
}

void GuiManager::OnStart() {
    curDialogRoot = curDialogShow;
    const Ref<LoadingManager> loading = LoadingManager::instance();
    loading->LoadingSceneStart.Add(this, &GuiManager::LoadingSceneStart);
    loading->LoadingSceneEnd.Add(this, &GuiManager::LoadingSceneEnd);
    NamedValues::Add("screens", [] { return instance() ? Value(instance()->TextOfScreens()) : Value(); });
}

void GuiManager::OnFrame() {
    StepReentry();
    const Ref<ZSystem> hub = ZSystem::instance();
    if (!hub) return;
    hub->autoPlay().Update();
    hub->UpdateDeliveryTime();
}

void GuiManager::LoadingSceneStart() {
    lockAllControl->SetTreeOn(true);
    if (IsMapScene()) autoEnableUIPanel->Undo();
}

void GuiManager::LoadingSceneEnd() {
    lockAllControl->SetTreeOn(false);
    if (!IsMapScene()) {
        HideAll();  // else what was open on the map may stand in front of the battle, whichever way led there
        return autoEnableUIPanel->DisableAllUIPanel();
    }
    if (std::exchange(autoShowQ, false)) {
        reentry = Reentry::RegionMap;
    } else if (std::exchange(autoShowMonkeyEvent, false)) {
        reentry = Reentry::EventWeek;
    } else {
        return;
    }
    lockAllControl->SetTreeOn(true);
    curCountFrame = 0;
}

void GuiManager::StepReentry() {
    if (reentry == Reentry::None || curCountFrame++ < FramesBeforeReentry) return;
    lockAllControl->SetTreeOn(false);
    const Reentry due = std::exchange(reentry, Reentry::None);
    if (TutorialManager::IsTutorialPlay(TutorialManager::STORIES::FIRSTSTORY, TutorialManager::SPECSTEP::GO_GUN_SHOP))
        return;
    if (due == Reentry::RegionMap) {
        if (!bigMap->BeginFirstDailyReward()) bigMap->EnterRegion();
    } else {
        const Ref<EventGunTrial> event = eventGunTrial();
        event->ShowEventWeek(event->curEventWeek);
    }
}

std::string GuiManager::TextOfScreens() const {
    std::string text;
    for (const Ref<SceneObject> screen : _UIcamera->Object().Children())
        if (screen->IsActive()) text += screen->name + ' ';
    for (const auto& [dialog, replaced] : dicHistoryGOShow)
        text += fmt::format("{}<{} ", replaced ? replaced->name : "", dialog ? dialog->name : "");
    return text;
}

void GuiManager::ShowShow(Ref<SceneObject> goShow, bool showAllChild) {
    if (goShow == curDialogShow) return;
    if (showAllChild) {
        goShow->SetTreeOn(true);
    } else {
        goShow->SetOn(true);
    }
    if (curDialogShow) {
        if (!dicHistoryGOShow.Has(goShow)) dicHistoryGOShow[goShow] = curDialogShow;
        curDialogShow->SetOn(false);
    }
    curDialogShow = goShow;
}

void GuiManager::HideHide(Ref<SceneObject> goHide) {
    if (const Ref<SceneObject>* replaced = dicHistoryGOShow.Find(goHide)) {
        curDialogShow = *replaced;
        dicHistoryGOShow.Remove(goHide);
        SwitchIfAlive(curDialogShow, true);
    }
    goHide->SetOn(false);
}

void GuiManager::HideAll() {
    for (const auto& [dialog, replaced] : std::exchange(dicHistoryGOShow, {})) {
        SwitchIfAlive(dialog, false);
        SwitchIfAlive(replaced, false);
    }
    curDialogShow = curDialogRoot;
}

void GuiManager::HideAllWithDelay(float delay) { Run(HideAllAfter(delay)); }

Routine GuiManager::HideAllAfter(float delay) {
    co_await Seconds(delay);
    HideAll();
}

Routine GuiManager::DeactiveObject(Ref<SceneObject> obj) {
    co_await Seconds(1);
    if (obj) obj->SetTreeOn(false);
}

bool GuiManager::ShowsDamage(int damage, bool crit, bool forceShow) {
    const eShowDamage setting = forceShow ? eShowDamage::Alway : eShowDamage{Profile().showDamageType};
    return damage > 0 && (setting == eShowDamage::Alway || (setting == eShowDamage::IsCrit && crit));
}

void GuiManager::ShowDamage(int damage, bool crit, const Vec3& pos, bool forceShow) {
    if (ShowsDamage(damage, crit, forceShow)) showDamageController->ShowDamage(damage, crit, pos);
}

void GuiManager::ShowNotice() {
    Ref<NoticeControl> notice = Object().Below<NoticeControl>(Which::Any);
    if (!notice) {
        const Ref<Template> original = Resources::Get<Template>("Prefab/UI/Notice");
        notice = Scenes::Copy(original, _UIcamera->Object())->Get<NoticeControl>();
    }
    notice->ShowMe();
}

}  // namespace game
