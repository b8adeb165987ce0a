/*
 * Puts a bare zombie under a real state manager, sends it hits, deaths, attacks and moves, and
 * checks the state, clip, lock and blow count that follow. DummyWith builds the zombie. A request
 * then needs frames before its effect is read, so the tests alternate calls on the manager with
 * RunFrames, RunSeconds or RunUntil. The typed tests put the walk, crawl and shield managers
 * through the same demands; the others pin down the walk manager's rules and the hand-over from
 * one manager to another.
 */
#include "game/battle/zombies/states/ZombieCrawlStateManager.hpp"
#include "game/battle/zombies/states/ZombieShieldStateManager.hpp"
#include "game/battle/zombies/states/ZombieWalkStateManager.hpp"
#include "tests/game/support/BareHub.hpp"
#include "tests/support/Testing.hpp"

// The managers on the shipped tables and clips.

namespace game {
namespace {

/// A walker that has a state manager and an animation machine, and no behaviour.
class Dummy : public ZombieBase {
public:
    int blows = 0;

    ZombieModel ZOMBIE_TYPE() const override { return ZombieModel::Homeless; }
    void AttackDone() override { ++blows; }
    void DeadDone(float) override {}
    std::string_view Playing() const { return stateManager->currentAnimationInfo.value().stateName; }

private:
    // The dummy has no behaviour to drive its animation machine, so each frame has to do it here;
    // without this call no clip would advance and the waits for Idle would run out.
    void OnFrame() override { animManager->Update(); }
};

template <class Manager>
Ref<Dummy> DummyWith() {
    // A hub is made only when there is none, so several dummies in one test share it, as the three
    // of the Layers test do.
    if (!ZSystem::instance()) BareHub()->SetOn(false);
    Class::List<Dummy>();
    const Ref<Dummy> dummy = Scenes::Make("Dummy")->Add<Dummy>();
    dummy->SetStateManager<Manager>();
    RunFrames(2);
    return dummy;
}

// Frames run before the first look, so that the Idle state from before the request is not mistaken
// for the rest that follows it. Being Idle is not enough either: a lock still held means that the
// zombie is not free yet.
bool ComesToRest(Ref<Dummy> dummy) {
    RunFrames();
    return RunUntil(
        [&] { return dummy->stateManager->currentState == ZombieState::Idle && !dummy->stateManager->IsLock(); });
}

/// Every part that can be hit with no skill, and every skill with no part.
std::vector<std::pair<ZombiePart, AnimSkill>> AllCauses() {
    std::vector<std::pair<ZombiePart, AnimSkill>> causes;
    // Parts are single bits, so doubling visits each of them once. The shield is left out because
    // losing it changes the manager, which the Layers test covers.
    for (int bit = 1; bit <= NumberOf(ZombiePart::Pumpkin); bit *= 2)
        if (ZombiePart{bit} != ZombiePart::Shield) causes.emplace_back(ZombiePart{bit}, AnimSkill::None);
    for (int skill = 1; skill <= NumberOf(AnimSkill::RunOutAmor); ++skill)
        causes.emplace_back(ZombiePart::None, AnimSkill{skill});
    return causes;
}

template <class Manager>
class EachLayer : public ::testing::Test {};
using Layers = ::testing::Types<ZombieWalkStateManager, ZombieCrawlStateManager, ZombieShieldStateManager>;
TYPED_TEST_SUITE(EachLayer, Layers, );

TYPED_TEST(EachLayer, AnswersEveryHitAndEveryDeath) {
    const Ref<Dummy> dummy = DummyWith<TypeParam>();
    // This reference is used through all rounds although each death is followed by a new
    // SetStateManager. That works only while the dummy keeps the same manager object, hence the
    // ASSERT at the end of a round, which stops the test before a stale reference could be used.
    ZombieStateManager& manager = *dummy->stateManager;
    for (const auto& [part, skill] : AllCauses()) {
        SCOPED_TRACE(NameOf(part) + " " + NameOf(skill));
        manager.BeHit(part, skill, false);
        RunFrames();
        EXPECT_EQ(manager.currentState, ZombieState::BeHit);
        EXPECT_TRUE(ComesToRest(dummy));

        manager.Dead(part, skill, AnimStrength::Normal);
        RunFrames();
        EXPECT_EQ(manager.currentState, ZombieState::Dead);
        dummy->SetStateManager<TypeParam>();
        ASSERT_EQ(dummy->stateManager.get(), &manager) << "a new life keeps its manager";
    }
}

TYPED_TEST(EachLayer, LandsEveryAttackOnceAndPausesBeforeTheNext) {
    const Ref<Dummy> dummy = DummyWith<TypeParam>();
    // With an attackSpeed of 500 the attack lock must still hold 0.45 s after the return to Idle
    // and be gone 0.1 s later, at 0.55 s. If it lasted longer, the next attack would be refused
    // and the count of blows would fall behind.
    dummy->attackSpeed = 500;
    for (int type = 1; type <= NumberOf(AnimAttackType::RightHandStick); ++type) {
        dummy->stateManager->Attack(AnimAttackType{type});
        RunFrames();
        ASSERT_TRUE(RunUntil([&] { return dummy->stateManager->currentState == ZombieState::Idle; }));
        // Types start at 1 and each attacks once, so after type 3 there must be exactly three
        // blows; a lost or doubled AttackDone shows at once.
        EXPECT_EQ(dummy->blows, type);
        RunSeconds(0.45);
        EXPECT_TRUE(dummy->stateManager->IsLock(AnimLock::Attacking));
        RunSeconds(0.1);
    }
}

TEST(WalkManager, TheSpeedChoosesTheGait) {
    const Ref<Dummy> dummy = DummyWith<ZombieWalkStateManager>();
    // The upper bound of a gait belongs to it: 2 is still a fast walk and 2.01 already a run. The
    // pattern accepts any of a gait's three variants.
    const std::pair<float, std::string> cases[] = {{1.1f, "Walk[123]"}, {2, "WalkFast[123]"}, {2.01f, "Run[123]"}};
    for (const auto& [speed, gait] : cases) {
        dummy->stateManager->SetMoveSpeed(speed);
        RunFrames();
        dummy->stateManager->Move();
        RunFrames();
        EXPECT_THAT(std::string(dummy->Playing()), ::testing::MatchesRegex("Move.Move" + gait));
    }
}

TEST(WalkManager, AHitBreaksAnAttackOffButNoAttackAFlinch) {
    const Ref<Dummy> dummy = DummyWith<ZombieWalkStateManager>();
    dummy->stateManager->Attack(AnimAttackType::Head);
    RunSeconds(0.5);
    dummy->stateManager->BeHit(ZombiePart::LeftLegBelow, AnimSkill::None, false);
    dummy->stateManager->Attack(AnimAttackType::Head);
    RunFrames();
    EXPECT_EQ(dummy->Playing(), "BeHit.LeftLegBelow");
    EXPECT_TRUE(ComesToRest(dummy));
    // The extra second gives a blow that was merely delayed time to land. Neither the interrupted
    // attack nor the one asked for during the flinch may count.
    RunSeconds(1);
    EXPECT_EQ(dummy->blows, 0);
}

TEST(WalkManager, WhileItAppearsItIgnoresHitsAndDiesTheSpecialDeathOnce) {
    const Ref<Dummy> dummy = DummyWith<ZombieWalkStateManager>();
    dummy->stateManager->Appear(AnimAppearType::ClimbUp);
    dummy->stateManager->BeHit(ZombiePart::LeftLegBelow, AnimSkill::None, true);
    RunFrames();
    EXPECT_EQ(dummy->stateManager->currentState, ZombieState::Appear);

    // The second round asks a zombie that is already dying to die again, and must find the same
    // special clip still playing.
    for (int death = 0; death < 2; ++death) {
        dummy->stateManager->Dead(ZombiePart::Head, AnimSkill::None, AnimStrength::Normal);
        RunFrames();
        EXPECT_EQ(dummy->Playing(), "Dead.SpecState");
    }
}

TEST(WalkManager, RequestsThatPlayNothingLeaveNoLockBehind) {
    const Ref<Dummy> dummy = DummyWith<ZombieWalkStateManager>();
    dummy->stateManager->Appear(AnimAppearType::Angry);
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("not supported")));
    // The state is set by hand to one in which a hit plays nothing. The lock is checked once,
    // after both the refused appearance and this hit, since a lock left by either would hold the
    // zombie with no clip to end it.
    dummy->stateManager->currentState = ZombieState::JumpEnd;
    dummy->stateManager->BeHit(ZombiePart::Head, AnimSkill::None, false);
    EXPECT_FALSE(dummy->stateManager->IsLock());
}

