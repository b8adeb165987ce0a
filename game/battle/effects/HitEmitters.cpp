#include "game/battle/effects/HitEmitters.hpp"

#include <initializer_list>

#include "engine/core/ClassList.hpp"
#include "engine/drawing/Particles.hpp"
#include "game/battle/effects/ParticleActivatonController.hpp"

namespace game {
namespace {

struct Burst {
    Ref<Particles> system;
    int count;
};

void EmitBursts(std::initializer_list<Burst> bursts) {
    for (const Burst& burst : bursts) {
        if (!burst.system) continue;
        ParticleActivatonController::Active(*burst.system);
        burst.system->Emit(burst.count);
    }
}

/// Each begins anew, so that every pellet of one shot shows.
void PlaySystems(std::initializer_list<Ref<Particles>> systems) {
    for (const Ref<Particles> system : systems) {
        if (!system) continue;
        ParticleActivatonController::Active(*system);
        system->Stop();
        system->Play();
    }
}

}  // namespace

void Eff_BeShot_01::Describe(ClassList<Eff_BeShot_01>& it) {
    FIELDS(bloodSplatPlacer, splashyBloodDrops, splash, bl01, bl02, bl03);
}

void Eff_BeShot_01::Emit() { EmitBursts({{bloodSplatPlacer, bl01}, {splashyBloodDrops, bl02}, {splash, bl03}}); }

void Eff_BeShot_01::Play() { PlaySystems({bloodSplatPlacer, splashyBloodDrops}); }

void Eff_BulletHitGround_01::Describe(ClassList<Eff_BulletHitGround_01>& it) {
    FIELDS(bulletHole, sflash, smoke, smoke1, smoke2, smoke3, smoke_v, spawn, spawn_b, spawn_b2);
}

void Eff_BulletHitGround_01::Emit() {
    EmitBursts({{bulletHole, 1}, {sflash, 2}});
    EmitBursts({{smoke, 3}, {smoke1, 3}, {smoke2, 3}, {smoke3, 3}, {smoke_v, 3}});
    EmitBursts({{spawn, 5}, {spawn_b, 5}, {spawn_b2, 5}});
}

void Eff_BulletHitGround_02::Describe(ClassList<Eff_BulletHitGround_02>& it) {
    FIELDS(bulletHole, smoke, smoke1, smoke2, spawn);
}

void Eff_BulletHitGround_02::Emit() {
    EmitBursts({{bulletHole, 1}});
    PlaySystems({smoke, smoke1, smoke2, spawn});
}

void Eff_BulletHitShield::Describe(ClassList<Eff_BulletHitShield>& it) { FIELDS(sflash, smoke, spawm, spawm_b); }

void Eff_BulletHitShield::Emit() { EmitBursts({{sflash, 1}, {smoke, 1}, {spawm, 5}, {spawm_b, 5}}); }

void Eff_BulletHitWall::Describe(ClassList<Eff_BulletHitWall>& it) {
    FIELDS(bulletHole, sflash, smoke, spawn, spawn_b);
}

void Eff_BulletHitWall::Emit() {
    EmitBursts({{bulletHole, 1}, {sflash, 1}, {spawn, 5}, {spawn_b, 3}});
    PlaySystems({smoke});
}

void Eff_BulletHitWall_01::Describe(ClassList<Eff_BulletHitWall_01>& it) { FIELDS(sflash, smoke, spawn, spawn_b); }

void Eff_BulletHitWall_01::Emit() { EmitBursts({{sflash, 1}, {smoke, 2}, {spawn, 5}, {spawn_b, 5}}); }

void Eff_BulletHitWall_02::Describe(ClassList<Eff_BulletHitWall_02>& it) { FIELDS(sflash, smoke, spawn, spawn_wall); }

void Eff_BulletHitWall_02::Emit() { EmitBursts({{sflash, 1}, {smoke, 2}, {spawn, 5}, {spawn_wall, 1}}); }

void Eff_BulletHitWall_Far::Describe(ClassList<Eff_BulletHitWall_Far>& it) {
    FIELDS(bulletHole, sflash, smoke, spawm, spawm_b, spawm_c);
}

void Eff_BulletHitWall_Far::Emit() {
    EmitBursts({{bulletHole, 1}, {sflash, 1}, {spawm, 5}, {spawm_b, 5}, {spawm_c, 7}});
    PlaySystems({smoke});
}

void Eff_BulletHitWall_Metal_Far::Describe(ClassList<Eff_BulletHitWall_Metal_Far>& it) {
    FIELDS(sflash, smoke, spawm, spawm_wall);
}

void Eff_BulletHitWall_Metal_Far::Emit() { EmitBursts({{sflash, 1}, {smoke, 4}, {spawm, 7}, {spawm_wall, 1}}); }

void Eff_WindowBroken::Describe(ClassList<Eff_WindowBroken>& it) {
    FIELDS(WindowBroken1, WindowBroken2, WindowBroken3, WindowBroken4, wb1, wb2, wb3, wb4);
}

void Eff_WindowBroken::Emit() {
    EmitBursts({{WindowBroken1, wb1}, {WindowBroken2, wb2}, {WindowBroken3, wb3}, {WindowBroken4, wb4}});
}

void Eff_WindowBroken::Play() { PlaySystems({WindowBroken1, WindowBroken2, WindowBroken3, WindowBroken4}); }

}  // namespace game
