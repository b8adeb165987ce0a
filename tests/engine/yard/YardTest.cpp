/*
 * Plays the yard through its real scene, frame by frame. Most tests silence the shooter's routines
 * and fire by hand, with a single walker put where the case needs it; the last one lets the whole
 * fight run and compares it between seeds. The horde's tally and its emptied list tell how a run
 * came out.
 */
#include "engine/animation/BoneCapsules.hpp"
#include "engine/animation/ClipPlayer.hpp"
#include "engine/drawing/SkinnedRenderer.hpp"
#include "engine/navigation/NavAgent.hpp"
#include "engine/scene/Scenes.hpp"
#include "tests/engine/yard/Grenade.hpp"
#include "tests/engine/yard/Horde.hpp"
#include "tests/engine/yard/Shooter.hpp"
#include "tests/engine/yard/Walker.hpp"
#include "tests/engine/yard/Yard.hpp"
#include "tests/support/Pictures.hpp"
#include "tests/support/Testing.hpp"

namespace yard {
namespace {

constexpr float DoorLine = -2;
// In frames, at 60 a second.
constexpr int OneMinute = 3600;

Horde& TheHorde() { return *Scenes::First<Horde>(); }

// Ends both firing routines but leaves the shooter itself usable, so a test can still call
// `FireAt`.
Ref<Shooter> HoldFire() {
    const Ref<Shooter> shooter = Scenes::First<Shooter>();
    shooter->StopRoutines();
    return shooter;
}

bool RunUntilAllAreDone() {
    // An empty list alone is not enough, since the horde may still have walkers to send.
    return RunUntil([] { return TheHorde().reserve == 0 && TheHorde().Walkers().empty(); }, OneMinute);
}

/// The only walker of the yard, standing in the open and facing the shooter.
Ref<Walker> StandOneUp() {
    // Set before the horde's first frame, which would otherwise send its full number. In a later
    // call the list is empty and the reserve used up, so this sends exactly one more.
    TheHorde().reserve = 1;
    RunFrames();
    const Ref<Walker> walker = TheHorde().Walkers().at(0);
    walker->Object().SetPosition({-2, 0, 4});
    RunFrames();
    return walker;
}

Vec3 PlaceOf(Ref<Walker> walker, std::string_view bone) { return walker->Object().Descendant(bone)->Position(); }

TEST(Yard, TwentyWaitAtTheDoorAndCrossOnceItOpens) {
    OpenYard(1);
    HoldFire();
    RunSeconds(7.9);
    ASSERT_EQ(TheHorde().Walkers().size(), 20u);
    for (const Ref<Walker> walker : TheHorde().Walkers()) {
        // While its way is short a walker cannot count as arrived, which is why all twenty are
        // still out.
        EXPECT_EQ(walker->agent->Way(), WayState::Short);
        EXPECT_LT(walker->Object().Position().z, DoorLine);
    }

    EXPECT_TRUE(RunUntilAllAreDone());
    EXPECT_EQ(TheHorde().tally, (Horde::Tally{.arrivals = 20}));
}

TEST(Yard, AWalkerLosesALegCrawlsFallsAndIsWholeInItsNextLife) {
    OpenYard(1);
    const Ref<Shooter> shooter = HoldFire();
    const Ref<Walker> walker = StandOneUp();

    shooter->FireAt(PlaceOf(walker, "Bip001 Head") + Vec3(0.4f, 0.1f, 0));
    // A hit on the trunk or an arm would have made it flinch, which stops the agent.
    EXPECT_FALSE(walker->agent->stopped) << "through its outline, but past its capsules";
    shooter->FireAt(PlaceOf(walker, "Bip001 L Calf"));
    // The calf lies below the left thigh, whose limb has sub-mesh 4.
    EXPECT_THAT(walker->skin->subMeshes, ElementsAre(0, 1, 2, 3, 5));
    RunSeconds(1);
    EXPECT_TRUE(walker->clips->IsPlaying("Crawl"));
    EXPECT_LT(ObjectPool::Named("Debris")->Out().at(0)->Position().y, 0.5f);

    // Given in the head's own space, so that it fits the crawling pose too. It has to be the head:
    // after one wound of four, another elsewhere would leave two.
    shooter->FireAt(walker->Object().Descendant("Bip001 Head")->ToWorld({0, 0.13f, 0}));
    EXPECT_FALSE(walker->IsAlive());
    EXPECT_TRUE(RunUntilAllAreDone());
    EXPECT_EQ(TheHorde().tally, (Horde::Tally{.limbsLost = 1, .deaths = 1}));

    // The pool has to hand out the same copy, or the checks below would say nothing about a second
    // life.
    ASSERT_EQ(StandOneUp(), walker);
    EXPECT_GT(PlaceOf(walker, "Bip001 Head").y, 1.3f);
    shooter->FireAt(PlaceOf(walker, "Bip001 L Calf"));
    // The tally runs on over both lives, and the leg can come off again only if `Init` has put it
    // back.
    EXPECT_EQ(TheHorde().tally.limbsLost, 2);
}

TEST(Yard, AWallStopsAShotAndAGrenadeThrowsAWalkerDown) {
    OpenYard(1);
    const Ref<Shooter> shooter = HoldFire();
    const Ref<Walker> walker = StandOneUp();
    // Keeps the walker where the test puts it.
    walker->agent->speed = 0;
    walker->Object().SetPosition({-5, 0, -4});
    shooter->FireAt(PlaceOf(walker, "Bip001 Head"));
    // A shot that reached the head would have killed it at once.
    EXPECT_TRUE(walker->IsAlive());

    walker->Object().SetPosition({-5, 0, 4});
    const Ref<ObjectPool> debris = ObjectPool::Named("Debris");
    // Aimed at 5.5, in front of the walker at 4, so that the blast throws it towards smaller z.
    debris->Spawn(shooter->grenade, {-5, 1.7f, 10})->Get<Grenade>()->ThrowAt({-5, 0, 5.5f});
    RunSeconds(4);
    EXPECT_EQ(TheHorde().tally.deaths, 1);
    EXPECT_THAT(debris->Out(), IsEmpty());
    EXPECT_LT(PlaceOf(walker, "Bip001").z, 3.5f);
    // Each bone must be between -0.05 and 0.55 high, so the figure lies flat. The corpse is still
    // out, as its four seconds began only with the blast.
    for (const BoneCapsule& capsule : walker->capsules->capsules)
        EXPECT_NEAR(capsule.bone->Position().y, 0.25f, 0.3f) << capsule.bone->name;
}

float ShareThatDiffers(const Image& one, const Image& other) {
    int samples = 0, differing = 0;
    for (float x = -400; x < 400; x += 5) {
        for (float y = -295; y < 300; y += 5, ++samples)
            differing += !LooksLike(ColourAt(one, {x, y}), ColourAt(other, {x, y}));
    }
    // There are 160 columns of 119 samples, 19040 in all, so a share above 0.015 takes at least
    // 286 that differ.
    return static_cast<float>(differing) / static_cast<float>(samples);
}

/// What the fight has come to after some seconds: its tally, and where every bone is.
std::pair<Horde::Tally, std::vector<Vec3>> Fight(std::uint64_t seed) {
    StartProgramAgain();
    OpenYard(seed);
    RunSeconds(16.4);
    std::vector<Vec3> bones;
    for (const Ref<Walker> walker : TheHorde().Walkers()) {
        for (const BoneCapsule& capsule : walker->capsules->capsules) bones.push_back(capsule.bone->Position());
    }
    return {TheHorde().tally, bones};
}

TEST(Yard, TheFightIsTheSameFromOneSeedAndIsDrawn) {
    const auto other = Fight(8), first = Fight(7);
    EXPECT_NE(first, other);
    // The positions are compared exactly, without a tolerance. This third fight is also the one
    // that is drawn and played to its end below.
    EXPECT_EQ(Fight(7), first);
    EXPECT_GT(first.first.limbsLost, 2);
    EXPECT_GT(first.first.deaths, 2);

    const Held<Image> picture = DrawPicture("Yard");
    // Hides only the bodies, so that the two pictures differ by the figures.
    TheHorde().Object().ForEachChild([](SceneObject& figure) { figure.Child("Body")->SetOn(false); });
    EXPECT_GT(ShareThatDiffers(*picture, *DrawPicture("YardWithoutFigures")), 0.015f);

    EXPECT_TRUE(RunUntilAllAreDone());
    EXPECT_EQ(TheHorde().tally.deaths + TheHorde().tally.arrivals, 20);
}

}  // namespace
}  // namespace yard