TEST(WalkManager, ItClimbsDownWaitsAndClimbsUpAgain) {
    const Ref<Dummy> dummy = DummyWith<ZombieWalkStateManager>();
    dummy->stateManager->ClimbDown();
    EXPECT_TRUE(RunUntil([&] { return !dummy->stateManager->IsLock(); }));
    EXPECT_EQ(dummy->Playing(), "Normal.Waiting");
    dummy->stateManager->ClimbUp();
    EXPECT_TRUE(ComesToRest(dummy));
}

TEST(Layers, ALostLegOrShieldHandsTheZombieToAnotherManager) {
    // A lost leg leads to crawling from either upright manager, while a lost shield leads back to
    // the normal walk. The manager's id and the animation machine's family are both checked,
    // because they have to change together.
    const struct {
        Ref<Dummy> dummy;
        ZombiePart lost;
        StateManagerID layer;
        AnimGlobalState family;
    } cases[] = {
        {DummyWith<ZombieWalkStateManager>(), ZombiePart::RightLegUpper, StateManagerID::Crawl, AnimGlobalState::Crawl},
        {DummyWith<ZombieShieldStateManager>(), ZombiePart::LeftLegBelow, StateManagerID::Crawl,
         AnimGlobalState::Crawl},
        {DummyWith<ZombieShieldStateManager>(), ZombiePart::Shield, StateManagerID::Normal, AnimGlobalState::Walk},
    };
    for (const auto& one : cases) {
        one.dummy->stateManager->BeHit(one.lost, AnimSkill::None, true);
        EXPECT_TRUE(ComesToRest(one.dummy));
        EXPECT_EQ(one.dummy->stateManager->Id(), one.layer);
        EXPECT_EQ(one.dummy->animManager->globalSate(), one.family);
    }
}

TEST(StateManager, PartsAreCountedByTheirHighestBit) {
    // The result is the one-based place of the highest set bit: 3 has bits 1 and 2, which gives 2,
    // and 1024 is two to the tenth, which gives 11. Zero and negative values give 0.
    const std::pair<int, int> cases[] = {{0, 0}, {-4, 0}, {1, 1}, {3, 2}, {1024, 11}, {32768, 16}};
    for (const auto& [bits, number] : cases) EXPECT_EQ(ZombieStateManager::GetPartNum(ZombiePart{bits}), number);
}

}  // namespace
}  // namespace game
