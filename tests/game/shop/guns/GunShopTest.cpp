/*
 * Plays through the gun shop on a booted map, by taps, swipes and answers to message boxes, and
 * compares the texts on show with what the hub then holds. Most tests open the shop on a gun or on
 * one of its parts, act, and let frames or seconds pass so that the page catches up. Several
 * change the purse or the clock while a question is open, because the answer must settle what was
 * asked.
 */
#include "engine/core/Clock.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "engine/ui/TouchArea.hpp"
#include "game/battle/player/UpgradeWeaponRecord.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/missions/EquipSlots.hpp"
#include "game/shop/guns/ControlItemUpgrade.hpp"
#include "game/shop/guns/ControlWeaponStats.hpp"
#include "game/shop/guns/GunModel.hpp"
#include "tests/game/shop/Shop.hpp"

namespace game {
namespace {

using namespace ShopGun;
using ::testing::HasSubstr;
using ::testing::Not;

class GunShop : public ::testing::Test {
protected:
    void SetUp() override {
        hub = BootToMap();
        shop = ControlShop::instance();
    }

    int GunOnShow() const { return shop->ctrInfoItemShop->itemConfig->idItem; }
    static std::string Shown(std::string_view name) { return TextsOf(InShop(name)); }
    static const std::string& StatText(std::string_view row) {
        return InShop(row)->Child("Value")->Get<Label>()->Text();
    }

    static void Tap(std::string_view name) {
        // The click is sent straight to the object and would work on a blocked button too, hence
        // the check. A failed check leaves only this helper, and the test goes on.
        ASSERT_TRUE(InShop(name)->Get<TouchArea>()->CanBePressed()) << name;
        Tell(InShop(name), "OnClick");
        RunFrames(2);
    }

    void PutOnSale(int gunId, int seconds) const {
        // The end of a sale is kept in seconds since a fixed moment, so the length is added to the
        // present count.
        hub->userData->timeSaleEnd = ZUtil::GetNumberOfSecondsFromMilestone() + seconds;
        hub->SetIdGunSale(gunId);
    }

