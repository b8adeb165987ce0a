#include "game/battle/zombies/bosses/states/ZombieBossStateManager.hpp"
#include "game/battle/zombies/bosses/states/ZombieButcherStateManager.hpp"
#include "game/battle/zombies/bosses/states/ZombieTrollStateManager.hpp"
#include "tests/game/battle/zombies/Kinds.hpp"

// The managers that no boss attaches, lent to a walker and told of state changes by hand.

namespace game {
namespace {

template <class Manager>
ZombieStateManager& Lend() {
    BootToEmptyBattle({1});
    const Ref<ZombieBase> walker = BringOnRow(1);
    walker->SetStateManager<Manager>();
    return *walker->stateManager;
}

void Report(ZombieStateManager& states, std::string_view from, std::string_view to) {
    states.OnStateChanged({from, 1}, {to, 1});
}

bool Flinches(ZombieStateManager& states, AnimSkill skill) {
    states.UnLockAll();
    states.BeHit(ZombiePart::Head, skill, false);
    return states.IsLock(AnimLock::BeHitting);
}

TEST(BossManagers, TheStoneThrowersIsLockedByAThrowAndFlinchesOnlyWhenItsArmourBreaks) {
    ZombieStateManager& states = Lend<ZombieBossStateManager>();
    states.Throw(AnimAttackType::LeftHandDown);
    Report(states, "Boss.Idle", "Boss.Throw");
    EXPECT_EQ(states.currentState, ZombieState::Throw);
    EXPECT_TRUE(states.IsLock(AnimLock::Attacking));

    EXPECT_FALSE(Flinches(states, AnimSkill::Fire));
    EXPECT_TRUE(Flinches(states, AnimSkill::RunOutAmor));
    Report(states, "BeHitBoss.Head", "Boss.Idle");
    EXPECT_FALSE(states.IsLock());
}

TEST(BossManagers, TheButchersIsFreeRightAfterABlowAndMovesOnFromAHowl) {
    ZombieStateManager& states = Lend<ZombieButcherStateManager>();
    states.Attack(AnimAttackType::Knife1);
    Report(states, "Butcher.AttackKnife1", "Butcher.Idle");
    EXPECT_FALSE(states.IsLock());

    Report(states, "Butcher.Idle", "Butcher.MoveSlow");
    EXPECT_EQ(states.moveType, AnimMoveType::None);
    Report(states, "Butcher.MoveSlow", "Butcher.Howl");
    EXPECT_EQ(states.moveType, AnimMoveType::MoveRun1);

    EXPECT_FALSE(Flinches(states, AnimSkill::RunOutAmor));
    EXPECT_TRUE(Flinches(states, AnimSkill::Butcher2));
}

TEST(BossManagers, TheTrollsChargeEndsAFlinch) {
    ZombieStateManager& states = Lend<ZombieTrollStateManager>();
    EXPECT_FALSE(Flinches(states, AnimSkill::None));
    EXPECT_TRUE(Flinches(states, AnimSkill::RunOutAmor));
    Report(states, "Troll.Behit.Head", "Troll.Increase");
    EXPECT_EQ(states.currentState, ZombieState::Increase);
    EXPECT_FALSE(states.IsLock());
}

}  // namespace
}  // namespace game
