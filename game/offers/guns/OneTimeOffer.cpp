#include "game/offers/guns/OneTimeOffer.hpp"

#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/seasons/WorldOpsManager.hpp"
#include "game/shop/boxes/LootBoxManager.hpp"

namespace game {
namespace {

// The shares of its price, in percent, at which a tried gun may be offered.
constexpr int LowestTrialShare = 20, HighestTrialShare = 90, TrialShareStep = 10;

Row<ItemConfig> GunStillToGet(int gunId) {
    if (ZSystem::instance()->CheckHaveGun(gunId)) return nullptr;
    return ConfigManager::instance()->configItem()->GetConfigByID(gunId);
}

std::optional<OneTimeOffer> OfferFrom(const std::optional<RecommendGunInfo>& record) {
    using enum PriceType;
    const Row<ItemConfig> gun = record ? GunStillToGet(record->gunId) : nullptr;
    if (!gun || record->offerRate == 0) return {};
    if (record->priceType != PriceTypePay && record->priceType != PriceTypeGame) return {};
    return OneTimeOffer{.gun = gun,
                        .price = {record->priceType, record->offerPrice},
                        .fullPrice = record->priceType == PriceTypeGame ? gun->price : gun->priceUnlock,
                        .percentOff = Nearest(record->offerRate)};
}

}  // namespace

std::optional<OneTimeOffer> OneTimeOffer::AfterMission() { return OfferFrom(Profile().recommendGunInfo); }

std::optional<OneTimeOffer> OneTimeOffer::ForWorldOps() {
    return OfferFrom(ZSystem::instance()->worldOpsManager().recommendGunWOInfo);
}

std::optional<OneTimeOffer> OneTimeOffer::AfterTrial(int gunId) {
    const Row<ItemConfig> tried = GunStillToGet(gunId);
    if (!tried || tried->priceUnlock <= 0 || !IsPending(SaleOffGunType::GUN_TRIAL_SALE_OFF)) return {};
    const auto priceAt = [&](int share) { return static_cast<int>(std::int64_t{share} * tried->priceUnlock / 100); };
    int share = LowestTrialShare;
    while (share < HighestTrialShare && priceAt(share) < ZSystem::instance()->payMoney()) share += TrialShareStep;
    return OneTimeOffer{.gun = tried,
                        .price = {PriceType::PriceTypePay, priceAt(share)},
                        .fullPrice = tried->priceUnlock,
                        .percentOff = 100 - share};
}

std::optional<OneTimeOffer> OneTimeOffer::OfBox(int percentOff) {
    const Row<KLootBox> offered = LootBoxManager::instance()->boxRecommandConfig;
    if (!offered || offered->gold <= 0 || !LootBoxManager::HasContents(*offered)) return {};
    return OneTimeOffer{.box = offered,
                        .price = {PriceType::PriceTypePay, Nearest((100. - percentOff) * offered->gold / 100)},
                        .fullPrice = offered->gold,
                        .percentOff = percentOff};
}

bool OneTimeOffer::IsPending(SaleOffGunType kind) {
    ZSystem& hub = *ZSystem::instance();
    switch (kind) {
    case SaleOffGunType::GUN_RECOMMEND: return hub.userData->recommendGunInfo.has_value();
    case SaleOffGunType::GUN_TRIAL_SALE_OFF: return hub.SaleOffTrialGunId != 0;
    case SaleOffGunType::GUN_RECOMMEND_WO: return hub.worldOpsManager().recommendGunWOInfo.has_value();
    case SaleOffGunType::BOX_RECOMMEND_WO: return static_cast<bool>(LootBoxManager::instance()->boxRecommandConfig);
    }
    return false;
}

void OneTimeOffer::Clear(SaleOffGunType kind) {
    ZSystem& hub = *ZSystem::instance();
    switch (kind) {
    case SaleOffGunType::GUN_RECOMMEND: hub.userData->recommendGunInfo.reset(); break;
    case SaleOffGunType::GUN_TRIAL_SALE_OFF: hub.SaleOffTrialGunId = 0; break;
    case SaleOffGunType::GUN_RECOMMEND_WO: hub.worldOpsManager().recommendGunWOInfo.reset(); break;
    case SaleOffGunType::BOX_RECOMMEND_WO: LootBoxManager::instance()->boxRecommandConfig = nullptr; break;
    }
}

}  // namespace game
