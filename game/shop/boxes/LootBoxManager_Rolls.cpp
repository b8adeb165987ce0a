/*
 * Turns a box's two rate tables into rewards that are already granted. A roll first books and
 * grants the sure rewards, then draws and grants one reward at a time until the box's count is
 * reached or nothing is left to draw. Each draw weighs the item table by what the player may get
 * at that moment, so the profile is the state that links one draw to the next, and granting must
 * come before the next draw. `LootBoxOpeningUI::Show` saves the profile after the roll.
 */
#include <algorithm>

#include "engine/core/Numbers.hpp"
#include "engine/core/Random.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/gear/ConfigMod.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/offers/KLootBoxConfig.hpp"
#include "game/config/offers/KLootBoxItemRateConfig.hpp"
#include "game/config/offers/KLootBoxModLevelRateConfig.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/services/analytics/DeltaDNATrackingMng.hpp"
#include "game/shop/boxes/BoxRewards.hpp"
#include "game/shop/boxes/LootBoxManager.hpp"
#include "game/shop/mods/ModManager.hpp"

namespace game {
namespace {

using RewardType = GameReward::GameRewardType;

/// Each row's chance is its share of the weights. None when no row has a weight above 0.
template <class Record, class WeightOf>
Row<Record> DrawByWeight(const KConfigDataTable<Record>& table, WeightOf weightOf) {
    // `weightOf` runs in both passes and must answer the same in each, or the draw no longer
    // matches the total. A negative weight counts as 0 in both.
    int total = 0;
    for (const Row<Record> row : table) total = Add(total, std::max(weightOf(*row), 0));
    if (total == 0) return nullptr;

    // Weights 5, 0 and 3 make a total of 8. A draw of 4 falls below 0 at the first row; a draw of
    // 5 becomes 0 there, stays 0 at the second and reaches -3 at the third. A row of weight 0 can
    // therefore not be drawn.
    int draw = Random::Shared().Below(total);
    for (const Row<Record> row : table) {
        draw -= std::max(weightOf(*row), 0);
        if (draw < 0) return row;
    }
    return nullptr;
}

/// Whether the tables know the reward, and the player may get it now.
bool MayGive(const GameReward& reward, bool havereceivedrone) {
    // An owned gun is refused here, which is why a gun granted earlier in the same box cannot be
    // drawn again.
    if (reward.type == RewardType::GUN) return GunOf(reward) && !LootBoxManager::data().guns().Has(reward.rewardId);
    const Row<ModRecord> mod = ModOf(reward);
    return mod && !(havereceivedrone && mod->IsDrone());
}

// Levels above `maxlevel` are not left out of the draw: their chance falls to `maxlevel` itself.
// With a cap of 3, a drawn 5 gives 3. Without a row of positive weight the level is 1.
int DrawLevel(const KLootBoxModLevelRateConfig& levelRates, const ModRecord& mod, int maxlevel) {
    const auto drawn = DrawByWeight(levelRates, [&](const KLootBoxModLevelRateRecord& row) {
        return mod.IsUpgradeable() ? row.rate_upgradablemod : row.rate_limitedtimemod;
    });
    return drawn ? std::min(drawn->level, maxlevel) : 1;
}

// For a mod, `amount` carries its level, as `GetRewardOneRoll` sets it; for a gun it is not used.
void GrantReward(const GameReward& reward) {
    if (reward.type == RewardType::MOD) return ModManager::Instance().ReceiveMod(reward.rewardId, reward.amount);
    ZSystem::instance()->GiveGun(reward.rewardId);
}

/// Books a bought box towards its sure drone and its sure gun, and gives those of them that are due with it.
std::vector<GameReward> CountTowardsSureRewards(const KLootBox& box, bool forceDrone, bool forceGun) {
    UserData& profile = LootBoxManager::data();
    const GameReward drone{RewardType::MOD, box.forcedDroneId, 1}, gun{RewardType::GUN, box.forcedGunId, 1};
    std::vector<GameReward> due;
    if (forceDrone && box.canForceGetDrone() && ModOf(drone)) {
        profile.getDroneFromLootBox.push_back(box.id);
        due.push_back(drone);
    }
    // The counter is raised last in the chain, so a box counts only if it is flagged, may force a
    // gun and names a known one. The test is for equality: with a step of 10 the tenth box gives
    // the gun and an eleventh count does not.
    if (forceGun && box.canForceGetGun() && GunOf(gun) && ++profile.getGunFromLootBox[box.id] == box.stepToForceGetGun)
        due.push_back(gun);
    return due;
}

// The member pointer picks which of the box's two table names is looked up, so both getters share
// this path. An unknown box id gives none.
template <class Table>
Row<Table> RatesOf(int boxId, std::string KLootBox::*tableName) {
    ConfigManager& tables = *ConfigManager::instance();
    const Row<KLootBox> box = tables.configKLootBox()->GetLootBox(boxId);
    return box ? tables.GetConfigByName<Table>((*box).*tableName) : nullptr;
}

}  // namespace

Row<KLootBoxItemRateConfig> LootBoxManager::GetKLootBoxItemRateConfig(int boxId) {
    return RatesOf<KLootBoxItemRateConfig>(boxId, &KLootBox::itemRateConfigName);
}

Row<KLootBoxModLevelRateConfig> LootBoxManager::GetKLootBoxModLevelRateConfig(int boxId) {
    return RatesOf<KLootBoxModLevelRateConfig>(boxId, &KLootBox::modLevelRateConfigName);
}

bool LootBoxManager::HasContents(const KLootBox& box) {
    const Row<KLootBoxItemRateConfig> itemRates = GetKLootBoxItemRateConfig(box.id);
    return itemRates && itemRates->GetTotalPercent() > 0 && GetKLootBoxModLevelRateConfig(box.id);
}

// Both tables are dereferenced unchecked, so `HasContents` must hold for the box before this call.
std::vector<GameReward> LootBoxManager::OpenLootbox(const KLootBox& box, bool forceDrone, bool forceGun) {
    return OpenLootbox(box, *GetKLootBoxItemRateConfig(box.id), *GetKLootBoxModLevelRateConfig(box.id), forceDrone,
                       forceGun);
}

std::vector<GameReward> LootBoxManager::OpenLootbox(const KLootBox& box, const KLootBoxItemRateConfig& itemRates,
                                                    const KLootBoxModLevelRateConfig& levelRates, bool forceDrone,
                                                    bool forceGun) {
    // The sure rewards are part of this count: with a count of 3 and a sure drone, two rewards are
    // rolled. If more are due than the count, they are all given and nothing is rolled.
    const int count = Random::Shared().Below(box.numDropMin, box.numDropMax);
    std::vector<GameReward> rewards = CountTowardsSureRewards(box, forceDrone, forceGun);
    for (const GameReward& reward : rewards) GrantReward(reward);

    // Each is granted before the next is drawn, so that no gun comes twice.
    while (std::ssize(rewards) < count) {
        // Worked out afresh for each draw, and from the whole list, so that a sure drone also bars
        // a rolled one.
        const bool havereceivedrone = std::ranges::any_of(rewards, [](const GameReward& given) {
            const Row<ModRecord> mod = ModOf(given);
            return mod && mod->IsDrone();
        });
        const std::optional<GameReward> reward = GetRewardOneRoll(itemRates, levelRates, havereceivedrone);
        // Trying again would not help, since a failed draw changes neither the profile nor the
        // list.
        if (!reward) break;
        GrantReward(rewards.emplace_back(*reward));
    }
    DeltaDNATrackingMng::SendLogBuyLootBoxByGold(rewards);
    return rewards;
}

std::optional<GameReward> LootBoxManager::GetRewardOneRoll(const KLootBoxItemRateConfig& itemRates,
                                                           const KLootBoxModLevelRateConfig& levelRates,
                                                           bool havereceivedrone) {
    // What the player may not get weighs 0, and its chance is shared out among the rest. With
    // weights 60 and 40, owning the gun that has the 60 makes the other row certain.
    const auto drawn = DrawByWeight(itemRates, [&](const KLootBoxItemRateRecord& row) {
        return MayGive({row.itemType, row.itemid}, havereceivedrone) ? row.rate : 0;
    });
    if (!drawn) return std::nullopt;

    GameReward reward{drawn->itemType, drawn->itemid, 1};
    if (const Row<ModRecord> mod = ModOf(reward)) reward.amount = DrawLevel(levelRates, *mod, drawn->maxlevel);
    return reward;
}

}  // namespace game
