// The dialogs that present offers. Their pictures are written to build/pictures.

#include "engine/assets/Resources.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/scene/Template.hpp"
#include "game/config/offers/ConfigFirstPurchaseItem.hpp"
#include "game/config/offers/ConfigRecommend.hpp"
#include "game/config/offers/ConfigRecommendPack.hpp"
#include "game/config/offers/ConfigRecommendPackItem.hpp"
#include "game/offers/PromoPack.hpp"
#include "game/offers/cards/PromoPackItem.hpp"
#include "game/offers/cards/PromoPackObject.hpp"
#include "game/offers/promos/DialogFirstPurchaseController.hpp"
#include "game/offers/promos/DialogPromoPackController.hpp"
#include "game/offers/promos/DialogSkinPack.hpp"
#include "game/offers/promos/DialogSpecialOfferController.hpp"
#include "game/offers/promos/PromoPackPumpkinItem.hpp"
#include "game/offers/promos/StarterPromo.hpp"
#include "game/ui/BackHWMine.hpp"
#include "tests/game/offers/promos/OnTheMaps.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Pictures.hpp"

namespace game {
namespace {

using enum RecommendPackType;

class OfferDialogs : public OnTheMaps {
protected:
    /// Offline the cards wait a second and a half for the store.
    static void AwaitCards() { RunSeconds(2); }

    /// The names of the packs on the cards that can be seen.
    static std::vector<std::string> Cards() {
        std::vector<std::string> names;
        for (const Ref<PromoPackObject> card :
             GuiManager::instance()->Object().AllBelow<PromoPackObject>(Which::Active))
            names.push_back(card->cofPack_temp->name);
        return names;
    }

