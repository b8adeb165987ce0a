#pragma once

#include "game/battle/effects/EnvHitEff.hpp"

namespace engine {
class Particles;
}  // namespace engine

namespace game {

// The kinds of shared emitter. They differ in their particle systems and in how many particles each gives for a hit.
// A system that is not set is left out.

/// Blood from a hit nearby.
class Eff_BeShot_01 : public EnvHitEff {
public:
    Ref<Particles> bloodSplatPlacer, splashyBloodDrops, splash;
    int bl01 = 1, bl02 = 5, bl03 = 1;  ///< their counts

    void Emit() override;
    void Play() override;
    static void Describe(ClassList<Eff_BeShot_01>& it);
};

/// Blood from a distant hit.
class Eff_BeShot_02 : public Eff_BeShot_01 {
public:
    static void Describe(ClassList<Eff_BeShot_02>&) {}
};

class Eff_BulletHitGround_01 : public EnvHitEff {
public:
    Ref<Particles> bulletHole, sflash, smoke, smoke1, smoke2, smoke3, smoke_v, spawn, spawn_b, spawn_b2;

    void Emit() override;
    static void Describe(ClassList<Eff_BulletHitGround_01>& it);
};

class Eff_BulletHitGround_02 : public EnvHitEff {
public:
    Ref<Particles> bulletHole, smoke, smoke1, smoke2, spawn;

    void Emit() override;
    static void Describe(ClassList<Eff_BulletHitGround_02>& it);
};

class Eff_BulletHitShield : public EnvHitEff {
public:
    Ref<Particles> sflash, smoke, spawm, spawm_b;

    void Emit() override;
    static void Describe(ClassList<Eff_BulletHitShield>& it);
};

class Eff_BulletHitWall : public EnvHitEff {
public:
    Ref<Particles> bulletHole, sflash, smoke, spawn, spawn_b;

    void Emit() override;
    static void Describe(ClassList<Eff_BulletHitWall>& it);
};

class Eff_BulletHitWall_01 : public EnvHitEff {
public:
    Ref<Particles> sflash, smoke, spawn, spawn_b;

    void Emit() override;
    static void Describe(ClassList<Eff_BulletHitWall_01>& it);
};

class Eff_BulletHitWall_02 : public EnvHitEff {
public:
    Ref<Particles> sflash, smoke, spawn, spawn_wall;

    void Emit() override;
    static void Describe(ClassList<Eff_BulletHitWall_02>& it);
};

class Eff_BulletHitWall_Far : public EnvHitEff {
public:
    Ref<Particles> bulletHole, sflash, smoke, spawm, spawm_b, spawm_c;

    void Emit() override;
    static void Describe(ClassList<Eff_BulletHitWall_Far>& it);
};

class Eff_BulletHitWall_Metal_Far : public EnvHitEff {
public:
    Ref<Particles> sflash, smoke, spawm, spawm_wall;

    void Emit() override;
    static void Describe(ClassList<Eff_BulletHitWall_Metal_Far>& it);
};

class Eff_WindowBroken : public EnvHitEff {
public:
    Ref<Particles> WindowBroken1, WindowBroken2, WindowBroken3, WindowBroken4;
    int wb1 = 1, wb2 = 1, wb3 = 1, wb4 = 1;  ///< their counts

    void Emit() override;
    void Play() override;
    static void Describe(ClassList<Eff_WindowBroken>& it);
};

}  // namespace game
