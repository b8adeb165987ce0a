#include "engine/assets/Resources.hpp"
#include "engine/core/Clock.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/scene/Template.hpp"
#include "engine/tween/WidgetTweenKinds.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/GunInfos.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/popups/BuyArrowUIController.hpp"
#include "game/missions/EquipSlots.hpp"
#include "game/shop/guns/BoostSaleUIController.hpp"
#include "game/shop/guns/ControlWeaponStarLevel.hpp"
#include "game/shop/guns/CtrProgressItemShop.hpp"
#include "game/shop/guns/FullyUpgradeGun.hpp"
#include "tests/game/shop/Shop.hpp"
#include "tests/game/support/Battle.hpp"

namespace game {
namespace {

using ::testing::AllOf;
using ::testing::HasSubstr;

TEST(BoostSale, LastsAnHour) {
    const Ref<ZSystem> hub = BootToMap();
    const Ref<GuiManager> gui = GuiManager::instance();
    gui->Show(gui->boostSaleUIController, {BoostItems::NeverReload});
    RunFrames(2);
    const Ref<SceneObject> dialog = gui->boostSaleUIController->guiObject;
    EXPECT_THAT(TextsOf(dialog), AllOf(HasSubstr("30%"), HasSubstr("2,000"), HasSubstr("1,400")));
    EXPECT_EQ(hub->idBoostSale(), NumberOf(BoostItems::NeverReload));

    Clock::Skip(3602);
    RunFrames(2);
    EXPECT_THAT(TextsOf(dialog), HasSubstr("Time Out."));
    EXPECT_EQ(hub->idBoostSale(), -1);
    TapButton(dialog, "NO, THANKS");
    EXPECT_FALSE(dialog->IsActive());
}

TEST(BuyArrows, TheBattleWaitsUntilTheyArePaidFor) {
    BootToBattle();
    RunSeconds(2);  // the picture fades in
    const Ref<ZSystem> hub = ZSystem::instance();
    const Ref<GuiManager> gui = GuiManager::instance();
    hub->player->gun->lentStock = 0;
    hub->SetPayMoney(299);
    gui->Show(gui->buyArrowUIController);
    RunFrames(2);
    TapButton(gui->buyArrowUIController->guiObject, "BUY");
    AnswerMessageBox("OK");
    EXPECT_EQ(Clock::Scale(), 0);
    EXPECT_EQ(hub->payMoney(), 299);

    hub->SetPayMoney(300);
    TapButton(gui->buyArrowUIController->guiObject, "BUY");
    EXPECT_EQ(hub->payMoney(), 300);
    AnswerMessageBox("YES");
    EXPECT_EQ(hub->payMoney(), 0);
    EXPECT_EQ(hub->player->gun->lentStock, 1);
    EXPECT_EQ(Clock::Scale(), 1);
}

TEST(FreeFullUpgrade, IsToldInTwoSteps) {
    const Ref<ZSystem> hub = BootToMap();
    hub->InventoryUpdate(GunInfos::MP5, 1);
    const Ref<FullyUpgradeGun> dialog = GuiManager::instance()->fullUpgradeGunIntro();
    dialog->Show();
    RunFrames(2);
    TapButton(dialog->Object(), "Get it FOR FREE");
    TapButton(dialog->Object(), "EQUIP NOW");
    EXPECT_FALSE(dialog->IsActive());
    EXPECT_EQ(GunInSlot(FirstSlot), GunInfos::MP5);
}

TEST(GunWithStars, CountsStarsAboveThree) {
    const Ref<GuiManager> gui = PutUpShell();
    const Ref<SceneObject> gun =
        Scenes::Copy(Resources::Get<Template>("Prefab/UI/Missions/GunWithStars"), gui->Object());
    gun->Get<ControlWeaponStarLevel>()->SetWeapon(ShopGun::Hornet, 2, 0);
    EXPECT_EQ(gun->Child("2")->Get<Sprite>()->SpriteName(), "IconStarAvailable");
    EXPECT_EQ(gun->Child("3")->Get<Sprite>()->SpriteName(), "IconStarInvisible");
    gun->Get<ControlWeaponStarLevel>()->SetWeapon(ShopGun::Hornet, 5, 0);
    EXPECT_FALSE(gun->Child("2")->IsOn());
    EXPECT_EQ(gun->Child("Count")->Get<Label>()->Text(), "X5");
}

TEST(SegmentBar, TheAddedPartEndsWithTheBar) {
    const Ref<CtrProgressItemShop> bar = Scenes::Make("Bar")->Add<CtrProgressItemShop>();
    const Ref<SceneObject> panel = Scenes::Make("Panel");
    panel->SetOn(false);
    bar->controlInfoItemShop = panel->Add<ControlInfoItemShop>();
    for (Ref<Sprite>* part :
         {&bar->backAll, &bar->backLine, &bar->backBase, &bar->backAdd1, &bar->backAdd2, &bar->backAdd})
        *part = Scenes::Make("Part")->Add<Sprite>();
    bar->TweenScaleBase = bar->backBase->Object().Add<TweenScale>();
    bar->TweenScaleAdd1 = bar->backAdd1->Object().Add<TweenScale>();
    bar->numAdd = Scenes::Make("Number")->Add<Label>();

    bar->SetValue(3, 2, 5, 0);
    EXPECT_EQ(bar->backAll->Width(), 120.5f);
    EXPECT_EQ(bar->TweenScaleAdd1->to.x * bar->backAdd1->Width(), 60);
    bar->SetValue(3, 2, 5, 20);
    EXPECT_EQ(bar->TweenScaleAdd1->to.x * bar->backAdd1->Width(), 120);
    EXPECT_EQ(bar->numAdd->Text(), "+22");
}

}  // namespace
}  // namespace game
