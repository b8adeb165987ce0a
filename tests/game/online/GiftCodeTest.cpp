/*
 * Follows a gift code from the text field to the player's saved profile. The fixture puts up the
 * map with the gift code screen; a test server holds the valid codes and can spoil its replies. A
 * submitted code is first checked on the device, then sent as command 108, and the answer shows in
 * a message box that has to be closed before the next attempt. The hub keeps the balances, the
 * used codes and the count of wrong ones, which later attempts depend on.
 */
#include <limits>

#include "engine/core/Clock.hpp"
#include "engine/core/Text.hpp"
#include "engine/net/Net.hpp"
#include "engine/ui/TextInput.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/GiftCodeController.hpp"
#include "game/online/GiftCodeEvent.hpp"
#include "game/profile/UserData.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/game/support/TestServer.hpp"
#include "tests/support/Pictures.hpp"
#include "tests/support/Testing.hpp"
#include "tests/support/Touch.hpp"

namespace game {
namespace {

using Fault = TestServer::Fault;
using ::testing::Not;

// The kinds of reward as the server numbers them in its reply.
constexpr int Gold = 1, Cash = 2, Tokens = 3, Gun = 4;

// The members are set up in the order written, before the constructor's body runs: the controller
// comes from the shell's gui, and the profile refers into the hub.
struct GiftCodes : ::testing::Test {
    GiftCodes() {
        hub->InitDataPlayerDefault();
        hub->isDataLoadOK = true;
        hub->SetGameCurState(GameState::GAME_STATE_MAP);
        RunFrames();  // the map notes the tutorial's step
        gui->Show(controller);
    }
    Ref<SceneObject> Screen() const { return controller->guiObject; }

    // Puts the text straight into the field, without focus or keyboard, then runs frames so that
    // the reply can arrive.
    void Submit(std::string_view code) {
        controller->giftcodeEvent->inCode->SetText(code);
        TapButton(Screen(), "OK");
        RunFrames();
    }
    /// Gives the message that the code brought, and closes it.
    std::string Redeem(std::string_view code) {
        // No box means that the code was turned down on the screen itself. Redeem then gives an
        // empty text and has nothing to close.
        Submit(code);
        const std::string message = MessageBoxText();
        if (!message.empty()) AnswerMessageBox("OK");
        return message;
    }

