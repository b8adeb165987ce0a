#pragma once

#include <vector>

#include "game/framework/ManualSingletonMono.hpp"

namespace engine {
class Particles;
}  // namespace engine

namespace game {

/// Switches the particle systems of the shared emitters on for a use, and off again when their particles have died.
class ParticleActivatonController : public ManualSingletonMono<ParticleActivatonController> {
public:
    /// To be called before a system emits or plays. In a scene without the controller the system stays on.
    static void Active(Particles& sys);
    static bool IsAlive(const Particles& sys);

    /// How many systems it is watching.
    int count() const { return static_cast<int>(particleSystem.size()); }

    static void Describe(ClassList<ParticleActivatonController>&) {}

private:
    void OnStart() override;
    void OnFrame() override;

    std::vector<Ref<Particles>> particleSystem;  ///< each at most once
};

}  // namespace game
