#include "engine/assets/Resources.hpp"
#include "engine/core/Error.hpp"
#include "engine/core/Text.hpp"
#include "engine/ui/Ideographs.hpp"
#include "engine/ui/Label.hpp"
#include "tests/engine/ui/UiFixture.hpp"
#include "tests/support/Content.hpp"

namespace engine {
namespace {

Ref<Label> MakeLabel(std::string_view text, Overflow overflow = Overflow::ResizeFreely, const Vec2& size = {200, 24}) {
    const Ref<Label> label = Scenes::Make("Label")->Add<Label>();
    label->SetOverflow(overflow);
    label->SetSize(size);
    label->SetText(text);
    return label;
}

/// The first character of each cluster, line by line.
std::vector<std::string> LinesOf(Ref<Label> label) {
    std::vector<std::string> lines;
    for (const TextLayout::Line& line : label->Layout().Lines()) {
        lines.emplace_back();
        for (const TextLayout::Glyph& glyph : label->Layout().GlyphsOf(line)) {
            if (glyph.startsCluster) AppendCharacter(lines.back(), glyph.character);
        }
    }
    return lines;
}

TEST(Label, KnowsItsWidthAtOnceAlsoWhenInactiveAndMeasuresEqualTextOnlyOnce) {
    const Ref<Label> label = MakeLabel("ii");
    label->Object().SetOn(false);
    const float narrow = label->Width();
    label->SetText("WW");
    EXPECT_GT(label->Width(), 3 * narrow);
    EXPECT_EQ(label->Height(), 20);

    const int measured = label->MeasureCount();
    label->SetText("WW");
    label->SetFontSize(20);
    label->Object().SetOn(true);
    const float wide = label->Width();
    EXPECT_EQ(label->MeasureCount(), measured);

    label->SetFontSize(40);
    EXPECT_FLOAT_EQ(label->Width(), 2 * wide);
    label->SetText("");
    EXPECT_EQ(label->PrintedSize(), Vec2());
}

TEST(Label, QuickWidthAgreesWithTheShapedOne) {
    for (const FontStyle style : {FontStyle::Normal, FontStyle::BoldItalic}) {
        const Ref<Label> label = MakeLabel("AVAIL office, 50% off! ");
        label->SetStyle(style);
        label->SetSpacing({1.5f, 0});
        const float quick = label->Width();
        EXPECT_NEAR(quick, label->Layout().Size().x, 0.005f);
    }
}

TEST(Label, WrapsEachScriptWhereItMay) {
    struct Case {
        const char* text;
        const char* widest;  ///< gives the label its width
        std::vector<std::string> lines;
    };
    const Case cases[] = {
        {"one two  three", "one two", {"one two", "three"}},
        {"a\r\n\nb", "wide", {"a", "", "b"}},
        {"half-life -50", "half-li", {"half-", "life", "-50"}},
        {"Vite, partez !", "Vite, partez", {"Vite,", "partez !"}},
        {"one two (three)", "one two (", {"one two", "(three)"}},
        {"คน ต่าง ๆ", "คน ต่าง", {"คน", "ตาง ๆ"}},
        {"nnnnnnn", "nnn", {"nnn", "nnn", "n"}},
        {"WW", "i", {"W", "W"}},
        {"два слова", "слова", {"два", "слова"}},
        {"僵尸来了快跑", "僵尸来了", {"僵尸来了", "快跑"}},
        {"ゾンビだ。逃げろ", "ゾンビだ", {"ゾンビ", "だ。逃げ", "ろ"}},
        {"มาเลย", "มาเล", {"มา", "เลย"}},
        {"นี่นี่นี่", "นี่นี่", {"นน", "น"}},
        {"และประตู", "และประ", {"และ", "ประต"}},
    };
    for (const Case& given : cases) {
        const float width = MakeLabel(given.widest)->Width() + 3;
        EXPECT_EQ(LinesOf(MakeLabel(given.text, Overflow::GrowInHeight, {width, 0})), given.lines) << given.text;
    }
}

TEST(Label, FindsEveryScriptInItsFallbackFonts) {
    const Ref<Label> label = MakeLabel("Aa Жж น้ำ 僵尸 ゾンビ 좀비");
    for (const TextLayout::Glyph& glyph : label->Layout().GlyphsOf(label->Layout().Lines()[0])) {
        EXPECT_NE(glyph.id, 0u) << "character " << glyph.characterIndex;
    }
}

TEST(Label, DrawsChineseCharactersAsTheRegionInUseDoes) {
    const auto glyphWith = [](Ideographs (*forms)()) {
        *ideographsInUse = forms;
        const Ref<Label> label = MakeLabel("直");
        return label->Layout().GlyphsOf(label->Layout().Lines()[0])[0].id;
    };
    const std::uint32_t japanese = glyphWith([] { return Ideographs::Japanese; });
    EXPECT_NE(glyphWith([] { return Ideographs::Simplified; }), japanese);
    EXPECT_NE(glyphWith([] { return Ideographs::Traditional; }), japanese);
}

TEST(Label, TreatsALongTextAsItsOverflowSays) {
    const char* text = "Reload faster now";
    const Vec2 room(90, 24);

    const Ref<Label> shrunk = MakeLabel(text, Overflow::ShrinkToFit, room);
    EXPECT_EQ(shrunk->Size(), room);
    EXPECT_LE(shrunk->PrintedSize().x, room.x);
    EXPECT_LE(shrunk->PrintedSize().y, room.y);
    EXPECT_EQ(Join(LinesOf(shrunk), " "), text);
    EXPECT_THAT(LinesOf(MakeLabel("Unbreakable", Overflow::ShrinkToFit, {90, 200})), ElementsAre("Unbreakable"));

    EXPECT_THAT(LinesOf(MakeLabel(text, Overflow::CutOff, room)), ElementsAre("Reload"));
    EXPECT_GT(MakeLabel(text, Overflow::ResizeFreely, room)->Width(), 150);

    const Ref<Label> grown = MakeLabel(text, Overflow::GrowInHeight, room);
    EXPECT_GT(grown->Height(), 60);
    grown->SetWidth(300);
    EXPECT_EQ(grown->Size(), Vec2(300, 20));
}

TEST(Label, KeepsAllOfItsTextAtItsNaturalSize) {
    const Ref<Label> label = MakeLabel("Reload faster now", Overflow::ShrinkToFit, {50, 10});
    label->Object().SetLocalScale(3);
    label->NaturalSize();
    EXPECT_EQ(label->Layout().FontSize(), 20);
    EXPECT_EQ(label->Layout().Lines().size(), 1u);
    EXPECT_EQ(label->Object().LocalScale(), Vec3(1));
}

TEST(Label, ColourMarksNestAndTakeNoRoomUnlessSwitchedOff) {
    const Ref<Label> label = MakeLabel("a[ff0000]b[0000ff]c[-]d[-]e[-][00ff00]f[nocolr][");
    EXPECT_THAT(LinesOf(label), ElementsAre("abcdef[nocolr]["));

    std::vector<std::optional<Colour>> colours;
    for (const auto& glyph : label->Layout().GlyphsOf({0, 7})) colours.push_back(glyph.colour);
    const Colour red{1, 0, 0}, green{0, 1, 0}, blue{0, 0, 1};
    EXPECT_THAT(colours, ElementsAre(std::nullopt, red, blue, red, std::nullopt, green, green));

    label->SetColourMarks(false);
    EXPECT_THAT(LinesOf(label), ElementsAre(label->Text()));
}

TEST(Label, HookSeesNewTextsAndEachEnableAndMayRefuse) {
    const Ref<Label> label = MakeLabel("");
    std::string language = "de";
    std::vector<std::string> seen;
    *Label::hook = [&](Label&, std::string& text) {
        seen.push_back(text);
        if (text == "broken") Fail("no table");
        text += "@" + language;
        return !text.starts_with("refused");
    };

    label->SetText("Play");
    label->SetText("Play");
    label->SetText("refused");
    EXPECT_EQ(label->Text(), "Play@de");

    language = "th";
    label->SetOn(false);
    label->SetOn(true);
    EXPECT_EQ(label->Text(), "Play@th");

    label->SetTextUnhooked("typed");
    label->RunHook();
    EXPECT_EQ(label->Text(), "typed");

    label->SetText("broken");
    EXPECT_EQ(label->Text(), "broken");
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("no table")));
    EXPECT_THAT(seen, ElementsAre("Play", "refused", "Play", "broken"));
}

TEST(Font, IsReadFromItsFileAndFallsBackWhenNotInstalled) {
    UseOnlyContent({{"Mono.font.json", R"({"regular": "DejaVuSansMono.ttf"})"},
                    {"Lost.font.json", R"({"regular": "../../etc/passwd", "bold": "DejaVuSans.ttf"})"}});
    const Ref<Label> label = MakeLabel("ii");
    const float usual = label->Width();
    label->SetFont(Resources::Get<Font>("Mono"));
    EXPECT_FLOAT_EQ(label->Width(), label->GetFont()->Width("WЖ", 20));

    label->SetFont(Resources::Get<Font>("Lost"));
    EXPECT_EQ(label->Width(), usual);
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("is not installed")));
}

}  // namespace
}  // namespace engine
