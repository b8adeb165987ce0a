#include "game/battle/ambient/Weather.hpp"

#include "engine/assets/Resources.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Text.hpp"
#include "engine/drawing/Particles.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/scene/Template.hpp"
#include "engine/tween/WidgetTweenKinds.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {
namespace {

constexpr std::string_view CloudTemplate = "Prefab/UI/BigMap/Cloud";
constexpr int KindsOfCloud = 6;
constexpr float SecondsBetweenClouds = 10;
// How far outside the sky's edges a cloud begins and ends, and how far inside them it stays.
constexpr float CloudsBeforeLeft = 250, CloudsPastRight = 750, CloudsWithinHeight = 100;

}  // namespace

// ---- Clouds

void Enviroment_Cloud::Describe(ClassList<Enviroment_Cloud>& it) {
    FIELDS(Top, Bottom, Left, Right, Container, ViewCamera);
}

void Enviroment_Cloud::OnFrame() {
    GenerateCloud();
    Object().SetLocalPosition(CameraPos - ViewCamera->LocalPosition());
}

void Enviroment_Cloud::GenerateCloud() {
    if (!*ZSystem::useMapEffect_Cloud) return;
    for (int count = Container->ChildCount(); count < MAX_CLOUD; ++count)
        AddCloud(SecondsBetweenClouds * static_cast<float>(MAX_CLOUD - 1 - count));
}

void Enviroment_Cloud::AddCloud(float delay) {
    const float height =
        chance.Real(Bottom->LocalPosition().y + CloudsWithinHeight, Top->LocalPosition().y - CloudsWithinHeight);
    const Ref<SceneObject> cloud = Scenes::Copy(Resources::Get<Template>(CloudTemplate), Container);
    cloud->SetLocalScale(chance.Real(1, 2));

    const Ref<Sprite> sprite = cloud->Get<Sprite>();
    sprite->SetSpriteName("Cloud_" + ToText(chance.Between(1, KindsOfCloud)));
    sprite->NaturalSize();

    const Ref<TweenPosition> drift = cloud->Get<TweenPosition>();
    drift->from = {Left->LocalPosition().x - CloudsBeforeLeft, height, 0};
    drift->to = {Right->LocalPosition().x + CloudsPastRight, height, 0};
    drift->duration = static_cast<float>(chance.Below(50, 70));
    drift->delay = delay;
    drift->finished.Add(this, &Enviroment_Cloud::DestroyAndReborn);
    drift->Restart();
}

/// The clouds that have crossed the sky go; the next frame brings new ones.
void Enviroment_Cloud::DestroyAndReborn() {
    for (const Ref<SceneObject> cloud : Container->Children())
        if (cloud->Get<TweenPosition>()->Progress() >= 1) cloud->Destroy();
}

// ---- Snow

void Enviroment_Snow::Describe(ClassList<Enviroment_Snow>& it) {
    FIELDS(SnowParticles, sleepTime, CurverParAnim, Duration, StrengtWind, StartNow);
}

void Enviroment_Snow::OnFixedStep() {
    if (std::exchange(StartNow, false)) BeginGust();
    if (IsRandom) Blow();
    if (IsRandom) return;
    timeCountFrequence += Clock::FixedStep();
    StartNow = timeCountFrequence > static_cast<float>(durationFrequence);
}

void Enviroment_Snow::BeginGust() {
    IsRandom = true;
    timeCount = 0;
    SnowParticles->rate = static_cast<float>(chance.Below(30, 50));
    SnowParticles->Object().ForEachChild([](SceneObject& child) { child.SetOn(true); });
    directionPar = chance.Below(100) < 51 ? -1 : 1;
}

void Enviroment_Snow::Blow() {
    timeCount += Clock::FixedStep();
    const float wind = CurverParAnim.At(timeCount / Duration) / StrengtWind * directionPar;
    for (Particle& flake : SnowParticles->Live()) flake.velocity = {wind, 0, 0};
    if (timeCount > Duration) BeginPause();
}

void Enviroment_Snow::BeginPause() {
    IsRandom = false;
    timeCountFrequence = 0;
    SnowParticles->rate = static_cast<float>(chance.Below(10, 15));
    durationFrequence = chance.Below(Whole(sleepTime.x), Whole(sleepTime.y));
}

}  // namespace game
