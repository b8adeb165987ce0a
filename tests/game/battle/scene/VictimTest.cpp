#include "engine/animation/Animator.hpp"
#include "game/battle/scene/Victim.hpp"
#include "tests/game/support/Battle.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

constexpr int DriverInTheBay = 1;

TEST(Victim, CowersAtANearZombieTurnsToItsBlowsAndCalmsDown) {
    const Ref<Gameplay> battle = BootToBattle({.waves = {{.point = SpawnPoint::Street, .action = "8;1"}}, .rest = 6});
    battle->InitVictimData(DriverInTheBay);
    const Ref<Victim> victim = battle->victims;
    RunSeconds(4);
    victim->DecreaseHP(victim->TotalHP * 3 / 5, nullptr);
    EXPECT_EQ(victim->status, VictimStatus::Idle) << "only one who cowers flinches";
    EXPECT_FLOAT_EQ(victim->GetPercentHPRemain(), 0.4f);

    const Ref<ZombieBase> zombie = AwaitZombie();
    const auto wayToZombie = [&] {
        return (zombie->Object().Position() - victim->Object().Position()) * Vec3(1, 0, 1);
    };
    FightUntil([&] { return victim->status == VictimStatus::Defend; });
    EXPECT_LT(glm::length(wayToZombie()), 3);
    FightUntil([&] { return victim->status == VictimStatus::Hurt; });
    FightUntil([&] { return victim->status == VictimStatus::Defend; });
    EXPECT_LT(Angle(wayToZombie(), victim->Object().Forward()), 10);

    Kill(zombie);
    FightUntil([&] { return victim->anim->State() == "Idle"; });
    EXPECT_EQ(victim->status, VictimStatus::Idle);
}

TEST(Victim, LosesTheBattleByDying) {
    const Ref<Gameplay> battle = BootToBattle({.rest = 60});
    battle->InitVictimData(DriverInTheBay);
    battle->victims->DecreaseHP(5000, nullptr);
    EXPECT_TRUE(battle->showlosegame);
    EXPECT_EQ(battle->victims->GetPercentHPRemain(), 0);
    EXPECT_FALSE(battle->victims->anim->IsOn());
}

TEST(Victim, IsSafeOnceTheWinIsCertain) {
    const Ref<Gameplay> battle = BootToBattle({.rest = 60});
    battle->InitVictimData(DriverInTheBay);
    ZSystem::instance()->SetIsWin(true);
    battle->victims->DecreaseHP(5000, nullptr);
    EXPECT_EQ(battle->victims->GetPercentHPRemain(), 1);
}

}  // namespace
}  // namespace game
