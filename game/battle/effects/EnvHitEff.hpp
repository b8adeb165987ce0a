#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// The base of the scene's shared emitters, which are moved to each hit instead of being spawned.
class EnvHitEff : public Component {
public:
    /// The burst of one hit, where the emitter stands now.
    virtual void Emit() {}
    /// Starts its particle systems.
    virtual void Play() {}

    static void Describe(ClassList<EnvHitEff>&) {}
};

}  // namespace game
