#pragma once

#include <algorithm>

#include "engine/drawing/Renderer.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/GunEffect.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/player/UpgradeWeaponRecord.hpp"
#include "game/battle/zombies/body/ZombiePartDetectOnHit.hpp"
#include "game/battle/zombies/equipment/ZombieEquipment.hpp"
#include "game/battle/zombies/pool/ZombiePoolManager.hpp"
#include "game/battle/zombies/states/ZombieStateManager.hpp"
#include "game/config/battle/ConfigZombie.hpp"
#include "tests/game/support/Battle.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Testing.hpp"

namespace game {

/// The zombies of these tests. Each has 1000 hit points, and loses a limb to 10.
enum Subject { Drifter = 1, HattedMechanic, ShieldedOfficer, DoorBearer, Hound };

/// A real battle with these waves, in which the player's gun throws limbs and never kills by luck.
inline void FightSubjects(std::vector<WaveRow> waves) {
    PutTable<ConfigZombie>(
        "Config/Regions/ConfigZombieRegion",
        "zombieId\tzombieType\ttotalHP\theadHP\tbodyHP\tlArmHP\trArmHP\tlLegHP\trLegHP\thatId\tshieldId\t"
        "strLocalScale\tmoveSpeed\n"
        "1\t1\t1000\t200\t500\t10\t10\t10\t10\t0\t0\t1;1;1\t1\n"
        "2\t14\t1000\t200\t500\t10\t10\t10\t10\t1\t0\t1.2;1.2;1.2\t1\n"
        "3\t17\t1000\t200\t500\t10\t10\t10\t10\t0\t2\t1;1;1\t1\n"
        "4\t1\t1000\t200\t500\t10\t10\t10\t10\t0\t401\t1;1;1\t1\n"
        "5\t13\t1000\t200\t500\t10\t10\t10\t10\t0\t0\t1;1;1\t1");
    BootToBattle({.waves = std::move(waves)});
    UpgradeWeaponRecord& gun = *Player().gun->gunConfig;
    gun.gunEffect = NumberOf(GunEffect::DropPart);
    gun.instantKillOnHeadRate = gun.instantKillOnBodyRate = 0;
}

/// Runs until a zombie has made its appearance, and so can lose limbs.
inline Ref<ZombieBase> AwaitWalker() {
    const Ref<ZombieBase> zombie = AwaitZombie();
    FightUntil([zombie] { return zombie->stateManager->currentState == ZombieState::Move; });
    return zombie;
}

/// One that is followed by another, so that its death does not end the battle.
inline Ref<ZombieBase> Meet(Subject subject) {
    FightSubjects({{.zombie = subject}, {.wave = 2, .zombie = subject}});
    return AwaitWalker();
}

inline Ref<ZombiePoolManager> Pool() { return ZSystem::instance()->zombilePool; }

inline Ref<ZombiePartDetectOnHit> PartOf(Ref<ZombieBase> zombie, ZombiePart part) {
    const auto parts = zombie->Object().AllBelow<ZombiePartDetectOnHit>(Which::Active);
    const auto found = std::ranges::find(parts, part, [](auto each) { return each->part; });
    return found == parts.end() ? nullptr : *found;
}

/// A hit of exactly this damage. Runs no frame.
inline void HitOn(Ref<ZombieBase> zombie, ZombiePart part, int damage) {
    const Ref<ZombiePartDetectOnHit> target = PartOf(zombie, part);
    target->BeHit(target->Object().Position(), -zombie->Object().Forward(), false, damage);
}

/// The names of the skinned meshes that are on.
inline std::vector<std::string> ShownMeshes(Ref<ZombieBase> zombie) {
    std::vector<std::string> names;
    zombie->Object().ForEachChild([&](const SceneObject& child) {
        if (child.IsOn() && child.name.find("Cutoff") != std::string::npos) names.push_back(child.name);
    });
    return names;
}

}  // namespace game
