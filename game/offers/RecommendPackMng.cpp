#include "game/offers/RecommendPackMng.hpp"

#include <algorithm>

#include "engine/core/Text.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/offers/ConfigPiggyBankInfo.hpp"
#include "game/config/offers/ConfigRecommend.hpp"
#include "game/config/offers/ConfigRecommendPack.hpp"
#include "game/config/offers/ConfigRecommendPackItem.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/framework/IsAmong.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZDefine.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/online/bundles/DownloadManager.hpp"
#include "game/payments/PurchaseItems.hpp"
#include "game/profile/UserData.hpp"

namespace game {
namespace {

using Offers = RecommendPackMng::Offers;
using enum RecommendPackType;

/// The permanent offer that the bank shows first; the others come last.
constexpr int LeadingPermanentOffer[] = {2};

/// An event's offers above this id are sold by its own screens only.
constexpr int LastEventOfferOfTheBank = 199;

void Append(Offers& list, const Offers& more) { list.insert(list.end(), more.begin(), more.end()); }

/// The offers of a kind that pass the test, in table order.
template <class Test>
Offers OffersWhere(RecommendPackType type, Test test) {
    Offers offers;
    if (const Row<ConfigRecommend> table = RecommendPackMng::GetConfigRecommendSet(type).promotions)
        for (const Row<RecommendRecord> offer : *table)
            if (test(*offer)) offers.push_back({offer->id, type});
    return offers;
}

Offers AllOffers(RecommendPackType type) {
    return OffersWhere(type, [](const RecommendRecord&) { return true; });
}

bool HasPackLeft(int offerId, RecommendPackType type) {
    return !ZSystem::instance()->GetPromoRecommend(offerId, type).empty();
}

/// An offer is judged by its first pack; without one it has nothing to give.
bool HasNothingNew(const RecommendPackID& offer) {
    const RecommendSet tables = RecommendPackMng::GetConfigRecommendSet(offer.type);
    const Rows<RecommendPackRecord> packs = tables.packs->GetListConfigByType(offer.packID);
    return packs.empty() || ZSystem::instance()->canSkipPromoPack(packs.front(), tables.items);
}

Offers WithSomethingNew(Offers offers) {
    std::erase_if(offers, HasNothingNew);
    return offers;
}

/// Only the first two rows of a special offer have a mark for being bought.
Offers UnboughtSpecialOffers(RecommendPackType form, bool isFirstBought, bool isSecondBought) {
    int row = -1;
    return OffersWhere(form, [&](const RecommendRecord&) {
        ++row;
        return !(row == 0 && isFirstBought) && !(row == 1 && isSecondBought);
    });
}

Offers SpecialOffersOfForm1() {
    const ServerConfigManager& server = *ServerConfigManager::instance();
    if (!server.hasSpecialOfferFromServer || server.GetRemainTicksOfCurrentSpecialOffers() <= 0) return {};
    const UserData& profile = Profile();
    return UnboughtSpecialOffers(SPECIALOFFERS, profile.isBoughtCurrentSpeicalOfferPack1,
                                 profile.isBoughtCurrentSpeicalOfferPack2);
}

Offers SpecialOffersOfForm2() {
    const ServerConfigManager& server = *ServerConfigManager::instance();
    if (!server.hasSpecialOfferForm2FromServer || server.GetRemainTicksOfCurrentSpecialOffersForm2() <= 0) return {};
    const UserData& profile = Profile();
    return UnboughtSpecialOffers(SPECIALOFFERSFORM2, profile.isBoughtCurrentSpeicalOfferForm2Pack1,
                                 profile.isBoughtCurrentSpeicalOfferForm2Pack2);
}

/// Tokens, skins and equipment.
Offers LiveEventOffers() {
    const ZSystem& hub = *ZSystem::instance();
    if (!hub.lazyEventController->isValidEventTimeAndDownloadDone()) return {};
    const auto isForTheBank = [](const RecommendRecord& offer) { return offer.id <= LastEventOfferOfTheBank; };

    Offers offers = OffersWhere(EVENT_TOKEN, [&](const RecommendRecord& offer) {
        return isForTheBank(offer) && !(hub.userData->havex2Token && RecommendPackMng::Havex2EventTokenOnPack(offer));
    });
    Append(offers, WithSomethingNew(OffersWhere(EVENT_SKIN, isForTheBank)));
    if (ServerConfigManager::instance()->eventEquipmentPackId != -1)
        Append(offers, WithSomethingNew(OffersWhere(EVENT_EQUIPMENT, isForTheBank)));
    return offers;
}

/// An offer's id need only occur in the text of the selling types: offer 1 also goes with type 12.
Offers MiniGameOffers() {
    if (!ZSystem::instance()->lazyEventController->isValidMonkeyEventTimeAndDownloadDone()) return {};
    const std::string sellingTypes = ServerConfigManager::instance()->GetSellingTypeOfCurrentMinigame();
    if (sellingTypes.empty()) return {};
    const Row<ConfigRecommendPack> packs = RecommendPackMng::GetConfigRecommendSet(MONKEY_EVENT_TOKEN).packs;
    return OffersWhere(MONKEY_EVENT_TOKEN, [&](const RecommendRecord& offer) {
        return packs->GetNumOfPack(offer.id) == 0 || Contains(sellingTypes, ToText(offer.id));
    });
}

bool RestoresPurchases(const RecommendRecord& permanentOffer) {
    const Row<RecommendPackRecord> pack = ConfigManager::instance()->configRecommendPack_Permanent()->GetConfigByIndex(
        static_cast<std::uint8_t>(permanentOffer.id));
    return pack && PurchaseItems{pack->purchaseId} == PurchaseItems::RestorePurchase;
}

template <class Test>
bool HasSkinsAndAllAre(int challengeOffer, Test test) {
    Rows<RecommendPackItemRecord> skins = RecommendPackMng::ItemsOfOffer(challengeOffer, CHALLENGE);
    std::erase_if(skins, [](Row<RecommendPackItemRecord> item) { return item->type != "SKIN_ONLY"; });
    return !skins.empty() && std::ranges::all_of(skins, test);
}

}  // namespace

Offers RecommendPackMng::GetRecommendPack() {
    Offers offers = GetStarterPackFromUserData();
    Append(offers, GetPermanentPack(true, LeadingPermanentOffer, {}));
    Append(offers, WithSomethingNew(SpecialOffersOfForm1()));
    Append(offers, LiveEventOffers());
    Append(offers, MiniGameOffers());
    Append(offers, WithSomethingNew(SpecialOffersOfForm2()));
    Append(offers, GetChallengePack());
    Append(offers, GetPiggyBankPack());
    Append(offers, GetBattleChestPack());
    Append(offers, GetPermanentPack(true, {}, LeadingPermanentOffer));
    return offers;
}

Offers RecommendPackMng::GetStarterAndSpeicalOffer() {
    Offers offers = GetStarterPackFromUserData();
    Append(offers, SpecialOffersOfForm1());
    Append(offers, SpecialOffersOfForm2());
    return offers;
}

Offers RecommendPackMng::GetStarterPackFromUserData() {
    const UserData& profile = Profile();
    const int id = profile.curPromo();
    const auto offer = id < 0 ? nullptr : ConfigManager::instance()->configRecommend_Starter()->GetConfigById(id);
    if (!offer) return {};
    if (TicksLeftOf(offer, profile.lastTimeOpenPromoPack) < 0 || !HasPackLeft(id, STARTER)) return {};
    return {{id, STARTER}};
}

Offers RecommendPackMng::GetPermanentPack(bool /*ignoredRestorepurchasePackage*/, std::span<const int> included,
                                          std::span<const int> excluded) {
    return OffersWhere(PERMANENT, [&](const RecommendRecord& offer) {
        if ((!included.empty() && !IsAmong(offer.id, included)) || IsAmong(offer.id, excluded)) return false;
        return !RestoresPurchases(offer) && HasPackLeft(offer.id, PERMANENT);
    });
}

Offers RecommendPackMng::GetChallengePack() {
    if (ZSystem::instance()->level() < *ZDefine::LEVEL_UNLOCK_CHALLENGE_MODE) return {};
    return OffersWhere(CHALLENGE, [](const RecommendRecord& offer) {
        return !HaveAllSkinInChallengePack(offer.id) && isCacheAllSkinInPack(offer.id);
    });
}

Offers RecommendPackMng::GetPiggyBankPack() {
    const UserData& profile = Profile();
    if (profile.piggyBank_CurStep <= 0) return {};
    const auto pig =
        ConfigManager::instance()->configPiggyBankInfo()->GetPiggyBankInfoByLevel(profile.piggyBank_PigLevel);
    const Row<RecommendPackRecord> pack = pig ? PackSoldAs(pig->PurchaseID, PIGGYBANK) : nullptr;
    return OffersWhere(PIGGYBANK, [&](const RecommendRecord& offer) {
        return pack && offer.id == pack->promoType && HasPackLeft(offer.id, PIGGYBANK);
    });
}

Offers RecommendPackMng::GetBattleChestPack() {
    if (!RegionManager::IsWorldOpsUnlock()) return {};
    Offers offers =
        ZSystem::instance()->lazyEventController->isValidEventTime() ? AllOffers(BATTLECHEST_EVENT) : Offers();
    Append(offers, AllOffers(BATTLECHEST));
    return offers;
}

bool RecommendPackMng::Havex2EventTokenOnPack(const RecommendRecord& offer) {
    // In this table an offer's items are found by its own id, not by the index of a pack.
    return std::ranges::any_of(
        ConfigManager::instance()->configRecommendPackItem_Event()->GetListItemByPackID(offer.id),
        [](Row<RecommendPackItemRecord> item) { return item->type == "X2TOKEN"; });
}

bool RecommendPackMng::HaveAllSkinInChallengePack(int offerId) {
    return HasSkinsAndAllAre(offerId, [](Row<RecommendPackItemRecord> item) {
        const int skin = ZSystem::GetSkinIndex(item->item, item->icon);
        return skin != -1 && ZSystem::instance()->IsOwnSkin(item->item, skin);
    });
}

bool RecommendPackMng::isCacheAllSkinInPack(int offerId) {
    return HasSkinsAndAllAre(offerId, [](Row<RecommendPackItemRecord> item) {
        return ZSystem::IsSkinInCache(item->icon) ||
               DownloadManager::Instance()->IsBundleCached(ZUtil::AntiSpace(item->icon) + ".qmobj");
    });
}

void RecommendPackMng::OnPurchased(int packId, int packIndex, TYPE type, bool isForSpecialOffer) {
    ZSystem& hub = *ZSystem::instance();
    if (!isForSpecialOffer) hub.SetBoughtPackInPromoType(packId, packIndex, type);
    hub.SaveChange();
}

Offers RecommendPackMng::GetRecommendPackFullForCheat() {
    ConfigManager::instance()->LoadAppleReviewCheatConfig();
    Offers offers = GetStarterPackFullForCheat();
    Append(offers, GetPermanentPackAllForCheat());
    Append(offers, GetChallengePackAllForCheat());
    Append(offers, GetTriggerPackAllForCheat());
    Append(offers, GetSpecialOfferPackAllForCheat());
    return offers;
}

Offers RecommendPackMng::GetStarterPackFullForCheat() {
    constexpr std::array LeftOutForPayingPlayers{0, 1, 2, 6};
    ConfigManager& tables = *ConfigManager::instance();
    Offers offers;
    for (int row = 0; row < tables.configRecommend_Starter_FUser()->count(); ++row) offers.push_back({row, STARTER});
    for (int row = 0; row < tables.configRecommend_Starter_PUser()->count(); ++row)
        if (!IsAmong(row, LeftOutForPayingPlayers)) offers.push_back({row, STARTER_PAYUSER});
    return offers;
}

Offers RecommendPackMng::GetPermanentPackAllForCheat() { return AllOffers(PERMANENT); }

Offers RecommendPackMng::GetChallengePackAllForCheat() { return AllOffers(CHALLENGE); }

Offers RecommendPackMng::GetTriggerPackAllForCheat() { return AllOffers(TRIGGER); }

Offers RecommendPackMng::GetSpecialOfferPackAllForCheat() {
    Offers offers;
    for (const TYPE schedule : {SPECIALOFFERS00, SPECIALOFFERS01, SPECIALOFFERS02, SPECIALOFFERS03, SPECIALOFFERS04,
                                SPECIALOFFERS05, SPECIALOFFERSFREE, SPECIALOFFERSPAID})
        Append(offers, AllOffers(schedule));
    return offers;
}

}  // namespace game
