// The not-enough dialog, with the shipped packs.

#include "engine/core/Clock.hpp"
#include "engine/script/OnScreen.hpp"
#include "game/battle/player/GunInfos.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/offers/ConfigRecommend.hpp"
#include "game/config/offers/ConfigRecommendPack.hpp"
#include "game/config/offers/ConfigRecommendPackItem.hpp"
#include "game/offers/DialogNotEnough.hpp"
#include "game/offers/DialogNotEnoughController.hpp"
#include "game/offers/cards/PromoPackObject.hpp"
#include "game/profile/UserData.hpp"
#include "tests/game/support/Boot.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

using Short = DialogNotEnough::eTypeMoney;

Ref<DialogNotEnoughController> Controller() { return GuiManager::instance()->dialogNotEnoughController; }

// Also used to switch an open dialog to another shortage. The 0.3 seconds let it open before
// anything is read.
void OpenFor(const Values& params) {
    GuiManager::instance()->Show(Controller(), params);
    RunSeconds(0.3);
}

/// Each card that is on show, as "product at x".
std::vector<std::string> CardsOnShow() {
    std::vector<std::string> cards;
    for (const Ref<SceneObject> group : Controller()->guiObject->Child("Frame")->Children()) {
        // A group without a SuggestItems child has no cards to list, and going on would
        // dereference the missing child.
        if (!group->Child("SuggestItems")) continue;
        for (const Ref<SceneObject> child : group->Child("SuggestItems")->Children())
            if (const Ref<PromoPackObject> card = child->Get<PromoPackObject>(); card && card->IsActive())
                cards.push_back(Fill("{0} at {1}", card->purchaseIdOfBtn, child->LocalPosition().x));
    }
    return cards;
}

