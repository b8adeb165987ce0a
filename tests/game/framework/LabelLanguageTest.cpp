/*
 * Tests how a label translates, spaces, capitalises and wraps its text for the player's language.
 * PlayIn sets the language on the hub, which the label consults when it gets a text or is switched
 * on again. The translations come from a small table that the fixture, or a single test, puts in
 * place first. The wrapping tests measure a sample text to choose a width and then look at the
 * letter that begins each line.
 */
#include "engine/assets/Resources.hpp"
#include "engine/ui/Label.hpp"
#include "game/config/text/ConfigLocalizeStatic.hpp"
#include "game/profile/UserData.hpp"
#include "tests/game/support/BareHub.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

class LabelLanguage : public ::testing::Test {
protected:
    void SetUp() override {
        PutTable<ConfigLocalizeStatic>("Config/LocalizeStaticText/ConfigLocalizeStatic",
                                       "English\tGerman\tJapanese\tKorean\nPlay\tSpielen\tプレイ\t플레이");
        Start();
        label = Scenes::Make("Caption")->Add<Label>();
    }

    // Uses the running hub or makes one if there is none, so a test can call it again to change
    // the language halfway. It also marks the title menu as left, without which nothing is
    // translated.
    static void PlayIn(Country_Use_Lang language) {
        const Ref<ZSystem> hub = ZSystem::instance() ? ZSystem::instance() : BareHub();
        hub->isClickPlay = true;
        hub->userData->langUse = language;
    }

    // Shows where the lines break. Each line must hold at least one glyph, because front() is
    // taken without a check.
    std::vector<char32_t> FirstLetterOfEachLine() const {
        std::vector<char32_t> letters;
        const TextLayout& layout = label->Layout();
        for (const TextLayout::Line& line : layout.Lines()) letters.push_back(layout.GlyphsOf(line).front().character);
        return letters;
    }

    Ref<Label> label;
};

TEST_F(LabelLanguage, ATextIsDroppedWhileThereIsNoHub) {
    label->SetText("Play");
    // No test step has called PlayIn yet, so there is no hub to ask for a language.
    EXPECT_EQ(label->Text(), "");
}

TEST_F(LabelLanguage, ALabelFollowsTheLanguageWhenItIsShownAgain) {
    PlayIn(Country_Use_Lang::DE);
    // The table says "Play", so the search ignores case.
    label->SetText("PLAY");
    EXPECT_EQ(label->Text(), "Spielen");
    EXPECT_EQ(label->Spacing().x, 2);

    label->Object().SetOn(false);
    PlayIn(Country_Use_Lang::KR);
    // The language changed while the label was off. Switching it on translates the English text
    // anew, not the German one it showed.
    label->Object().SetOn(true);
    EXPECT_EQ(label->Text(), "플레이");
    EXPECT_EQ(label->Spacing().x, 3);
}

TEST_F(LabelLanguage, TheSameTextIsTranslatedAgainAfterTheTitleMenuAndInAnotherLanguage) {
    PlayIn(Country_Use_Lang::DE);
    ZSystem::instance()->isClickPlay = false;
    label->SetText("Play");
    EXPECT_EQ(label->Text(), "Play");

    PlayIn(Country_Use_Lang::DE);
    label->SetText("Play");
    EXPECT_EQ(label->Text(), "Spielen");

    PlayIn(Country_Use_Lang::JP);
    // A change of language alone leaves a visible label as it is. Setting the same text again must
    // therefore not be skipped as unchanged.
    EXPECT_EQ(label->Text(), "Spielen");
    label->SetText("Play");
    EXPECT_EQ(label->Text(), "プレイ");
}

TEST_F(LabelLanguage, AHeadingGivesUpItsFontOnlyWhileTheLanguageNeedsOtherLetters) {
    PlayIn(Country_Use_Lang::US);
    PutUpShell();
    label->SetFont(Resources::Get<Font>("Fonts/Heading"));
    label->isCanChangeFont = false;
    using enum Country_Use_Lang;
    // The label may not change its font, yet Vietnamese and Thai replace it. Coming back to US at
    // the end shows that the heading font is restored.
    const std::pair<Country_Use_Lang, const char*> fonts[] = {
        {RU, "Heading"}, {VN, "Latin"}, {TH, "Thai"}, {US, "Heading"}};
    for (const auto& [language, font] : fonts) {
        PlayIn(language);
        label->RunHook();
        EXPECT_EQ(label->GetFont()->name, font);
    }
}

