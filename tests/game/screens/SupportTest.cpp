#include "engine/input/Device.hpp"
#include "engine/net/Net.hpp"
#include "engine/script/OnScreen.hpp"
#include "engine/services/Settings.hpp"
#include "engine/ui/TextInput.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/screens/CustomerSupport.hpp"
#include "game/screens/GuiFeedBack.hpp"
#include "game/screens/GuiFeedBackSniper.hpp"
#include "game/screens/QuestionSniper.hpp"
#include "tests/game/online/cloud/CloudPlayer.hpp"
#include "tests/support/Pictures.hpp"
#include "tests/support/Touch.hpp"

namespace game {
namespace {

using ::testing::EndsWith;
using ::testing::StartsWith;

class Support : public CloudPlayer {
protected:
    Support() {
        hub->curSceneID = SceneID::Map;
        hub->SetGameCurState(GameState::GAME_STATE_MAP);
        hub->isDataLoadOK = true;
    }

    void OpenFeedback() {
        hub->OpenNativeFeedback();
        ASSERT_TRUE(RunUntil([&] { return feedback->IsActive(); }));
        RunFrames(2);
    }
    void Write(Ref<TextInput> input, std::string_view text) {
        Tap(input->Object());
        TypeText(text);
    }

    Ref<GuiFeedBack> feedback = gui->guiFeedback;
    Ref<GuiFeedBackSniper> questions = gui->feedBackSniper;
};

TEST_F(Support, AMailCarriesItsTopicAndTheRunsFactsAndNothingElse) {
    Settings::Set("supportAddress", "help@example.org");
    Device::Info().model = "Phone&cc=spy@example.org";
    const Ref<CustomerSupport> form = gui->customerSupport();
    form->Show();
    RunFrames(2);
    DrawPicture("support");

    TapButton(&form->Object(), "Payment");
    Device::Info().model = "Another phone";
    TapButton(&form->Object(), "An idea");
    const std::vector<std::string> mails = Device::OpenedLinks();
    ASSERT_EQ(mails.size(), 2u);
    const std::string first = "mailto:help@example.org?subject=%5BVEXHOLLOW%5D%20Payment%20error&body=";
    const std::string second = "mailto:help@example.org?subject=%5BVEXHOLLOW%5D%20Idea%20to%20improve%20game&body=";
    EXPECT_THAT(mails[0], StartsWith(first + "%0D%0A%0D%0A%0D%0A-----"));
    EXPECT_THAT(mails[0], HasSubstr("Device%3A%20Phone%26cc%3Dspy%40example.org%0D%0A"));
    EXPECT_THAT(mails[0], EndsWith("DO%20NOT%20DELETE----------%0D%0A"));
    EXPECT_EQ(mails[1], second + mails[0].substr(first.size()));

    PressKey(Key::Back);
    EXPECT_FALSE(form->IsActive());
}

TEST_F(Support, FeedbackIsSentWithThePlayersFactsAndThankedFor) {
    OpenFeedback();
    TapButton(&feedback->Object(), "Send");
    EXPECT_TRUE(feedback->IsActive());

    Write(feedback->fbInput, "More rats, please");
    Write(feedback->emailInput, "ann.example.org");
    DrawPicture("feedback");
    TapButton(&feedback->Object(), "Send");
    EXPECT_FALSE(feedback->IsActive());
    ASSERT_TRUE(BoxComesToSay("have received"));
    EXPECT_THAT(server.Feedback(), ElementsAre(hub->RawStrToServerStr("More rats, please", "")));
    AnswerMessageBox("OK");

    OpenFeedback();
    EXPECT_EQ(feedback->fbInput->Text(), "");
}

TEST_F(Support, WithoutANetworkFeedbackClosesWithoutThanks) {
    Net::SetReach(NetReach::None);
    OpenFeedback();
    Write(feedback->fbInput, "Hello?");
    TapButton(&feedback->Object(), "Send");
    RunSeconds(1);
    EXPECT_FALSE(feedback->IsActive());
    EXPECT_EQ(MessageBoxText(), "");
    OpenFeedback();  // the queue goes on
}

TEST_F(Support, TheQuestionnaireComesOnceWhetherItIsAnsweredOrNot) {
    for (const bool isAnswered : {false, true}) {
        profile.isFeedBackSniper = false;
        gui->bigMap->goSniperIcon = Scenes::Make("Sniper");
        questions->Show();
        questions->Show();
        ASSERT_TRUE(RunUntil([&] { return questions->IsActive(); }));
        RunFrames(2);
        const auto rate = [&](int question, const char* star) {
            Tap(questions->question.at(question)->Object().Child(star));
        };
        if (isAnswered) {
            rate(0, "3");
            rate(0, "1");
            rate(2, "5");
            DrawPicture("sniper-questions");
        }
        EXPECT_EQ(questions->question[0]->score, isAnswered ? 1 : 0);
        EXPECT_EQ(IsOnScreen("Question0/1/Lit"), isAnswered);
        EXPECT_FALSE(IsOnScreen("Question0/2/Lit"));

        TapButton(&questions->Object(), isAnswered ? "Send" : "No, thanks");
        RunSeconds(1);
        EXPECT_FALSE(questions->IsActive() || GuiFeedBackSniper::IsShowFeedBackSniper());
        EXPECT_FALSE(gui->bigMap->goSniperIcon);
        EXPECT_EQ(Preferences::Get("isFeedBackSniper", 0), 1);
    }
    EXPECT_THAT(server.Feedback(), ElementsAre(StartsWith("Sniper missions: 1 0 5 0#Level: 3;")));
}

}  // namespace
}  // namespace game
