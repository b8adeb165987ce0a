#include "game/battle/effects/SC_EF_LoadEF_01.hpp"

#include <utility>

#include "engine/animation/ClipPlayer.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/core/Random.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/scene/Template.hpp"

namespace game {
namespace {

constexpr std::size_t ShortestClipName = 2;
constexpr float ScaleOutOfSight = 0.0001f;

float DrawWithin(float reach) { return Random::Shared().Real(-reach, reach); }

}  // namespace

void SC_EF_LoadEF_01::Describe(ClassList<SC_EF_LoadEF_01>& it) {
    FIELDS(startFlag, clipObject, clipName, DelayAnimation, Effect1, shrinksAway, PosEffect1, RandomPosEf, DelayEffect1,
           hideObject, DelayDeactive, Effect2, PosEffect2, DelayEffect2);
}

void SC_EF_LoadEF_01::OnFrame() {
    if (!std::exchange(startFlag, false)) return;
    if (clipName.size() >= ShortestClipName) Run(PlayClip());
    if (Effect1) Run(ShowFirstEffect());
    if (hideObject) Run(Hide());
    if (Effect2) Run(ShowSecondEffect());
}

Routine SC_EF_LoadEF_01::PlayClip() {
    co_await Seconds(DelayAnimation);
    clipObject->Get<ClipPlayer>()->Play(clipName);
}

Routine SC_EF_LoadEF_01::ShowFirstEffect() {
    co_await Seconds(DelayEffect1);
    if (shrinksAway) Object().SetLocalScale(Vec3(ScaleOutOfSight));
    const Vec3 offset{DrawWithin(RandomPosEf.x), DrawWithin(RandomPosEf.y), DrawWithin(RandomPosEf.z)};
    Scenes::Copy(Effect1, PosEffect1)->SetLocalPosition(offset);
}

Routine SC_EF_LoadEF_01::Hide() {
    co_await Seconds(DelayDeactive);
    hideObject->SetOn(false);
}

Routine SC_EF_LoadEF_01::ShowSecondEffect() {
    co_await Seconds(DelayEffect2);
    Scenes::Copy(Effect2, PosEffect2)->SetLocalPosition({});
}

}  // namespace game
