#pragma once

#include <string>
#include <string_view>

namespace game {

/// The moment of a battle that is most worth a picture so far.
struct CaptureTrigger {
    /// What the player has used.
    enum class BoostType { Grenade, Barel, Freeze, Aid };

    // What each kind of moment scores. The digits say how many zombies it took.
    static constexpr int lastZombie = 1;
    static constexpr int mulKill = 10, oneShot34HeadShot = 10, barel34Zombie = 10, freeze34Zombie = 10;
    static constexpr int megaKill = 20, oneShot57HeadShot = 20, barel57Zombie = 20, freeze57Zombie = 20;
    static constexpr int useGrenade = 20, useAid = 20;
    static constexpr int oneShot8HeadShot = 30, barel8Zombie = 30, freeze8Zombie = 30;
    static constexpr int killBoss = 40;

    int captureScore = 0;
    std::string captureName;

    void Init() { captureScore = 0; }

    /// Takes a moment whose score `id` beats the best so far, and answers whether it did.
    bool CheckCapture(int id, std::string_view name) {
        if (id <= captureScore) return false;
        captureScore = id;
        captureName = name;
        return true;
    }
};

}  // namespace game
