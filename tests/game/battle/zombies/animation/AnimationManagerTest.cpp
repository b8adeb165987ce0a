/*
 * Drives an AnimationManager through small tables written in SetUp and checks the order of state
 * changes and clip calls. A Dancer updates its machine each frame and writes both into one list,
 * which Take empties. Ask sets "JumpType" and lets time pass, so the seconds given decide which
 * events of a clip have come due. Moments follow from the tables: a bite lasts 1 second and lands
 * at 0.5 and 0.75 of it, and a flinch lasts 0.25.
 */
#include "engine/animation/ClipPlayer.hpp"
#include "game/battle/zombies/animation/AnimationManager.hpp"
#include "game/battle/zombies/animation/AnimationMapLoader.hpp"
#include "game/battle/zombies/states/AnimTypes.hpp"
#include "tests/game/support/BareHub.hpp"
#include "tests/support/Content.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

/// Runs a machine and notes what it reports and what its clips call.
class Dancer : public Component {
public:
    std::unique_ptr<AnimationManager> machine;
    std::vector<std::string> heard;

    // Comes before the first frame, since OnFrame updates through this pointer.
    void Begin(AnimGlobalState family) {
        machine = std::make_unique<AnimationManager>(family, Object());
        machine->OnStateChanged.Add(this, &Dancer::OnSwitch);
    }
    std::vector<std::string> Take() { return std::exchange(heard, {}); }
    ClipState& Clip(std::string_view name) { return Get<ClipPlayer>()->State(name); }

    static void Describe(ClassList<Dancer>& it) { METHODS(AttackDone, UnlockBeHit, DeadDone); }

private:
    void OnFrame() override { machine->Update(); }
    void OnSwitch(const AnimationInfo&, const AnimationInfo& current) {
        heard.emplace_back(current.stateName);
        // Spends the request as soon as it is followed. Left standing, it would send the dancer
        // off again on its return to Standing, because any value but 0 starts a walk from there.
        machine->SetInteger("JumpType", 0);
    }
    void AttackDone() { heard.emplace_back("AttackDone"); }
    void UnlockBeHit() { heard.emplace_back("UnlockBeHit"); }
    void DeadDone(float length) { heard.push_back("DeadDone " + ToText(length)); }
};

/// "JumpType" names the state to go to: 1 walks, 2 bites, 3 flinches, 4 dies.
class Machine : public ::testing::Test {
protected:
    void SetUp() override {
        // The end shared by both clips: a single key at time 0, as the tests need a clip's length
        // and not its movement.
        const std::string keys = R"(, "keys": [{"time": 0, "at": {".": [0, 0, 0]}}]})";
        // A state row holds its number, name, clip and kind, the kind with its own figures after
        // the bars. A transition row holds its number, the states it leads from and to, the
        // condition, and how long the fade takes; -1 as the origin means from any state. ExitTime
        // leads back to Standing when the bite or the flinch is over.
        PutContent({
            {"Zombies/Animation/Short.clip.json", R"({"length": 0.25)" + keys},
            {"Zombies/Animation/Long.clip.json", R"({"length": 1)" + keys},
            {"Config/Animation/Boss_Animations.txt",
             "header\n0\tIdle\tLong\tLoop\t0\n1\tWalk\tLong\tLoop\t0\n2\tBite\tLong\tOnce\t0\n"
             "3\tFlinch\tShort\tOnce\t0\n4\tDie\tLong\tOnce\t0"},
            {"Config/Animation/Boss_States.txt",
             "header\n0\tStanding\t0\tIdle\n1\tWalking\t1\tMove|2\n2\tBiting\t2\tAttack|0.5|0.75\n"
             "3\tFlinching\t3\tBeHit\n4\tDying\t4\tDead"},
            {"Config/Animation/Boss_Transitions.txt",
             "header\n0\t0\t1\t<int><JumpType><!=><0>\tCrossFade\t0.1\n1\t-1\t2\t<int><JumpType><==><2>\tCrossFade\t0."
             "1\n"
             "2\t-1\t3\t<int><JumpType><==><3>\tCrossFade\t0.05\n3\t-1\t4\t<int><JumpType><==><4>\tCrossFade\t0.1\n"
             "4\t2\t0\t<ExitTime><2>\tCrossFade\t0.1\n5\t3\t0\t<ExitTime><3>\tCrossFade\t0.5"},
        });
        BareHub()->SetOn(false);
        dancer = Make();
    }

    static Ref<Dancer> Make(AnimGlobalState family = AnimGlobalState::Boss) {
        const Ref<Dancer> made = Scenes::Make("Dancer")->Add<Dancer>();
        made->Begin(family);
        RunFrames(2);
        return made;
    }

    void Ask(int state, double seconds) {
        dancer->machine->SetInteger("JumpType", state);
        RunSeconds(seconds);
    }

    Ref<Dancer> dancer;
};

TEST_F(Machine, AnAttackFromAnyStateComesFirstLandsOnceAFractionAndEnds) {
    // A second dancer of the same family stands by; the first must still hear each blow once.
    Make();
    // A request of 2 fits both the walk, which takes any value but 0, and the bite from any state.
    // The bite must win, although its row comes later.
    Ask(2, 1.2);
    EXPECT_THAT(dancer->Take(), ElementsAre("Biting", "AttackDone", "AttackDone", "Standing"));
}

