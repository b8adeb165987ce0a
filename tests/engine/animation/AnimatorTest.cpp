#include "engine/animation/Animator.hpp"
#include "engine/animation/ClipPlayer.hpp"
#include "engine/animation/Timeline.hpp"
#include "engine/scene/Template.hpp"
#include "tests/engine/animation/Puppet.hpp"
#include "tests/support/Testing.hpp"

namespace engine {
namespace {

using ::testing::Contains;

constexpr float Close = 1e-3f;

constexpr std::string_view BoxGraph = R"({
  "parameters": {"Pace": 1, "Kind": 0, "Broken": false}, "triggers": ["Open", "Get"],
  "layers": [{
    "states": {
      "Shut": {"clip": "A", "transitions": [{"to": "Get", "when": ["Open", "Kind > 1", "!Broken"]},
                                            {"to": "Open", "when": "Open", "seconds": 0.5}]},
      "Open": {"clip": "B", "speedParameter": "Pace", "transitions": {"to": "Shut"}},
      "Get": {"clip": "B"},
      "Broken": {}
    },
    "fromAnyState": [{"to": "Broken", "when": "Broken"}, {"to": "Get", "when": "Get"}]
  }, {
    "weight": 0, "states": {"Wave": {"clip": "C", "speed": 0}}
  }]
})";

class Animators : public ::testing::Test {
protected:
    void SetUp() override {
        Puppet::PutSlide("A", 0);
        Puppet::PutSlide("B", 10);
        Puppet::PutSlide("C", 100);
        Resources::Put("Box.animator.json", BoxGraph);
        animator->graph = Resources::Get<AnimatorGraph>("Box");
    }

    Ref<Puppet> puppet = Puppet::Make();
    Ref<Animator> animator = puppet->Object().Add<Animator>();
};

TEST_F(Animators, ATriggerSetWhileHiddenIsTakenWhenShownAndTheOldStateStaysUntilTheTransitionEnds) {
    animator->Trigger("Get");
    RunFrames();
    puppet->Object().SetOn(false);
    animator->Trigger("Open");
    RunSeconds(1);
    puppet->TakeMarks();

    animator->stateEntered.Add(puppet, &Puppet::MarkEntry);
    puppet->Object().SetOn(true);
    RunFrames(15);
    EXPECT_THAT(puppet->TakeMarks(),
                ElementsAre("Shut entered on 0", "Open entered on 0", "Wave entered on 1", "A start", "B start"));
    EXPECT_EQ(animator->Get("Open"), 0);
    EXPECT_NEAR(puppet->X(), 5 + 14 / 60.f, Close);
    RunFrames(14);
    EXPECT_EQ(animator->State(), "Shut");
    RunFrames();
    EXPECT_EQ(animator->State(), "Open");
}

TEST_F(Animators, AFloatDrivesTheSpeedAndTheStateTimeIsSeenPastOne) {
    animator->Set("Pace", 0.5f);
    animator->Trigger("Open");
    RunFrames(61);
    EXPECT_NEAR(animator->StateTime(), 0.5f, Close);
    ASSERT_TRUE(RunUntil([&] { return animator->StateTime() >= 1; }));
    EXPECT_EQ(animator->State(), "Open");
    RunFrames(2);
    EXPECT_EQ(animator->State(), "Shut");
    EXPECT_THAT(puppet->TakeMarks(), Contains("B end").Times(1));
}

TEST_F(Animators, TheFirstOpenTransitionIsTakenAndThoseFromAnyStateComeFirst) {
    animator->Set("Kind", 2);
    animator->Trigger("Open");
    EXPECT_EQ(animator->State(), "Shut");
    RunFrames();
    EXPECT_EQ(animator->State(), "Get");

    animator->Set("Broken", true);
    animator->Trigger("Get");
    animator->ClearTrigger("Get");
    RunFrames(31);
    EXPECT_EQ(animator->State(), "Broken");
    EXPECT_NEAR(animator->StateTime(), 0.5f, Close);
}

