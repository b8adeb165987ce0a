#include "game/shop/guns/ControlItemShopUpgradeEffect.hpp"

#include "engine/animation/Spline.hpp"
#include "engine/audio/SoundSource.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/drawing/Particles.hpp"
#include "engine/tween/WidgetTweenKinds.hpp"
#include "engine/ui/Label.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeaponUpgradeEffect.hpp"
#include "game/hub/sound/SoundManager.hpp"
#include "game/profile/UserData.hpp"

namespace game {
namespace {

constexpr float SecondsBeforeMusicReturns = 0.75f;

bool AreSoundEffectsOn() { return Profile().isEnableSoundEffect; }

Ref<Spline> SplineOf(Ref<SceneObject> pair, int index) {
    const Ref<SceneObject> way = pair ? pair->Child(index) : nullptr;
    return way ? way->Get<Spline>() : nullptr;
}

void PlaceParticles(Particles& particles, const Vec3& place, const Vec3& scale) {
    particles.Object().SetLocalPosition(place);
    particles.Object().SetLocalScale(scale);
}

}  // namespace

void ControlItemShopUpgradeEffect::Describe(ClassList<ControlItemShopUpgradeEffect>& it) {
    FIELDS(Freeze, Black, Splines, Smoke, UpgradeFinish, UpgradeProcess1, UpgradeProcess2, SoundUpgrade);
}

bool ControlItemShopUpgradeEffect::StartEffectUpgradeGun(std::uint16_t itemId, Handler<> finished, Ref<Label> level) {
    const Row<ConfigWeaponUpgradeEffectRecord> row =
        ConfigManager::instance()->configItemUpgradeEffect()->GetConfigByID(itemId);
    const Ref<SceneObject> pair = row ? Splines->Child(row->picName) : nullptr;
    spline1 = SplineOf(pair, 0);
    spline2 = SplineOf(pair, 1);
    if (!spline1 || !spline2 || !IsActive()) return false;

    finishAction = std::move(finished);
    levelText = level;
    t = 0;
    TimeProcessUpgrade = row->timeprocess;
    PlaceParticles(*UpgradeFinish, Vec3(row->finaleffectx, row->finaleffecty, 0),
                   Vec3(row->finaleffectscalex, row->finaleffectscaley, row->finaleffectscalez));
    PlaceParticles(*Smoke, Vec3(row->smokeeffectx, row->smokeeffecty, 0),
                   Vec3(row->smokeeffectscalex, row->smokeeffectscaley, row->smokeeffectscalez));

    upgradeEffectStep = StepGunUpgradeEffect::PreProcessing;
    Smoke->Play();
    PlaceSparks();
    Freeze->SetOn(true);
    Black->SetOn(true);
    if (AreSoundEffectsOn()) {
        SoundManager::instance()->SetBackSoundVolume(0);
        SoundUpgrade->Play();
    }
    return true;
}

void ControlItemShopUpgradeEffect::OnFrame() {
    using enum StepGunUpgradeEffect;
    switch (upgradeEffectStep) {
    case PreProcessing:
        UpgradeProcess1->Play();
        UpgradeProcess2->Play();
        upgradeEffectStep = Processing;
        break;
    case Processing:
        t = TimeProcessUpgrade > 0 ? t + Clock::FrameTime() / TimeProcessUpgrade : 1;
        PlaceSparks();
        if (t >= 1) EndProcessing();
        break;
    case StarEffect: Run(PlayStarEffect()); break;
    case Finish: EndEffect(); break;
    default: break;
    }
}

void ControlItemShopUpgradeEffect::OnDisable() {
    if (IsPlaying() && !Object().IsDying()) EndEffect();
}

void ControlItemShopUpgradeEffect::PlaceSparks() {
    UpgradeProcess1->Object().SetPosition(spline1->PositionAt(t));
    UpgradeProcess2->Object().SetPosition(spline2->PositionAt(t));
}

void ControlItemShopUpgradeEffect::EndProcessing() {
    SoundUpgrade->Stop();
    for (const Ref<Particles> particles : {Smoke, UpgradeProcess1, UpgradeProcess2}) particles->Stop();
    upgradeEffectStep = StepGunUpgradeEffect::StarEffect;
}

Routine ControlItemShopUpgradeEffect::PlayStarEffect() {
    upgradeEffectStep = StepGunUpgradeEffect::PreFinish;
    for (const Ref<WidgetTween> tween : levelText->Object().GetAll<WidgetTween>()) tween->Restart();
    co_await Seconds(levelText->Get<TweenScale>()->duration);
    upgradeEffectStep = StepGunUpgradeEffect::Finish;
}

void ControlItemShopUpgradeEffect::EndEffect() {
    Freeze->SetOn(false);
    Black->SetOn(false);
    UpgradeFinish->Play();
    upgradeEffectStep = StepGunUpgradeEffect::None;
    std::exchange(finishAction, {})();

    const Ref<SoundManager> sounds = SoundManager::instance();
    if (AreSoundEffectsOn()) sounds->SetBackSoundVolume(1, SecondsBeforeMusicReturns);
    sounds->PlayAudio2D(EffectID::UpgradeSuccess);
}

}  // namespace game
