#include "engine/ui/Sprite.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/support/Testing.hpp"
#include "tests/support/Touch.hpp"

namespace game {
namespace {

using enum ZMessageType;

class MessageBox : public ::testing::Test {
protected:
    void SetUp() override {
        PutUpShell();
        box = ZMessageBox::instance();
    }
    Handler<> Note(std::string what) {
        return Unowned([this, what] { calls += what; });
    }
    Ref<SceneObject> Part(std::string_view name) const { return box->Object().Descendant(name); }

    Ref<ZMessageBox> box;
    std::string calls;
};

TEST_F(MessageBox, EachKindShowsItsOwnPartsAlone) {
    const std::pair<ZMessageType, std::string> kinds[] = {
        {Information, "TITLE | Text | BACK"},
        {Question, "TITLE | Text | NO | YES"},
        {OKBtnOnly, "TITLE | Text | OK"},
        {Blank, "TITLE | Text"},
        {QuestionBuyWithPrice, "TITLE | Text | [ffffff]The  [ffbf3a]Warden[ffffff] | 250 | NO | YES"},
        {CustomOfferWall, "TITLE | Text | OFFERS | MORE OFFERS | WATCH VIDEO | No video right now. | BACK"},
        {ExitGame, "TITLE | Text | NO | YES"},
        {CustomRateApp, "TITLE | Text | NO | YES"},
        {QuestionBuyWithPrice_Simple, "TITLE | Text | 250 | NO | YES"},
        {GetReward, "TITLE | Text | NO | YES"},
        {GDPRQuestion, "TITLE | Text | NO | YES"},
        {GDPROKOnly, "TITLE | Text | OK"},
    };
    EXPECT_EQ(MessageBoxText(), "");
    for (const auto& [type, expected] : kinds) {
        box->Show({.type = type, .title = "Title", .caption = "Text", .priceQuestion = 250, .idGun = 2});
        EXPECT_EQ(MessageBoxText(), expected) << NameOf(type);
    }
}

TEST_F(MessageBox, TheBackKeyDeclinesButNeverAnswersAQuestionOfConsent) {
    const std::pair<ZMessageType, std::string> kinds[] = {{Question, "no"}, {ExitGame, "no"},   {OKBtnOnly, "yes"},
                                                          {Blank, ""},      {GDPRQuestion, ""}, {GDPROKOnly, ""}};
    for (const auto& [type, expected] : kinds) {
        calls.clear();
        box->Show(type, "", "", Note("yes"), Note("no"));
        RunFrames();
        PressKey(Key::Back);
        EXPECT_EQ(calls, expected) << NameOf(type);
    }
}

TEST_F(MessageBox, ButtonsRunTheNewestActionsAndLeaveTheBoxOpen) {
    box->Show(Question, "", "", Note("old"), Note("old"));
    box->ShowCustom(Question, "", "", Note("yes "), Note("no "), "Buy", "");
    AnswerMessageBox("Buy");
    AnswerMessageBox("NO");
    box->OnBtnTri();
    EXPECT_EQ(calls, "yes no no ");
    EXPECT_TRUE(box->isMessageBoxShowing);

    box->Show(OKBtnOnly, "", "", ZMessageBox::Closing());
    AnswerMessageBox("OK");
    EXPECT_FALSE(box->isMessageBoxShowing);
}

TEST_F(MessageBox, BackClosesOnlyWithoutAnAction) {
    box->Show(Information, "", "", Note("back"));
    AnswerMessageBox("BACK");
    EXPECT_EQ(calls, "back");
    EXPECT_TRUE(box->isMessageBoxShowing);

    box->Show(Information, "", "");
    AnswerMessageBox("BACK");
    EXPECT_EQ(MessageBoxText(), "");
}

TEST_F(MessageBox, FreeGoldOffersTwoWallsAndNoVideoThatIsNotThere) {
    box->ShowFreeGold(CustomOfferWall, "FREE GOLD", "", Note("first "), Note("second "), Note("video "));
    for (const char* button : {"OFFERS", "MORE OFFERS", "WATCH VIDEO", "BACK"}) AnswerMessageBox(button);
    EXPECT_EQ(calls, "first second ");
    EXPECT_FALSE(box->isMessageBoxShowing);
}

TEST_F(MessageBox, ZoomsDoNotAddUp) {
    const Ref<Sprite> background = Part("background")->Get<Sprite>();
    const Vec2 size = background->Size();
    const float footerY = Part("footer")->LocalPosition().y;
    for (int time = 0; time < 2; ++time) box->Show({.boxZoomWidth = 1.25f, .boxZoomHeight = 1.5f});
    EXPECT_EQ(background->Size(), size * Vec2(1.25f, 1.5f));
    EXPECT_EQ(Part("footer")->LocalPosition().y, footerY * 1.5f);

    box->Show(Blank, "", "");
    EXPECT_EQ(background->Size(), size);
    EXPECT_EQ(Part("footer")->LocalPosition().y, footerY);
}

TEST_F(MessageBox, ItemRowShowsWhatItsPriceAllows) {
    using enum PriceType;
    const std::pair<ItemInfoShow, std::string> rows[] = {
        {{true, "", "Kit", 3, "", 20, PriceTypePay}, "Wave:7 | Kit | 20 | 3"},
        {{true, "", "Kit", 3, "", 20, Unknown}, "Wave:7 | Kit"},
        {{true, "", "Kit", 3, "", 0, PriceTypePay}, "Wave:7 | Kit | 3"},
        {{true, "", "Kit", 3, "+", 20, PriceTypeGame}, "Wave:7 | Kit | 20 | + | 3"},
        {{true, "", "Kit", 3, "", 20, PriceTypeGame, false, 1}, "Wave | 7 | Kit | 20"},
        {{}, "Wave:7"},
    };
    for (const auto& [row, expected] : rows) {
        box->Show({.type = Blank, .caption = "Wave:7", .itemInfoShow = row});
        EXPECT_EQ(MessageBoxText(), expected);
    }
}

TEST_F(MessageBox, APriceQuestionWithAnItemRowShowsItsCaptionOnce) {
    box->Show({.type = QuestionBuyWithPrice_Simple, .caption = "Buy it?", .itemInfoShow = {true, "", "Kit"}});
    const std::vector<std::string> texts = Split(MessageBoxText(), '|');
    EXPECT_THAT(texts, ::testing::Contains(HasSubstr("Buy it?")).Times(1));
}

TEST_F(MessageBox, StarsLightUpToTheOneTapped) {
    box->Show(CustomRateApp, "", "");
    RunFrames();
    Tap(Part("Star4"));
    EXPECT_EQ(box->CountHilightStar(), 5);
    EXPECT_THAT(MessageBoxText(), HasSubstr("Thank you"));

    Tap(Part("Star2"));
    EXPECT_EQ(box->CountHilightStar(), 3);
    EXPECT_FALSE(Part("customRateThankyou")->IsActive());

    box->Show(CustomRateApp, "", "");
    EXPECT_EQ(box->CountHilightStar(), 0);
}

TEST_F(MessageBox, TranslatesOnTheTitleScreenToo) {
    const Ref<ZSystem> hub = ZSystem::instance();
    hub->userData->langUse = Country_Use_Lang::DE;
    box->Show(Blank, "Back", "This screen is still to come.");
    EXPECT_EQ(MessageBoxText(), "ZURÜCK | Dieser Bildschirm kommt noch.");
    EXPECT_FALSE(hub->isClickPlay);
}

}  // namespace
}  // namespace game
