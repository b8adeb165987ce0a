// Money is never lost or made: every way to spend takes its price and gives its goods, or does neither.
// A new way to spend is a line of `Ways`.

#include <functional>

#include "engine/assets/Resources.hpp"
#include "engine/core/Clock.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/ui/Button.hpp"
#include "game/config/offers/KLootBoxConfig.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/offers/DialogNotEnoughController.hpp"
#include "game/offers/guns/RecommendGunPopup.hpp"
#include "game/offers/luck/TimingGiftController.hpp"
#include "game/payments/bank/GuiPayment.hpp"
#include "game/payments/bank/SellingAPBox.hpp"
#include "game/shop/boxes/BattleChestUI.hpp"
#include "game/shop/boxes/BattleChestUnlock.hpp"
#include "game/shop/boxes/LootBoxManager.hpp"
#include "game/shop/boxes/LootBoxOpeningUI.hpp"
#include "game/shop/boxes/LootBoxShopUI.hpp"
#include "game/shop/mods/ModInventoryControl.hpp"
#include "game/shop/mods/ModInventoryPopup.hpp"
#include "game/shop/mods/ModManager.hpp"
#include "tests/game/shop/Shop.hpp"

namespace game {
namespace {

using enum PriceType;
using namespace ShopGun;

// One way to spend, in a form that Spend can repeat. It calls offer before each attempt and
// compares goods before and after, so offer must undo whatever an earlier attempt bought in the
// same run of the game.
struct Way {
    std::string name;
    PriceType currency;
    int price;
    /// Takes earlier goods away, opens the screen, and gives the button that spends.
    std::function<Ref<SceneObject>()> offer;
    /// Rises by one with each purchase.
    std::function<int()> goods;
    /// A double tap may buy twice, and then pays twice.
    bool sellsAgainAtOnce = false;
};

// The name printed here also becomes the name of the test, so names must be unique and made of
// letters, digits and underscores.
void PrintTo(const Way& way, std::ostream* out) { *out << way.name; }

// ---- The lucky spin

constexpr std::size_t SuppliesReel = 2;

Ref<SceneObject> OfferGoldSpin() {
    // With no free spin left and the next one still some time off, the reel offers its gold
    // button.
    Profile().numOfFreeSpin[SuppliesReel] = 0;
    Profile().remainFreeSpinTime[SuppliesReel] = 1000;
    const Ref<GuiManager> screens = GuiManager::instance();
    screens->Show(screens->timingGiftController);
    const Ref<ControlTimingGift> spin = screens->timingGiftController->controlTimingGift;
    // A spin bought in the attempt before may still be turning, and the button is of use only when
    // the reels have stopped.
    EXPECT_TRUE(RunUntil([spin] { return !spin->isSpinning(); }));
    RunFrames();
    return spin->reels[SuppliesReel].btnGoldSpin->Object();
}

// ---- The gun shop

Way GunBought(std::string name, PriceType currency, int price, std::string button, bool isOnSale = false) {
    // The gun is taken out of both the inventory and the list of guns, so it can be bought afresh.
    // The far end of the sale keeps it from running out during a test.
    const auto offer = [=] {
        OwnedGun(Tempest);  // whoever has no rifle gets the first one for what the purse holds
        Profile().inventory.Remove(Hornet);
        Profile().guns().Remove(Hornet);
        Profile().idGunSale = isOnSale ? Hornet : 0;
        Profile().timeSaleEnd = std::numeric_limits<int>::max();
        OpenShopOn(Hornet);
        return InShop(button);
    };
    // The count is 0 or 1, so a gun sold twice would show in the money paid and not here.
    return {std::move(name), currency, price, offer, [] { return int{ZSystem::instance()->CheckHaveGun(Hornet)}; }};
}

int AmmoLevel() { return OwnedGun(Hornet).LevelOf(GunPartType::Ammo); }

// At level 4 a part bought for cash is only ordered, so the goods are the running delivery. The
// same part for medals raises the level at once.
int DeliveriesOfAmmo() { return int{Delivery::Of(Hornet, GunPartType::Ammo).state == Delivery::State::Running}; }

// Gives a function and not a button: each attempt opens the part anew, at the level it is meant to
// start from.
auto PartOffered(int level, std::string button) {
    return [=] {
        OpenPart(Hornet, GunPartType::Ammo, level);
        return InShop(button);
    };
}

// The delivery is written into the profile after the part's page is open, so the shop must be
// refreshed before its gold button stands for skipping the wait. The level rises when the delivery
// ends.
Ref<SceneObject> OfferToSkipDelivery() {
    OpenPart(Hornet, GunPartType::Ammo, 4);
    Profile().upgradeDeliveryTime[Hornet].Set(GunPartType::Ammo, (Clock::Utc() + Duration::FromSeconds(600)).steps);
    ControlShop::instance()->RefreshAllItem();
    return InShop("ForGold");
}

Ref<SceneObject> OfferBullets() {
    OwnedGun(Hornet);
    OpenShopOn(Hornet);
    // Switched on by hand, so the button can be tapped whatever the shop has decided for the
    // present stock.
    InShop("Bullets")->SetOn(true);
    return InShop("Bullets");
}

// ---- The bank

auto CardInBank(BankShopTab tab, std::string card) {
    return [=] {
        // The boost that lasts for good could be bought only once, so it is taken away before each
        // attempt.
        Profile().inventoryBoostItem[BoostItems::NeverRepair] = 0;
        ZSystem::instance()->regionManager().curRegion->storeData().curmainmisson = 11;  // puts chests on sale
        // An opening screen left by the last chest would count as goods already there, and the
        // next purchase would then seem to bring none.
        GuiManager::instance()->lootBoxOpeningUI()->Hide();
        GuiPayment::ShowPayment(tab);
        return GuiPayment::IfMade()->Object().Child("View")->Descendant(card)->Child("Buy");
    };
}

auto PacksOfBoost(BoostItems boost, int inAPack) {
    // Whole packs are counted. Adding one full pack raises the quotient by exactly one whatever
    // was there before: with packs of 5, going from 12 to 17 is 2 to 3.
    return [=] { return ZSystem::instance()->GetRemainBoostItemValue(boost) / inAPack; };
}

int ChestsBeingOpened() { return int{GuiManager::instance()->IsScreenActive(ScreenId::lootBoxOpeningUI)}; }

Ref<SceneObject> OfferEnergy() {
    // Leaves the energy short of full, so that IsAPFull turns from 0 to 1 with the refill.
    ZSystem::instance()->GetObjAP(ActionPointType::MAIN)->curAP = 13;
    SellingAPBox::instance()->Show(SellingAPType::OFFLINE);
    return SellingAPBox::instance()->Object().Child("Refill/Buy");
}

// ---- The mod screen

Ref<SceneObject> OfferModSlot() {
    // Sets the slots back first, so that the second one is locked again after an earlier attempt.
    // Once bought, that slot reads "empty", which is what the goods look for.
    ModManager::Instance().InitSlot("");
    const Ref<ModInventoryControl> screen = GuiManager::instance()->modInventoryControl();
    screen->Show();
    screen->popup->ShowPopupUnlockSlot(ModManager::Instance().modSlots.at(1));
    screen->popup->OnClickUnlockGold();
    return screen->popup->Object().Descendant("Confirm");
}

// ---- Loot boxes

constexpr int GoldBox = 4;

/// Each bought one counts towards the sure gun, for as long as the player lacks that.
Ref<SceneObject> OfferGoldBox() {
    GuiManager::instance()->HideAll();
    Profile().guns().Remove(Dragon);
    LootBoxShopUI::Show();
    // The entry numbered 3 is the one whose purchases are counted under GoldBox, which is 4.
    return Scenes::Find("3_LootBoxItem/Prices/Gold");
}

Ref<SceneObject> OfferToOpenSlotNow() {
    const Ref<GuiManager> gui = GuiManager::instance();
    gui->HideAll();
    // The bar is copied onto the map once and then used again by later attempts.
    if (!*BattleChestUI::instance)
        Scenes::Copy(Resources::Get<Template>("Prefab/UI/LootBoxShop/BattleChestBar"), gui->bigMap->Object().Parent());
    // Fills the slot again, since opening a box empties it and the emptied slot is what counts as
    // goods.
    Profile().LootBoxSlots[0] = LootBoxData{.boxId = GoldBox};
    (*BattleChestUI::instance)->battleChestUnlock->Show(0);
    return Scenes::Find("Buttons/OpenNow");
}

// ---- One-time offers

Ref<SceneObject> OpenOneTimeOffer(const Values& params) {
    const Ref<GuiManager> gui = GuiManager::instance();
    gui->Show(gui->recommendGunController, params);
    return gui->recommendGunController->guiObject->Descendant("Buy");
}

Way GunOffered(std::string name, PriceType currency, int price) {
    const auto offer = [=] {
        Profile().inventory.Remove(Jackal);
        Profile().guns().Remove(Jackal);
        // The profile carries the offer's price and currency, and the purchase must take exactly
        // these.
        Profile().recommendGunInfo = {.gunId = Jackal, .priceType = currency, .offerRate = 50, .offerPrice = price};
        return OpenOneTimeOffer({SaleOffGunType::GUN_RECOMMEND, 1, 0, 1});
    };
    return {std::move(name), currency, price, offer, [] { return int{ZSystem::instance()->CheckHaveGun(Jackal)}; }};
}

Ref<SceneObject> OfferFieldBoxAtHalfPrice() {
    GuiManager::instance()->lootBoxOpeningUI()->Hide();
    // The same chest costs 80 on its card in the bank, so the 50 percent below makes it 40.
    LootBoxManager::instance()->boxRecommandConfig = ConfigManager::instance()->configKLootBox()->GetLootBox(2);
    return OpenOneTimeOffer({SaleOffGunType::BOX_RECOMMEND_WO, 50});
}

// The table is built while the program starts, before there is a hub or a profile. The helpers may
// therefore only pack up their arguments here, and must leave all use of the game to the functions
// they return.
const Way Ways[] = {
    GunOffered("GunOfferedForGold", PriceTypePay, 20),
    GunOffered("GunOfferedForCash", PriceTypeGame, 2000),
    {"BoxOffered", PriceTypePay, 40, OfferFieldBoxAtHalfPrice, ChestsBeingOpened},
    {"GoldSpin", PriceTypePay, 3, OfferGoldSpin, [] { return Profile().playGoldSpinCounter[SuppliesReel]; }},
    {"LootBox", PriceTypePay, 600, OfferGoldBox, [] { return Profile().getGunFromLootBox[GoldBox]; }},
    {"SlotOpenedNow", PriceTypePay, 120, OfferToOpenSlotNow, [] { return int{!Profile().LootBoxSlots[0]}; }},
    GunBought("GunForCash", PriceTypeGame, 1000, "Buy"),
    GunBought("GunForGold", PriceTypePay, 10, "Unlock"),
    GunBought("GunOnSale", PriceTypePay, 7, "Unlock", true),
    {"PartForCash", PriceTypeGame, 250, PartOffered(1, "ForCash"), AmmoLevel},
    {"PartForGold", PriceTypePay, 2, PartOffered(1, "ForGold"), AmmoLevel},
    {"PartForMedals", PriceTypeMedal, 20, PartOffered(4, "ForMedals"), AmmoLevel},
    {"PartDelivered", PriceTypeGame, 1000, PartOffered(4, "ForCash"), DeliveriesOfAmmo},
    {"DeliverySkipped", PriceTypePay, 2, OfferToSkipDelivery, AmmoLevel},
    {"Bullets", PriceTypeGame, 40, OfferBullets, [] { return Profile().ammoInventory[Hornet] / 30; }, true},
    {"Grenades", PriceTypePay, 20, CardInBank(BankShopTab::Item, "Grenades"),
     [] { return ZSystem::instance()->grenadesCount() / 5; }},
    {"AidKits", PriceTypePay, 20, CardInBank(BankShopTab::Item, "AidKits"),
     [] { return ZSystem::instance()->aidKitCount() / 4; }},
    {"Boost", PriceTypePay, 25, CardInBank(BankShopTab::Extra, "DoubleXP"), PacksOfBoost(BoostItems::DoubleXP, 5)},
    {"BoostForGood", PriceTypePay, 400, CardInBank(BankShopTab::Extra, "Unbreakable"),
     PacksOfBoost(BoostItems::NeverRepair, 1)},
    {"ChestOnACard", PriceTypePay, 80, CardInBank(BankShopTab::Pack, "FieldChest"), ChestsBeingOpened},
    {"Energy", PriceTypePay, 11, OfferEnergy, [] { return int{ZSystem::instance()->IsAPFull(ActionPointType::MAIN)}; }},
    {"ModSlot", PriceTypePay, 50, OfferModSlot,
     [] { return int{ModManager::Instance().GetEquipModInfo(1) == "empty"}; }},
};

// ---- The test

class Spending : public ::testing::TestWithParam<Way> {
protected:
    // Money, goods and message are compared as one value, so an attempt that pays without giving,
    // or gives without paying, cannot pass.
    struct Outcome {
        int paid = 0;
        int bought = 0;
        bool isToldShort = false;

