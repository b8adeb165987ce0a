#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/OrderedMap.hpp"
#include "game/Game.hpp"

namespace game {

/// What a battle counts from its start on, for the HUD, the quests and the result. Each try begins with a new one.
struct Tally {
    // ---- Shots

    int numberOfShootedAmmo = 0;           ///< the player's shots; a blast of pellets or missiles is one
    int numberOfShootedAmmoOnZombie = 0;   ///< of these, how many touched a zombie or another target
    OrderedMap<int, int> dicBulShtCo;      ///< bullets spent, by gun id
    std::vector<int> listGunFireInBattle;  ///< the id of each gun that was fired, once
    bool IsShoted = false;                 ///< somebody has fired, also the drone or a combatant. Nothing reads it.
    bool IsFullAccuracy = true;            ///< no homing shot or bolt went into the scenery. Nothing reads it.

    /// The player has fired, and no shot has missed.
    bool HasHitWithEveryShot() const {
        return numberOfShootedAmmo > 0 && numberOfShootedAmmoOnZombie == numberOfShootedAmmo;
    }

    // ---- Head hits on living zombies

    int CounterHeadShotPerBattle = 0;
    int headShotContinuously = 0;                ///< since the last hit on another part
    std::uint16_t CountZBHeadShotAtOneShot = 0;  ///< since the current shot began; dead zombies count too

    // ---- Kills

    int zombieKilled = 0;
    int deadByShotBody = 0;  ///< those that were no head shot
    int CountZBDeadAtOneReload = 0;
    std::uint16_t CountZBDeadAtOneShot = 0;   ///< since the current shot began
    std::uint16_t CountZBDeadAtOneSkill = 0;  ///< since the current ability was used
    OrderedMap<int, int> destroyobject;       ///< a crossbow trial's targets, by their `ObjectId`

    // ---- What kills have earned

    int headShots = 0;       ///< cash for kills by a head shot; in World Ops their number
    int comboKillBonus = 0;  ///< the same for multi-kills
    // Points of World Ops.
    int bonusZombieKilledByMod = 0;
    int bonusHeadShotsByMod = 0;

    // ---- The player

    bool isAttacked = false;  ///< the player was hit
    int CountPlayerBehit = 0;
    bool isPlayerLowHP = false;
    int remainReviveTimeEndless = 1;  ///< Nothing reads it.

    void ResetScore() { *this = {}; }
};

}  // namespace game
