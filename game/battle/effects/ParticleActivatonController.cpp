#include "game/battle/effects/ParticleActivatonController.hpp"

#include <algorithm>

#include "engine/drawing/Particles.hpp"
#include "game/framework/IsAmong.hpp"

namespace game {

void ParticleActivatonController::Active(Particles& sys) {
    sys.Object().SetOn(true);
    const Ref<ParticleActivatonController> keeper = instance();
    const Ref<Particles> system = &sys;
    if (keeper && !IsAmong(system, keeper->particleSystem)) keeper->particleSystem.push_back(system);
}

bool ParticleActivatonController::IsAlive(const Particles& sys) {
    return std::ranges::any_of(sys.Live(), [](const Particle& particle) { return particle.life > 0; });
}

void ParticleActivatonController::OnStart() {
    constexpr std::size_t SystemsOfBusyBattle = 80;
    particleSystem.reserve(SystemsOfBusyBattle);
}

void ParticleActivatonController::OnFrame() {
    std::erase_if(particleSystem, [](Ref<Particles> system) {
        if (!system || !system->Object().IsActive()) return true;
        if (IsAlive(*system)) return false;
        system->Object().SetOn(false);
        return true;
    });
}

}  // namespace game
