#include "game/battle/effects/DelayedEffects.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Random.hpp"
#include "engine/drawing/Particles.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/scene/Template.hpp"

namespace game {

void PlayParticle::Describe(ClassList<PlayParticle>& it) { FIELDS(delayFrom, delayTo); }

void PlayParticle::PlayEffectRandom() { Run(PlayEffectDelay(Random::Shared().Real(delayFrom, delayTo))); }

Routine PlayParticle::PlayEffectDelay(float delay) {
    co_await Seconds(delay);
    const Ref<Particles> system = Get<Particles>();
    system->Stop();
    system->Play();
    PlayEffectRandom();
}

void playEF::Describe(ClassList<playEF>& it) { FIELDS(Effect, DelayPlay, RandomPlay, RandomFrom, RandlomTo); }

void playEF::OnStart() {
    if (RandomPlay) DelayPlay = Random::Shared().Real(RandomFrom, RandlomTo);
    Run(playEffect());
}

Routine playEF::playEffect() {
    co_await Seconds(DelayPlay);
    Scenes::CopyAt(Effect, Object().Position(), Object().Rotation(), Object());
}

}  // namespace game