TEST_F(Machine, AnAttackThatAFlinchBreaksOffNeverLands) {
    // Broken off at 0.2 seconds, before the first blow at 0.5; neither blow may follow during the
    // flinch or after it.
    Ask(2, 0.2);
    Ask(3, 2);
    EXPECT_THAT(dancer->Take(), ElementsAre("Biting", "Flinching", "UnlockBeHit", "Standing"));
}

TEST_F(Machine, ADeathStopsAllOtherClipsAndTellsItsLengthAtOnce) {
    Ask(2, 0.4);
    Ask(4, 0.05);
    // The length is that of the Long clip, 1 second, and is told on entering, not when the clip
    // ends.
    EXPECT_THAT(dancer->Take(), ElementsAre("Biting", "Dying", "DeadDone 1"));
    // Just 0.05 of the 0.1 seconds of fading have passed, so the bite was cut off and not faded
    // out.
    EXPECT_FALSE(dancer->Clip("Bite").IsOn());
    RunSeconds(2);
    EXPECT_THAT(dancer->Take(), IsEmpty());
}

TEST_F(Machine, SlowMotionStretchesClipsAndTheStateClockAlike) {
    dancer->machine->SetAnimationSpeed(0.5f);
    // At half speed the bite takes 2 seconds and lands at 1 and 1.5, so 1.9 seconds hold both
    // blows but not yet the return.
    Ask(2, 1.9);
    EXPECT_THAT(dancer->Take(), ElementsAre("Biting", "AttackDone", "AttackDone"));
    RunSeconds(0.2);
    EXPECT_THAT(dancer->Take(), ElementsAre("Standing"));
}

TEST_F(Machine, AWalkFollowsTheMoveSpeedOnceThatChanges) {
    dancer->machine->SetFloat("Speed", 1);
    Ask(1, 0.1);
    // A speed set before the walk began leaves the clip at 1, not at 1 / 2.
    EXPECT_EQ(dancer->Clip("Walk").speed, 1);
    dancer->machine->SetFloat("Speed", 3);
    RunFrames();
    // The walk's row names 2 as the speed its clip is made for: 3 / 2 = 1.5, which the slow motion
    // then halves to 0.75.
    EXPECT_EQ(dancer->Clip("Walk").speed, 1.5f);
    dancer->machine->SetAnimationSpeed(0.5f);
    EXPECT_EQ(dancer->Clip("Walk").speed, 0.75f);
}

TEST_F(Machine, ANewLifeShowsNothingOfAFrozenDeath) {
    Ask(4, 0.2);
    // The death is left almost standing still, with its clip on, and Reset has to clear both the
    // clip and the slow speed.
    dancer->machine->SetAnimationSpeed(0.01f);
    dancer->machine->Reset(AnimGlobalState::Boss, dancer->Object());
    dancer->machine->InitAppearState(AnimAppearType::None);
    RunSeconds(3);
    EXPECT_EQ(dancer->machine->GetCurrentAnimationState()->Name(), "Idle");
    EXPECT_EQ(dancer->Clip("Idle").speed, 1);
    EXPECT_FALSE(dancer->Clip("Die").IsOn());
}

TEST_F(Machine, AnAppearanceThatTheFamilyLacksFallsBackToStanding) {
    const Ref<Dancer> walker = Scenes::Make("Walker")->Add<Dancer>();
    walker->Begin(AnimGlobalState::Walk);
    // The refusal is logged and returned as false, and the machine goes on to play Idle.
    EXPECT_FALSE(walker->machine->InitAppearState(AnimAppearType::Jump));
    RunSeconds(5);
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("Appear type not supported!!!")));
    EXPECT_TRUE(walker->Clip("Idle").IsOn());
}

TEST_F(Machine, FamiliesWithoutTablesDoNothing) {
    for (const AnimGlobalState family : {AnimGlobalState::Fly, AnimGlobalState::Singer, AnimGlobalState::Sailor}) {
        const Ref<Dancer> bare = Make(family);
        bare->machine->SetAnimationSpeed(0.5f);
        // No state is entered, and setting the speed without any clip must do no harm.
        EXPECT_EQ(bare->machine->curStateID(), -1);
    }
}

TEST_F(Machine, AMissingClipStillKeepsItsStatesTime) {
    // Two gaps on purpose: the bite names a clip that does not exist, and transition 0 leads to a
    // state 9 that has no row. Each is logged once when the machine is made.
    PutContent(
        {{"Config/Animation/Troll_Animations.txt", "header\n0\tIdle\tLong\tLoop\t0\n1\tBite\tLost\tOnce\t0"},
         {"Config/Animation/Troll_States.txt", "header\n0\tStanding\t0\tIdle\n1\tBiting\t1\tAttack|0.5"},
         {"Config/Animation/Troll_Transitions.txt",
          "header\n0\t0\t9\t\tPlay\t0\n1\t0\t1\t<int><JumpType><==><2>\tPlay\t0\n2\t1\t0\t<ExitTime><1>\tPlay\t0"}});
    dancer = Make(AnimGlobalState::Troll);
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("Lost"), HasSubstr("transition 0")));
    Ask(2, 1.2);
    // The blow and the return still come in time, so an attack without its clip cannot leave the
    // zombie stuck in its state.
    EXPECT_THAT(dancer->Take(), ElementsAre("Biting", "AttackDone", "Standing"));
}

}  // namespace
}  // namespace game
