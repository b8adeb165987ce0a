/*
 * Finds the season reward for a final rank and words the ranks of a row for display. Loading
 * parses each row's `Rank` text once into `placesOf`, which runs parallel to `records`;
 * GetConfigByRank walks both by the same position. A row covers one rank, a range of ranks or a
 * range of shares, and a range counts as ranks when its low end is at least 1.
 */
#include "game/config/seasons/ConfigGlobalRankingReward.hpp"

#include <cmath>

#include "engine/core/Numbers.hpp"
#include "engine/core/Text.hpp"

namespace game {
namespace {

using Range = ConfigGlobalRankingReward::Range;

std::optional<Range> RangeOf(const std::vector<std::string>& pieces) {
    // One piece is the normal form of a single rank, so it gives no range and no log entry.
    if (pieces.size() != 2) return std::nullopt;
    const auto low = ParseReal(pieces[0]), high = ParseReal(pieces[1]);
    if (low && high) return Range{*low, *high};
    Log::Once("\"{}|{}\" is no range of ranks", pieces[0], pieces[1]);
    return std::nullopt;
}

/// How far down a rank stands among the players below `lastFixedRank`, rounded up to a whole percent.
float ShareOfField(float rank, float total, float lastFixedRank) {
    // Rank 25 of 210 with 10 fixed ranks is 15 / 200 = 7.5%, rounded up to 0.08. Rounding closes
    // the gaps between ranges in whole percents: 10.5% falls in 0.11|0.5 and not between it and
    // 0.01|0.1.
    return std::ceil((rank - lastFixedRank) / (total - lastFixedRank) * 100) / 100;
}

}  // namespace

void ConfigGlobalRankingRewardRecord::Describe(ClassList<ConfigGlobalRankingRewardRecord>& it) {
    FIELDS(Rank, ItemType1, ItemQty1, ItemType2, ItemQty2, gunPicName);
}

std::string ConfigGlobalRankingRewardRecord::RankToDisplay() const {
    const std::vector<std::string> pieces = SplitNonEmpty(Rank, '|');
    if (pieces.size() == 1) return pieces[0];

    const std::optional<Range> range = RangeOf(pieces);
    if (!range) return "";
    if (range->IsOfRanks()) return Fill("#{0} - #{1}", range->low, range->high);
    // A share times 100 can miss the whole number slightly in float, hence the rounding.
    return Fill("{0}% - {1}%", Nearest(range->low * 100), Nearest(range->high * 100));
}

ConfigGlobalRankingReward::ConfigGlobalRankingReward() : KConfigDataTable("ConfigGolbalRankingReward") {}

void ConfigGlobalRankingReward::OnDataLoaded() {
    placesOf.clear();
    for (const auto row : records) {
        const std::vector<std::string> pieces = SplitNonEmpty(row->Rank, '|');
        const auto rank = pieces.size() == 1 ? ParseWhole<std::int64_t>(pieces[0]) : std::nullopt;
        // Every row gets an entry, even an unreadable one, to keep the positions in step with
        // `records`.
        placesOf.push_back({.rank = rank.value_or(0), .range = RangeOf(pieces)});
    }
}

Row<ConfigGlobalRankingRewardRecord> ConfigGlobalRankingReward::GetConfigByRank(std::int64_t rank,
                                                                                std::int64_t total) const {
    // Rank 0 marks entries without a single rank, so it must not reach the comparison below.
    if (rank < 1) return nullptr;
    const auto place = static_cast<float>(rank);
    float lastFixedRank = 0;
    for (std::size_t i = 0; i < placesOf.size(); ++i) {
        if (placesOf[i].rank == rank) return records[i];
        const std::optional<Range>& range = placesOf[i].range;
        if (!range) continue;
        // Shares are measured below the last range of ranks seen so far, so those rows must come
        // before the share rows. Single ranks do not move this limit.
        if (range->IsOfRanks()) lastFixedRank = range->high;
        const float standing =
            range->IsOfRanks() ? place : ShareOfField(place, static_cast<float>(total), lastFixedRank);
        if (range->Holds(standing)) return records[i];
    }
    return nullptr;
}

Rows<ConfigGlobalRankingRewardRecord> ConfigGlobalRankingReward::GetAllGroupRankConfigs() const {
    return AllWhere([](const ConfigGlobalRankingRewardRecord& row) { return Contains(row.Rank, "|"); });
}

}  // namespace game
