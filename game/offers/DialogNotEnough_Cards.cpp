#include <algorithm>

#include "engine/core/Clock.hpp"
#include "engine/ui/Label.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/offers/ConfigBasicGamePack.hpp"
#include "game/config/offers/ConfigRecommend.hpp"
#include "game/config/offers/ConfigRecommendPack.hpp"
#include "game/config/offers/ConfigRecommendPackItem.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/offers/DialogNotEnough.hpp"
#include "game/offers/RecommendPackMng.hpp"
#include "game/offers/TextIds.hpp"
#include "game/offers/cards/PromoPackObject.hpp"
#include "game/profile/UserData.hpp"
#include "game/shop/guns/FreeGoldController.hpp"

namespace game {
namespace {

using PackRows = Rows<RecommendPackRecord>;

constexpr float CardPitch = 330;
constexpr std::size_t MostCards = 2;

// The `promoType` of the mini-event's packs.
constexpr int TicketPacks = 2, BullseyePacks = 3;
/// The cash offers that stand in for the timed one while the player's guns are too weak for that.
constexpr int EarlyCashOffers[] = {2, 3};

float CentredCardX(std::size_t position, std::size_t count) {
    return CardPitch * (static_cast<float>(position) - static_cast<float>(count - 1) / 2);
}

PackRows FirstPacks(PackRows packs, std::size_t most) {
    packs.resize(std::min(packs.size(), most));
    return packs;
}

/// A note marks a pack that is limited or paid out over days, which is no help at once.
std::vector<RecommendPackRecord> CopyPlainPacks(const ConfigRecommendPack& table) {
    std::vector<RecommendPackRecord> copies;
    for (const Row<RecommendPackRecord> pack : table)
        if (pack->label1.empty()) copies.push_back(*pack);
    return copies;
}

auto SumOfItemsIn(Row<ConfigRecommendPackItem> table) {
    return [table](const RecommendPackRecord& pack) {
        std::int64_t sum = 0;
        for (const Row<RecommendPackItemRecord> item : table->GetListItemByPackID(pack.index)) sum += item->amount;
        return sum;
    };
}

/// Cash grows with the region, so the bank's row knows it and the card's items do not.
int CashInPack(const RecommendPackRecord& pack) {
    const auto product = static_cast<std::int16_t>(pack.purchaseId);
    const Row<PackConfig> row = ConfigManager::instance()->configBasicGamePack()->GetConfigByPaymentIdx(product);
    return row ? row->getValueWithStore(ZSystem::instance()->paymentStore) : 0;
}

/// The first pack that covers the shortfall and the one after it; the last alone when none does. Renames them.
template <class AmountOf>
PackRows SuggestPacks(std::vector<RecommendPackRecord>& packs, int shortfall, AmountOf amountOf) {
    if (packs.empty()) return {};
    auto pack = std::find_if(packs.begin(), packs.end() - 1,
                             [&](const RecommendPackRecord& candidate) { return amountOf(candidate) >= shortfall; });
    PackRows suggested;
    for (; pack != packs.end() && suggested.size() < MostCards; ++pack) {
        pack->name = ZUtil::GetString(suggested.empty() ? TextId::SuggestedPack : TextId::NextLargerPack);
        suggested.push_back(*pack);
    }
    return suggested;
}

/// Answers the kind of the timed cash offer, 0 for none. Unless one is running, it chooses one and starts its time.
int BeginOrContinueCashOffer(ZSystem& hub) {
    UserData& profile = *hub.userData;
    if (profile.curIdSpecialCashPackByGun < 1 || !hub.IsSpecialCashPackVisible()) {
        if (profile.curIdSpecialCashPackByGun >= 1) profile.lastTimeOpenSpecialCashPack = 0;
        profile.curIdSpecialCashPackByGun = hub.GetCashOfferTypeForStrongestGunInStock();
    }
    if (profile.curIdSpecialCashPackByGun > 0 && profile.lastTimeOpenSpecialCashPack == 0) {
        profile.lastTimeOpenSpecialCashPack = Clock::Local().steps;
        hub.SaveChange();
    }
    return profile.curIdSpecialCashPackByGun;
}

Duration TimeLeftOfCashOffer(const RecommendPackRecord& pack) {
    const Row<RecommendRecord> offer = ConfigManager::instance()->configSuggestionCash()->GetConfigById(pack.index);
    return {RecommendPackMng::TicksLeftOf(offer, Profile().lastTimeOpenSpecialCashPack)};
}

}  // namespace

void DialogNotEnough::UpdateType(eTypeMoney type) {
    IsSpecialCashOpenning = false;
    switch (type) {
    case eTypeMoney::PayMoney: return ShowGoldPacks();
    case eTypeMoney::GameMoney: return ShowCashPacks();
    case eTypeMoney::PvPMedal: return ShowMedalPacks();
    case eTypeMoney::Pumpkin: return ShowEventTokenPacks();
    case eTypeMoney::Ticket: return ShowTicketPacks(TicketPacks, MostCards, -CardPitch / 2);
    case eTypeMoney::BullseyeTicket: return ShowTicketPacks(BullseyePacks, 1, 0);
    case eTypeMoney::BoostOffer_Grenade: return ShowBoostOffer(GrenadeOffer);
    case eTypeMoney::BoostOffer_AIDs: return ShowBoostOffer(AidKitOffer);
    case eTypeMoney::FreeGold: ShowGroup(freeGold->Object()); return freeGold->SetDisplay();
    default: return ShowGroup(nullptr);
    }
}

void DialogNotEnough::ShowGroup(Ref<SceneObject> group) {
    const Ref<SceneObject> freeGoldPanel = freeGold->Object();
    const bool hasCards = group && group != freeGoldPanel;
    baseDialog->SetOn(!hasCards);
    baseDialog_Big->SetOn(hasCards);
    lbShortfall->Object().SetOn(false);
    for (const Ref<SceneObject> each :
         {payMoney, gameMoney, pvpMedal, pumpkin, ticket, groupBoostOffers, freeGoldPanel})
        each->SetOn(each == group);

    for (const Ref<SceneObject> parent :
         {payMoneyItems, gameMoneyItems, pvpMedalItems, pumpkinItems, ticketitem, boostOfferItems}) {
        for (const Ref<SceneObject> child : parent->Children()) {
            if (!child->Get<PromoPackObject>()) continue;
            // Not at once: the tap that led here may be this card's.
            child->SetOn(false);
            child->Destroy();
        }
    }
}

void DialogNotEnough::ShowShortfall() {
    lbShortfall->Object().SetOn(currentMoney > 0);
    lbShortfall->SetText(ZUtil::GetStringFormatNum(currentMoney));
}

void DialogNotEnough::ShowGoldPacks() {
    ShowGroup(payMoney);
    ShowShortfall();
    const ItemTable items = ConfigManager::instance()->configGoldPackItem();
    allPayMonyConfigs = CopyPlainPacks(*ConfigManager::instance()->configGoldPack());
    AddCentredCards(payMoneyItems, SuggestPacks(allPayMonyConfigs, currentMoney, SumOfItemsIn(items)), items);
}

void DialogNotEnough::ShowMedalPacks() {
    ShowGroup(pvpMedal);
    ShowShortfall();
    const ItemTable items = ConfigManager::instance()->configPvPMedalPackItem();
    allPvPMedalConfigs = CopyPlainPacks(*ConfigManager::instance()->configPvPMedalPack());
    AddCentredCards(pvpMedalItems, SuggestPacks(allPvPMedalConfigs, currentMoney, SumOfItemsIn(items)), items);
}

void DialogNotEnough::ShowCashPacks() {
    ShowGroup(gameMoney);
    ShowShortfall();
    if (openPopupFrom == ePopupNotEnoughResourceOpenFrom::UpgradeWeapon) return ShowSpecialCashOffer();
    const Ref<ConfigManager> tables = ConfigManager::instance();
    allGameMonyConfigs = CopyPlainPacks(*tables->configGameMoneyPack());
    AddCentredCards(gameMoneyItems, SuggestPacks(allGameMonyConfigs, currentMoney, CashInPack),
                    tables->configGameMoneyPackItem());
}

void DialogNotEnough::ShowSpecialCashOffer() {
    IsSpecialCashOpenning = true;
    const Ref<ConfigManager> tables = ConfigManager::instance();
    const int kind = BeginOrContinueCashOffer(*ZSystem::instance());
    if (kind == 0) {
        PackRows packs;
        for (const int offer : EarlyCashOffers)
            std::ranges::copy(tables->configGameMoneyPack()->GetListConfigByType(offer), std::back_inserter(packs));
        return AddCentredCards(gameMoneyItems, packs, tables->configGameMoneyPackItem());
    }

    const PackRows packs = tables->configSuggestionCashPack()->GetListConfigByType(kind);
    for (std::size_t i = 0; i < packs.size(); ++i) {
        AddCard(gameMoneyItems, CentredCardX(i, packs.size()), packs[i], tables->configSuggestionCashPackItem(),
                RecommendPackType::OTHER, TimeLeftOfCashOffer(*packs[i]).steps);
    }
}

void DialogNotEnough::ShowEventTokenPacks() {
    ShowGroup(pumpkin);
    const Ref<ConfigManager> tables = ConfigManager::instance();
    AddCentredCards(pumpkinItems, FirstPacks(tables->configRecommendPack_Event()->GetAllConfig(), MostCards),
                    tables->configRecommendPackItem_Event(), RecommendPackType::EVENT_TOKEN);
}

void DialogNotEnough::ShowTicketPacks(int promoType, std::size_t most, float firstX) {
    ShowGroup(ticket);
    const Ref<ConfigManager> tables = ConfigManager::instance();
    float x = firstX;
    for (const auto pack :
         FirstPacks(tables->configRecommendPack_MonkeyEvent()->GetListConfigByType(promoType), most)) {
        AddCard(ticketitem, x, pack, tables->configRecommendPackItem_MonkeyEvent(),
                RecommendPackType::MONKEY_EVENT_TOKEN);
        x += CardPitch;
    }
}

void DialogNotEnough::AddCentredCards(Ref<SceneObject> parent, const PackRows& packs, ItemTable items,
                                      RecommendPackType type) {
    for (std::size_t i = 0; i < packs.size(); ++i)
        AddCard(parent, CentredCardX(i, packs.size()), packs[i], items, type);
}

void DialogNotEnough::AddCard(Ref<SceneObject> parent, float x, Row<RecommendPackRecord> pack, ItemTable items,
                              RecommendPackType type, std::int64_t lifeTime) {
    PromoPackObject::Make(PromoPackTemplate, parent, {x, 0})
        ->InitInfo(pack, items->GetListItemByPackID(pack->index), type, lifeTime);
}

}  // namespace game
