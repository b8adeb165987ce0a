// Cards that are filled from rows which the shipped tables do not have.

#include "engine/assets/Resources.hpp"
#include "engine/core/Clock.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/scene/Template.hpp"
#include "engine/ui/Label.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/map/ConfigRegion.hpp"
#include "game/config/offers/ConfigBasicGamePack.hpp"
#include "game/config/offers/ConfigRecommendPack.hpp"
#include "game/config/offers/ConfigRecommendPackItem.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/offers/cards/PromoPackObject.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/payments/bank/GuiPayment.hpp"
#include "game/payments/bank/GuiPaymentItem.hpp"
#include "game/profile/UserData.hpp"
#include "tests/game/support/Boot.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

using enum RecommendPackType;
using ::testing::HasSubstr;

// Booting to the map comes first in each test, because CardOf hangs its cards below the interface
// camera and needs the GuiManager that the boot has set up.
class Cards : public ::testing::Test {
protected:
    /// A card of the first row of each sketch.
    static Ref<PromoPackObject> CardOf(std::string_view pack, std::string_view items, RecommendPackType type = OTHER,
                                       std::int64_t lifeTime = 0) {
        const auto card = PromoPackObject::Make(Resources::Get<Template>("Prefab/UI/Offers/Card"),
                                                GuiManager::instance()->_UIcamera->Object(), {0, 0});
        // Only the first pack row is used, with the items filed under pack 0. The sketches leave
        // the packID column out and their items are still found there.
        card->InitInfo(TableFrom<ConfigRecommendPack>(pack)->GetAllConfig().front(),
                       TableFrom<ConfigRecommendPackItem>(items)->GetListItemByPackID(0), type, lifeTime);
        return card;
    }

    /// "-" while it is switched off.
    static std::string TextAt(Ref<Component> card, std::string_view name) {
        // Tells a label that is switched off from one that is on but blank, which several cases
        // below depend on.
        const Ref<SceneObject> part = card->Object().Descendant(name);
        return part->IsActive() ? part->Get<Label>()->Text() : "-";
    }

    Ref<ZSystem> hub = BootToMap();
};

TEST_F(Cards, ACellWritesItsRowInThePlayersTerms) {
    ConfigManager& tables = *ConfigManager::instance();
    // A scale of 150 multiplies cash by 1.5. In the first case the label 1,000 becomes 1,500, and
    // the pack's own 1,500 becomes 2,250. The caption shows the difference, 2,250 - 1,500 = 750.
    tables.configRegion()->GetConfigById(hub->regionManager().curActiveRegion)->cashScale = 150;
    hub->userData->piggyBank_CurStep = 2;
    // Read after the step is set, since the amount in the bank follows from it.
    const std::string piggyGold = Grouped(hub->userData->piggyBank_CurGoldAmount());

    // A label that is no number, such as "Lots", is shown as it is and the caption then gives the
    // full 2,250. CASH_FIXED is not scaled. In "+{0} Daily" the amount goes into the braces and
    // the last word is put into the player's language. Without a label the cell names the good
    // itself, which leaves an unknown gun blank. A backslash and n in the table become a line
    // break.
    const struct {
        std::string row, amount, caption;
        RecommendPackType type = OTHER;
    } cases[] = {
        {"CASH\tCASH\t0\t1,000\t+", "1,500", "+750"},  // pack 0 of the cash tab gives 1,500 before scaling
        {"CASH\tCASH\t0\tLots\t+", "Lots", "+2,250"},
        {"CASH\tCASH_FIXED\t0\t1000\t", "1,000", "-"},
        {"BOOST\tNEVERRELOAD\t1\t\t", "NO RELOAD", "-"},
        {"BOOST\tDOUBLEXP\t3\t\tOne\\nTwo", "3", " One\nTwo"},
        {"GOLD\tGOLD_1\t1200\t+{0} Daily\t", "+1,200 a day", "-"},
        {"GUN\tP90\t1\t\t", "Tempest", "-"},
        {"GUN\tNoSuchGun\t1\tName\tStays", "", " Stays"},
        {"GOLD\tGOLD\t0\t\t", piggyGold, "-", PIGGYBANK},
        {"GUN\tP90\t1\tKept\t", "Kept", "-", BATTLECHEST},  // the table has no box 99
    };
    for (const auto& one : cases) {
        // The row's own text ends before isShow, so each one is completed with True here;
        // otherwise the cell would have no value in that column.
        const auto card =
            CardOf("purchaseId\n-99", "type\titem\tamount\tlabel1\tlabel2\tisShow\n" + one.row + "\tTrue", one.type);
        EXPECT_EQ(TextAt(card, "Amount"), one.amount) << one.row;
        EXPECT_EQ(TextAt(card, "Caption"), one.caption) << one.row;
    }
}

