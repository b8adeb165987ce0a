#include <algorithm>
#include <utility>

#include "engine/core/Clock.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/core/Text.hpp"
#include "engine/ui/Label.hpp"
#include "game/battle/player/GunInfos.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/offers/ConfigRecommend.hpp"
#include "game/config/offers/ConfigRecommendPack.hpp"
#include "game/config/offers/ConfigRecommendPackItem.hpp"
#include "game/framework/IsAmong.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/offers/PromoPack.hpp"
#include "game/offers/RecommendPackID.hpp"
#include "game/offers/RecommendPackMng.hpp"
#include "game/payments/bank/GuiPayment.hpp"
#include "game/profile/UserData.hpp"

namespace game {
namespace {

/// The packs that were bought, or those that were dismissed.
using Marks = UserData::PackIndexes;

// The words of a pack's item rows.
constexpr std::pair<std::string_view, int PromoPack::*> AmountsByType[] = {
    {"GOLD", &PromoPack::goldAmount},       {"CASH", &PromoPack::cashAmount},     {"MEDAL", &PromoPack::medalAmount},
    {"GRENADE", &PromoPack::grenadeAmount}, {"AIDKID", &PromoPack::aidKidAmount},
};

Rows<RecommendPackRecord> PacksOf(int promotion, RecommendPackType type) {
    const Row<ConfigRecommendPack> packs = RecommendPackMng::GetConfigRecommendSet(type).packs;
    return packs ? packs->GetListConfigByType(promotion) : Rows<RecommendPackRecord>();
}

std::span<const int> MarkedPacks(const Marks& marks, int promotion, RecommendPackType type) {
    const auto* promotions = marks.Find(type);
    const std::vector<int>* indexes = promotions ? promotions->Find(promotion) : nullptr;
    return indexes ? *indexes : std::span<const int>();
}

bool AreAllMarked(const Marks& marks, int promotion, RecommendPackType type) {
    if (!RecommendPackMng::GetConfigRecommendSet(type).packs) return false;
    for (const Row<RecommendPackRecord> pack : PacksOf(promotion, type))
        if (!IsAmong(pack->index, MarkedPacks(marks, promotion, type))) return false;
    return true;
}

/// Whether a promotion can be bought again is read from the pack row whose position is the promotion's id.
void Mark(Marks& marks, int promotion, int packIndex, RecommendPackType type) {
    const Row<ConfigRecommendPack> packs = RecommendPackMng::GetConfigRecommendSet(type).packs;
    const Row<RecommendPackRecord> decisive = packs ? packs->RowAt(promotion) : nullptr;
    if (!decisive || decisive->buyTimes < 1) return;
    std::vector<int>& indexes = marks[type][promotion];
    if (!IsAmong(packIndex, indexes)) indexes.push_back(packIndex);
}

void MarkAll(Marks& marks, int promotion, RecommendPackType type) {
    for (const Row<RecommendPackRecord> pack : PacksOf(promotion, type)) Mark(marks, promotion, pack->index, type);
}

/// True also for what cannot be owned already, such as money.
bool IsHeld(const ZSystem& hub, const RecommendPackItemRecord& row) {
    if (row.type == "GUN") return hub.CheckHaveGun(ZSystem::GetGunID(row.item));
    if (row.type == "SKIN") {
        const int skin = ZSystem::GetSkinIndex(row.item, row.icon);
        return skin != -1 && hub.IsOwnSkin(row.item, skin);
    }
    if (row.type == "BOOST") {
        const BoostItems boost = BoostOfKey(row.item);
        return hub.GetRemainBoostItemValue(boost) != 0 && hub.GetTimeOfTrialBoost(boost) < 1;
    }
    return true;
}

bool IsOwnedForGood(const RecommendPackItemRecord& row) {
    return row.type == "GUN" || row.type == "SKIN" || (row.type == "BOOST" && IsLasting(BoostOfKey(row.item)));
}

void AddContents(PromoPack& pack, const RecommendPackItemRecord& row) {
    if (row.type == "GUN") {
        if (const int gun = ZSystem::GetGunID(row.item); gun != -1) pack.listGunID.push_back(gun);
    } else if (row.type == "SKIN" || row.type == "SKIN_ONLY") {
        auto& skins = row.type == "SKIN" ? pack.listSkin : pack.listSkinOnly;
        if (const int skin = ZSystem::GetSkinIndex(row.item, row.icon); skin != -1) skins[row.item].push_back(skin);
    } else if (row.type == "BOOST") {
        pack.listBoost.push_back({BoostOfKey(row.item), row.amount});
    }
    for (const auto& [type, amount] : AmountsByType)
        if (row.type == type) pack.*amount = Add(pack.*amount, row.amount);
}

/// A position in `GunInfos::mapGunIds`; 1 when no gun counts.
std::size_t RankOfStrongestGun(const ZSystem& hub, std::span<const int> excludedIds) {
    const std::vector<int>& guns = GunInfos::mapGunIds();
    std::size_t strongest = 1;
    for (std::size_t rank = 0; rank < guns.size(); ++rank)
        if (hub.CheckHaveGun(guns[rank]) && !IsAmong(guns[rank], excludedIds)) strongest = rank;
    return strongest;
}

}  // namespace

bool ZSystem::IsBoughtPackInPromoType(int packID, int packIndex, RecommendPackType type) const {
    return IsAmong(packIndex, MarkedPacks(userData->boughtRecommendPack, packID, type));
}

bool ZSystem::IsBoughtAnyPackInPromoType(int packID, RecommendPackType type) const {
    return !MarkedPacks(userData->boughtRecommendPack, packID, type).empty();
}

bool ZSystem::IsBoughtAllPackInPromoType(int packID, RecommendPackType type) const {
    return AreAllMarked(userData->boughtRecommendPack, packID, type);
}

bool ZSystem::IsBoughtRecommendPack(int packID, RecommendPackType type) const {
    return IsBoughtAnyPackInPromoType(packID, type);
}

void ZSystem::SetBoughtPackInPromoType(int packID, int packIndex, RecommendPackType type) {
    Mark(userData->boughtRecommendPack, packID, packIndex, type);
}

void ZSystem::SetBoughtAllPackInPromoType(int packID, RecommendPackType type) {
    MarkAll(userData->boughtRecommendPack, packID, type);
}

bool ZSystem::IsIgnoredPackInPromoType(int packID, int packIndex, RecommendPackType type) const {
    return IsAmong(packIndex, MarkedPacks(userData->ignoredRecommendPack, packID, type));
}

bool ZSystem::IsIgnoredAnyPackInPromoType(int packID, RecommendPackType type) const {
    return !MarkedPacks(userData->ignoredRecommendPack, packID, type).empty();
}

bool ZSystem::IsIgnoredAllPackInPromoType(int packID, RecommendPackType type) const {
    return AreAllMarked(userData->ignoredRecommendPack, packID, type);
}

bool ZSystem::IsIgnoredRecommendPack(int packID, RecommendPackType type) const {
    return IsIgnoredAnyPackInPromoType(packID, type);
}

void ZSystem::SetIgnoredPackInPromoType(int packID, int packIndex, RecommendPackType type) {
    Mark(userData->ignoredRecommendPack, packID, packIndex, type);
}

void ZSystem::SetIgnoredAllPackInPromoType(int packID, RecommendPackType type) {
    MarkAll(userData->ignoredRecommendPack, packID, type);
}

std::vector<Row<RecommendPackRecord>> ZSystem::GetPromoRecommend(int promoType, RecommendPackType type) const {
    const Row<ConfigRecommendPackItem> items = RecommendPackMng::GetConfigRecommendSet(type).items;
    Rows<RecommendPackRecord> packs = PacksOf(promoType, type);
    std::erase_if(packs, [&](Row<RecommendPackRecord> pack) {
        return IsBoughtPackInPromoType(promoType, pack->index, type) ||
               IsIgnoredPackInPromoType(promoType, pack->index, type) || canSkipPromoPack(pack, items);
    });
    return packs;
}

bool ZSystem::canSkipPromoPack(Row<RecommendPackRecord> pack, Row<ConfigRecommendPackItem> items) const {
    if (!pack || !items) return false;
    bool hasLastingGoods = false;
    for (const Row<RecommendPackItemRecord> row : items->GetListItemByPackID(pack->index)) {
        if (!IsHeld(*this, *row)) return false;
        if (IsOwnedForGood(*row)) hasLastingGoods = true;
    }
    return hasLastingGoods;
}

bool ZSystem::IsOfferSkinExistFromUserStock(int checkId, Row<ConfigRecommend> promotions,
                                            Row<ConfigRecommendPack> packs, Row<ConfigRecommendPackItem> items) const {
    if (!promotions || !packs || !promotions->GetConfigById(checkId)) return false;
    const Rows<RecommendPackRecord> offered = packs->GetListConfigByType(checkId);
    return !offered.empty() && canSkipPromoPack(offered.front(), items);
}

PromoPack ZSystem::GetPromoPackItemsByPackID(int packID, RecommendPackType type) const {
    PromoPack pack;
    const Row<ConfigRecommendPackItem> items = RecommendPackMng::GetConfigRecommendSet(type).items;
    if (!items) return pack;
    for (const Row<RecommendPackItemRecord> row : items->GetListItemByPackID(packID))
        AddContents(pack, AsSoldNow(*row, type));
    return pack;
}

int ZSystem::GetGunID(std::string_view sitem) {
    const Row<ItemConfig> gun = ConfigManager::instance()->configItem()->GetConfigByName(sitem);
    return gun ? gun->idItem : -1;
}

int ZSystem::GetSkinIndex(std::string_view sitem, std::string_view icon) {
    return GetGunID(sitem) == -1 ? -1 : ParseWhole(Split(icon, '_').back()).value_or(-1);
}

void ZSystem::ChangeUserType(int curUserType, int nextUserType) {
    if (userData->userType == curUserType) userData->userType = nextUserType;
}

bool ZSystem::IsSpecialCashPackVisible() const {
    const Date opened{userData->lastTimeOpenSpecialCashPack};
    const auto lifeSeconds = static_cast<double>(ConfigManager::instance()->specialCashPackTimelife);
    return opened != Date::None && Clock::Utc() - ToUtc(opened) < Duration::FromSeconds(lifeSeconds);
}

std::vector<RecommendPackID> ZSystem::GetSpecialCashPackFromUserData() const {
    if (userData->curIdSpecialCashPackByGun <= 0 || !IsSpecialCashPackVisible()) return {};
    return {{.packID = userData->curIdSpecialCashPackByGun, .type = RecommendPackType::SPEICAL_CASH}};
}

std::vector<RecommendPackID> ZSystem::GetSpecialCashPackFullForCheat() {
    std::vector<RecommendPackID> offers;
    const int count = ConfigManager::instance()->configSuggestionCash()->count();
    for (int position = 0; position < count; ++position)
        offers.push_back({.packID = position, .type = RecommendPackType::SPEICAL_CASH});
    return offers;
}

void ZSystem::ResetHistorySpecialCashPack() {
    userData->lastTimeOpenSpecialCashPack = 0;
    userData->curIdSpecialCashPackByGun = -1;
    if (const Ref<GuiPayment> bank = GuiPayment::IfMade()) bank->lbSaleOffCash->SetText("");
}

int ZSystem::GetCashOfferTypeForStrongestGunInStock() const {
    constexpr int Uncounted[] = {GunInfos::Crossbow_001};
    const int rank = static_cast<int>(RankOfStrongestGun(*this, Uncounted));
    return std::max(0, rank - GunInfos::idGunBeginHaveSpecialCashOffer + 1);
}

int ZSystem::GetStrongestGunIdInStock(std::span<const int> excludedIds) const {
    return GunInfos::mapGunIds().at(RankOfStrongestGun(*this, excludedIds));
}

}  // namespace game
