#include "engine/assets/Resources.hpp"
#include "engine/input/Device.hpp"
#include "engine/tween/WidgetTweenKinds.hpp"
#include "engine/ui/Label.hpp"
#include "game/shop/guns/ControlShop.hpp"
#include "game/tutorial/TutorialManager.hpp"
#include "game/tutorial/UnlockItemUI.hpp"
#include "game/tutorial/UnlockItemUIInfo.hpp"
#include "game/ui/GuiManager.hpp"
#include "tests/game/map/region/OnRegionMap.hpp"

namespace game {
namespace {

class RankUp : public OnRegionMap {
protected:
    void WaitForPopup() {
        ASSERT_TRUE(RunUntil([] { return CanPress("3UnlockItemUI/Continue"); }));
    }
    void Leave() {
        Press("3UnlockItemUI/Continue");
        RunFrames(20);
    }
    /// Also of one that has faded.
    static std::string Badge(std::string_view which) {
        return Popup().Object().Child("Content/Badges/" + std::string(which) + "/Plain/Name")->Get<Label>()->Text();
    }
    static UnlockItemUI& Popup() { return *GuiManager::instance()->unlockItemUI(); }
};

TEST_F(RankUp, IsGreetedOnceWithTheGoldThatItHasPaid) {
    Boot();
    const int gold = hub->payMoney();
    hub->SetXP(100);
    hub->SpendXPOnLevels();
    EXPECT_EQ(hub->level(), 2);
    EXPECT_EQ(hub->payMoney(), gold + 2);

    Open();
    WaitForPopup();
    EXPECT_TRUE(UnlockItemUI::IsUp());
    EXPECT_EQ(Badge("Last"), "Rank 1");
    EXPECT_EQ(Badge("New"), "Rank 2");
    EXPECT_EQ(Text("Rewards/Gold/Amount"), "2");
    Popup().ShowMe();
    EXPECT_EQ(hub->payMoney(), gold + 2);

    static int regionMapsTold;
    regionMapsTold = 0;
    if (!TutorialManager::instance()) Scenes::Make("Stories")->Add<TutorialManager>();
    TutorialManager::instance()->OnShowRegion.Add(+[] { ++regionMapsTold; });
    WaitForPopup();
    Leave();
    EXPECT_GE(regionMapsTold, 1);
    EXPECT_TRUE(map->IsActive());
    map->Hide();
    Open();
    RunFrames(60);
    EXPECT_FALSE(UnlockItemUI::IsUp());
}

TEST_F(RankUp, SharesOneShowingAmongSeveralRanks) {
    Boot();
    const int gold = hub->payMoney();
    hub->SetXP(100 + 170 + 260 + 370 + 1);
    hub->SpendXPOnLevels();
    EXPECT_EQ(hub->level(), 5);
    Open();
    WaitForPopup();
    EXPECT_EQ(Badge("Last"), "Rank 4");
    EXPECT_EQ(Text("Rewards/Gold/Amount"), "16");
    EXPECT_EQ(hub->payMoney(), gold + 16);
}

TEST_F(RankUp, EachShowingTakesTheNextUnlockedGun) {
    Boot();
    *UnlockItemUI::listIDGun = {1, 9};
    const auto showAndShop = [&] {
        Popup().CallShow();
        Popup().CallShow();
        WaitForPopup();
        Popup().OnShopClick();
        RunFrames(20);
        const std::string gun = Text("0BigShop/GunName");
        ControlShop::instance()->HideShop();
        RunFrames(20);
        return gun;
    };
    Open();
    EXPECT_EQ(showAndShop(), "HORNET");
    EXPECT_EQ(showAndShop(), "DOORMAN");
    EXPECT_NE(showAndShop(), "(unseen)");
    EXPECT_THAT(*UnlockItemUI::listIDGun, IsEmpty());
}

TEST_F(RankUp, AWindowThatBecomesNarrowMovesAndShrinksItsPartsAndAWideOnePutsThemBack) {
    Boot();
    const SceneObject& content = *Popup().Object().Child("Content");
    const SceneObject& badges = *content.Child("Badges");
    const auto layout = [&] {
        const auto at = [&](std::string_view path) { return content.Child(path)->LocalPosition().x; };
        return std::vector{at("Rewards/Title"),
                           at("Rewards/Plate"),
                           at("Unlocks/Name"),
                           at("Badges"),
                           badges.Get<TweenPosition>()->to.x,
                           badges.GetAll<TweenScale>()[0]->to.x,
                           badges.GetAll<TweenScale>()[1]->from.x,
                           content.Child("Rewards")->LocalScale().x,
                           content.Child("Unlocks")->LocalScale().x};
    };
    Popup().ShowMe();
    RunSeconds(2);
    const std::vector<float> wide = layout();

    constexpr float HiddenByItsScale = 0;
    Device::SetScreenSize(960, 720);
    RunFrames(2);
    EXPECT_THAT(layout(), ElementsAre(-425, -44, 425, 325, 325, 0.8f, 0.8f, 0.9f, HiddenByItsScale));
    Device::SetScreenSize(1280, 720);
    RunFrames(2);
    EXPECT_EQ(layout(), wide);
}

TEST_F(RankUp, UpToThreeRewardsAndInfosAreSpread) {
    Boot();
    const Ref<SceneObject> first = Scenes::Make("1"), second = Scenes::Make("2"), third = Scenes::Make("3");
    using Spread = void (UnlockItemUI::*)(Ref<SceneObject>, Ref<SceneObject>, Ref<SceneObject>);
    const auto places = [&](Spread spread, float Vec3::*axis) {
        (Popup().*spread)(first, second, third);
        std::vector<float> shown;
        for (const Ref<SceneObject> object : {first, second, third})
            if (object->LocalScale() == Vec3(1)) shown.push_back(object->LocalPosition().*axis);
        return shown;
    };
    EXPECT_THAT(places(&UnlockItemUI::SetUpPos3Reward, &Vec3::x), ElementsAre(-290, -90, 110));
    EXPECT_THAT(places(&UnlockItemUI::SetUpPos2Reward, &Vec3::x), ElementsAre(-200, 20));
    EXPECT_THAT(places(&UnlockItemUI::SetUpPos1Reward, &Vec3::x), ElementsAre(-90));
    EXPECT_THAT(places(&UnlockItemUI::SetUpPos0Reward, &Vec3::x), IsEmpty());
    EXPECT_THAT(places(&UnlockItemUI::SetUpPos3Info, &Vec3::y), ElementsAre(60, 0, -60));
    EXPECT_THAT(places(&UnlockItemUI::SetUpPos2Info, &Vec3::y), ElementsAre(30, -30));
    EXPECT_THAT(places(&UnlockItemUI::SetUpPos1Info, &Vec3::y), ElementsAre(0));
}

TEST_F(RankUp, AnInfoNamesAGunOrAnAchievement) {
    Boot();
    const Ref<SceneObject> slot = Scenes::Copy(Resources::Get<Template>("Prefab/UI/RankUp/Unlock"));
    const Ref<UnlockItemUIInfo> info = slot->Get<UnlockItemUIInfo>();
    info->SetInfoGun(9);
    EXPECT_EQ(TextsOf(slot), "Doorman");
    info->SetInfoAch(11);
    EXPECT_EQ(TextsOf(slot), "Exterminator 1");
    info->SetInfoAch(9999);
    EXPECT_EQ(TextsOf(slot), "Exterminator 1");
    info->SetInfoGun(9999);
    EXPECT_EQ(TextsOf(slot), "");
}

}  // namespace
}  // namespace game
