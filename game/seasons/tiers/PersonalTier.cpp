/*
 * Turns the records of a reward table into the tiers of a personal ladder, in the order of the
 * table, splitting each tier's reward text into kinds and amounts.
 */
#include "game/seasons/tiers/PersonalTier.hpp"

#include <array>
#include <string>
#include <utility>

#include "engine/core/Text.hpp"
#include "game/config/seasons/ConfigTierRankingReward.hpp"

namespace game {

void PersonalTier::Init(const TierRankingRewardRecord& record) {
    tier = record.Tier;
    dna = record.DNA;
    rewards.clear();
    // "gold:50|aid:2" gives GOLD 50 and ITEM_AIDKIT 2. An entry "gold" is dropped silently, while
    // "gold:x" is dropped with a log line.
    for (const std::string& entry : Split(record.Reward, '|')) {
        const std::vector<std::string> parts = Split(entry, ':');
        if (parts.size() != 2) continue;
        if (const auto count = ParseWhole<int>(parts[1])) {
            rewards.push_back({ConvertRewardNameToType(parts[0]), *count});
        } else {
            Log::Once("Tier {} has a reward without an amount: {}", tier, entry);
        }
    }
}

LazyEventRewardEnum PersonalTier::ConvertRewardNameToType(std::string_view name) {
    using enum LazyEventRewardEnum;
    constexpr std::pair<std::string_view, LazyEventRewardEnum> Names[] = {
        {"gold", GOLD}, {"medal", MEDAL}, {"grenade", ITEM_GRENADE}, {"aid", ITEM_AIDKIT}, {"gun", GUN}};
    for (const auto& [known, kind] : Names)
        if (known == name) return kind;
    return CASH;
}

void PersonalTierRanking::Init(const std::vector<Row<TierRankingRewardRecord>>& records) {
    static Static<int> editions;
    // One count serves all ladders, so a screen can tell that its ladder was made anew by
    // comparing numbers.
    edition = ++*editions;
    tiers.clear();
    for (const Row<TierRankingRewardRecord> record : records) tiers.emplace_back().Init(*record);
}

}  // namespace game
