/*
 * Names five fields for the class list, shows or hides the whole screen by its scale, and hands a
 * zoom value to sendSlider. Most of the other methods do nothing but call PENDING with a short
 * text. Two go further: SetLastHit also calls the battle's WinDelay, and IsRunLastHit also returns
 * a value.
 */
#include "engine/core/ClassList.hpp"
#include "engine/ui/Slider.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/hud/EndlessProcessUI.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/hud/TargetPanel.hpp"
#include "game/battle/hud/ZoomSlider.hpp"

namespace game {

// The names given to FIELDS have to match members of MainUIEvent, so renaming one of those members
// means changing this list as well.
void MainUIEvent::Describe(ClassList<MainUIEvent>& it) {
    FIELDS(targetPanel, sendSlider, zoomSlider, waveBonusDialog, endlessProcess);
}

// Hiding works by scale zero and not by switching the object off, so the on and off states of the
// children are left as they were. Showing sets the scale to 1, which overwrites any other scale
// the object had.
void MainUIEvent::VisibleAll(bool visible) { Object().SetLocalScale(visible ? 1.f : 0.f); }

void MainUIEvent::Show() { PENDING("is still to be built"); }
void MainUIEvent::HideAll() { PENDING("is still to be built"); }
void MainUIEvent::SetLastHit() {
    PENDING("slows the game for the finish");
    // The delay of 3.5 is handed to the battle's own object; nothing is timed or remembered here.
    Gameplay::instance()->WinDelay(3.5f);
}
bool MainUIEvent::IsRunLastHit() const {
    PENDING("is still to be built");
    // An empty initialiser for a bool is false, so callers are told that no last hit is running.
    return {};
}
void MainUIEvent::FireDoneEvent() { PENDING("is still to be built"); }
void MainUIEvent::FireDoneEventByOther(Ref<SceneObject>, Vec3, int, GunType) { PENDING("is still to be built"); }
void MainUIEvent::CheckMultiKill(int) { PENDING("is still to be built"); }
void MainUIEvent::StopNormalBulletTrail() { PENDING("is still to be built"); }
void MainUIEvent::StopGunAnimation() { PENDING("is still to be built"); }
Routine MainUIEvent::SetVisibleTargetPanel(float, bool) {
    PENDING("is still to be built");
    // This makes the function a coroutine. Without it the body would have to return a Routine
    // object itself.
    co_return;
}
void MainUIEvent::AddTargetCrosshair(int, Ref<FastCollider>) { PENDING("is still to be built"); }
void MainUIEvent::ShowZoomSniperUI(bool) { PENDING("is still to be built"); }
// The value goes to the slider as it comes, with no limit applied here, and sendSlider must be set
// before the first call.
void MainUIEvent::SetZoomValue(float value) { sendSlider->SetValue(value); }
void MainUIEvent::UpdateGunType() { PENDING("is still to be built"); }
void MainUIEvent::UpdateTaget() { PENDING("is still to be built"); }
void MainUIEvent::UpdatePicGun(int) { PENDING("is still to be built"); }
void MainUIEvent::UpdateMissionProgressPos(Row<UpgradeWeaponRecord>) { PENDING("is still to be built"); }
void MainUIEvent::SetProgressVisible(bool) { PENDING("is still to be built"); }
void MainUIEvent::UpdateChallengeStatus(Row<ChallengeChecker>) { PENDING("is still to be built"); }
void MainUIEvent::ActiveAlert(int, std::string_view, int, std::string_view, float) { PENDING("is still to be built"); }
void MainUIEvent::ShowWaveBonus(int) { PENDING("is still to be built"); }
void MainUIEvent::HideWaveBonus() { PENDING("is still to be built"); }
void MainUIEvent::GiveBonusRage(float) { PENDING("is still to be built"); }
void MainUIEvent::AddWorldOpsScore(int) { PENDING("is still to be built"); }
void MainUIEvent::AddSpecialWeaponTrialScore(int) { PENDING("is still to be built"); }
void MainUIEvent::PlayModActiveEffect(ModType) { PENDING("is still to be built"); }
void MainUIEvent::BehitVenom(float) { PENDING("is still to be built"); }
void MainUIEvent::BehitVenomOrange(float) { PENDING("is still to be built"); }
void MainUIEvent::BehitToad() { PENDING("is still to be built"); }
void MainUIEvent::SetActiveBtnReloadEffect(bool) { PENDING("switches the glow of the reload button"); }
void MainUIEvent::DisableEffect() { PENDING("is still to be built"); }
void MainUIEvent::DisableGrenadeAndAidEffect() { PENDING("is still to be built"); }
void MainUIEvent::BeginDisableFireEffect() { PENDING("is still to be built"); }
void MainUIEvent::UpdateCheatBoostRewardEndlessLabel() { PENDING("is still to be built"); }
void MainUIEvent::HighlightScanningProgressBar() { PENDING("is still to be built"); }
void MainUIEvent::ResetScanningProgressBar() { PENDING("is still to be built"); }
void MainUIEvent::StopDetectPlane() { PENDING("is still to be built"); }

}  // namespace game
