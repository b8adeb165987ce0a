/*
 * Brings one sailor into a held battle and follows him from state to state. While his armour holds
 * he fetches and throws containers; once it breaks he goes down and answers with the anchor, and
 * below half health he is enraged and also closes in. NextStateOf pins the exact order of states,
 * while AwaitState skips ahead to a state and heals the player on the way. Health that is to be
 * counted must therefore be read after NextStateOf or AwaitHurt, not across an AwaitState.
 */
#include "game/battle/scene/SceneMarkers.hpp"
#include "game/battle/zombies/ZombieProtector.hpp"
#include "game/battle/zombies/ZombieWeakPoints.hpp"
#include "game/battle/zombies/bosses/harbour/ZombieSailor.hpp"
#include "game/battle/zombies/obstacles/OBThrowByZombie.hpp"
#include "tests/game/battle/zombies/bosses/Monsters.hpp"

namespace game {
namespace {

using enum ZombieState;

constexpr int SailorBattle = 655, SailorRow = 62, SailorPoint = 14;

Ref<ZombieSailor> BringOnSailor() {
    BootToHeldBattle(SailorBattle);
    return BringOnRow(SailorRow, SailorPoint).As<ZombieSailor>();
}

// Compares with the state at the moment of the call, so frames run beforehand can make a test miss
// a state. If nothing changes in time, the expectation fails and the old state is returned.
ZombieState NextStateOf(Ref<ZombieSailor> sailor) {
    const int present = sailor->sm.cur_state();
    EXPECT_TRUE(RunUntil([&] { return sailor->sm.cur_state() != present; }));
    return static_cast<ZombieState>(sailor->sm.cur_state());
}

void BreakArmour(Ref<ZombieSailor> sailor) { ShootAt(sailor, ZombiePart::BodyUpper, sailor->armor); }

// The anchor counts as in flight only when the Hawser child is shown and the anchor itself is
// active. The player is not healed during this wait.
Ref<OBThrowByZombie> AwaitAnchorInFlight(Ref<ZombieSailor> sailor) {
    const Ref<OBThrowByZombie> anchor = sailor->anchor->Get<OBThrowByZombie>();
    EXPECT_TRUE(
        RunUntil([&] { return sailor->Object().Child("Hawser")->IsActive() && anchor->isActive; }, FramesOfLongFight));
    return anchor;
}

TEST(Sailor, CalmHeFetchesAContainerLeapsThrowsHowlsAndLeapsBack) {
    const Ref<ZombieSailor> sailor = BringOnSailor();
    PlayerController& player = Player();
    EXPECT_TRUE(sailor->isImmune());

    for (int round = 0; round < 2; ++round) {
        // Starts each round at full health, so that the loss read at its end belongs to this round
        // alone.
        player.SetCurHP(player.maxHP());
        ASSERT_EQ(NextStateOf(sailor), PickUpItem);
        EXPECT_EQ(sailor->curpos, sailor->jumppos[0]);
        EXPECT_FALSE(sailor->isImmune());
        ASSERT_EQ(NextStateOf(sailor), Jump);
        EXPECT_TRUE(sailor->isImmune());
        ASSERT_EQ(NextStateOf(sailor), Throw);
        // He throws from one of the points that his home point, jumppos[0], lists as its
        // neighbours.
        EXPECT_THAT(sailor->jumppos[0]->nextpos, ::testing::Contains(sailor->curpos));
        EXPECT_EQ(sailor->Object().Position(), sailor->curpos->Object().Position());
        EXPECT_LT(glm::distance(sailor->container->Position(), sailor->Object().Position()), 10);
        ASSERT_EQ(NextStateOf(sailor), Howl);

        // The second container is shot down.
        if (round == 1)
            sailor->container->Get<OBThrowByZombie>()->Behit(sailor->container->Position(), 1'000'000, false);
        ASSERT_EQ(NextStateOf(sailor), Jump);
        // Read as he leaves Howl: by then the first container has landed and cost exactly one
        // damage, while the second was destroyed during the howl and costs nothing.
        EXPECT_EQ(player.maxHP() - player.curHP(), round == 0 ? sailor->damage : 0);
    }
}

TEST(Sailor, BrokenArmourKnocksHimDownAndIsAnsweredWithTheAnchor) {
    const Ref<ZombieSailor> sailor = BringOnSailor();
    ASSERT_TRUE(AwaitState(sailor, PickUpItem));
    // Gives him time to take hold of the container; breaking the armour must then part it from
    // him, which leaves it without a parent.
    RunSeconds(1.5f);
    BreakArmour(sailor);
    EXPECT_EQ(sailor->container->Parent(), nullptr);
    RunSeconds(3);
    EXPECT_TRUE(sailor->sm.Is(BeHit));
    ASSERT_EQ(NextStateOf(sailor), Attack);
    EXPECT_EQ(AwaitHurt(), sailor->damage);
    ASSERT_EQ(NextStateOf(sailor), Howl);

    // He stays down as long the second time, and an anchor that is shot down hurts nobody.
    ASSERT_TRUE(RunUntil([&] { return sailor->protector->IsProtected() && !sailor->isImmune(); }));
    BreakArmour(sailor);
    RunSeconds(3);
    EXPECT_TRUE(sailor->sm.Is(BeHit));
    // No frame runs between this hit and the check for Howl, so destroying the anchor must change
    // his state within the call itself.
    AwaitAnchorInFlight(sailor)->Behit({}, 1'000'000, false);
    EXPECT_TRUE(sailor->sm.Is(Howl));
    EXPECT_EQ(AwaitHurt(120), 0);
}

TEST(Sailor, DropsAContainerInSightAlsoAfterOneHasHitThePlayer) {
    const Ref<ZombieSailor> sailor = BringOnSailor();
    // Lets one container hit first, so that the one dropped below is a later one; it must be both
    // detached and still visible.
    EXPECT_EQ(AwaitHurt(FramesOfLongFight), sailor->damage);
    ASSERT_TRUE(AwaitState(sailor, PickUpItem));
    RunSeconds(1.5f);
    BreakArmour(sailor);
    EXPECT_EQ(sailor->container->Parent(), nullptr);
    EXPECT_TRUE(sailor->container->IsActive());
}

TEST(Sailor, BelowHalfHealthHeClosesInForThreeBlowsThenCastsHisAnchorAgainAndAgain) {
    const Ref<ZombieSailor> sailor = BringOnSailor();
    ASSERT_TRUE(AwaitState(sailor, PickUpItem));
    BreakArmour(sailor);
    // Sets up the exact threshold. With 1000 total health he has 501: the first shot leaves 500,
    // which is half and not yet rage, and the second leaves 499, which is.
    sailor->curTotalHP = sailor->totalHP / 2 + 1;
    ShootAt(sailor, ZombiePart::BodyUpper, 1);
    EXPECT_FALSE(sailor->rageMode);
    ShootAt(sailor, ZombiePart::BodyUpper, 1);
    EXPECT_TRUE(sailor->rageMode);

    // An enraged sailor casts for as long as his armour holds.
    AwaitAnchorInFlight(sailor);
    // Restores the armour so that the next shot breaks it afresh; this second break ends the
    // casting and sends him leaping in.
    sailor->protector->RegenImmediate();
    BreakArmour(sailor);
    ASSERT_EQ(NextStateOf(sailor), Jump);
    ASSERT_EQ(NextStateOf(sailor), Attack);
    // The point where he strikes has no onward neighbours, which tells it apart from the home
    // point.
    EXPECT_THAT(sailor->curpos->nextpos, IsEmpty());
    EXPECT_TRUE(sailor->protector->IsProtected());

    // Each blow bares one body part with its own damage multiplier, in this fixed order.
    const std::pair<ZombiePart, float> bared[] = {
        {ZombiePart::LeftArmBelow, 20.f}, {ZombiePart::RightArmUpper, 20.f}, {ZombiePart::BodyBelow, 10.f}};
    for (const auto& blow : bared) {
        // The part is bared before the blow lands, so this wait must come before AwaitHurt.
        ASSERT_TRUE(RunUntil([&] { return sailor->weakpoints->HasWeak(blow.first); }));
        EXPECT_EQ(sailor->weakpoints->weakPointMulti, blow.second);
        EXPECT_EQ(AwaitHurt(), sailor->damage);
        EXPECT_TRUE(sailor->weak_indicator->IsActive());
    }

    ASSERT_EQ(NextStateOf(sailor), Jump);
    ASSERT_EQ(NextStateOf(sailor), Attack);
    EXPECT_FALSE(sailor->weak_indicator->IsActive());
    EXPECT_THAT(sailor->jumppos[0]->nextpos, ::testing::Contains(sailor->curpos));
    // Each of the three casts has 240 frames to land, and nothing is done to stop him in between.
    for (int cast = 0; cast < 3; ++cast) EXPECT_EQ(AwaitHurt(4 * 60), sailor->damage);
}

TEST(Sailor, FallsInSightThoughTheQuayIsFullOfCorpsesAndNeverAttacksAgain) {
    const Ref<ZombieSailor> sailor = BringOnSailor();
    // Brings on zombies until KeepCorpse refuses one, so the test needs no knowledge of the limit.
    // The loop after it removes the zombies still alive, leaving the sailor as the only one who
    // can hurt the player.
    while (Gameplay::instance()->KeepCorpse(BringOnRow(7, 0))) {
    }
    for (const Ref<ZombieBase> zombie : LivingZombies())
        if (zombie != sailor) zombie->Despawn(true);
    ASSERT_TRUE(AwaitState(sailor, PickUpItem));
    BreakArmour(sailor);
    const Ref<OBThrowByZombie> anchor = AwaitAnchorInFlight(sailor);
    const Vec3 place = sailor->Object().Position();

    // His death must disarm the anchor already in flight, and he must stay where he is even with
    // no room left for another corpse.
    Kill(sailor);
    EXPECT_FALSE(anchor->isActive);
    EXPECT_EQ(AwaitHurt(3 * 60), 0);
    EXPECT_EQ(sailor->Object().Position(), place);
    EXPECT_TRUE(RunUntil([] { return Gameplay::instance()->showwingame; }, FramesOfLongFight));
    EXPECT_TRUE(sailor->sm.Is(Dead));
}

}  // namespace
}  // namespace game
