#include <algorithm>

#include "engine/tween/Tween.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/battle/WaveRules.hpp"
#include "game/battle/effects/EffectPoolManager.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/hud/TargetPanel.hpp"
#include "game/battle/hud/WaveBonusDialog.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/ConfigEndlessReward.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/profile/UserData.hpp"

namespace game {
namespace {

constexpr Vec3 GrownAlert{2, 2, 1};
constexpr float HalfPulseSeconds = 0.5f;
constexpr int SplashesMadeAhead = 2;

}  // namespace

void MainUIEvent::SetUpAlerts() {
    lastAlertLocalScale = alert->Object().LocalScale();
    AlertFinishMove2();
    for (const std::string& splash : {effectBehitVenom, effectBehitToad, effectBehitVenomOrgange})
        if (!splash.empty()) EffectPoolManager::instance()->InitEff(splash, SplashesMadeAhead);
}

// ---- The alert grows and holds, once for each pulse

void MainUIEvent::ActiveAlert(int pulses, std::string_view text, int fontSize, std::string_view colour, float height) {
    pulsesLeft = pulses;
    alert->SetText(text);
    alert->SetFontSize(fontSize);
    alert->SetColour(ZUtil::HexToColor(colour));
    const Vec3 place = alert->Object().LocalPosition();
    alert->Object().SetLocalPosition({place.x, height, place.z});
    GrowAlert();
}

void MainUIEvent::GrowAlert() {
    SetAlertScale(lastAlertLocalScale);
    tweenerAlert = Tween::Scale(alert->Object(), GrownAlert, HalfPulseSeconds,
                                {.easing = Easing::SineOut, .done = On(this, &MainUIEvent::AlertFinishMove)});
}

void MainUIEvent::AlertFinishMove() {
    const auto next = --pulsesLeft > 0 ? &MainUIEvent::GrowAlert : &MainUIEvent::AlertFinishMove2;
    tweenerAlert = Tween::Scale(alert->Object(), GrownAlert, HalfPulseSeconds, {.done = On(this, next)});
}

void MainUIEvent::SetAlertScale(const Vec3& scale) {
    Tween::Kill(tweenerAlert);
    alert->Object().SetLocalScale(scale);
}

// ---- The bonus of an endless wave

void MainUIEvent::ShowWaveBonus(int wave) {
    int gold = 0, cash = 0;
    if (!ConfigManager::instance()->configEndlessReward()->GetRewardByWave(wave, gold, cash)) return;
    const bool isFirstTime = PaysFixedBonus(wave, Profile().CurrentBonusEndlessWave);
    waveBonusDialog->ShowWaveBonus(wave, isFirstTime, gold, cash);
}

void MainUIEvent::HideWaveBonus() { waveBonusDialog->HideWaveBonus(); }

// ---- Splashes and the lucky gift

void MainUIEvent::ShowSplash(std::string_view path, float seconds) {
    if (path.empty()) return;
    const Ref<EffectPoolManager> effects = EffectPoolManager::instance();
    const Ref<SceneObject> splash = effects->SpawnEff(path, targetPanel->Center->Object().Position());
    if (splash && seconds != WholeSplashSeconds) effects->DeSpawnEffByTime(splash, seconds);
}

void MainUIEvent::PlusTimeGift(float seconds) { currentTimeGift = std::max(currentTimeGift - seconds, 0.f); }

}  // namespace game
