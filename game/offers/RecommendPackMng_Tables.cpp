#include "game/config/ConfigManager.hpp"
#include "game/offers/RecommendPackMng.hpp"
#include "game/online/ServerConfigManager.hpp"

namespace game {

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

}  // namespace game