        bool operator==(const Outcome&) const = default;
        friend void PrintTo(const Outcome& it, std::ostream* out) {
            *out << "paid " << it.paid << " for " << it.bought << (it.isToldShort ? ", told that it is short" : "");
        }
    };

    // An amount that Spend puts in the purses not meant to pay, so that a charge to the wrong one
    // is seen.
    static constexpr int OtherBalances = 77'777;

    // A reference, so Spend can both set the purse and empty it into its sum. Whatever is neither
    // cash nor gold counts as medals.
    static int& Balance(PriceType currency) {
        return currency == PriceTypeGame  ? Profile().gameMoney
               : currency == PriceTypePay ? Profile().payMoney
                                          : Profile().pvpMedal;
    }

    /// Taps the button, and then the "yes" of a question if one comes, each so many times in one frame.
    static Outcome Spend(int balance, int taps, bool isDialogOpen = false) {
        const Way& way = GetParam();
        const Ref<SceneObject> button = way.offer();
        EXPECT_TRUE(button->IsActive());
        // The purses are filled only after the offer is open, because setting it up may itself
        // spend: OwnedGun can buy a first rifle.
        Profile().gameMoney = Profile().payMoney = Profile().pvpMedal = OtherBalances;
        Balance(way.currency) = balance;
        const int goodsBefore = way.goods();
        // Only the flag is set, which makes the game believe that the dialog is already open.
        if (isDialogOpen) GuiManager::instance()->dialogNotEnoughController->isShowing = true;

        // No frame runs between the taps, so the game gets no chance to switch the button off
        // after the first.
        for (int tap = 0; tap < taps; ++tap) Tell(button, "OnClick");
        if (const Ref<ZMessageBox> box = ZMessageBox::instance(); box->isMessageBoxShowing) {
            // The handler is copied before it is called, because the first answer may close the
            // box and the second must still reach the same action.
            const Handler<> yes = box->YesAction;
            for (int tap = 0; tap < taps; ++tap) yes();
        }
        // Gives late effects time to come, such as an opening screen, a dialog or a second charge.
        RunSeconds(2);

        // Puts the filler into the paying purse as it reads what is left, so the check below can
        // treat all three alike. With 200 before and 180 left, 20 was paid.
        const int paid = balance - std::exchange(Balance(way.currency), OtherBalances);
        EXPECT_THAT((std::array{Profile().gameMoney, Profile().payMoney, Profile().pvpMedal}),
                    ::testing::Each(OtherBalances));
        // The parts of a braced list are worked out from left to right, so the goods are counted
        // before the dialog is closed.
        return {paid, way.goods() - goodsBefore, CloseNotEnoughDialog()};
    }

