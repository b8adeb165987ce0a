#pragma once

#include "game/battle/player/PlayerController.hpp"
#include "game/battle/zombies/ZombieHits.hpp"
#include "game/battle/zombies/states/ZombieStateManager.hpp"
#include "game/config/battle/ConfigZombie.hpp"
#include "tests/game/support/Battle.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Testing.hpp"

namespace game {

/// The real game in a battle whose only wave is long in coming, so that a test brings on its own walkers.
class InBattle : public ::testing::Test {
protected:
    /// Rows of the zombie table. Each has 100 hit points, 200 on the head, 80 on the body and 20 on each limb.
    enum ZombieRow { Plain = 1, WithHat, WithShield };
    static constexpr int BlowDamage = 7;

    void SetUp() override {
        PutTable<ConfigZombie>("Config/Regions/ConfigZombieRegion",
                               "zombieId\tzombieType\ttotalHP\theadHP\tbodyHP\tlArmHP\trArmHP\tlLegHP\trLegHP\tdamage\t"
                               "hatId\tshieldId\tstrLocalScale\tmoveSpeed\n"
                               "1\t1\t100\t200\t80\t20\t20\t20\t20\t7\t0\t0\t1;1;1\t1\n"
                               "2\t1\t100\t200\t80\t20\t20\t20\t20\t7\t1\t0\t1;1;1\t1\n"
                               "3\t1\t100\t200\t80\t20\t20\t20\t20\t7\t0\t2\t1;1;1\t1\n");
        battle = BootToBattle({.waves = {{.number = 50, .wait = 100}}});
        hub = ZSystem::instance();
        RunFrames(2);
    }

    /// A walker that has appeared in the street, and hardly moves.
    Ref<ZombieBase> BringOn(int row = Plain, std::string_view course = {}) {
        const Ref<ZombieBase> zombie = battle->SpawnInitZombieType(row, ZombieModel::Homeless);
        zombie->OnZombieDestroyed.AddSingle(&departures, &Tally::Count);
        zombie->SetOriginalSpeed(0.01f);
        zombie->SetAction(course);
        zombie->StartAction(AppearanceType::Normal,
                            battle->getPositionComing(SpawnPoint::Street, nullptr, true).position, 180);
        EXPECT_TRUE(RunUntil([&] { return zombie->IsActing() && !zombie->isSpecicalState(); }));
        RunFrames(2);
        return zombie;
    }

    static void Shoot(Ref<ZombieBase> zombie, ZombiePart part, int amount) {
        zombie->BeHit(
            {.amount = amount, .part = part, .point = zombie->Object().Position(), .direction = Axis::Forward});
    }

    static void Blast(Ref<ZombieBase> zombie, int amount, Skill_Type type = Skill_Type::Fire, bool isRagdoll = false) {
        zombie->BeHitSkill({.amount = amount,
                            .point = zombie->Object().Position(),
                            .direction = Axis::Forward,
                            .type = type,
                            .isRagdoll = isRagdoll});
    }

    struct Tally : Tracked {
        int times = 0;
        void Count() { ++times; }
    };

    Tally departures;  ///< how often a walker has left the battle
    Ref<Gameplay> battle;
    Ref<ZSystem> hub;
};

}  // namespace game
