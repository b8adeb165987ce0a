#pragma once

#include <vector>

#include "engine/drawing/Particles.hpp"
#include "engine/scene/Scenes.hpp"
#include "game/battle/effects/EffectPoolManager.hpp"
#include "game/battle/hits/FastCollider.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "tests/game/battle/player/Armed.hpp"

namespace game {

/// The player in the hospital, with zombies that stand where the test puts them.
class Range : public Armed {
protected:
    static constexpr int Drifter = 1, Officer = 4;  // rows of the zombies' table
    static constexpr int Tough = 1'000'000;

    /// Each stands still at its place, and takes whatever the test deals.
    std::vector<Ref<ZombieBase>> LineUp(int gunId, const std::vector<Vec3>& places, int row = Drifter) {
        Enter({gunId}, {.waves = {{.zombie = row, .number = static_cast<int>(places.size()), .isImmediate = true}}});
        EXPECT_TRUE(RunUntil([&] { return LivingZombies().size() == places.size(); }));
        const std::vector<Ref<ZombieBase>> zombies = LivingZombies();
        for (std::size_t index = 0; index < zombies.size(); ++index) {
            ZombieBase& zombie = *zombies[index];
            zombie.Teleport(places[index]);
            zombie.SetOriginalSpeed(0);
            zombie.SetMoveSpeed(0);
            zombie.totalHP = zombie.curTotalHP = zombie.curHeadHP = zombie.curBodyHP = Tough;
            zombie.curLArmHP = zombie.curRArmHP = zombie.curLLegHP = zombie.curRLegHP = Tough;
        }
        RunFrames(3);
        return zombies;
    }

    void LookAt(const Vec3& point) {
        player->Object().Face(point);
        player->SetPlayerRotation(player->Object().Rotation());
    }

    /// Holds the trigger for so many frames.
    void ShootAt(const Vec3& point, int frames = 3) {
        LookAt(point);
        Hud()->SimulateFireButtonFressed(true);
        RunFrames(frames);
        Hud()->SimulateFireButtonFressed(false);
    }

    static bool IsHurt(Ref<ZombieBase> zombie) { return zombie->curTotalHP < Tough; }
};

}  // namespace game