TEST_F(Animators, AHandlerCanLeadAStateToItselfAgainAndAgain) {
    int left = 2;
    puppet->onMark = [&](const std::string& mark) {
        if (mark == "B half" && left-- > 0) animator->Trigger("Get");
    };
    animator->Trigger("Get");
    RunSeconds(4);
    const std::vector<std::string> marks = puppet->TakeMarks();
    EXPECT_THAT(marks, Contains("B start").Times(3));
    EXPECT_THAT(marks, Contains("B end").Times(1));
}

TEST_F(Animators, AHigherLayerTakesItsWeight) {
    animator->SetLayerWeight(1, 0.25f);
    RunFrames(61);
    EXPECT_NEAR(puppet->X(), 25.75f, Close);
}

TEST_F(Animators, AnUnknownNameOrLayerIsLoggedOnce) {
    for (int time = 0; time < 2; ++time) {
        animator->Trigger("Opne");
        EXPECT_EQ(animator->State(2), "");
    }
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("Opne"), HasSubstr("no layer 2")));
}

TEST_F(Animators, ADamagedGraphGivesOneLineAndAnAnimatorThatStandsStill) {
    const std::pair<const char*, const char*> cases[] = {
        {R"({})", "no layers"},
        {R"({"layers": {"states": {}}})", "no states"},
        {R"({"layers": {"states": {"A": {"transitions": {"to": "B"}}}}})", "leads to \"B\""},
        {R"({"layers": {"states": {"A": {"transitions": {"to": "A", "when": "Go"}}}}})", "no parameter \"Go\""},
        {R"({"layers": {"states": {"A": {"transitions": {"to": "A", "when": "Go > x"}}}}})", "end in a number"},
    };
    for (const auto& [file, fault] : cases) {
        Resources::Put("Bad.animator.json", file);
        animator->graph = Resources::Get<AnimatorGraph>("Bad");
        animator->Trigger("Open");
        RunFrames(5);
        EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr(fault)));
        EXPECT_EQ(puppet->X(), 0);
    }
}

class Timelines : public ::testing::Test {
protected:
    void SetUp() override {
        Class::List<Puppet>();
        Puppet::PutSlide("Roar", 10);
        Resources::Put("Scene.template.json", R"({
          "Timeline": {"length": 2, "ended": {"method": "Mark", "target": "Boss", "value": "ended"}, "rows": [
            {"time": 9, "target": "Boss", "turn": "Off", "method": "Mark", "value": "last"},
            {"time": 1.5, "target": "Boss", "turn": "On", "clip": "Roar"},
            {"time": 0, "target": "Boss", "method": "Mark", "value": "first"}]},
          "/Boss": {"on": false, "Puppet": {}, "ClipPlayer": {"clips": ["Roar"]}, "/Arm": {}}
        })");
        timeline = Scenes::Copy(Resources::Get<Template>("Scene"))->Get<Timeline>();
        boss = timeline->Object().Below<Puppet>(Which::Any);
    }

    Ref<Timeline> timeline;
    Ref<Puppet> boss;
};

TEST_F(Timelines, RunTheirRowsInOrderOfTimeAndThenEnd) {
    timeline->Play();
    RunFrames(90);
    EXPECT_THAT(boss->TakeMarks(), ElementsAre("first"));
    RunFrames();
    EXPECT_TRUE(boss->IsActive());
    EXPECT_EQ(boss->X(), 10);
    RunFrames(30);
    EXPECT_THAT(boss->TakeMarks(), ElementsAre("Roar start", "last", "ended"));
    EXPECT_FALSE(boss->IsActive());
    EXPECT_FALSE(timeline->IsPlaying());
}

TEST_F(Timelines, OneThatARowStopsDoesNotEnd) {
    boss->onMark = [&](const std::string&) { timeline->Stop(); };
    timeline->length = 0;
    timeline->Play();
    RunSeconds(1);
    EXPECT_THAT(boss->TakeMarks(), ElementsAre("first"));
}

}  // namespace
}  // namespace engine
