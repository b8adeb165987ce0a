#include "game/missions/requirements/UpgradeAdvice.hpp"

#include <algorithm>
#include <optional>
#include <tuple>

#include "engine/core/Enum.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/core/Text.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigGunParts.hpp"
#include "game/shop/guns/ControlWeaponStats.hpp"
#include "game/shop/guns/GunPowerCalculator.hpp"

namespace game {
namespace {

GunPowerCalculator StatsOf(const InfoGun& gun) {
    GunPowerCalculator stats(gun.gun_id, gun.part_levels);
    stats.Calculate();
    return stats;
}

Row<PartInfosPerGun> PartTableOf(int gunId) {
    return ConfigManager::instance()->configGunParts()->GetPartInfosByGunId(gunId);
}

bool IsBelowBest(const InfoGun& gun, GunPartType part) {
    return gun.LevelOf(part) < PartTableOf(gun.gun_id)->NumPartLevelsWithoutMedal(part);
}

PartUpgradeInfo NextLevelOf(const InfoGun& gun, GunPartType part, std::span<const BattleRequirement> requirements) {
    InfoGun upgraded = gun;
    const auto& shopOrder = UpgradeAdvice::GunPartIndexMapInShop;
    PartUpgradeInfo upgrade{.type = part,
                            .level = ++upgraded.LevelOf(part),
                            .indexInShop = static_cast<int>(std::ranges::find(shopOrder, part) - shopOrder.begin())};
    if (const Row<GunPart> row = PartTableOf(gun.gun_id)->GetGunPartByLevel(part, upgrade.level)) {
        upgrade.cashPrice = row->cash;
        upgrade.goldPrice = row->gold;
    }

    const GunPowerCalculator before = StatsOf(gun), after = StatsOf(upgraded);
    for (const BattleRequirement& requirement : requirements) {
        const std::optional<GunStats> stat = ControlWeaponStats::StatAskedBy(requirement);
        if (!stat) continue;
        const StatUpgradeInfo gain{*stat, ControlWeaponStats::ShownValue(before, *stat),
                                   ControlWeaponStats::ShownValue(after, *stat), requirement.value};
        if (gain.DeltaValue() <= 0) continue;
        upgrade.statUpgradeInfoList.push_back(gain);
        if (gain.Passed()) ++upgrade.passedStatNum;
    }
    return upgrade;
}

/// Of the stats that both raise: by how much `a` ends above `b` in the first where they end a whole point apart.
int LeadInSharedStat(const PartUpgradeInfo& a, const PartUpgradeInfo& b) {
    for (const StatUpgradeInfo& ofA : a.statUpgradeInfoList) {
        for (const StatUpgradeInfo& ofB : b.statUpgradeInfoList) {
            const int lead = ofA.stat == ofB.stat ? Nearest(ofA.nextValue - ofB.nextValue) : 0;
            if (lead != 0) return lead;
        }
    }
    return 0;
}

bool IsBetterUpgrade(const PartUpgradeInfo& a, const PartUpgradeInfo& b) {
    const auto cost = [](const PartUpgradeInfo& part) { return std::tie(part.level, part.cashPrice, part.goldPrice); };
    if (cost(a) != cost(b)) return cost(a) < cost(b);
    if (const int lead = LeadInSharedStat(a, b); lead != 0) return lead > 0;
    if (a.statUpgradeInfoList.size() != b.statUpgradeInfoList.size())
        return a.statUpgradeInfoList.size() > b.statUpgradeInfoList.size();
    return a.indexInShop < b.indexInShop;
}

}  // namespace

std::string StatUpgradeInfo::ToString() const {
    return Fill("stat:{0}|curValue:{1}|nextValue:{2}|requireValue:{3}|deltaValue:{4}|", NameOf(stat), curValue,
                nextValue, requireValue, DeltaValue());
}

std::string PartUpgradeInfo::ToString() const {
    return Fill("type:{0}|level:{1}|cashPrice:{2}|goldPrice:{3}|indexInShop:{4}|passedStatNum:{5}|statNum:{6}|",
                NameOf(type), level, cashPrice, goldPrice, indexInShop, passedStatNum, statUpgradeInfoList.size());
}

GunPowerCalculator UpgradeAdvice::StatsAtBest(int gunId) {
    InfoGun best{.gun_id = gunId};
    for (const GunPartType part : GunPartIndexMapInShop)
        best.LevelOf(part) = PartTableOf(gunId)->NumPartLevelsWithoutMedal(part);
    return StatsOf(best);
}

bool UpgradeAdvice::HasPartToUpgrade(const InfoGun& gun) {
    return std::ranges::any_of(GunPartIndexMapInShop, [&](GunPartType part) { return IsBelowBest(gun, part); });
}

bool UpgradeAdvice::CanReach(int gunId, std::span<const BattleRequirement> requirements) {
    const GunPowerCalculator best = StatsAtBest(gunId);
    return std::ranges::all_of(requirements, [&](const BattleRequirement& requirement) {
        const std::optional<GunStats> stat = ControlWeaponStats::StatAskedBy(requirement);
        return !stat || ControlWeaponStats::ShownValue(best, *stat) >= requirement.value;
    });
}

std::vector<PartUpgradeInfo> UpgradeAdvice::HelpfulUpgrades(const InfoGun& gun,
                                                            std::span<const BattleRequirement> requirements) {
    std::vector<PartUpgradeInfo> helpful;
    for (int index = 0; index < static_cast<int>(GunPartType::Total); ++index) {
        const auto part = static_cast<GunPartType>(index);
        if (!IsBelowBest(gun, part)) continue;
        PartUpgradeInfo upgrade = NextLevelOf(gun, part, requirements);
        if (!upgrade.statUpgradeInfoList.empty()) helpful.push_back(std::move(upgrade));
    }
    return helpful;
}

std::vector<PartUpgradeInfo> UpgradeAdvice::GetPassedParts(std::vector<PartUpgradeInfo> parts) {
    std::erase_if(parts, [](const PartUpgradeInfo& part) { return part.passedStatNum == 0; });
    std::ranges::stable_sort(parts, [](const PartUpgradeInfo& a, const PartUpgradeInfo& b) {
        return a.passedStatNum != b.passedStatNum ? a.passedStatNum > b.passedStatNum : IsBetterUpgrade(a, b);
    });
    return parts;
}

std::vector<PartUpgradeInfo> UpgradeAdvice::GetBestParts(std::vector<PartUpgradeInfo> parts) {
    if (parts.empty()) return parts;
    std::ranges::stable_sort(parts, IsBetterUpgrade);
    std::erase_if(parts, [lowest = parts.front().level](const PartUpgradeInfo& part) { return part.level != lowest; });
    return parts;
}

GunPartType UpgradeAdvice::BestOf(const std::vector<PartUpgradeInfo>& parts) {
    if (parts.empty()) return GunPartType::Ammo;
    const std::vector<PartUpgradeInfo> passing = GetPassedParts(parts);
    return passing.empty() ? GetBestParts(parts).front().type : passing.front().type;
}

}  // namespace game