    static Ref<SceneObject> PutOnScreen(std::string_view path) {
        return Scenes::Copy(Resources::Get<Template>(path), GuiManager::instance()->_UIcamera->Object());
    }
    static Ref<ConfigManager> tables() { return ConfigManager::instance(); }
};

TEST_F(OfferDialogs, TheStarterPackComesUpOnTheRegionMapAndClosesWhenItIsBought) {
    ComeBackFromSpecialOp();
    AwaitCards();
    EXPECT_THAT(Cards(), IsEmpty()) << "not on the world map";
    Open();
    RunSeconds(1);
    EXPECT_THAT(Cards(), IsEmpty()) << "the store has told no prices";
    AwaitCards();
    EXPECT_THAT(Cards(), ElementsAre("Starter Pack"));
    EXPECT_THAT(Text("DialogPromoPack/Countdown"), HasSubstr("Ends in 47 : 59"));
    EXPECT_FALSE(CanPress("RegionMap/Start"));
    DrawPicture("DialogPromoPack");

    hub->SetBoughtAllPackInPromoType(Starter, STARTER);
    EXPECT_TRUE(QueueDrains());
    RunSeconds(0.5);
    EXPECT_THAT(Cards(), IsEmpty());
    EXPECT_TRUE(CanPress("RegionMap/Start"));
    EXPECT_TRUE(world->mainMenu->IsOn());
}

TEST_F(OfferDialogs, SeveralComeInTurnAndNoneBlocksTheQueue) {
    AnnounceSpecialOffers(Hour);
    StarterPromo::Begin(Rampage, true);
    RunFrames(2);
    world->CallOpenSpecialOfferWithWaitTime(0);
    world->TryOpenPromoPackDialog(0, PERMANENT, 77);
    Open();
    AwaitCards();
    EXPECT_THAT(Cards(), ElementsAre("Field Supplies"));
    DrawPicture("DialogPromoPackSpecial");

    // The second hiding, as after a purchase, must not free the queue under the next dialog.
    Press("DialogPromoPack/Later");
    RunFrames(4);
    GuiManager::instance()->Hide(GuiManager::instance()->dialogPromoPackController);
    AwaitCards();
    EXPECT_THAT(Cards(), IsEmpty()) << "the next waits for some battles";
    FightBattles();
    AwaitCards();
    EXPECT_THAT(Cards(), ElementsAre("Zombie Hunter"));

    Skip(Hour);
    FightBattles();
    AwaitCards();
    AwaitCards();
    EXPECT_THAT(Cards(), ElementsAre("Rampage Killer"));
    DrawPicture("DialogPromoPackRampage");
    EXPECT_EQ(BackHWMine::lastBackActive()->name, "Later");
    Press("DialogPromoPack/Later");
    FightBattles();
    EXPECT_TRUE(QueueDrains());
    EXPECT_TRUE(BecomesPressable("RegionMap/Start"));
}

TEST_F(OfferDialogs, OnePackIsChosenAndAnUnknownOfferClosesAtOnce) {
    for (const Row<RecommendPackRecord> pack : *tables()->configRecommendPack_Permanent()) pack->promoType = 2;
    tables()->configRecommendPack_Permanent()->RebuildIndexField("promoType");
    for (const auto& [forced, name] : {std::pair{1, "Rampage Killer"}, {-1, "Field Supplies"}, {3, "Field Supplies"}}) {
        *ZSystem::forcePackIndex = forced;
        GuiManager::instance()->Open(ScreenId::dialogPromoPackController, {PERMANENT, 2});
        AwaitCards();
        EXPECT_THAT(Cards(), ElementsAre(name));
        EXPECT_EQ(*ZSystem::forcePackIndex, -1);
    }
    GuiManager::instance()->Open(ScreenId::dialogPromoPackController, {PERMANENT, 77});
    EXPECT_TRUE(BecomesPressable("WorldMap/Campaign"));
}

TEST_F(OfferDialogs, AGunThatThePlayerHasIsMarkedAndNotPraisedAsNew) {
    const auto textsOf = [](int offer) {
        GuiManager::instance()->Open(ScreenId::dialogPromoPackController, {STARTER, offer});
        AwaitCards();
        const std::string texts = TextsOf(GuiManager::instance()->dialogPromoPackController->guiObject);
        Press("DialogPromoPack/Later");
        RunSeconds(0.5);
        return texts;
    };
    constexpr std::string_view Praise = "Two guns for the road";
    EXPECT_THAT(textsOf(Hunter),
                AllOf(HasSubstr(Praise), HasSubstr("Guns of up to region 3"), Not(HasSubstr("Owned"))));
    hub->InventoryUpdate(PromoPackItem::GetGunID("AK47"), 1);
    EXPECT_THAT(textsOf(Hunter),
                AllOf(Not(HasSubstr(Praise)), HasSubstr("The shotgun of region 3"), HasSubstr("Owned")));
}

TEST_F(OfferDialogs, ASpecialOfferGivesWayToTheNextAndEndsWithItsWindow) {
    AnnounceSpecialOffers(Hour);
    GuiManager::instance()->Open(ScreenId::dialogSpeicalOfferController);
    AwaitCards();
    EXPECT_THAT(Cards(), ElementsAre("Field Supplies"));
    Press("DialogSpecialOffer/Later");
    RunSeconds(0.5);
    EXPECT_FALSE(GuiManager::instance()->dialogSpeicalOfferController->dialog);

    GuiManager::instance()->Open(ScreenId::dialogSpeicalOfferController);
    AwaitCards();
    EXPECT_THAT(Cards(), ElementsAre("Zombie Hunter"));
    DrawPicture("DialogSpecialOffer");
    Skip(Hour);
    EXPECT_TRUE(BecomesPressable("WorldMap/Campaign"));
    EXPECT_FALSE(ServerConfigManager::instance()->hasSpecialOfferFromServer);
    EXPECT_EQ(hub->specialOfferCurrentId, 2);
}

TEST_F(OfferDialogs, TheSecondFormFreesTheQueueAlsoWhenItIsUsedUpOrCancelled) {
    AnnounceSpecialOffers(Hour);
    hub->specialOfferForm2CurrentId = 1;
    world->TryToOpenSpecialOfferForm2Dialog(0);
    world->TryToOpenSpecialOfferForm2Dialog(0);
    AwaitCards();
    EXPECT_THAT(Cards(), ElementsAre("Zombie Hunter"));
    Press("DialogSpecialOfferForm2/Later");
    FightBattles();
    EXPECT_TRUE(QueueDrains());

    world->TryToOpenSpecialOfferForm2Dialog(0);
    world->CancelPopupSpecialOfferForm2Running();
    FightBattles();
    EXPECT_TRUE(QueueDrains());
    EXPECT_TRUE(BecomesPressable("WorldMap/Campaign"));
}

TEST_F(OfferDialogs, SkinPacksAreListedAndCountDownDuringTheirSale) {
    tables()->SetConfigRecommend_EventSkin(tables()->configRecommend_Starter());
    tables()->SetConfigRecommendPack_EventSkin(tables()->configRecommendPack_Starter());
    tables()->SetConfigRecommendPackItem_EventSkin(tables()->configRecommendPackItem_Starter());
    tables()->SetConfigRecommend_EventSkinSaleOff(tables()->configRecommend_Permanent());
    tables()->SetConfigRecommendPack_EventSkinSaleOff(tables()->configRecommendPack_Permanent());
    tables()->SetConfigRecommendPackItem_EventSkinSaleOff(tables()->configRecommendPackItem_Permanent());
    ServerConfigManager::instance()->beginSpecEventSkinPackSaleOffTimer = Clock::Local();
    ServerConfigManager::instance()->specEventSkinPackSaleOffRemainTimeInMilliseconds = 600'000;

    const Ref<DialogSkinPack> dialog = PutOnScreen("Prefab/UI/Offers/SkinPack")->Get<DialogSkinPack>();
    dialog->SetPackId(0);
    dialog->Object().SetOn(true);
    AwaitCards();
    EXPECT_THAT(Cards(), ElementsAre("Zombie Hunter"));
    EXPECT_THAT(Text("SkinPack/Timer"), testing::StartsWith("09 : 5"));
    DrawPicture("DialogSkinPack");

    Skip(600);
    dialog->Rebuild();
    AwaitCards();
    EXPECT_THAT(Cards(), ElementsAre("Starter Pack"));
    EXPECT_FALSE(IsOnScreen("SkinPack/Timer"));
    Press("SkinPack/Later");
    RunSeconds(0.5);
    EXPECT_FALSE(dialog);
}

TEST_F(OfferDialogs, TheFirstPurchaseBonusIsWhatItsDialogShows) {
    EXPECT_FALSE(CanPress("WorldMap/FirstPurchase"));
    world->ShowFirstPurchasePackBtn();
    Press("WorldMap/FirstPurchase");
    RunSeconds(1);
    DrawPicture("DialogFirstPurchase");
    EXPECT_FALSE(CanPress("DialogFirstPurchase/OK"));
    Press("DialogFirstPurchase/BuyNow");
    EXPECT_EQ(hub->subMapState(), SubMapState::MAP_STATE_BANK);
    EXPECT_THAT(hub->firstPurchasePack->listGunID, ElementsAre(GunInfos::M3S90));

    GuiManager::instance()->dialogFirstPurchaseController->DestroyThisUI();
    tables()->configFirstPurchaseItem()->LoadFromString(TableText<ConfigFirstPurchaseItem>(
        "index\titem\ttype\ticon\tamount\tscale\n0\t-\tGUN\tSlingshot\t1\t1\n1\t-\tGOLD\tpack-gold1\t10\t1\n"
        "2\t-\tGOLD\tpack-gold1\t30\t1\n3\tNEVERRELOAD\tBOOST\tpack-NoReload\t1\t1\n4\t-\tNONE\t-\t0\t1\n"
        "5\t-\tCASH\tpack-cash1\t500\t1"));
    GuiManager::instance()->Open(ScreenId::dialogFirstPurchaseController, {true});
    RunSeconds(1);
    const PromoPack& bonus = *hub->firstPurchasePack;
    EXPECT_THAT(bonus.listGunID, IsEmpty());
    EXPECT_EQ(bonus.goldAmount, 30);
    EXPECT_EQ(bonus.cashAmount, 0) << "its row has no cell";
    EXPECT_EQ(bonus.listBoost.at(0).type, BoostItems::NeverReload);
    EXPECT_EQ(Text("Gift4/Amount"), "NO RELOAD");
    EXPECT_FALSE(IsOnScreen("Gift5"));
    EXPECT_TRUE(IsOnScreen("DialogFirstPurchase/OK"));
}

TEST_F(OfferDialogs, ATokenPackShowsItsNameAmountAndPrice) {
    tables()->SetConfigRecommendPackItem_Event(TableFrom<ConfigRecommendPackItem>("index\tpackID\tamount\n0\t2\t1500"));
    const Ref<SceneObject> cell = PutOnScreen("Prefab/UI/Offers/TokenPack");
    cell->Get<PromoPackPumpkinItem>()->UpdateInfo(*tables()->configRecommendPack_Permanent()->RowAt(2));
    RunFrames();
    EXPECT_EQ(TextsOf(cell), "Field Supplies | 1500 | $ 4.99");
    EXPECT_EQ(cell->Get<PromoPackPumpkinItem>()->purchaseIdOfBtn, 20);
}

}  // namespace
}  // namespace game
