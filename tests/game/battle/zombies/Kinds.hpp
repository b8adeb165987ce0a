#pragma once

#include "game/battle/player/PlayerController.hpp"
#include "game/battle/zombies/ZombieHits.hpp"
#include "game/battle/zombies/pool/ZombieSpawned.hpp"
#include "game/battle/zombies/states/ZombieStateManager.hpp"
#include "game/config/battle/ConfigZombie.hpp"
#include "standins/StandIns.hpp"
#include "tests/game/support/Battle.hpp"
#include "tests/support/Testing.hpp"

// Shipped zombies, brought on one by one in the real battle. The player stands at the origin and never shoots.

namespace game {

inline constexpr int FramesOfLongFight = 60 * 40;
/// A place for the player that ceiling crawlers can reach.
inline constexpr Vec3 EyeUnderBayRoof{10.9f, 1.7f, 4.6f};

/// A battle that has loaded these rows of the region's zombie table, and whose own wave is five minutes away.
inline Ref<Gameplay> BootToEmptyBattle(std::initializer_list<int> rows) {
    TestBattle battle{.waves = {}};
    for (const int row : rows) battle.waves.push_back({.zombie = row, .number = 50, .wait = 300});
    const Ref<Gameplay> booted = BootToBattle(battle);
    RunFrames(2);
    return booted;
}

/// A shipped battle, downloaded as for a player, whose waves are held back so that a test brings on whom it wants.
inline void BootToHeldBattle(int battleId) {
    standins::Install();
    const Ref<Gameplay> battle = BootToBattle(battleId);
    AwaitZombie();
    battle->StopAllSpawnZombieCoroutine();
    RunSeconds(0.5f);
    for (const Ref<ZombieBase> zombie : LivingZombies()) zombie->Despawn(true);
}

/// Takes one from the pool and starts it as a wave would, at a spawn point or on a route.
inline Ref<ZombieBase> BringOnRow(int row, int point = SpawnPoint::Manhole) {
    const Row<ZombieRecord> record = ZSystem::instance()->GetConfigZombie()->GetZombieRecord(row);
    ZombieSpawned entry;
    entry.zombieId = row;
    entry.zombieType = record->zombieType;
    entry.zombieMoveSpeed = record->moveSpeed;
    entry.spawnPointIndex = point;
    entry.zombieBase = Gameplay::instance()->SpawnInitZombieType(row, static_cast<ZombieModel>(record->zombieType));
    Gameplay::instance()->StartZombieType(entry, nullptr);
    EXPECT_TRUE(RunUntil([&] { return entry.zombieBase->IsActing(); }));
    return entry.zombieBase;
}

inline void ShootAt(Ref<ZombieBase> zombie, ZombiePart part, int amount) {
    zombie->BeHit({.amount = amount, .part = part, .point = zombie->Object().Position(), .direction = Axis::Forward});
}

/// Heals the player, and runs until they are hurt: by how much; 0 when that does not come about.
inline int AwaitHurt(int mostFrames = FramesOfLongFight) {
    PlayerController& player = Player();
    player.SetCurHP(player.maxHP());
    return RunUntil([&] { return player.curHP() < player.maxHP(); }, mostFrames) ? player.maxHP() - player.curHP() : 0;
}

}  // namespace game
