#include "engine/assets/Resources.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/input/Device.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/scene/Template.hpp"
#include "engine/script/OnScreen.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/TouchArea.hpp"
#include "engine/ui/UiRoot.hpp"
#include "game/config/progress/ConfigStoryLine.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/map/region/RegionMap.hpp"
#include "game/shop/guns/FullyUpgradeGun.hpp"
#include "game/tutorial/HighlightNode.hpp"
#include "game/tutorial/TutorialDarkNode.hpp"
#include "tests/game/shop/Shop.hpp"
#include "tests/support/Pictures.hpp"
#include "tests/support/Testing.hpp"
#include "tests/support/Touch.hpp"

namespace game {
namespace {

constexpr int ShortTip = 5220, LongTip = 5555;

Ref<TouchArea> ControlAt(std::string_view path) {
    const PressPlace place = FindPressPlace(path);
    EXPECT_TRUE(place.units) << path << ": " << place.obstacle;
    return TouchArea::At(place.units.value_or(Vec2()));
}

/// As a story's step does it.
Ref<TutorialDarkNode> PointAt(Ref<TouchArea> control, std::string_view side, int tip = ShortTip) {
    ConfigStoryLine story;
    story.LoadFromString(fmt::format("header\n1\t-1\tCONTROL\t{}\t0\t\t{}\t0\t0\t\n", tip, side));
    const Ref<TutorialDarkNode> overlay =
        GuiManager::instance()->_UIcamera->Object().Below<TutorialDarkNode>(Which::Any);
    overlay->ShowAnimTranferent(control);
    overlay->TouchScreen(control);
    overlay->ShowTipInfo(story, "CONTROL", control);
    overlay->ShowEffectLine("CONTROL");
    RunFrames(2);
    return overlay;
}

void TakeAway(Ref<TutorialDarkNode> overlay) {
    overlay->ResetTouchScreen();
    overlay->HideTipInfo();
}

/// Looks at points all over the screen, but for the control's very edge.
void ExpectOnlyThisTakesTouches(Ref<TouchArea> control) {
    const Rect area = BoundsOnScreen(control->Object(), control->Area());
    const Rect screen = UiRoot::Screen();
    for (float x = screen.low.x + 1; x < screen.high.x; x += 19)
        for (float y = screen.low.y + 1; y < screen.high.y; y += 19) {
            const Vec2 inward = glm::min(Vec2(x, y) - area.low, area.high - Vec2(x, y));
            const float depth = std::min(inward.x, inward.y);
            const Ref<TouchArea> touched = TouchArea::At({x, y});
            if (std::abs(depth) > 1) ASSERT_EQ(touched == control, depth > 0) << x << ", " << y;
        }
}

class TutorialOverlay : public ::testing::TestWithParam<int> {};

TEST_P(TutorialOverlay, LeavesThePlayerOnlyTheControl) {
    Device::SetScreenSize(GetParam(), 720);
    BootToMap();
    const auto point = [](std::string_view path, std::string_view side) {
        const Ref<TouchArea> control = ControlAt(path);
        const Ref<TutorialDarkNode> overlay = PointAt(control, side);
        ExpectOnlyThisTakesTouches(control);
        RunSeconds(0.3);
        DrawPicture(fmt::format("Overlay{}{}", control->Object().name, GetParam()));
        TakeAway(overlay);
    };
    point("WorldMap/Campaign", "T");
    point("WorldMap/Options", "L");
    ControlMap2D::instance()->EnterRegion();
    RunFrames(2);
    point("RegionMap/Start", "T");
    OpenShopOn(ShopGun::Hornet);
    point("0BigShop/Hornet", "TR");
    point("0BigShop/Buy", "L");
}

INSTANTIATE_TEST_SUITE_P(Screens, TutorialOverlay, ::testing::Values(960, 1280));

/// Two buttons on an otherwise empty screen.
class SmallScreen : public ::testing::Test {
protected:
    const Ref<GuiManager> gui = PutUpShell();
    const Ref<TouchArea> control = MakeButton({0, -100});
    const Ref<TouchArea> other = MakeButton({0, -200});

    Ref<TouchArea> MakeButton(const Vec2& place) const {
        const Ref<SceneObject> button = Scenes::Copy(Resources::Get<Template>("Kit/Button"), gui->_UIcamera->Object());
        button->SetLocalPosition({place, 0});
        return button->Get<TouchArea>();
    }
};

TEST_F(SmallScreen, TheOverlayStepsAsideWhileItsControlCannotBeUsed) {
    PointAt(control, "T");
    EXPECT_TRUE(control->CanBePressed());
    EXPECT_FALSE(other->CanBePressed());

    // As a popup that nobody held back.
    const Ref<TouchArea> cover = MakeButton({0, -100});
    RunFrames(2);
    EXPECT_TRUE(cover->CanBePressed());
    EXPECT_TRUE(other->CanBePressed());
    cover->Object().Destroy();
    RunFrames(2);
    EXPECT_FALSE(other->CanBePressed());

    control->Object().Destroy();
    RunFrames(2);
    EXPECT_TRUE(other->CanBePressed());
}

TEST_F(SmallScreen, ALongTipIsMadeToFitItsPlate) {
    const Ref<TutorialDarkNode> overlay = PointAt(control, "T");
    EXPECT_LT(overlay->lbTip->Width(), 450);
    EXPECT_EQ(overlay->bgTip->Size(), Vec2(overlay->lbTip->Width() + 30, 60));

    PointAt(control, "T", LongTip);
    EXPECT_EQ(overlay->lbTip->Size(), Vec2(450, 36));
    EXPECT_EQ(overlay->bgTip->Size(), Vec2(480, 60));

    PointAt(control, "T", -1);
    EXPECT_FALSE(overlay->lbTip->IsActive());
}

TEST(HighlightFrame, LeadsFromTheFreeUpgradeToSpecialOps) {
    BootToMap();
    ControlMap2D::instance()->EnterRegion();
    const Ref<GuiManager> gui = GuiManager::instance();
    const auto finishDialog = [&] {
        gui->fullUpgradeGunIntro()->Show();
        TapButton(gui->fullUpgradeGunIntro()->Object(), "Get it FOR FREE");
        TapButton(gui->fullUpgradeGunIntro()->Object(), "EQUIP NOW");
        RunFrames(2);
    };
    finishDialog();
    DrawPicture("HighlightNode");
    Tap(gui->highlightNode()->btncollier->Object());
    EXPECT_FALSE(gui->IsScreenActive(ScreenId::highlightNode));
    EXPECT_EQ(TextOnScreen("RegionMap/Content/Number"), "Mission 1/5");

    finishDialog();
    TapAt({5, 5});
    EXPECT_FALSE(gui->IsScreenActive(ScreenId::highlightNode));

    finishDialog();
    PressKey(Key::Back);
    EXPECT_FALSE(gui->IsScreenActive(ScreenId::highlightNode));
    EXPECT_TRUE(RegionMap::instance()->IsActive());
}

}  // namespace
}  // namespace game