    /// Answers whether it was open.
    static bool CloseNotEnoughDialog() {
        const Ref<GuiManager> gui = GuiManager::instance();
        const bool wasOpen = gui->dialogNotEnoughController->isShowing;
        gui->Hide(gui->dialogNotEnoughController);
        // Cleared by hand as well, since an attempt may have set the flag without a dialog behind
        // it, and the next one must start with none.
        gui->dialogNotEnoughController->isShowing = false;
        return wasOpen;
    }
};

TEST_P(Spending, TakesThePriceAndGivesTheGoodsOrNeither) {
    BootToMap();
    const int price = GetParam().price;
    // Bullets at 40 show the difference: with 400 in the purse a double tap pays 80 for two lots,
    // while a way that does not sell again at once takes its price a single time.
    const int timesOfDoubleTap = GetParam().sellsAgainAtOnce ? 2 : 1;
    EXPECT_EQ(Spend(price, 1), (Outcome{price, 1})) << "with exactly the price";
    // One unit too little is the nearest a purse can come without being enough, so a check that is
    // off by one fails here.
    EXPECT_EQ(Spend(price - 1, 1), (Outcome{0, 0, true})) << "with a short purse";
    EXPECT_EQ(Spend(10 * price, 2), (Outcome{timesOfDoubleTap * price, timesOfDoubleTap})) << "with a double tap";
    EXPECT_EQ(Spend(price - 1, 1, true), (Outcome{0, 0, true})) << "short, while the not-enough dialog is open";
}

INSTANTIATE_TEST_SUITE_P(, Spending, ::testing::ValuesIn(Ways), ::testing::PrintToStringParamName());

}  // namespace
}  // namespace game
