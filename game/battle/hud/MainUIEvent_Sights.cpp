/*
 * Matches the sights to the gun in hand. UpdateGunType takes up the gun and chooses between the
 * automatic sight and the target panel, and UpdateTaget sizes the panel by the gun's spread.
 * SetVisibleTargetPanel calls them in that order after a delay, or switches both sights off. The
 * scope's methods connect the zoom slider with the gun, which holds the zoom itself.
 */
#include "engine/assets/Resources.hpp"
#include "engine/core/Log.hpp"
#include "engine/drawing/Mesh.hpp"
#include "engine/drawing/ScreenModel.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/battle/cutscene/CutSceneManager.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/hud/TargetPanel.hpp"
#include "game/battle/hud/ZoomSlider.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/GunInfos.hpp"
#include "game/battle/player/OverHeatUIControl.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/player/UpgradeWeaponRecord.hpp"
#include "game/battle/shots/Gunfire.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {

// ---- The gun in hand

void MainUIEvent::UpdateGunType() {
    const Ref<Gunfire> gunfire = Gunfire::instance();
    gunfire->TakeUpGun();
    // Read after TakeUpGun, so that the row is the one this call leaves in place. Without a row
    // the sights stay as they were.
    const Row<UpgradeWeaponRecord> gun = gunfire->gunConfigCur;
    if (!gun) return;

    ShowZoomControls();
    const bool aimsByItself = static_cast<GunType>(gun->gunType) == GunType::AutoAim;
    TargetAutoAim->SetTreeOn(aimsByItself);
    // The automatic sight replaces the target panel, so the panel is cleared and the rest is
    // skipped.
    if (aimsByItself) return targetPanel->DisableAll();
    targetPanel->SetTypeTarget(*gun);
    gunfire->VisibleAllTarget();
}

void MainUIEvent::UpdateTaget() {
    constexpr float UnitsPerSpread = 5;
    if (ZSystem::instance()->curSceneID == SceneID::Map) return;
    const GunController& gun = Gun();
    // A value that is no number would carry on into the sight, so it is logged and the last good
    // width stays. Otherwise a radius of 4 becomes 20 units.
    if (std::isnan(gun.curRadius))
        return Log::Error("The gun's spread is no number, at {} percent of {}", gun.curAccuracy, gun.maxRadius);
    targetPanel->UpdateAccuracy(gun.curRadius * UnitsPerSpread);
}

void MainUIEvent::UpdatePicGun(int gunId) {
    const Row<ItemConfig> gun = ConfigManager::instance()->configItem()->GetConfigByID(gunId);
    if (!gun) return;
    // If no model is found, the earlier picture remains, but the overheat display is still
    // refreshed for the new gun.
    if (const Ref<Mesh> model = Resources::Get<Mesh>("Guns/Arsenal/" + gun->animName)) gunPicIngame->mesh = model;
    if (overHeat) overHeat->RefreshInGame(gunId);
}

Routine MainUIEvent::SetVisibleTargetPanel(float delay, bool visible) {
    co_await Seconds(delay);
    if (visible) {
        UpdateGunType();
        UpdateTaget();
    } else {
        targetPanel->DisableAll();
        TargetAutoAim->SetTreeOn(false);
    }
    // Evaluated after the wait, so it goes by the gun held by then. The line is set in both
    // directions, which also switches it off for any other gun or during a cutscene.
    const bool aimsCrossbow = Gun().gunID == GunInfos::Crossbow_001 && !*CutSceneManager::isPlayingCutScene;
    Gun().directionLineForCrossbow->SetOn(visible && aimsCrossbow);
}

// ---- The scope

/// Only the sniper's rifle has the clips that raise a scope.
void MainUIEvent::ShowZoomControls() {
    btnZoom->SetOn(Gun().IsSniperGun());
    zoomSlider->Object().SetOn(Gun().IsSniperGun());
}

void MainUIEvent::BtnZoom() { Gun().SniperZoom(); }

void MainUIEvent::ShowZoomSniperUI(bool isShown) {
    SetAllOn(lsHideForSniperZoom, !isShown);
    sniperZoom->SetOn(isShown);
    // The depth changes sign with the scope: 1 while it is up and -1 otherwise.
    btnFireBG->SetDepth(isShown ? 1 : -1);
    zoomSlider->Zoom(isShown);
}

void MainUIEvent::SetZoomValue(float value) { sendSlider->SetValue(value); }

void MainUIEvent::UpdateZoomValue() { Log::Debug("The zoom slider stands at {}", sendSlider->GetValue()); }

void MainUIEvent::AskForZoom(float share) {
    // The share is stored first, because the call below takes no argument.
    Gun().zoom = share;
    Gun().UpdateZoomSideValue();
}

}  // namespace game