TEST(NotEnough, SuggestsTheFirstPlainPackThatCoversTheShortfallAndTheNext) {
    const Ref<ZSystem> hub = BootToMap();
    const int gold = hub->payMoney(), cash = hub->gameMoney();
    // The shortfall is the price minus what is held. Pack 2 still covers 275 gold, and 276 moves
    // on to pack 11; for cash the step from 7 to 12 lies between 4125 and 4126. Pack 11 comes
    // between 2 and 3, so the order is not that of the ids. With no further pack to suggest, pack
    // 5 stands alone at 0.
    const struct {
        Short kind;
        int price;
        std::vector<std::string> cards;
    } cases[] = {
        {Short::PayMoney, gold + 1, {"1 at -165", "2 at 165"}},
        {Short::PayMoney, gold + 275, {"2 at -165", "11 at 165"}},
        {Short::PayMoney, gold + 276, {"11 at -165", "3 at 165"}},
        {Short::PayMoney, gold + 7500, {"5 at 0"}},
        {Short::PayMoney, gold + 99'999, {"5 at 0"}},
        {Short::GameMoney, cash + 4125, {"7 at -165", "12 at 165"}},
        {Short::GameMoney, cash + 4126, {"12 at -165", "8 at 165"}},
        {Short::PvPMedal, 1251, {"34 at -165", "35 at 165"}},
        {Short::BoostOffer_Grenade, 0, {"21 at -160"}},
        {Short::BoostOffer_AIDs, 0, {"22 at -160"}},
        {Short::FreeGold, 0, {}},
    };
    for (const auto& [kind, price, cards] : cases) {
        OpenFor({kind, price});
        EXPECT_EQ(CardsOnShow(), cards) << price;
    }
    EXPECT_EQ(ConfigManager::instance()->configGoldPack()->GetAllConfig().back()->name, "Gold Reserve");
}

TEST(NotEnough, OpensOnceForShortSpendsAndLeadsToTheBank) {
    const Ref<ZSystem> hub = BootToMap();
    hub->SetPayMoney(15);
    EXPECT_FALSE(hub->AddPayMoney(-40));
    // The dialog is already open for gold, so this second refusal must not replace it: it still
    // speaks of gold, with 40 - 15 = 25 missing.
    EXPECT_FALSE(hub->AddGameMoney(-99'999));
    RunSeconds(0.3);
    EXPECT_THAT(TextsOf(Controller()->guiObject), HasSubstr("NOT ENOUGH GOLD"));
    EXPECT_EQ(TextOnScreen("DialogNotEnough/Missing"), "25");

    TapButton(Controller()->guiObject, "MORE PACKS");
    // The dialog counts as closed at once, while its object is checked only after another 0.3
    // seconds, when it has shrunk away.
    EXPECT_FALSE(*DialogNotEnough::isOpen || Controller()->isShowing);
    EXPECT_EQ(hub->subMapState(), SubMapState::MAP_STATE_BANK);
    RunSeconds(0.3);
    EXPECT_FALSE(Controller()->guiObject->IsOn());
    EXPECT_EQ(hub->payMoney(), 15);
}

TEST(NotEnough, StaysOpenWhenItIsAskedForWhileItShrinksAway) {
    BootToMap();
    OpenFor({Short::PayMoney, 100});
    Controller()->dialog->BtnCancel();
    // After three frames the closing has begun but is not over. Its end must not switch off the
    // dialog that is opened again in the meantime.
    RunFrames(3);
    OpenFor({Short::BoostOffer_AIDs});
    EXPECT_THAT(TextsOf(Controller()->guiObject), HasSubstr("Free aid kit"));

    // There is no connection for a video here, so the tap brings up a message and the dialog stays
    // open behind it.
    TapButton(Controller()->guiObject, "WATCH");
    EXPECT_THAT(MessageBoxText(), HasSubstr("internet"));
    EXPECT_TRUE(Controller()->isShowing);
}

TEST(NotEnough, ShowsTheEventsPacksOfTokensAndTickets) {
    // The promoType decides which shortage a row serves. As the cards below show, Pumpkin takes
    // types 1 and 2, Ticket type 2 and BullseyeTicket the first row of type 3, so 43 does not
    // appear.
    constexpr auto Packs =
        "index\tpromoType\tpurchaseId\tbgExt\n0\t1\t40\tbg1-red\n1\t2\t41\tbg1-red\n2\t3\t42\tbg1-red\n"
        "3\t3\t43\tbg1-red";
    PutTable<ConfigRecommendPack>("DataEvents/ConfigEventPacks", Packs);
    PutTable<ConfigRecommendPack>("DataEvents/ConfigMonkeyEventPacks", Packs);
    BootToMap();
    OpenFor({Short::Pumpkin, 0});
    EXPECT_THAT(CardsOnShow(), ElementsAre("40 at -165", "41 at 165"));
    OpenFor({Short::Ticket, 0});
    EXPECT_THAT(CardsOnShow(), ElementsAre("41 at -165"));
    OpenFor({Short::BullseyeTicket, 0});
    EXPECT_THAT(CardsOnShow(), ElementsAre("42 at 0"));
}

TEST(NotEnough, TimedCashOfferKeepsItsStartAndClosesTheDialogAtItsEnd) {
    // Must equal the lifeTime_ of 600 written into the table below.
    constexpr int Lifetime = 600;
    const std::string tables = "Config/Recommend/Payment/2_Cash/ConfigSuggestionCash";
    const Values shortOfAnUpgrade = {Short::GameMoney, 9000, ePopupNotEnoughResourceOpenFrom::UpgradeWeapon};
    PutTable<ConfigRecommend>(tables, "id\tlifeTime_\n1\t600");
    PutTable<ConfigRecommendPack>(tables + "Packs", "index\tpromoType\tpurchaseId\tbgExt\n1\t1\t9\tbg1-cash");
    const Ref<ZSystem> hub = BootToMap();
    ConfigManager::instance()->specialCashPackTimelife = Lifetime;
    OpenFor(shortOfAnUpgrade);
    EXPECT_THAT(CardsOnShow(), ElementsAre("6 at -165", "7 at 165")) << "with no gun worth an offer";
    EXPECT_EQ(hub->userData->lastTimeOpenSpecialCashPack, 0);

    // Until this gun is owned, the plain packs are suggested and no start is stored. With it, the
    // next opening starts the offer.
    hub->InventoryUpdate(GunInfos::mapGunIds().at(GunInfos::idGunBeginHaveSpecialCashOffer), 0);
    OpenFor(shortOfAnUpgrade);
    const std::int64_t start = hub->userData->lastTimeOpenSpecialCashPack;
    EXPECT_NE(start, 0);
    // Half of 600 leaves 300 seconds, or 05 : 00. The time run inside OpenFor takes the countdown
    // just below that, which is why only the beginning 04 : 5 is matched.
    Clock::Skip(Lifetime / 2);
    OpenFor(shortOfAnUpgrade);
    EXPECT_EQ(hub->userData->lastTimeOpenSpecialCashPack, start);
    EXPECT_THAT(CardsOnShow(), ElementsAre("9 at 0"));
    EXPECT_THAT(TextsOf(Controller()->guiObject), HasSubstr("04 : 5"));

    // With the time already run inside OpenFor, the second half carries the clock past the end.
    // The dialog then closes without a tap within a few frames, and the stored start goes back to
    // 0.
    Clock::Skip(Lifetime / 2);
    RunFrames(3);
    EXPECT_FALSE(Controller()->isShowing);
    EXPECT_EQ(hub->userData->lastTimeOpenSpecialCashPack, 0);
}

}  // namespace
}  // namespace game
