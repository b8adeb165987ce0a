/*
 * Drives two displays of the search for the plane, a progress bar with a percentage and a
 * countdown. HighlightScanningProgressBar fills the bar and locks it, so ordinary updates are
 * dropped until ResetScanningProgressBar opens it again. StartDetectPlane sets the timer, and
 * UpdateDetectPlaneCountdown takes the frame time off it and raises detectPlane_Overtime at zero.
 * The rest hides or moves pieces for an AR battle and answers slider changes.
 */
#include <algorithm>

#include "engine/core/Clock.hpp"
#include "engine/tween/WidgetTween.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/hud/TextIds.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/scene/MyProgressBar.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {
namespace {

/// The hint shows only after the countdown has run for a while.
void DelayScanningHint(Ref<SceneObject> hint) {
    constexpr float HintDelay = 3;
    if (!hint) return;
    hint->Get<Label>()->SetText(ZUtil::GetString(TextId::ScanningHint));
    hint->Get<WidgetTween>()->delay = HintDelay;
    hint->Get<WidgetTween>()->Restart();
    // Scale zero keeps the hint out of sight while its tween waits out the delay.
    hint->SetLocalScale(0);
}

void SetScanningPulse(const MyProgressBar& bar, bool on) {
    const Ref<WidgetTween> pulse = bar.fore->Below<WidgetTween>(Which::Any);
    if (!pulse) return;
    // Rewound before it is switched, so that a stopped pulse rests in its first state and not
    // halfway.
    pulse->Rewind();
    pulse->SetOn(on);
}

}  // namespace

void MainUIEvent::UpdateScanningProgress(float share, bool isForced) {
    // A forced update gets through the lock but does not lift it.
    if (canUpdateScanningProgressBar || isForced) ShowScanning(share, TextId::Scanning);
}

void MainUIEvent::HighlightScanningProgressBar() {
    canUpdateScanningProgressBar = false;
    SetScanningPulse(*ScanningProgress, true);
    ShowScanning(1, TextId::PlaneFound);
}

void MainUIEvent::ResetScanningProgressBar() {
    canUpdateScanningProgressBar = true;
    SetScanningPulse(*ScanningProgress, false);
    ShowScanning(0, TextId::Scanning);
}

void MainUIEvent::ShowScanning(float share, int textId) {
    ScanningProgress->SetValue(share);
    // The bar takes the exact share and only the text is rounded: 0.256 reads as 26%.
    ScanningText->SetText(ZUtil::GetString(textId) + " " + ToText(Nearest(share * 100)) + "%");
}

void MainUIEvent::StartDetectPlane() {
    detectPlane_Timer = DETECT_PLANE_TIME;
    detectPlane_Overtime = false;
}

void MainUIEvent::UpdateDetectPlaneCountdown() {
    // Read before the timer is lowered, so the frame that reaches zero still shows it. The next
    // call finds the display on and the count over, starts the hint once and hides the display.
    const bool isCounting = detectPlane_Timer > 0;
    if (!isCounting && DetectPlaneCountdown->IsOn()) DelayScanningHint(DetectPlaneCountdown->Child("Hint2"));
    DetectPlaneCountdown->SetOn(isCounting);
    if (const Ref<SceneObject> indicator = Player().indicator) indicator->SetOn(false);
    if (!isCounting) return;

    // The limit makes the timer end at exactly zero, which the comparison below relies on.
    detectPlane_Timer = std::max(detectPlane_Timer - Clock::FrameTime(), 0.f);
    DetectPlaneCountdown_Minute->SetTextUnhooked(ZSystem::ParseMinute(detectPlane_Timer));
    DetectPlaneCountdown_Second->SetTextUnhooked(ZSystem::ParseSecond(detectPlane_Timer));
    if (detectPlane_Timer == 0) detectPlane_Overtime = true;
}

void MainUIEvent::HideObjsForARBattle() {
    SetAllOn(ObjsToHideInARBattle, false);
    // The lift of 60 is added to the present position, so each call raises these two again.
    for (const Ref<SceneObject> lifted : {bulletIcon, bulletText})
        if (lifted) UpdatePos({lifted}, {0, 60, 0});
}

void MainUIEvent::AutoHideSlider(Ref<Slider> slider) {
    // Hides the front for a value that is practically zero: 0.000001 comes to 0.1 and counts as
    // empty, while 0.5 comes to 50000 and keeps it on.
    slider->front->Object().SetOn(Whole(slider->GetValue() * 100'000) != 0);
}

void MainUIEvent::ProgressPowChange(Ref<Slider> slider) {
    if (spForeProgress) spForeProgress->SetFill(slider->GetValue());
}

}  // namespace game