    TestServer server;
    Ref<GuiManager> gui = PutUpShell();
    Ref<GiftCodeController> controller = gui->giftCodeGuiController;
    Ref<ZSystem> hub = ZSystem::instance();
    UserData& profile = *hub->userData;
};

TEST_F(GiftCodes, ATypedCodePaysAndIsSaved) {
    server.PutGiftCode("Spring 30", Gold, 40);
    const int gold = hub->payMoney();
    EXPECT_EQ(hub->subMapState(), SubMapState::MAP_STATE_GIFTCODE);
    RunFrames();
    // Uses a real tap and typed keys, unlike Submit, so the path from the keyboard to the field is
    // covered too.
    Tap(controller->giftcodeEvent->inCode->Object());
    TypeText("Spring 30");
    TapButton(Screen(), "OK");
    // The waiting message is there before any frame has run; the reply replaces it afterwards.
    EXPECT_THAT(MessageBoxText(), HasSubstr("Please wait"));
    RunFrames();
    EXPECT_THAT(MessageBoxText(), HasSubstr("40 gold"));
    EXPECT_EQ(server.Commands().at(0).payload.TextAt(5), "ANDROID");

    AnswerMessageBox("OK");
    TapButton(Screen(), "CANCEL");
    EXPECT_FALSE(Screen()->IsActive());
    EXPECT_EQ(hub->subMapState(), SubMapState::MAP_STATE_NONE);

    // Resets the player and the used codes in memory, so that what is found after loading can only
    // come from the save.
    hub->InitDataPlayerDefault();
    profile.usedGiftCode.clear();
    ASSERT_TRUE(hub->LoadGameLocal());
    EXPECT_EQ(hub->payMoney(), gold + 40);
    EXPECT_THAT(profile.usedGiftCode, ElementsAre("Spring 30"));
}

TEST_F(GiftCodes, AfterEachAnswerTypingGoesOnARefusedCodeAndAnewAfterAPaidOne) {
    server.PutGiftCode("Spring 30", Gold, 40);
    const TextInput& input = *controller->giftcodeEvent->inCode;
    // Types without tapping the field first. It works repeatedly only if the field has the focus
    // again after the message is closed. The line break submits the code.
    const auto enter = [](std::string_view typed) {
        TypeText(std::string(typed) + "\n");
        RunFrames(2);
        const std::string message = MessageBoxText();
        AnswerMessageBox("OK");
        RunFrames();
        return message;
    };
    EXPECT_THAT(enter("Spring 3"), HasSubstr("not valid"));
    EXPECT_EQ(input.Text(), "Spring 3");
    // The refused "Spring 3" is still in the field, so a single "0" completes the valid code.
    EXPECT_THAT(enter("0"), HasSubstr("40 gold"));
    EXPECT_EQ(input.Text(), "");
    TypeText("x");
    EXPECT_EQ(input.Text(), "x");
}

TEST_F(GiftCodes, EachKindOfRewardArrivesAndNoAmountWraps) {
    constexpr int Most = std::numeric_limits<int>::max();
    // One token is already there, so adding 2147483647 would overflow. The balance has to stop at
    // the largest int instead of turning negative.
    profile.lazyEventTokens = 1;
    for (const int kind : {Gold, Cash, Tokens}) {
        server.PutGiftCode(ToText(kind), kind, Most);
        EXPECT_THAT(Redeem(ToText(kind)), HasSubstr(ToText(Most)));
    }
    EXPECT_THAT((std::array{hub->payMoney(), hub->gameMoney(), hub->lazyEventTokens()}), ::testing::Each(Most));

    // The server names the gun by a key, while the message shows the player its display name.
    server.PutGiftCode("gun", Gun, 1, "M3S90");
    EXPECT_THAT(Redeem("gun"), HasSubstr("received Doorman"));
    EXPECT_TRUE(hub->CheckHaveGun(9));
    EXPECT_THAT(profile.usedGiftCode, ElementsAre("1", "2", "3", "gun"));
}

TEST_F(GiftCodes, WhatTheGameDoesNotKnowIsNotGranted) {
    server.PutGiftCode("gun", Gun, 1, "Peashooter");
    server.PutGiftCode("kind", 9, 1);
    // Comparing the whole profile shows that nothing was granted and that neither code was marked
    // as used. These failures do not count towards the lock either.
    const UserData before = profile;
    EXPECT_THAT(Redeem("gun"), HasSubstr("not valid"));
    EXPECT_THAT(Redeem("kind"), HasSubstr("not valid"));
    EXPECT_TRUE(profile == before);
    EXPECT_EQ(hub->enterGiftCodeFailed, 0);
}

TEST_F(GiftCodes, EmptyRepeatedAndUsedCodesAreNotSent) {
    hub->AddUsedGiftCode("used");
    // An empty code gets a note on the screen and no message box.
    EXPECT_EQ(Redeem(""), "");
    EXPECT_THAT(TextsOf(Screen()), HasSubstr("* Please type"));
    // A used code is refused in a message box, and that clears the earlier note. The same code
    // again meets the check for repeats first, which answers with a note alone.
    EXPECT_THAT(Redeem("used"), HasSubstr("not valid"));
    EXPECT_THAT(TextsOf(Screen()), Not(HasSubstr("*")));
    EXPECT_EQ(Redeem("used"), "");
    EXPECT_THAT(TextsOf(Screen()), HasSubstr("* You have just tried"));
    EXPECT_THAT(server.Requests(), IsEmpty());
    DrawPicture("gift-code");
}

TEST_F(GiftCodes, FiveWrongCodesLockTheInputForHalfAnHour) {
    for (const char* code : {"a", "b", "c", "d", "e"}) EXPECT_THAT(Redeem(code), HasSubstr("not valid"));
    // Ten of the thirty minutes have passed, so the message gives 20. The code is not sent: the
    // server still has the five commands from before.
    Clock::Skip(10 * 60);
    EXPECT_THAT(Redeem("f"), HasSubstr("20 min"));
    EXPECT_EQ(server.Commands().size(), 5u);

    Clock::Skip(20 * 60);
    EXPECT_THAT(Redeem("g"), HasSubstr("not valid"));
    // The count began anew after the lock, so it holds just the failure of "g".
    EXPECT_EQ(hub->enterGiftCodeFailed, 1);
}

TEST_F(GiftCodes, ACodeWithoutASoundReplyCanBeTriedAgainAtOnceAndPaysOnce) {
    server.PutGiftCode("code", Gold, 500);
    const int gold = hub->payMoney();
    // The last case is a sound server without a connection. The others have a connection but a bad
    // reply, or one that is late.
    for (const Fault fault : {Fault::Refusal, Fault::Garbage, Fault::Empty, Fault::Error, Fault::Late, Fault::None}) {
        SCOPED_TRACE(NameOf(fault));
        Net::SetReach(fault == Fault::None ? NetReach::None : NetReach::LocalNetwork);
        server.Spoil(108, fault);
        Submit("code");
        // Long enough to pass the 15 seconds after which a request is given up, so the late case
        // has ended too.
        RunSeconds(16);
        EXPECT_THAT(MessageBoxText(), HasSubstr("could not be checked"));
        AnswerMessageBox("OK");
    }
    Net::SetReach(NetReach::LocalNetwork);
    EXPECT_EQ(hub->payMoney(), gold);
    EXPECT_THAT(Redeem("code"), HasSubstr("500 gold"));
    // Another code goes in between, because the same one twice running would bring only the note
    // about repeats. The refusal that follows comes from the list of used codes.
    EXPECT_THAT(Redeem("other"), HasSubstr("not valid"));
    EXPECT_THAT(Redeem("code"), HasSubstr("not valid"));
    EXPECT_EQ(hub->payMoney(), gold + 500);
}

TEST_F(GiftCodes, AResultThatIsLeftOpenClosesTwentySecondsAfterTheRequest) {
    Submit("wrong");
    // The box is still open 19.5 seconds after the request and gone at 20.5, without anyone
    // pressing OK.
    RunSeconds(19.5);
    EXPECT_THAT(MessageBoxText(), HasSubstr("not valid"));
    RunSeconds(1);
    EXPECT_EQ(MessageBoxText(), "");
}

TEST_F(GiftCodes, ALateRewardArrivesEvenWhenTheScreenIsGone) {
    server.PutGiftCode("late", Cash, 700);
    server.Spoil(108, Fault::Late);
    const int cash = hub->gameMoney();
    Submit("late");
    // The screen goes while the request is still open. The reply must still pay and mark the code
    // as used, so neither may depend on the screen.
    controller->DestroyThisUI();
    server.AnswerLate();
    RunFrames();
    EXPECT_EQ(hub->gameMoney(), cash + 700);
    EXPECT_TRUE(hub->CheckUsedGiftCode("late"));
}

}  // namespace
}  // namespace game
