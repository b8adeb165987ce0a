#pragma once

#include <functional>
#include <string>
#include <vector>

#include "game/battle/ChallengeType.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "tests/game/support/Boot.hpp"

namespace game {

// The whole game in a battle of the hospital's scene, from the frame in which it is handed to the player:
//
//     const Ref<Gameplay> battle = BootToBattle({.waves = {{.number = 3}, {.wave = 2, .zombie = 2}}});
//     FightUntil([&] { return battle->IsOver(); }, KillAllZombies);

/// The hospital's spawn points.
namespace SpawnPoint {
enum { Street, Alley, Manhole, UnderCar, Roof, Yard, Count = 25 };
}

/// One row of a wave table.
struct WaveRow {
    int wave = 1;
    int zombie = 1;  ///< a row of "Config/Regions/ConfigZombieRegion"
    int number = 1;
    int point = SpawnPoint::Street;
    float wait = 0;   ///< seconds before the first
    float delay = 0;  ///< seconds between them, in a timed battle
    int mostAtOnce = 20;
    bool isImmediate = false;
    bool isAlert = false;
    std::string action{};
};

struct TestObjective {
    ChallengeType type = ChallengeType::ClearTheMap;
    int count = 0;                         ///< kills or seconds
    ZombieModel kind = ZombieModel::None;  ///< whose kills count
    int losingEscape = 0;                  ///< 0 where escapes do not matter
};

struct TestBattle {
    std::vector<WaveRow> waves{{}};
    float rest = 0;
    bool isTimed = false;
    TestObjective objective{};
    int moves = 0;            ///< a set of "Config/Regions/ConfigPlayerMoveInBattle"
    std::string zombieSet{};  ///< for the preview: ids joined by "|"
};

/// The id under which `PutBattle` lays a battle over the region's tables. Call that before the game starts.
inline constexpr int TestBattleId = 900;
void PutBattle(const TestBattle& battle);

/// A shipped region battle, or one of the test's own.
Ref<Gameplay> BootToBattle(int battleId = 101);
Ref<Gameplay> BootToBattle(const TestBattle& battle);

/// From the map.
Ref<Gameplay> EnterBattle(int battleId);

/// Waits for the loading screen of the battle that was asked for, and touches it.
Ref<Gameplay> PlayLoadedBattle();

/// Those that have come on and live, in the order in which they were made.
std::vector<Ref<ZombieBase>> LivingZombies();

/// Runs until there is one.
Ref<ZombieBase> AwaitZombie();

/// By a blow that nothing withstands.
void Kill(Ref<ZombieBase> zombie);
void KillAllZombies();

/// Runs frames, with `eachFrame` before each, until `isDone`, and gives the seconds that it took. Throws when the
/// battle stalls: a minute in which nobody has come on, been hurt or left.
double FightUntil(const std::function<bool()>& isDone, const std::function<void()>& eachFrame = {});

}  // namespace game
