#include "engine/assets/Resources.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/input/Device.hpp"
#include "engine/tween/WidgetTweenKinds.hpp"
#include "engine/ui/Sprite.hpp"
#include "engine/ui/TouchArea.hpp"
#include "engine/ui/UiRoot.hpp"
#include "game/loading/LoadingTipCotroller.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/ManualScale.hpp"
#include "game/ui/SceneManager.hpp"
#include "game/ui/ScreenEntry.hpp"
#include "game/ui/TabControl.hpp"
#include "tests/game/support/Boot.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/support/Content.hpp"
#include "tests/support/Testing.hpp"
#include "tests/support/Touch.hpp"

namespace game {
namespace {

TEST(ManualScale, FitsItsPartsToTheScreen) {
    PutContent({{"Fitted.template.json", R"({
        "ManualScale": {"Top": "Top", "bigMap_leftmenu": "Menu", "bgpatrick": "Back", "StPatrickBtnInfo": "Info",
                        "collider_Cash": "Cash"},
        "/Top": {}, "/Menu": {}, "/Back": {}, "/Info": {},
        "/Cash": {"Widget": {"width": 100, "height": 40}, "TouchArea": {}}})"}});
    struct Case {
        int width, height;
        bool isIphoneX, isScale;
        float backY, infoX;
    };
    const Case cases[] = {{2436, 1125, true, false, -95, 0},
                          {2160, 1080, false, false, -95, 0},
                          {1920, 1200, false, false, 0, 0},
                          {1500, 1000, false, true, 0, 420},
                          {2048, 1536, false, true, 0, 370}};
    for (const Case& one : cases) {
        SCOPED_TRACE(one.width);
        Device::SetScreenSize(one.width, one.height);
        const Ref<ManualScale> fitted = Scenes::Copy(Resources::Get<Template>("Fitted"))->Get<ManualScale>();
        EXPECT_EQ(fitted->isIphoneX, one.isIphoneX);
        EXPECT_EQ(fitted->isScale, one.isScale);
        EXPECT_EQ(fitted->Top->LocalScale().x, one.isScale ? 0.8f : 1);
        EXPECT_EQ(fitted->bigMap_leftmenu->LocalPosition().x, one.isIphoneX ? 60 : 0);
        EXPECT_EQ(fitted->bgpatrick->LocalPosition().y, one.backY);
        EXPECT_EQ(fitted->StPatrickBtnInfo->LocalPosition().x, one.infoX);
        EXPECT_EQ(fitted->collider_Cash->Area().Size(), Vec2(100, 60));
    }
}

TEST(ManualScale, BesideANotchNoButtonOfAScreenStandsUnderIt) {
    constexpr int Notch = 48;
    Device::SetScreenSize(2436, 1125);
    BootToMap();
    const Ref<GuiManager> gui = GuiManager::instance();
    using enum ScreenId;
    for (const ScreenId screen :
         {guiQuest, guiPayment, gearUI, modInventoryControl, lootBoxShopUI, guiFriendListEvent}) {
        SCOPED_TRACE(ScreenEntry::Of(screen).property);
        gui->Open(screen, {});
        RunFrames(60);
        int pressable = 0;
        for (const Ref<TouchArea> area : Scenes::All<TouchArea>(Which::Active)) {
            const Rect place = BoundsOnScreen(area->Object(), area->Area());
            const bool isBackdrop = place.low.x <= UiRoot::Screen().low.x;
            if (isBackdrop || !area->CanBePressed()) continue;
            EXPECT_GE(place.low.x, UiRoot::Screen().low.x + Notch) << area->Object().name;
            ++pressable;
        }
        EXPECT_GT(pressable, 1);
        gui->HideAll();
    }
}

TEST(ManualScale, ANarrowScreenShrinksTheLanguageChooserAndTheLoadingTips) {
    Device::SetScreenSize(2048, 1536);
    const Ref<ZSystem> hub = BootToTitleMenu();
    EXPECT_EQ(hub->goLangChoose->LocalScale(), Vec3(0.85f, 0.85f, 1));

    const Ref<LoadingTipCotroller> tips = hub->Object().Below<LoadingTipCotroller>(Which::Any);
    const std::pair<std::size_t, float> scales[] = {{0, 0.8f},   {3, 0.9f}, {4, 0.8f}, {5, 0.85f},
                                                    {13, 0.85f}, {14, 1},   {15, 0.9f}};
    for (const auto& [index, scale] : scales) EXPECT_EQ(tips->tip.at(index)->LocalScale().x, scale) << index;
}

TEST(ManualScale, AButtonKeepsItsNewSizeThroughItsTween) {
    const Ref<SceneObject> button = Scenes::Make("Button");
    button->Add<TweenScale>()->to = Vec3(2);
    ManualScale::SetUpButton(button, 0.8f, 29, 281);
    RunSeconds(2);
    EXPECT_THAT(button->LocalScale(), IsNear(Vec3(0.8f, 0.8f, 1), 0.001f));
    EXPECT_EQ(button->LocalPosition(), Vec3(29, 281, 0));
}

TEST(TabControl, SelectsItsFirstTabAndReportsEveryTap) {
    PutContent({{"Tabs.template.json", R"({
        "TabControl": {"tabItems": ["Guns", "Mods"], "curTabId": 1},
        "/Guns": {"template": "Kit/Tab", "at": [-100, 0]},
        "/Mods": {"template": "Kit/Tab", "at": [100, 0]}})"}});
    const Ref<SceneObject> tabs = Scenes::Copy(Resources::Get<Template>("Tabs"), PutUpShell()->_UIcamera->Object());
    static int reports;
    reports = 0;
    tabs->Get<TabControl>()->OnTabSelect.Add(+[] { ++reports; });
    const auto looks = [tabs] {
        return tabs->Child("Guns")->Get<Sprite>()->SpriteName() + " " +
               tabs->Child("Mods")->Get<Sprite>()->SpriteName();
    };
    RunFrames();
    EXPECT_EQ(looks(), "tab-normal tab-choose");

    Tap(tabs->Child("Guns"));
    Tap(tabs->Child("Guns"));
    EXPECT_EQ(looks(), "tab-choose tab-normal");
    EXPECT_EQ(reports, 3);
}

TEST(SceneManager, LoadsASceneAtOnceAndTheShellStays) {
    PutContent({{"Scenes/List.txt", "First\nSecond\nThird"}, {"Scenes/Third.scene.json", "{}"}});
    const Ref<GuiManager> gui = PutUpShell();
    RunFrames();
    SceneManager::LoadScene(SceneID::Hospital);
    RunFrames();
    EXPECT_EQ(SceneManager::GetCurrentScene(), SceneID::Hospital);
    EXPECT_FALSE(gui->lockAllControl->IsActive());
}

}  // namespace
}  // namespace game
