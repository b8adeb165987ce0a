#include <limits>

#include "engine/animation/ClipPlayer.hpp"
#include "engine/core/Clock.hpp"
#include "tests/engine/animation/Puppet.hpp"
#include "tests/support/Testing.hpp"

namespace engine {
namespace {

constexpr float Close = 1e-3f;

/// "A" slides arm and leg from 0 to 1, "B" the arm alone from 10 to 11.
class Clips : public ::testing::Test {
protected:
    void SetUp() override {
        player->Add(Puppet::PutSlide("A", 0, {"Arm", "Leg"}), "A");
        player->Add(Puppet::PutSlide("B", 10), "B");
    }

    void PlayFile(std::string_view json) {
        Resources::Put("File.clip.json", json);
        player->Add(Resources::Get<Clip>("File"), "File");
        player->Play("File");
    }

    SceneObject& PosedAt(float time, std::string_view bone = "Arm") {
        player->State("File").time = time;
        player->Pose();
        return *puppet->Object().Child(bone);
    }

    Ref<Puppet> puppet = Puppet::Make();
    Ref<ClipPlayer> player = puppet->Object().Add<ClipPlayer>();
};

TEST_F(Clips, EventsComeOnceFromTheStartToTheVeryEnd) {
    player->Play("A");
    RunFrames();
    EXPECT_THAT(puppet->TakeMarks(), ElementsAre("A start"));
    EXPECT_EQ(puppet->X(), 0);
    RunFrames(59);
    EXPECT_THAT(puppet->TakeMarks(), ElementsAre("A half"));
    RunFrames();
    EXPECT_THAT(puppet->TakeMarks(), ElementsAre("A end"));
    EXPECT_FALSE(player->IsPlaying());
    RunSeconds(2);
    EXPECT_THAT(puppet->TakeMarks(), IsEmpty());
}

Routine MarkAtEndOfFrame(Ref<Puppet> puppet) {
    co_await EndOfFrame();
    puppet->Mark("end of frame");
}

TEST_F(Clips, EventsComeBeforeTheEndOfTheirFrame) {
    puppet->Run(MarkAtEndOfFrame(puppet));
    player->Play("A");
    player->Blend("B", 1, 0);
    puppet->onMark = [this](const std::string& mark) {
        if (mark == "A start") puppet->Run(MarkAtEndOfFrame(puppet));
    };
    RunFrames();
    EXPECT_THAT(puppet->TakeMarks(), ElementsAre("A start", "B start", "end of frame", "end of frame"));
}

TEST_F(Clips, ALongStepFiresAllThatItJumpsOverInOrder) {
    const struct {
        WrapMode wrap;
        float time, speed;
        std::vector<std::string> marks;
    } cases[] = {
        {WrapMode::Once, 0, 500, {"A start", "A half", "A end"}},
        {WrapMode::Loop, 0, 130, {"A start", "A half", "A end", "A start", "A half", "A end", "A start"}},
        {WrapMode::Once, 1, -500, {"A end", "A half", "A start"}},
        {WrapMode::Loop, 0.75f, -60, {"A half", "A start", "A end"}},
        {WrapMode::Once, 0, 0, {}},
    };
    for (const auto& [wrap, time, speed, marks] : cases) {
        player->Stop();
        player->wrap = wrap;
        player->State("A").time = time;
        player->State("A").speed = speed;
        player->Play("A");
        RunFrames(2);
        EXPECT_EQ(puppet->TakeMarks(), marks) << "at speed " << speed;
    }
}

TEST_F(Clips, ALoopFiresEachEventOncePerPassForMinutes) {
    player->State("A").wrap = WrapMode::Loop;
    player->Play("A");
    RunSeconds(120.25);
    EXPECT_EQ(puppet->TakeMarks().size(), 120 * 3 + 1u);
}

TEST_F(Clips, AnEventPassesANumberOrItselfAndACopyKeepsItsOwn) {
    const Held<Clip> copy = player->State("A").GetClip()->Copy();
    copy->AddEvent({0, "MarkNumber", 2.5f});
    copy->AddEvent({0, "NobodyHasThis"});
    copy->AddEvent({0.01f, "MarkEvent", 7, true});
    player->Add(copy, "B");
    player->Play("B");
    RunFrames(2);
    EXPECT_THAT(puppet->TakeMarks(), ElementsAre("A start", "2.5", "7 at 0.01"));
    EXPECT_EQ(player->State("A").GetClip()->Events().size(), 3u);
    EXPECT_EQ(player->States().size(), 2u);
}

TEST_F(Clips, QueuedOverItselfItBlendsFromThePoseShownAndEndsOneLengthLater) {
    player->Play("A");
    RunFrames(31);
    player->Queue("A", 0.25f, ClipPlayer::Now);
    puppet->TakeMarks();
    RunFrames();
    EXPECT_NEAR(puppet->X(), 0.5f * 14 / 15, Close);
    RunFrames(59);
    EXPECT_THAT(puppet->TakeMarks(), ElementsAre("A start", "A half"));
    RunFrames();
    EXPECT_THAT(puppet->TakeMarks(), ElementsAre("A end"));
}

TEST_F(Clips, AHigherLayerTakesOnlyItsOwnBonesAndGivesThemBack) {
    player->State("A").speed = 0.5f;
    player->State("B").layer = 1;
    player->Play("A");
    player->Play("B");
    RunFrames(31);
    EXPECT_NEAR(puppet->X("Arm"), 10.5f, Close);
    EXPECT_NEAR(puppet->X("Leg"), 0.25f, Close);

    player->Blend("B", 0.25f, 0);
    player->Pose();
    EXPECT_NEAR(puppet->X("Arm"), 0.25f * 10.5f + 0.75f * 0.25f, Close);

    RunFrames(60);
    EXPECT_NEAR(puppet->X("Arm"), 0.75f, Close);
    RunSeconds(2);
    EXPECT_FALSE(player->IsPlaying());
    EXPECT_NEAR(puppet->X("Arm"), 1, Close);
}

TEST_F(Clips, OnlyAClipThatIsWhollyCoveredFiresNothing) {
    player->State("A").layer = 1;
    player->Play("A");
    player->Play("B");
    RunFrames(31);
    EXPECT_THAT(puppet->TakeMarks(), ElementsAre("A start", "A half"));

    player->State("B").layer = 2;
    RunFrames(30);
    EXPECT_THAT(puppet->TakeMarks(), ElementsAre("A end", "B end")) << "the leg still shows A";
}

TEST_F(Clips, AFadeMixesBothAndSilencesTheOldOneAlsoWhenAskedForInEveryFrame) {
    player->Play("A");
    RunFrames(25);
    puppet->TakeMarks();
    for (int frame = 1; frame <= 21; ++frame) {
        player->Fade("B", 1 / 3.f);
        RunFrames();
        if (frame != 10) continue;
        EXPECT_NEAR(puppet->X(), (34 / 60.f + 10 + 9 / 60.f) / 2, Close);
    }
    EXPECT_THAT(puppet->TakeMarks(), ElementsAre("B start"));
    EXPECT_FALSE(player->IsPlaying("A"));
    EXPECT_EQ(player->State("B").weight, 1);
}

TEST_F(Clips, WithNothingOnAFadeStartsFromThePoseShown) {
    puppet->Object().Child("Arm")->SetLocalPosition({20, 0, 0});
    player->Fade("B", 1 / 6.f);
    RunFrames();
    EXPECT_NEAR(puppet->X(), 19, Close);
}

TEST_F(Clips, QueuedClipsWaitInTurnAndALoopHoldsThemToTheEndOfItsPass) {
    player->State("A").wrap = WrapMode::Loop;
    player->Play("A");
    RunSeconds(1.25);
    puppet->TakeMarks();
    player->Queue("B", 0, ClipPlayer::After, 2);
    player->Queue("A", 0, ClipPlayer::After);
    RunFrames(45);
    EXPECT_FALSE(player->IsPlaying("B"));
    RunFrames(33);
    EXPECT_THAT(puppet->TakeMarks(),
                ElementsAre("A half", "A end", "A start", "B start", "B half", "B end", "A start"));

    player->Queue("B", 0, ClipPlayer::After);
    player->Play("A");
    RunSeconds(1.5);
    EXPECT_FALSE(player->IsPlaying("B"));
}

TEST_F(Clips, AHandlerMayReplayStopRemoveOrDestroy) {
    puppet->onMark = [&](const std::string& mark) {
        if (mark == "A end") player->Play("A");
    };
    player->speed = 100;
    player->Play("A");
    RunFrames(3);
    EXPECT_THAT(puppet->TakeMarks(), ElementsAre("A start", "A half", "A end", "A start"));

    const std::function<void()> interruptions[] = {[&] { player->Stop(); }, [&] { player->Remove("A"); },
                                                   [&] { player->DestroyNow(); }};
    for (const auto& interrupt : interruptions) {
        player->Add(Resources::Get<Clip>("A"), "A");
        puppet->onMark = [&](const std::string& mark) {
            if (mark == "A half") interrupt();
        };
        player->Play("A");
        RunFrames(3);
        EXPECT_THAT(puppet->TakeMarks(), ElementsAre("A start", "A half"));
    }
}

TEST_F(Clips, NothingMovesWhileItIsOffOrTimeStands) {
    player->Play("A");
    RunFrames(16);
    Clock::SetScale(0);
    RunSeconds(1);
    EXPECT_NEAR(puppet->X(), 0.25f, Close);

    Clock::SetScale(1);
    player->SetOn(false);
    puppet->Object().Child("Arm")->SetLocalPosition({5, 0, 0});
    RunSeconds(1);
    EXPECT_EQ(puppet->X(), 5);
    player->SetOn(true);
    RunFrames(15);
    EXPECT_NEAR(puppet->X(), 0.5f, Close);
}

TEST_F(Clips, TheStartClipBeginsAnewInEachLife) {
    player->startClip = Resources::Get<Clip>("B");
    for (int life = 0; life < 2; ++life) {
        puppet->Object().SetOn(false);
        puppet->Object().SetOn(true);
        RunFrames(40);
        EXPECT_THAT(puppet->TakeMarks(), ElementsAre("B start", "B half"));
    }
}

TEST_F(Clips, UnknownNamesLostBonesAndWildNumbersDoNoHarm) {
    player->Play("A");
    player->Play("Unknown");
    EXPECT_TRUE(player->IsPlaying("A"));
    EXPECT_FALSE(player->IsPlaying("Unknown"));

    puppet->Object().Child("Leg")->DestroyNow();
    player->wrap = WrapMode::Loop;
    ClipState& state = player->State("A");
    using Limits = std::numeric_limits<float>;
    for (const float wild : {Limits::quiet_NaN(), Limits::infinity(), -Limits::max(), Limits::denorm_min()}) {
        for (float* field : {&state.time, &state.speed, &state.weight, &player->speed}) {
            player->Queue("A", wild, ClipPlayer::Now);
            *field = wild;
            player->Pose();
            RunFrames(2);
            EXPECT_TRUE(IsFinite(puppet->Object().Child("Arm")->Position())) << wild;
            *field = 1;
        }
    }
}

TEST_F(Clips, KeysTurnByTheirAnglesScaleAndBuildOnABase) {
    PlayFile(R"({"length": 2, "base": "B", "keys": [
        {"time": 0, "turn": {"Leg": [0, 0, 0]}, "scale": {".": [1, 1, 1]}},
        {"time": 2, "turn": {"Leg": [0, 360, 0]}, "scale": {".": [3, 3, 3]}}]})");
    EXPECT_THAT(PosedAt(1.51f, "Leg").Forward(), IsNear(FromEuler({0, 271.8f, 0}) * Axis::Forward, Close));
    EXPECT_NEAR(puppet->Object().LocalScale().y, 2.51f, Close);
    EXPECT_EQ(puppet->X("Arm"), 10);
}

