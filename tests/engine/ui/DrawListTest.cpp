#include "engine/assets/Image.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/ui/DrawList.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Panel.hpp"
#include "tests/engine/ui/UiFixture.hpp"
#include "tests/support/Content.hpp"

namespace engine {
namespace {

DrawList Drawn() {
    DrawList list;
    list.Build();
    return list;
}

Vec3 InUnits(const Vec3& world) { return {UiRoot::WorldToUnits(world), 0}; }

TEST(DrawList, OrdersFadesClipsAndCulls) {
    const Ref<SceneObject> root = MakeRoot();
    const Ref<SceneObject> front = MakeBox(root);
    front->Get<Widget>()->SetAlpha(0.5f);
    const Ref<Panel> panel = front->Add<Panel>();
    panel->depth = 1;
    panel->alpha = 0.5f;
    panel->clipSize = {200, 100};
    MakeBox(front)->Get<Widget>()->SetAlpha(0.5f);
    MakeBox(root)->Get<Widget>()->SetAlpha(3.5f);

    MakeBox(front, {0, 150});
    MakeBox(root, {0, 400});
    MakeBox(root)->SetLocalScale(0.001f);
    MakeBox(root)->Destroy();

    const DrawList list = Drawn();
    std::vector<float> alphas;
    for (const DrawList::Quad& quad : list.quads) alphas.push_back(quad.colour.a);
    EXPECT_THAT(alphas, ElementsAre(1, 0.25f, 0.125f));
    ASSERT_EQ(list.batches.size(), 2u);
    EXPECT_FALSE(list.batches[0].clip);
    EXPECT_THAT(Vec3(list.batches[1].clip->low, 0), IsAt(520, 300));
    EXPECT_EQ(list.batches[1].quadCount, 2u);
}

TEST(DrawList, WidgetOutsideTheUiHasAHundredPixelsAUnit) {
    MakeBox(nullptr, {50, 0}, {200, 100});
    const DrawList list = Drawn();
    ASSERT_EQ(list.quads.size(), 1u);
    EXPECT_FALSE(list.batches[0].isInUi);
    EXPECT_THAT(list.quads[0].corners[2], IsAt(51, 0.5f));
}

TEST(Sprite, DrawsWhatItsAtlasFileGivesSlicedAndFilled) {
    const std::vector<std::uint8_t> png = Image(64, 32).ToPng();
    UseOnlyContent({{"Sheet.png", {png.begin(), png.end()}}, {"Icons.atlas.json", R"({"sprites": {
        "frame": {"picture": "Sheet", "region": [32, 0, 32, 16], "border": [4, 4, 4, 4]}}})"}});
    const Ref<Sprite> sprite = MakeBox(MakeRoot())->Get<Sprite>();
    sprite->SetAtlas(Resources::Get<Atlas>("Icons"));
    sprite->SetSpriteName("frame");

    DrawList list = Drawn();
    ASSERT_EQ(list.quads.size(), 9u);
    EXPECT_THAT(InUnits(list.quads[0].corners[2]), IsAt(-46, -46));
    EXPECT_EQ(list.quads[0].texture[0], Vec2(0.5f, 0.5f));
    EXPECT_EQ(list.quads[0].texture[2], Vec2(36 / 64.f, 20 / 32.f));

    sprite->SetFill(0.5f);
    sprite->flip = Flip::Horizontal;
    list = Drawn();
    ASSERT_EQ(list.quads.size(), 6u);
    EXPECT_THAT(InUnits(list.quads[0].corners[0]), IsAt(50, -50));
    EXPECT_FLOAT_EQ(list.quads[1].texture[2].x, 0.75f);

    sprite->NaturalSize();
    sprite->SetSpriteName("unknown");
    sprite->NaturalSize();
    EXPECT_EQ(sprite->Size(), Vec2(32, 16));
    EXPECT_THAT(Drawn().quads, IsEmpty());
}

TEST(Sprite, ASignOfATypefaceIsFoundByNameAndStandsInTheMiddle) {
    PutContent({{"Signs.atlas.json", R"({"signs": "materialdesignicons-webfont.ttf"})"}});
    const Ref<Sprite> sprite = MakeBox(MakeRoot(), {100, 50}, {200, 48})->Get<Sprite>();
    sprite->SetAtlas(Resources::Get<Atlas>("Signs"));
    sprite->SetSpriteName("plus");

    const DrawList list = Drawn();
    ASSERT_EQ(list.quads.size(), 1u);
    const Vec3 low = InUnits(list.quads[0].corners[0]);
    const Vec3 high = InUnits(list.quads[0].corners[2]);
    EXPECT_THAT((low + high) / 2.f, IsNear(Vec3(100, 50, 0), 1.f));
    EXPECT_NEAR(high.y - low.y, 28, 2);
}

TEST(Label, DrawsItsShownCharactersUprightOnTheScreensPixels) {
    const Ref<Label> label = Scenes::Make("Label", MakeRoot())->Add<Label>();
    label->SetText("L [ff0000]LL");
    label->SetAlignment(Alignment::Left);
    label->shownCharacters = 3;

    const DrawList list = Drawn();
    ASSERT_EQ(list.quads.size(), 2u);
    EXPECT_EQ(list.quads[1].colour, (Colour{1, 0, 0}));
    const DrawList::Quad& letter = list.quads[0];
    const Rect texture{letter.texture[0], letter.texture[2]};
    EXPECT_NEAR(InUnits(letter.corners[0]).x, -100, 3);

    const Image& page = *list.batches[0].image;
    const Vec2 pageSize(page.Width(), page.Height());
    const Vec2 onScreen = Vec2(InUnits(letter.corners[2] - letter.corners[0])) * UiRoot::PixelsPerUnit();
    EXPECT_LT(glm::distance(texture.Size() * pageSize, onScreen), 0.01f);

    const auto inkAt = [&](const Vec2& shares) {
        const Vec2 pixel = texture.At(shares) * pageSize;
        return page.Pixel(Whole(pixel.x), Whole(pixel.y)).a;
    };
    EXPECT_GT(inkAt({0.8f, 0.03f}), 0.5f);
    EXPECT_EQ(inkAt({0.8f, 0.97f}), 0);
}

}  // namespace
}  // namespace engine
