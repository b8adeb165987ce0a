#include "game/seasons/worldops/WorldOpsOffers.hpp"

#include <algorithm>
#include <limits>
#include <tuple>
#include <utility>
#include <vector>

#include "engine/core/Numbers.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/offers/KLootBoxConfig.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/region/RegionMap.hpp"
#include "game/missions/EquipSlots.hpp"
#include "game/missions/RequiredGunClass.hpp"
#include "game/offers/guns/SaleOffGunType.hpp"
#include "game/seasons/WorldOpsManager.hpp"
#include "game/seasons/worldops/GunRule.hpp"
#include "game/shop/boxes/LootBoxManager.hpp"
#include "game/shop/guns/GunPowerCalculator.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/QueuedScreens.hpp"

namespace game {
namespace {

constexpr int Discounts[] = {80, 50};  ///< in percent

/// A gun of World Ops that only a difficulty for all guns recommends.
constexpr int LesserSpecialGun = 2;

struct Candidate {
    Row<ItemConfig> gun;
    int damage = 0, clip = 0;  ///< fully upgraded
};

GunPowerCalculator FullyUpgraded(int gunId) {
    GunPowerCalculator stats(gunId, std::nullopt);
    stats.Calculate();
    return stats;
}

int PriceAt(int discount, int fullPrice) { return Nearest(fullPrice * (100. - discount) / 100); }

bool IsForSale(const ItemConfig& gun) { return gun.levelUnlock >= 0; }

bool FitsDifficulty(const WorldOpsDifficulty& difficulty, const ItemConfig& gun) {
    if (IsOpenToAllGuns(difficulty)) return true;
    // Only a difficulty that asks for a class of guns has offers of its own.
    const RequiredGunClass* wanted = RequiredGunClass::Named(difficulty.gunType);
    return wanted && wanted->gunType == NewGunType{gun.gunType} && IsGunAllowed(difficulty, gun) &&
           gun.gunTypeSpecial != LesserSpecialGun;
}

/// Those whose best damage lies between what this difficulty asks for and what the next one does.
std::vector<Candidate> GunsFor(const WorldOpsDifficulty& difficulty, int tooMuchDamage, const ZSystem& hub) {
    std::vector<Candidate> found;
    const Row<ConfigWeapon> guns = ConfigManager::instance()->configItem();
    for (const Row<ItemConfig> gun : *guns) {
        const bool isFirstGun = gun == guns->records.front();
        if (isFirstGun || !IsForSale(*gun) || hub.CheckHaveGun(gun->idItem) || !FitsDifficulty(difficulty, *gun))
            continue;
        const GunPowerCalculator best = FullyUpgraded(gun->idItem);
        if (best.damage >= difficulty.damageRequired && best.damage < tooMuchDamage)
            found.push_back({gun, best.damage, best.mag_size});
    }
    std::ranges::stable_sort(found, std::greater(), [](const Candidate& candidate) {
        return std::tuple(candidate.gun->gunTypeSpecial, candidate.damage, candidate.clip);
    });
    return found;
}

std::optional<RecommendGunInfo> OfferOf(const ItemConfig& gun, const ZSystem& hub) {
    using enum PriceType;
    for (const int discount : Discounts) {
        for (const auto& [currency, money, fullPrice] : {std::tuple(PriceTypePay, hub.payMoney(), gun.priceUnlock),
                                                         std::tuple(PriceTypeGame, hub.gameMoney(), gun.price)}) {
            const int price = PriceAt(discount, fullPrice);
            if (money >= price) continue;
            return RecommendGunInfo{.gunId = gun.idItem,
                                    .priceType = currency,
                                    .offerRate1 = static_cast<float>(Discounts[0]),
                                    .offerRate2 = static_cast<float>(Discounts[1]),
                                    .offerRate = static_cast<float>(discount),
                                    .offerPrice = price};
        }
    }
    return std::nullopt;
}

std::vector<Row<KLootBox>> BoxesByPrice() {
    std::vector<Row<KLootBox>> boxes;
    for (const Row<KLootBoxConfig> table :
         {KLootBoxConfig::OfRunningEvent(), ConfigManager::instance()->configKLootBox()}) {
        if (!table) continue;
        for (const Row<KLootBox> box : *table)
            if (LootBoxManager::HasContents(*box)) boxes.push_back(box);
    }
    std::ranges::stable_sort(boxes, {}, [](Row<KLootBox> box) { return box->gold; });
    return boxes;
}

void QueueOffer(PopupCall open) { QueueScreen(POPUP_NAME::RECOMMENDGUN, DISPLAY_TYPE::ANYWHERE, std::move(open)); }

/// Whether the check is due after this many battles, and has not run since the last of them. From then on it has.
bool IsCheckDue(int battles, int firstTime, int secondTime, bool& hasRun) {
    return (battles == firstTime || battles == secondTime) && !std::exchange(hasRun, true);
}

/// The popup is told what the region map has selected, and the difficulty, if the season still has it.
void OpenGunOffer(int difficultyId) {
    std::vector<WorldOpsDifficulty>& difficulties = ZSystem::instance()->worldOpsManager().difficultys;
    const auto found = std::ranges::find(difficulties, difficultyId, &WorldOpsDifficulty::id);
    const Ref<RegionMap> map = RegionMap::instance();
    if (found == difficulties.end() || !map) return ReleasePopupQueue();
    GuiManager::instance()->Open(ScreenId::recommendGunController,
                                 {SaleOffGunType::GUN_RECOMMEND_WO, map->GetCurMissionId(), map->GetCurMissionType(),
                                  map->GetCurRegionId(), Row<WorldOpsDifficulty>(&*found)});
}

}  // namespace

std::optional<GunForDifficulty> FindGunOffer(ZSystem& hub) {
    const std::vector<WorldOpsDifficulty>& difficulties = hub.worldOpsManager().difficultys;
    const int ownBest = FullyUpgraded(GunInSlot(FirstSlot)).damage;
    const auto next = std::ranges::find_if(
        difficulties, [&](const WorldOpsDifficulty& difficulty) { return difficulty.damageRequired > ownBest; });
    if (next == difficulties.end()) return std::nullopt;

    const auto after = next + 1;
    const int tooMuch = after == difficulties.end() ? std::numeric_limits<int>::max() : after->damageRequired;
    for (const Candidate& candidate : GunsFor(*next, tooMuch, hub))
        if (const auto offer = OfferOf(*candidate.gun, hub)) return GunForDifficulty{*offer, next->id};
    return std::nullopt;
}

std::optional<int> ChooseBoxOffer(const ZSystem& hub) {
    Row<KLootBox>& offered = LootBoxManager::instance()->boxRecommandConfig;
    offered = nullptr;
    for (const int discount : Discounts) {
        for (const Row<KLootBox> box : BoxesByPrice()) {
            if (PriceAt(discount, box->gold) <= hub.payMoney()) continue;
            offered = box;
            return discount;
        }
    }
    return std::nullopt;
}

void CheckGunOffer() {
    ZSystem& hub = *ZSystem::instance();
    WorldOpsManager& season = hub.worldOpsManager();
    if (!IsCheckDue(season.missionCounter, 2, 5, season.checkRecommendGunWO)) return;
    const std::optional<GunForDifficulty> found = FindGunOffer(hub);
    if (!found) return;
    season.recommendGunWOInfo = found->offer;
    QueueOffer(Unowned([difficulty = found->difficultyId] { OpenGunOffer(difficulty); }));
}

void CheckBoxOffer() {
    ZSystem& hub = *ZSystem::instance();
    WorldOpsManager& season = hub.worldOpsManager();
    if (!IsCheckDue(season.missionCounter, 1, 4, season.checkRecommendBoxWO)) return;
    if (const std::optional<int> discount = ChooseBoxOffer(hub)) {
        QueueOffer(Unowned([percent = *discount] {
            GuiManager::instance()->Open(ScreenId::recommendGunController, {SaleOffGunType::BOX_RECOMMEND_WO, percent});
        }));
    }
}

}  // namespace game