TEST_F(Cards, AnOfferCardFollowsItsRow) {
    const auto restore = CardOf("purchaseId\tbgExt\tlabel1\tdim1\n-100\tbg2-red\tNote\t0:0", "index\n0");
    EXPECT_EQ(TextAt(restore, "Price"), "");
    EXPECT_EQ(TextAt(restore, "Left"), "-");
    EXPECT_EQ(restore->Object().Descendant("Note1")->Get<Label>()->Size(), Vec2(1150, 750))
        << "its parent is half size";

    // One step short of 26 seconds. The timer drops the fraction and starts at 25.
    const auto guns = CardOf("purchaseId\tprice\tfakePrice\n-12\t50\t$4.99", "type\titem\nGUN\tAK47\nGUN\tP90", OTHER,
                             26 * Duration::StepsPerSecond - 1);
    EXPECT_EQ(TextAt(guns, "Price"), "50");
    EXPECT_THAT(TextAt(guns, "FormerPrice"), HasSubstr("4.99"));
    EXPECT_THAT(TextAt(guns, "Region"), HasSubstr("Guns of up to region"));
    EXPECT_EQ(TextAt(guns, "Left"), "00 : 25");
    // Moves the clock without running frames in between. The timer has to take off the whole gap
    // at the next frame instead of counting frames.
    Clock::Skip(10);
    RunFrames();
    EXPECT_EQ(TextAt(guns, "Left"), "00 : 14") << "the device has slept";
    // Together 25 of the not quite 26 seconds have now been skipped. The frames that follow use up
    // the rest, and the card switches itself off.
    Clock::Skip(15);
    RunFrames(2);
    EXPECT_FALSE(guns->Object().IsOn());

    const auto described = CardOf("index\n0", "isShow\tlabelDes\tdesArrowPosX\nTrue\tNew!\t-30\nTrue\t\t0");
    EXPECT_FLOAT_EQ(described->UpdateTweenDelay(1, 0.5f), 1.75f);

    CardOf("purchaseId\n-99", "index\n0", BATTLECHEST)->BtnBuyPack();
    EXPECT_EQ(MessageBoxText(), "") << "a chest without a box is not offered";
}

TEST_F(Cards, ABankPackCardSaysWhyItDoesNotSell) {
    constexpr std::int64_t Hour = 3600 * Duration::StepsPerSecond;
    UserData& profile = *hub->userData;
    // Pack 1 can be bought 3 times, pack 2 pays for 7 days, and pack 3 is a boost with one price
    // for each of two kinds of player. The columns paymentParam and paymentIdx hold the limit or
    // length and the key under which the profile keeps its count.
    const auto packs = TableFrom<ConfigBasicGamePack>(
        "index\t_value\ttypeA\tpaymentType\tpaymentParam\tpaymentIdx\tpriceType\tPrice\tnewPrice\ticon\tidText\n"
        "1\t100\t1\t1\t3\t13\t0\t1\t1\tIcon_Gold1\t0\n"
        "2\t15\t1\t2\t7\t15\t0\t1\t1\tIcon_Gold1\t0\n"
        "3\t1\t11\t0\t0\t-1\t1\t2.5\t3\tNoReload\t23011");
    const auto cardOf = [&](int index) {
        const auto card = Scenes::Copy(Resources::Get<Template>("Prefab/UI/PaymentGuiItem"),
                                       GuiManager::instance()->_UIcamera->Object())
                              ->Get<GuiPaymentItem>();
        card->SetUp(packs->GetConfigByIndex(index), nullptr);
        return card;
    };
    // Presses the card the way the interface does, by message, and returns what the message box
    // then says. A refusal is thus checked as the player reads it.
    const auto answerOf = [](Ref<GuiPaymentItem> card) {
        Tell(card->Object(), "OnClick");
        return MessageBoxText();
    };

    const auto limited = cardOf(1);
    profile.boughtLimitedPacks[13] = 2;
    // The count was changed behind the card's back, so it has to be told to look again. With 2 of
    // 3 bought, one is left; the increment below uses it up.
    limited->CheckSoldOut();
    EXPECT_THAT(TextsOf(limited->Object()), HasSubstr("Only 1 left"));
    ++profile.boughtLimitedPacks[13];
    limited->CheckSoldOut();
    EXPECT_THAT(answerOf(limited), HasSubstr("sold out"));

    const auto daily = cardOf(2);
    ServerConfigManager& server = *ServerConfigManager::instance();
    server.servertime = "";
    EXPECT_THAT(answerOf(daily), HasSubstr("server cannot be reached"));
    // The text need not be a time: the card only wants to know whether the server has answered.
    server.servertime = "known";
    // 49 hours are two full days and a bit, which leaves 7 - 2 = 5 days in the answer.
    profile.serverTimeStartDailyPacks[15] = server.lServerTime() - 49 * Hour;
    daily->CheckInUse();
    EXPECT_THAT(answerOf(daily), HasSubstr(": 5"));

    // Version 0 sees the Price of 2.5, version 1 the newPrice of 3.
    profile.newUserVersion = 0;
    EXPECT_THAT(TextsOf(cardOf(3)->Object()), HasSubstr("2.5"));
    profile.newUserVersion = 1;
    hub->SetIdBoostSale(1);
    // The sale ends a second from now. The card is made and pressed within it and names the sale
    // price; after the wait the same card, not set up again, is back at 3.
    profile.timeSaleBoostEnd = ZUtil::GetNumberOfSecondsFromMilestone() + 1;
    const auto boost = cardOf(3);
    EXPECT_THAT(answerOf(boost), HasSubstr("1,400"));
    RunSeconds(3);
    EXPECT_THAT(answerOf(boost), HasSubstr("| 3"));
    hub->AddBoostItems(BoostItems::NeverReload, 1, true);
    EXPECT_THAT(answerOf(boost), HasSubstr("You own this"));

    // Only rows of the pack tab get such a card, and listing that tab takes them away again.
    ConfigManager::instance()->SetConfigBasicGamePack(
        TableFrom<ConfigBasicGamePack>("index\t_value\ttypeA\ttagIndex\n1\t5\t1\t0\n2\t5\t4\t0\n3\t5\t1\t1"));
    GuiPayment::ShowPayment(BankShopTab::Item);
    // Counts inactive cards too, so the 0 below means that they are gone and not merely hidden.
    const auto cardsInBank = [] { return GuiPayment::IfMade()->Object().AllBelow<GuiPaymentItem>(Which::Any).size(); };
    EXPECT_EQ(cardsInBank(), 1u);
    GuiPayment::ShowPayment(BankShopTab::Pack);
    EXPECT_EQ(cardsInBank(), 0u);
}

}  // namespace
}  // namespace game