TEST_F(LabelLanguage, ATurkishHeadingKeepsItsDotsAndANameItsLetters) {
    PutTable<ConfigLocalizeStatic>("Config/LocalizeStaticText/ConfigLocalizeStatic",
                                   "English\tTurkish\nMusic\tMüzik\nTin Town\tTin Town");
    PlayIn(Country_Use_Lang::TUR);
    label->SetFont(Resources::Get<Font>("Fonts/Heading"));
    label->isCanChangeFont = false;
    label->SetText("Music");
    // The Turkish capital of i keeps its dot. "Tin Town" is the same in both columns, and such a
    // text is left without capitals.
    EXPECT_EQ(label->Text(), "MÜZİK");
    label->SetText("Tin Town");
    EXPECT_EQ(label->Text(), "Tin Town");
}

TEST_F(LabelLanguage, AVietnameseHeadingIsInCapitalsAsAllOthers) {
    PutTable<ConfigLocalizeStatic>("Config/LocalizeStaticText/ConfigLocalizeStatic",
                                   "English\tVietnamese\nFriends\tBạn bè");
    PlayIn(Country_Use_Lang::VN);
    label->SetText("Friends");
    EXPECT_EQ(label->Text(), "Bạn bè");
    // The capitals come with the heading font: the same word stayed in mixed case under the
    // label's first font.
    label->SetFont(Resources::Get<Font>("Fonts/Heading"));
    label->SetText("friends");
    EXPECT_EQ(label->Text(), "BẠN BÈ");
}

TEST_F(LabelLanguage, APlayersNameIsNotTranslated) {
    PlayIn(Country_Use_Lang::KR);
    label->Object().tags = {"ignoreTranslate"};
    label->SetText("Play");

    EXPECT_EQ(label->Text(), "Play");
    // The tag stops only the translation; the spacing still follows the language.
    EXPECT_EQ(label->Spacing().x, 3);
}

TEST_F(LabelLanguage, WithoutBlanksALineBreaksAnywhereButBeforeLatinLettersAndStops) {
    PlayIn(Country_Use_Lang::JP);
    label->SetOverflow(Overflow::GrowInHeight);
    label->SetText("銃を");
    // Makes room for two characters, with 2 to spare against rounding.
    label->SetWidth(label->PrintedSize().x + 2);
    label->SetText("銃|を買A買う。");

    EXPECT_EQ(label->Text(), "銃を買A買う。");
    // The lines are 銃を, 買A, 買 and う。 because a full stop may not begin a line and so takes the う
    // down with it. The bar is removed from the text.
    EXPECT_THAT(FirstLetterOfEachLine(), ElementsAre(U'銃', U'買', U'買', U'う'));

    label->SetText("銃をA");
    // The A does not fit on the first line and may not begin one, so を moves down with it.
    EXPECT_THAT(FirstLetterOfEachLine(), ElementsAre(U'銃', U'を'));
}

TEST_F(LabelLanguage, ThaiSyllablesAndUntranslatedWordsStayWhole) {
    PlayIn(Country_Use_Lang::TH);
    label->SetOverflow(Overflow::GrowInHeight);
    const auto wrap = [this](std::string_view text, std::string_view roomFor) {
        // The wide setting keeps the sample on one line while it is measured.
        label->SetWidth(1000);
        label->SetText(roomFor);
        label->SetWidth(label->PrintedSize().x + 2);
        label->SetText(text);
        return FirstLetterOfEachLine();
    };

    // There is room for all but the last letter, yet the break falls before the whole second word.
    EXPECT_THAT(wrap("ออกเดินทาง", "ออกเดินทา"), ElementsAre(U'อ', U'เ'));
    // "Now don" would fit, but the word is not split at its apostrophe.
    EXPECT_THAT(wrap("Now don't", "Now don"), ElementsAre(U'N', U'd'));
}

}  // namespace
}  // namespace game
