#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Template;
}  // namespace engine

namespace game {

/// Plays the particle system of its object again and again, after waits drawn by chance. Nothing carries it.
class PlayParticle : public Component {
public:
    float delayFrom = 2.5f, delayTo = 7.5f;  ///< seconds

    void PlayEffectRandom();
    Routine PlayEffectDelay(float delay);

    static void Describe(ClassList<PlayParticle>& it);

private:
    void OnStart() override { PlayEffectRandom(); }
};

/// Puts a copy of an effect below its object, once, after a wait. Nothing carries it.
class playEF : public Component {
public:
    Ref<Template> Effect;
    float DelayPlay = 0;      ///< seconds
    bool RandomPlay = false;  ///< the wait is drawn from the next two instead
    float RandomFrom = 0, RandlomTo = 0;

    Routine playEffect();

    static void Describe(ClassList<playEF>& it);

private:
    void OnStart() override;
};

}  // namespace game
