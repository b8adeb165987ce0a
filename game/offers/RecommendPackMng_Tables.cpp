#include <algorithm>

#include "engine/core/Clock.hpp"
#include "engine/core/Enum.hpp"
#include "engine/core/Text.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/offers/ConfigRecommend.hpp"
#include "game/config/offers/ConfigRecommendPack.hpp"
#include "game/config/offers/ConfigRecommendPackItem.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/offers/PromoPack.hpp"
#include "game/offers/RecommendPackMng.hpp"
#include "game/offers/cards/PromoPackObject.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/profile/UserData.hpp"

namespace game {
namespace {

std::vector<int> IdsInOffer(int offerId, RecommendPackType type, int (*idOf)(const RecommendPackItemRecord&)) {
    using enum RecommendPackType;
    std::vector<int> ids;
    if (type != STARTER && type != TRIGGER && type != PERMANENT) return ids;
    for (const Row<RecommendPackItemRecord> item : RecommendPackMng::ItemsOfOffer(offerId, type))
        if (const int id = idOf(*item); id >= 0) ids.push_back(id);
    return ids;
}

}  // namespace

RecommendSet RecommendPackMng::GetConfigRecommendSet(TYPE type) {
    using enum RecommendPackType;
    if (type == EVENT_SKIN && ServerConfigManager::instance()->isSpecEventSkinPackSaleOff()) type = EVENT_SKIN_SALEOFF;

    ConfigManager& all = *ConfigManager::instance();
    switch (type) {
    case OTHER: break;
    case STARTER:
        return {all.configRecommend_Starter(), all.configRecommendPack_Starter(),
                all.configRecommendPackItem_Starter()};
    case TRIGGER:
        return {all.configRecommend_Trigger(), all.configRecommendPack_Trigger(),
                all.configRecommendPackItem_Trigger()};
    case PERMANENT:
        return {all.configRecommend_Permanent(), all.configRecommendPack_Permanent(),
                all.configRecommendPackItem_Permanent()};
    case EVENT_TOKEN:
        return {all.configRecommend_Event(), all.configRecommendPack_Event(), all.configRecommendPackItem_Event()};
    case EVENT_SKIN:
        return {all.configRecommend_EventSkin(), all.configRecommendPack_EventSkin(),
                all.configRecommendPackItem_EventSkin()};
    case SPECIALOFFERS:
        return {all.configRecommend_SpecialOffers, all.configRecommendPack_SpecialOffers,
                all.configRecommendPackItem_SpecialOffers};
    case SPEICAL_CASH:
        return {all.configSuggestionCash(), all.configSuggestionCashPack(), all.configSuggestionCashPackItem()};
    case SPECIALOFFERSFORM2:
        return {all.configRecommend_SpecialOffersForm2, all.configRecommendPack_SpecialOffersForm2,
                all.configRecommendPackItem_SpecialOffersForm2};
    case EVENT_EQUIPMENT:
        return {all.configEventEquipments(), all.configEventEquipmentPack(), all.configEventEquipmentPackItems()};
    case CHALLENGE:
        return {all.configRecommend_Challenge(), all.configRecommendPack_Challenge(),
                all.configRecommendPackItem_Challenge()};
    case EVENT_SKIN_SALEOFF:
        return {all.configRecommend_EventSkinSaleOff(), all.configRecommendPack_EventSkinSaleOff(),
                all.configRecommendPackItem_EventSkinSaleOff()};
    case STARTER_PAYUSER:
        return {all.configRecommend_Starter_PUser(), all.configRecommendPack_Starter_PUser(),
                all.configRecommendPackItem_Starter_PUser()};
    case SPECIALOFFERS00:
        return {all.configRecommend_SpecialOffers00(), all.configRecommendPack_SpecialOffers00(),
                all.configRecommendPackItem_SpecialOffers00()};
    case SPECIALOFFERS01:
        return {all.configRecommend_SpecialOffers01(), all.configRecommendPack_SpecialOffers01(),
                all.configRecommendPackItem_SpecialOffers01()};
    case SPECIALOFFERS02:
        return {all.configRecommend_SpecialOffers02(), all.configRecommendPack_SpecialOffers02(),
                all.configRecommendPackItem_SpecialOffers02()};
    case SPECIALOFFERS03:
        return {all.configRecommend_SpecialOffers03(), all.configRecommendPack_SpecialOffers03(),
                all.configRecommendPackItem_SpecialOffers03()};
    case SPECIALOFFERS04:
        return {all.configRecommend_SpecialOffers04(), all.configRecommendPack_SpecialOffers04(),
                all.configRecommendPackItem_SpecialOffers04()};
    case SPECIALOFFERS05:
        return {all.configRecommend_SpecialOffers05(), all.configRecommendPack_SpecialOffers05(),
                all.configRecommendPackItem_SpecialOffers05()};
    case SPECIALOFFERSFREE:
        return {all.configRecommend_SpecialOffersFree(), all.configRecommendPack_SpecialOffersFree(),
                all.configRecommendPackItem_SpecialOffersFree()};
    case SPECIALOFFERSPAID:
        return {all.configRecommend_SpecialOffersPaid(), all.configRecommendPack_SpecialOffersPaid(),
                all.configRecommendPackItem_SpecialOffersPaid()};
    case MONKEY_EVENT_TOKEN:
        return {all.configRecommend_MonkeyEvent(), all.configRecommendPack_MonkeyEvent(),
                all.configRecommendPackItem_MonkeyEvent()};
    case ITEMOFFERS: return {all.configOfferBoost(), all.configOfferBoostPack(), all.configOfferBoostPackItem()};
    case PIGGYBANK: return {all.configPiggyBank(), all.configPiggyBankPack(), all.configPiggyBankPackItem()};
    case BATTLECHEST: return {all.configBattleChest(), all.configBattleChestPack(), all.configBattleChestPackItem()};
    case BATTLECHEST_EVENT:
        return {all.configEventBattleChest(), all.configEventBattleChestPack(), all.configEventBattleChestPackItem()};
    case PVP_MEDAL: return {all.configPvPMedal(), all.configPvPMedalPack(), all.configPvPMedalPackItem()};
    }
    return {};
}

RecommendSet RecommendPackMng::TablesForTesters(TYPE type) {
    using enum RecommendPackType;
    if (type == SPEICAL_CASH || type > MONKEY_EVENT_TOKEN) return {};
    if (type != STARTER) return GetConfigRecommendSet(type);
    ConfigManager& tables = *ConfigManager::instance();
    return {tables.configRecommend_Starter_FUser(), tables.configRecommendPack_Starter_FUser(),
            tables.configRecommendPackItem_Starter_FUser()};
}

// In UTC, since the device's clocks may change meanwhile.
std::int64_t RecommendPackMng::TicksLeftOf(Row<RecommendRecord> offer, std::int64_t start) {
    if (!offer) return 0;
    const Duration life = Duration::FromSeconds(static_cast<double>(offer->lifeTime()));
    return (life - (Clock::Utc() - ToUtc(Date{start}))).steps;
}

std::int64_t RecommendPackMng::TicksLeftOf(const RecommendPackID& offer) {
    using enum RecommendPackType;
    const ServerConfigManager& server = *ServerConfigManager::instance();
    switch (offer.type) {
    case STARTER:
        return TicksLeftOf(ConfigManager::instance()->configRecommend_Starter()->GetConfigById(offer.packID),
                           Profile().lastTimeOpenPromoPack);
    case EVENT_SKIN: return server.GetRemainTicksOfCurrentEventSkinPackOffers();
    case SPECIALOFFERS: return server.GetRemainTicksOfCurrentSpecialOffers();
    case SPECIALOFFERSFORM2: return server.GetRemainTicksOfCurrentSpecialOffersForm2();
    default: return 0;
    }
}

int RecommendPackMng::ProductOfFormerPrice(const RecommendPackRecord& pack, TYPE type) {
    constexpr int SaleProductDistance = 2;  // the usual product comes so many before that of the sale
    const bool isReduced = type == TYPE::EVENT_SKIN && ServerConfigManager::instance()->isSpecEventSkinPackSaleOff();
    return isReduced ? pack.purchaseId - SaleProductDistance : PromoPackObject::PriceByText;
}

Row<RecommendPackRecord> RecommendPackMng::PackSoldAs(int purchaseId, TYPE type) {
    const Row<ConfigRecommendPack> packs = GetConfigRecommendSet(type).packs;
    const int index = packs ? packs->GetPackIndexByPurchaseID(purchaseId) : -1;
    return index < 0 ? nullptr : packs->GetConfigByIndex(static_cast<std::uint8_t>(index));
}

Rows<RecommendPackItemRecord> RecommendPackMng::ItemsOfOffer(int offerId, TYPE type) {
    const RecommendSet tables = GetConfigRecommendSet(type);
    Rows<RecommendPackItemRecord> items;
    if (!tables.packs || !tables.items) return items;
    for (const Row<RecommendPackRecord> pack : tables.packs->GetListConfigByType(offerId))
        for (const Row<RecommendPackItemRecord> item : tables.items->GetListItemByPackID(pack->index))
            items.push_back(item);
    return items;
}

std::string RecommendPackMng::GetUniqueID(TYPE type, int packId, int packIndex) {
    constexpr int Offset = 1000;
    return Fill("{0}+{1}{2}", NameOf(type), Add(packId, Offset), Add(packIndex, Offset));
}

int RecommendPackMng::GetPackIndexWithLowestPrice(std::span<const Row<RecommendPackRecord>> packs) {
    const auto cheapest =
        std::ranges::min_element(packs, {}, [](Row<RecommendPackRecord> pack) { return pack->price; });
    return static_cast<int>(cheapest - packs.begin());
}

int RecommendPackMng::GetGunID(std::string_view picName) { return ZSystem::GetGunID(picName); }

int RecommendPackMng::GetGunIDFromPack(const RecommendPackItemRecord& item) {
    return item.type == "GUN" ? GetGunID(item.item) : -1;
}

bool RecommendPackMng::IsOfOwnedGun(const RecommendPackItemRecord& item) {
    return (item.type == "GUN" || item.type == "SKIN") && ZSystem::instance()->CheckHaveGun(GetGunID(item.item));
}

int RecommendPackMng::GetBoostIDFromPack(const RecommendPackItemRecord& item) {
    const BoostItems boost = BoostOfKey(item.item);
    return item.type == "BOOST" && IsLasting(boost) ? static_cast<int>(boost) : -1;
}

std::vector<int> RecommendPackMng::GetGunIDFromPack(int offerId, TYPE type) {
    return IdsInOffer(offerId, type, GetGunIDFromPack);
}

std::vector<int> RecommendPackMng::GetBoostIDFromPack(int offerId, TYPE type) {
    return IdsInOffer(offerId, type, GetBoostIDFromPack);
}

}  // namespace game
