#include "engine/core/Clock.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/offers/ConfigRecommend.hpp"
#include "game/config/offers/ConfigRecommendPack.hpp"
#include "game/config/offers/ConfigRecommendPackItem.hpp"
#include "game/offers/DialogNotEnoughController.hpp"
#include "game/offers/RecommendPackMng.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/payments/Catalogue.hpp"
#include "game/payments/PaymentController.hpp"
#include "game/profile/UserData.hpp"
#include "game/ui/GuiManager.hpp"
#include "standins/platform/TestStore.hpp"
#include "tests/game/support/Boot.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

using enum RecommendPackType;

/// "STARTER 0, PERMANENT 2"
std::string TextOf(const RecommendPackMng::Offers& offers) {
    std::vector<std::string> names;
    for (const RecommendPackID& offer : offers) names.push_back(Fill("{0} {1}", NameOf(offer.type), offer.packID));
    return Join(names, ", ");
}

/// Without the chests, which come with World Ops.
std::string OnSale() {
    RecommendPackMng::Offers offers = RecommendPackMng::GetRecommendPack();
    std::erase_if(offers, [](const RecommendPackID& offer) { return offer.type == BATTLECHEST; });
    return TextOf(offers);
}

TEST(OfferLists, FollowTheClockTheServerAndWhatIsBought) {
    const Ref<ZSystem> hub = BootToMap();
    UserData& profile = *hub->userData;
    ConfigManager& tables = *ConfigManager::instance();
    EXPECT_EQ(OnSale(), "STARTER 0, PERMANENT 2");
    tables.SetConfigRecommend_Permanent(TableFrom<ConfigRecommend>("id\n0\n1\n2"));
    EXPECT_EQ(OnSale(), "STARTER 0, PERMANENT 2, PERMANENT 0, PERMANENT 1");

    const auto life = static_cast<double>(tables.configRecommend_Starter()->GetConfigById(0)->lifeTime());
    profile.lastTimeOpenPromoPack = (Clock::Local() - Duration::FromSeconds(life)).steps;
    EXPECT_EQ(TextOf(RecommendPackMng::GetStarterPackFromUserData()), "STARTER 0");
    --profile.lastTimeOpenPromoPack;

    ServerConfigManager& server = *ServerConfigManager::instance();
    server.hasSpecialOfferFromServer = true;
    server.beginSpecialOfferTimer = Clock::Local();
    EXPECT_EQ(TextOf(RecommendPackMng::GetStarterAndSpeicalOffer()), "");
    server.specialOfferRemainTimeInMilliseconds = 1000;
    profile.isBoughtCurrentSpeicalOfferPack1 = true;
    profile.piggyBank_CurStep = 1;
    RecommendPackMng::OnPurchased(0, 0, PERMANENT, false);
    RecommendPackMng::OnPurchased(1, 1, PERMANENT, true);
    RecommendPackMng::OnPurchased(2, 2, PERMANENT, false);  // may be bought again
    EXPECT_EQ(OnSale(), "PERMANENT 2, SPECIALOFFERS 1, PIGGYBANK 0, PERMANENT 1");

    // Tables that do not fit each other cost their offers, not the bank.
    const auto noPacks = TableFrom<ConfigRecommendPack>("index\tpromoType\n77\t77");
    tables.configRecommendPack_SpecialOffers = noPacks;
    tables.configPiggyBankPack()->LoadFromString(TableText(*noPacks, "index\tpurchaseId\n0\t1"));
    EXPECT_EQ(OnSale(), "PERMANENT 2, PERMANENT 1");
}

TEST(OfferLists, NameShownPacksAndPickTheFirstCheapest) {
    EXPECT_EQ(RecommendPackMng::GetUniqueID(STARTER, 3, 0), "STARTER+10031000");
    const auto packs = TableFrom<ConfigRecommendPack>("price\n4.99\n1.99\n1.99");
    EXPECT_EQ(RecommendPackMng::GetPackIndexWithLowestPrice(packs->GetAllConfig()), 1);
}

/// A card may name any product, but the product's own kind decides what it gives.
TEST(ShippedOffers, PromiseWhatTheirProductsGiveAtTheStoresPrice) {
    PutUpShell();
    ConfigManager& tables = *ConfigManager::instance();
    tables.Init();
    Store& store = Services::Replace(std::make_unique<standins::TestStore>());
    store.Start({});
    RunFrames();
    for (const std::string& id : PaymentController::listTemplatePrices()) EXPECT_TRUE(store.FindProduct(id)) << id;

    const auto contents = [](const RecommendSet& set, int packIndex) {
        std::vector<std::string> lines;
        for (const Row<RecommendPackItemRecord> item : set.items->GetListItemByPackID(packIndex))
            lines.push_back(Fill("{0} {1} {2}", item->type, item->item, item->amount));
        return lines;
    };
    std::vector<RecommendSet> sets{{nullptr, tables.configGoldPack(), tables.configGoldPackItem()},
                                   {nullptr, tables.configGameMoneyPack(), tables.configGameMoneyPackItem()},
                                   {nullptr, tables.configSupportItemPack(), tables.configSupportItemPackItem()}};
    for (const RecommendPackType kind : {STARTER, STARTER_PAYUSER, PERMANENT, SPECIALOFFERS, SPECIALOFFERSFORM2,
                                         ITEMOFFERS, PIGGYBANK, BATTLECHEST, PVP_MEDAL})
        sets.push_back(RecommendPackMng::GetConfigRecommendSet(kind));

    for (const RecommendSet& set : sets) {
        for (const Row<RecommendPackRecord> pack : *set.packs) {
            if (pack->purchaseId < 0) continue;
            SCOPED_TRACE(pack->name);
            const CatalogueProduct& product = Catalogue::Products()[static_cast<std::size_t>(pack->purchaseId)];
            const std::string id = Catalogue::IdOf(product.name);
            EXPECT_EQ(Nearest(pack->price * 100), PaymentController::GetRealCurrencies(id));
            EXPECT_EQ(Nearest(pack->price * 100), PaymentController::GetLocalPricingWithMinorUnit(id, 0));
            if (product.offerKind == OTHER) continue;
            const auto credited = RecommendPackMng::PackSoldAs(pack->purchaseId, product.offerKind);
            EXPECT_EQ(contents(set, pack->index),
                      contents(RecommendPackMng::GetConfigRecommendSet(product.offerKind), credited->index));
        }
    }
}

TEST(NotEnough, IsShownWithoutChargingEvenWhenThePurseIsFull) {
    const Ref<GuiManager> screens = PutUpShell();
    ZSystem& hub = *ZSystem::instance();
    hub.SetPayMoney(100);
    hub.isSpentGoldSuccess = true;
    hub.ShowNotEnough(PriceType::PriceTypePay, 30);
    EXPECT_EQ(hub.payMoney(), 100);
    EXPECT_FALSE(hub.isSpentGoldSuccess);
    EXPECT_TRUE(screens->dialogNotEnoughController->isShowing);
}

}  // namespace
}  // namespace game