    Ref<ZSystem> hub;
    Ref<ControlShop> shop;
};

TEST_F(GunShop, EveryGunHasAModelForScreens) {
    for (const Row<ItemConfig> gun : *ConfigManager::instance()->configItem())
        EXPECT_TRUE(FindGunModel(*gun) && ScreenTemplateOf(*gun)) << gun->animName;
}

TEST_F(GunShop, TabsAndSwipesChooseTheGun) {
    ControlShop::ShowShop();
    RunFrames(2);
    EXPECT_EQ(GunOnShow(), Warden);
    EXPECT_EQ(hub->subMapState(), SubMapState::MAP_STATE_SHOP);
    Tap("Rifles");
    EXPECT_EQ(GunOnShow(), Hornet) << "that of the active region";

    // Drags add up until they pass 100 either way and then start from zero. Two of -60 make -120
    // and bring Tempest; 100 is not yet enough to go back, and 1 more is. The first 101 changes
    // nothing but is used up, or -120 after it would make only -19.
    const std::pair<float, int> swipes[] = {{101, Hornet}, {-60, Hornet}, {-60, Tempest}, {100, Tempest}, {1, Hornet}};
    for (const auto& [length, gun] : swipes) {
        Tell(InShop("Pic"), "OnDrag", Vec2(length, 0));
        EXPECT_EQ(GunOnShow(), gun) << length;
    }

    // Of the guns of region 4, the special one wins once both are owned.
    constexpr int Vanguard = 25;
    for (const int gun : {Jackal, Vanguard, Dragon}) {
        OwnedGun(gun);
        // The gun is chosen as a tab opens, so the test leaves the tab and comes back.
        Tap("Shotguns");
        Tap("Rifles");
        EXPECT_EQ(GunOnShow(), gun);
    }
    shop->OnExitClick();
    EXPECT_EQ(hub->subMapState(), SubMapState::MAP_STATE_NONE);
    ControlShop::ShowShop();
    EXPECT_EQ(GunOnShow(), Dragon);
}

TEST_F(GunShop, AGunOfALaterRegionIsSoldOnlyForGold) {
    OpenShopOn(Tempest);
    EXPECT_EQ(Shown("Tempest"), "Tempest | Region 2");
    EXPECT_FALSE(InShop("Buy")->Get<TouchArea>()->CanBePressed());
    // Exactly the price, so the purse is empty afterwards.
    hub->SetPayMoney(60);
    Tap("Unlock");
    AnswerMessageBox("YES");
    Tap("Equip");
    EXPECT_EQ(Shown("Actions"), "UPGRADE | EQUIPPED");
    EXPECT_EQ(hub->userData->equipedPVPItems.At(SecondSlot), Tempest);

    // A new start shows that the gun and the spent gold were saved. The hub must be taken anew
    // from it.
    StartProgramAgain();
    hub = BootToMap();
    EXPECT_TRUE(hub->CheckHaveGun(Tempest));
    EXPECT_EQ(hub->payMoney(), 0);
}

// The first story leads on only with the rifle, and missions ask for it later on, too.
TEST_F(GunShop, TheFirstRifleCostsNoMoreThanThePurseHolds) {
    hub->SetGameMoney(200);
    OpenShopOn(Hornet);
    for (const int purse : {5000, 310}) {
        // The shop is open already, so the price has to follow the purse: 5000 shows the full
        // 1,000, while 310 shows 310.
        hub->AddGameMoneyInvi(purse - hub->gameMoney());
        const std::string price = ZUtil::GetStringFormatNum(std::min(purse, 1000));
        EXPECT_EQ(Shown("Buy"), "BUY | " + price);
        EXPECT_EQ(Shown("Hornet"), "Hornet | " + price);
    }
    hub->isShowFirstPlay = true;
    hub->userData->curStepStories = {21, 0, 0, 0};
    Tap("Buy");
    EXPECT_EQ(MessageBoxText(), "") << "the guide has asked already";
    EXPECT_TRUE(hub->CheckHaveGun(Hornet));
    EXPECT_EQ(hub->gameMoney(), 0);

    // The purse is empty now, yet the next gun shows its full price: only the first rifle gives
    // way.
    OpenShopOn(Doorman);
    EXPECT_EQ(Shown("Buy"), "BUY | 1,000");
}

TEST_F(GunShop, ThePriceOfTheFirstRifleHoldsUntilTheQuestionIsAnswered) {
    hub->SetGameMoney(310);
    OpenShopOn(Hornet);
    Tap("Buy");
    // The question was asked at 310. Of the 5310 that are there at the answer, 310 are taken; a
    // price worked out anew would be 1,000 and leave 4310.
    hub->AddGameMoneyInvi(5000);
    AnswerMessageBox("YES");
    EXPECT_EQ(hub->gameMoney(), 5000);
}

TEST_F(GunShop, ASalePriceHoldsUntilTheQuestionIsAnswered) {
    // Just enough for the price of 10 less 30%. When the sale has ended the button asks 10 again,
    // but the open question still costs 7, or the purchase would fail.
    hub->SetPayMoney(7);
    PutOnSale(Hornet, 60);
    OpenShopOn(Hornet);
    EXPECT_THAT(Shown("Discount"), HasSubstr("30%"));
    shop->OnExitClick();
    EXPECT_THAT(MessageBoxText(), HasSubstr("Do you want to leave this offer"));
    AnswerMessageBox("NO");

    Tap("Unlock");
    Clock::Skip(61);
    RunFrames(2);
    EXPECT_EQ(Shown("Unlock"), "BUY | 10");
    AnswerMessageBox("YES");
    EXPECT_TRUE(hub->CheckHaveGun(Hornet));
    EXPECT_EQ(hub->payMoney(), 0);
    EXPECT_EQ(DiscountText(0, 5), "");
}

TEST_F(GunShop, TheCrossbowIsCraftedFromExactlyItsPieces) {
    SkinData& pieces = hub->userData->gunSkinData["Crossbow 001"];
    // One piece short of the 20 asked, so the first try must be refused.
    pieces.SetPart(0, 19);
    OpenShopOn(Whisper);
    EXPECT_EQ(Shown("Actions"), "CRAFT | 19/20");
    Tap("Unlock");
    EXPECT_THAT(MessageBoxText(), HasSubstr("more pieces"));
    AnswerMessageBox("OK");

    pieces.SetPart(0, 20);
    Tap("Unlock");
    EXPECT_TRUE(hub->CheckHaveGun(Whisper));
    // Crafting takes the 20 pieces and asks no question first.
    EXPECT_EQ(pieces.GetPart(0), 0);
}

TEST_F(GunShop, ALevelOfTheCrossbowCostsPiecesAndNothingElse) {
    SkinData& pieces = hub->userData->gunSkinData["Crossbow 001"];
    pieces.SetPart(0, 3);
    OpenPart(Whisper, GunPartType::Ammo, 4);
    const std::pair money{hub->gameMoney(), hub->payMoney()};
    const int damage = hub->GetOwnedGunConfigById(Whisper)->damage;
    // Three pieces are held and two are asked, which leaves one for the second part of the test.
    EXPECT_EQ(Shown("Ways"), "UPGRADE | 3/2");
    Tap("ForPieces");
    AnswerMessageBox("YES");
    RunSeconds(2);
    EXPECT_EQ(OwnedGun(Whisper).LevelOf(GunPartType::Ammo), 5);
    EXPECT_GT(hub->GetOwnedGunConfigById(Whisper)->damage, damage);

    // The piece that is left does not pay for this part. The refusal comes after the YES and must
    // take neither the piece nor any money.
    OpenPart(Whisper, GunPartType::Grip, 0);
    Tap("ForPieces");
    AnswerMessageBox("YES");
    EXPECT_THAT(MessageBoxText(), HasSubstr("more pieces"));
    EXPECT_EQ(OwnedGun(Whisper).LevelOf(GunPartType::Grip), 0);
    EXPECT_EQ(pieces.GetPart(0), 1);
    EXPECT_EQ(std::pair(hub->gameMoney(), hub->payMoney()), money);
}

TEST_F(GunShop, TheEquipDialogPassesTheReplacedGunOn) {
    for (const int gun : {Hornet, Doorman}) OwnedGun(gun);
    hub->EquipedItems(SecondSlot, Doorman);
    OpenShopOn(Hornet);
    shop->EquipItem(Hornet);
    RunFrames(2);
    Tap("Slot1");
    // Hornet takes the first slot from Warden, who is then passed on to the second in Doorman's
    // place. The dialog only plans this; the slots change with its OK.
    Tap("Slot2");
    EXPECT_EQ(GunInSlot(FirstSlot), Warden) << "not before the dialog closes";
    TapButton(InShop("EquipDialog"), "OK");
    EXPECT_EQ(GunInSlot(FirstSlot), Hornet);
    EXPECT_EQ(GunInSlot(SecondSlot), Warden);

    // One that stands in the second slot changes places with the first's.
    shop->EquipItem(Warden);
    RunFrames(2);
    // One tap is enough here: Warden already stands in the second slot, so the two guns trade
    // places and none is left over.
    Tap("Slot1");
    TapButton(InShop("EquipDialog"), "OK");
    EXPECT_EQ(GunInSlot(FirstSlot), Warden);
    EXPECT_EQ(GunInSlot(SecondSlot), Hornet);
}

TEST_F(GunShop, TheSecondSlotsGunCanBeTakenBackIntoTheFirst) {
    OwnedGun(Hornet);
    hub->EquipedItems(SecondSlot, Hornet);
    OpenShopOn(Hornet);
    EXPECT_EQ(Shown("Actions"), "UPGRADE | EQUIP");
    // A gun in the second slot is still offered for equipping. Warden, who held the first, is
    // moved to the second and not lost.
    Tap("Equip");
    EXPECT_EQ(Shown("Actions"), "UPGRADE | EQUIPPED");
    EXPECT_EQ(GunInSlot(SecondSlot), Warden);
}

TEST_F(GunShop, ThePocketOfGoldIsOfferedOnce) {
    RegionManager::ProgressOf(1).curmainmisson = 8;
    OpenShopOn(Hornet);
    // Refusing counts as having seen the offer, so the next opening must come without it.
    TapButton(InShop("PocketOfGold"), "NO, THANKS");
    shop->HideShop();
    OpenShopOn(Hornet);
    EXPECT_FALSE(InShop("PocketOfGold")->IsOn());
}

TEST_F(GunShop, ADeliveryThatArrivesUnderTheQuestionCostsNothing) {
    OpenPart(Hornet, GunPartType::Barrel, 4);
    EXPECT_THAT(Shown("Ways"), HasSubstr("Delivery in 10 : 00"));
    Tap("ForCash");
    AnswerMessageBox("YES");
    EXPECT_EQ(Shown("Barrel"), "Gun barrel | Upgrading to level 5");
    EXPECT_EQ(Shown("ForGold"), "UPGRADE NOW | Skip 2");
    // The device's clock is set back by 400 days, and the delivery must go on as if nothing had
    // happened.
    Clock::SetUtc(Clock::Utc() - Duration::FromDays(400));
    RunFrames(2);
    EXPECT_THAT(Shown("Ways"), HasSubstr("09 : 59"));
    // Less than five of the ten minutes remain, and skipping them costs 1 instead of 2.
    Clock::Skip(301);
    RunFrames(2);
    EXPECT_EQ(Shown("ForGold"), "UPGRADE NOW | Skip 1");

    const int gold = hub->payMoney();
    Tap("ForGold");
    // The part arrives while the question about the gold is still open, so the YES to it must cost
    // nothing.
    Clock::Skip(600);
    RunFrames(2);
    EXPECT_THAT(Shown("Barrel"), HasSubstr("Arrived"));
    AnswerMessageBox("YES");
    EXPECT_EQ(hub->payMoney(), gold);

    // Both calls come while the part is being fitted and must be ignored; the two seconds below
    // let the fitting end.
    shop->CloseUpgradePart();
    shop->HideShop();
    EXPECT_TRUE(shop->ctrItemUpgrade->IsActive()) << "nothing closes while the part is fitted";
    RunSeconds(2);
    EXPECT_EQ(Shown("Barrel"), "Gun barrel | Level max");
    EXPECT_EQ(Shown("Ways"), "");
}

TEST_F(GunShop, AnArrivedPartIsMarkedOnItsCardAndOpensFirst) {
    // One below the highest level, with a delivery that arrives a second from now.
    OwnedGun(Hornet).LevelOf(GunPartType::Grip) = 4;
    hub->userData->upgradeDeliveryTime[Hornet].Set(GunPartType::Grip, (Clock::Utc() + Duration::FromSeconds(1)).steps);
    OpenShopOn(Hornet);
    EXPECT_THAT(Shown("Hornet"), Not(HasSubstr("Arrived")));
    RunSeconds(1);
    EXPECT_THAT(Shown("Hornet"), HasSubstr("Arrived"));
    Tap("Upgrade");
    // Twice the length that changes the gun on the main page.
    Tell(InShop("Pic"), "OnDrag", Vec2(-200, 0));
    EXPECT_EQ(GunOnShow(), Hornet) << "a swipe must not bring a gun that is not owned to the page of parts";

    Tap("Done");
    // Hides everything while the effect may still run. The level must count all the same, and the
    // shop must open and close as usual afterwards.
    GuiManager::instance()->HideAll();
    OpenShopOn(Hornet);
    EXPECT_EQ(OwnedGun(Hornet).LevelOf(GunPartType::Grip), 5);
    shop->HideShop();
    EXPECT_FALSE(shop->IsActive()) << "an effect that was cut short must not hold the shop open";
}

TEST_F(GunShop, StatRowsShowGainsRequirementsAndSurviveDamagedLevels) {
    // Levels far above and below the valid range, as a damaged save could hold; the stats must
    // still be worked out.
    OwnedGun(Hornet).part_levels = {99, -3, 0, 0, 0, 0};
    OpenShopOn(Hornet);
    EXPECT_EQ(StatText("Damage"), "35[808080]/60[-]");
    // Compares the last 12 characters, the grey percent sign with its closing tag. A shorter text
    // would make substr throw.
    EXPECT_EQ(StatText("Accuracy").substr(StatText("Accuracy").size() - 12), "[808080]%[-]");

    using enum BattleRequirementType;
    using enum BattleRequirementStatus;
    shop->ShowUpgradePart(true, {{{Pow_Damage, Retricted, 35}, {Pow_Firerate, Warning, 9}}}, GunPartType::Ammo);
    // The present value, the gain of the next level in green and the highest value in grey.
    EXPECT_EQ(StatText("Damage"), "35[7cc44e] +1[-][808080]/60[-]");
    // The mark follows the gun and not the status passed in: 35 are asked and 35 are there, so the
    // requirement is met. The fire rate keeps its warning, and the clip size, which nobody asked
    // for, has no mark.
    EXPECT_EQ(InShop("Damage")->Child("Asked")->Get<Sprite>()->SpriteName(), "recommendStatus_Ok");
    EXPECT_EQ(InShop("FireRate")->Child("Asked")->Get<Sprite>()->SpriteName(), "recommendStatus_Warning");
    EXPECT_FALSE(InShop("ClipSize")->Child("Asked")->IsOn());

    RunFrames(2);
    Tap("ForCash");
    AnswerMessageBox("YES");
    RunSeconds(2);
    EXPECT_EQ(OwnedGun(Hornet).LevelOf(GunPartType::Ammo), 1);
    shop->CloseUpgradePart();
    // The page of parts was opened for a battle's requirements, so closing it closes the whole
    // shop.
    EXPECT_FALSE(shop->IsActive());
}

TEST_F(GunShop, AWholeGunsLevelIsPaidForOrRefused) {
    OwnedGun(Hornet);
    OpenShopOn(Hornet);
    hub->SetGameMoney(999);
    // The first try takes 500 of the 999. The second finds 499, which is too little, and must
    // change neither the level nor the purse.
    for (int tries = 0; tries < 2; ++tries) shop->ctrInfoItemShop->UpgradeThisItemOK();
    EXPECT_EQ(shop->ctrInfoItemShop->GetLevelItem(false), 1);
    EXPECT_EQ(hub->gameMoney(), 499);
}

}  // namespace
}  // namespace game