TEST_F(Clips, ALoopComesRoundToItsFirstKeyAndAMirrorSwapsSides) {
    Scenes::Make("My L Hand", puppet->Object());
    Scenes::Make("My R Hand", puppet->Object());
    PlayFile(R"({"length": 2, "wrap": "Loop", "keys": [
        {"time": 0, "at": {"My L Hand": [-1, 4, 0], "My R Hand": [1, 0, 0]}}, {"time": 1, "mirror": 0}]})");
    EXPECT_THAT(PosedAt(1, "My R Hand").Position(), IsNear(Vec3(1, 4, 0), Close));
    EXPECT_THAT(PosedAt(1.75f, "My R Hand").Position(), IsNear(Vec3(1, 1, 0), Close));
}

TEST_F(Clips, DamagedKeysGiveOneLineAndAClipThatStandsStillButKeepsItsEvents) {
    const std::pair<std::string, std::string> cases[] = {
        {R"({"time": 1, "at": {"Arm": [1e300, 0, 0]}})", "keys[1].at.Arm"},
        {R"({"time": 1, "turn": {"Arm": "up"}})", "keys[1].turn.Arm"},
        {R"({"time": 3})", "keys[1].time"},
        {R"({"time": -1})", "keys[1].time"},
        {R"({"time": 1, "mirror": -1})", "keys[1].mirror"},
    };
    for (const auto& [key, place] : cases) {
        PlayFile(R"({"length": 1, "events": [{"time": 1, "method": "Mark", "value": "end"}],
                     "keys": [{"time": 0, "at": {"Arm": [5, 0, 0]}}, )" +
                 key + "]}");
        RunSeconds(1.1);
        EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr(place)));
        EXPECT_THAT(puppet->TakeMarks(), ElementsAre("end"));
        EXPECT_EQ(puppet->X(), 0);
    }
}

TEST_F(Clips, AFileWithoutASoundLengthIsNoClip) {
    int count = 0;
    for (const char* file : {"{", "[]", R"({"length": 0})", R"({"length": 1e30})"}) {
        const std::string name = std::to_string(++count);
        Resources::Put(name + ".clip.json", file);
        EXPECT_FALSE(Resources::Get<Clip>(name));
        EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr(name + ".clip.json")));
    }
}

}  // namespace
}  // namespace engine
