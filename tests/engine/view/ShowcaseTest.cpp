#include "engine/assets/Resources.hpp"
#include "engine/input/Device.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Picture.hpp"
#include "engine/ui/Placement.hpp"
#include "engine/ui/ScrollView.hpp"
#include "engine/ui/UiRoot.hpp"
#include "tests/support/Pictures.hpp"
#include "tests/support/Testing.hpp"

namespace engine {
namespace {

constexpr Colour Board = Colour::FromBytes(0x16, 0x1b, 0x22);
constexpr Colour Cell = Colour::FromBytes(0x35, 0x50, 0x7a);

/// Red rises to the right, green upward.
Held<Image> MakeGradient() {
    const auto image = Held<Image>::Make(16, 16);
    for (int y = 0; y < 16; ++y) {
        for (int x = 0; x < 16; ++x) image->SetPixel(x, y, Colour::FromBytes(x * 17, y * 17, 128));
    }
    return image;
}

void MakeShowcase() {
    Resources::SetFolder("tests/engine/view/content");
    Scenes::Copy(Resources::Get<Template>("Showcase"));
    Scenes::Find("Photo")->Get<Picture>()->SetImage(MakeGradient());
    for (int number = 1; number <= 200; ++number) {
        const Ref<SceneObject> cell = Scenes::Copy(Resources::Get<Template>("Cell"), Scenes::Find("Cells"));
        cell->name = fmt::format("Cell {}", number);
        cell->Below<Label>(Which::Any)->SetText(fmt::format("No. {}", number));
    }
    RunFrames(2);
}

Rect AreaOf(std::string_view name) {
    const Ref<SceneObject> object = Scenes::Find(name);
    return BoundsOnScreen(*object, object->Get<Widget>()->Area());
}

struct Screen {
    const char* name;
    int width;
    int height;
};

class Showcase : public ::testing::TestWithParam<Screen> {};

TEST_P(Showcase, ShowsEveryWidgetInItsPlaceOverTheScene) {
    Device::SetScreenSize(GetParam().width, GetParam().height);
    MakeShowcase();
    Scenes::First<ScrollView>()->SetBarValue(0.995f);
    RunFrames();
    const Held<Image> picture = DrawPicture(fmt::format("showcase-{}", GetParam().name));
    ASSERT_EQ(picture->Width(), GetParam().width);

    const Rect screen = UiRoot::Screen();
    const Rect stock = AreaOf("Stock");
    const std::tuple<const char*, Vec2, Colour> spots[] = {
        {"the form holds to the left edge", {screen.low.x + 26, 0}, Board},
        {"the stock holds to the right edge", {screen.high.x - 24, 0}, Board},
        {"the picture stands upright", AreaOf("Photo").At({0.98f, 0.02f}), {1, 0, 0.5f}},
        {"the slider is filled", AreaOf("Volume").At({0.6f, 0.5f}), Colour::FromBytes(0x3a, 0xa0, 0xff)},
        {"but no further", AreaOf("Volume").At({0.8f, 0.5f}), Colour::FromBytes(0x39, 0x42, 0x4e)},
        {"the toggle is marked", AreaOf("Music").Centre(), Colour::FromBytes(0x5f, 0xd0, 0x68)},
        {"the button's corner is round", AreaOf("Go").low + 1.5f, Board},
        {"the band lies over the model", AreaOf("Band").At({0.25f, 0.9f}), Colour::FromBytes(0xb0, 0x30, 0x30)},
        {"the list shows its end", AreaOf("Cell 200").At({0.5f, 0.9f}), Cell}};
    for (const auto& [what, place, colour] : spots) EXPECT_TRUE(LooksLike(ColourAt(*picture, place), colour)) << what;

    const Colour model = ColourAt(*picture, AreaOf("Medal").Centre());
    EXPECT_GT(model.r, model.b + 0.2f) << "the model lies over its disc";
    const Rect aboveList{{stock.low.x, stock.high.y - 13}, {stock.high.x, screen.high.y}};
    EXPECT_EQ(ShareOfColour(*picture, aboveList, Cell, 0.005f), 0) << "the list is clipped";
    EXPECT_GT(ShareOfColour(*picture, AreaOf("Title"), Colour::FromBytes(0xff, 0xbf, 0x3a)), 0.005f);
    EXPECT_GT(ShareOfColour(*picture, AreaOf("Name"), {0.53f, 0.53f, 0.53f}, 0.05f), 0.01f)
        << "the placeholder is written";
}

INSTANTIATE_TEST_SUITE_P(Screens, Showcase, ::testing::Values(Screen{"wide", 1560, 720}, Screen{"tablet", 1024, 768}),
                         [](const auto& test) { return test.param.name; });

TEST(Scripts, EachHasGlyphsOfItsOwn) {
    Device::SetScreenSize(200, 200);
    const auto label = Scenes::Make("Letter", Scenes::Make("Ui")->Add<UiRoot>()->Object())->Add<Label>();
    label->SetSize({600, 600});
    label->SetFontSize(250);
    const auto pixelsOf = [&](const char* letter) {
        label->SetText(letter);
        const Held<Image> picture = DrawPicture("letter");
        EXPECT_GT(ShareOfColour(*picture, UiRoot::Screen(), {}), 0.003f) << letter;
        return std::vector(picture->Bytes().begin(), picture->Bytes().end());
    };
    // Two letters that a font lacks would both be the same empty box.
    for (const auto& [one, other] : {std::pair("S", "u"), {"П", "ы"}, {"ส", "ง"}, {"补", "给"}, {"ほ", "う"}})
        EXPECT_FALSE(pixelsOf(one) == pixelsOf(other)) << one << other;
}

}  // namespace
}  // namespace engine
