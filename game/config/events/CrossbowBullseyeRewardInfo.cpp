/*
 * Turns the packed reward texts of a bullseye ring into the rewards of one hit. The texts are cut
 * at "&" into entries that each give something, and an entry is cut at "|" into alternatives, of
 * which one is drawn by its rate. The drawn amounts are then summed by type, so a type named in
 * two entries comes out once. Texts whose pieces do not pair up give nothing, and an amount that
 * cannot be read is logged and left out.
 */
#include "game/config/events/CrossbowBullseyeRewardInfo.hpp"

#include <map>

#include "engine/core/Numbers.hpp"
#include "engine/core/Random.hpp"
#include "engine/core/Text.hpp"
#include "game/framework/CDebug.hpp"

namespace game {
namespace {

/// The three columns of a row, or of one of its entries, cut into pieces that belong together.
struct Pieces {
    std::vector<std::string> types, rates, amounts;
};

/// Gives no pieces when the three texts disagree about their number.
Pieces Cut(std::string_view type, std::string_view rate, std::string_view amount, char separator) {
    Pieces pieces{SplitNonEmpty(type, separator), SplitNonEmpty(rate, separator), SplitNonEmpty(amount, separator)};
    const std::size_t count = pieces.types.size();
    // The three lists are later read with one shared place, so lists of unequal length must not
    // get through: two types with a single rate give empty pieces.
    return pieces.rates.size() == count && pieces.amounts.size() == count ? pieces : Pieces{};
}

/// None for a text that is no number, which is logged.
std::optional<int> NumberIn(std::string_view piece) {
    const std::optional<int> number = ParseWhole(piece);
    if (!number) Log::Once("CrossbowBullseyeRewardInfo: \"{}\" is no whole number", piece);
    return number;
}

/// What the rates leave of 100 goes to the first alternative.
std::size_t DrawAlternative(const std::vector<std::string>& rates) {
    // A lone alternative is certain, so its rate is not even read.
    if (rates.size() == 1) return 0;
    // The draw starts at 1, so a rate of 0 cannot win at the first place by itself. With rates 30
    // and 50, a draw of 20 takes the first, 60 takes the second because the sum has reached 80,
    // and 95 passes both and falls back to the first.
    const int draw = Random::Shared().Between(1, 100);
    int sum = 0;
    for (std::size_t place = 0; place < rates.size(); ++place) {
        sum = Add(sum, NumberIn(rates[place]).value_or(0));
        if (sum >= draw) return place;
    }
    return 0;
}

}  // namespace

void CrossbowBullseyeRewardInfoRecordLite::PrintInfo() const {
    CDebug::Log("CrossbowBullseyeRewardInfoRecordLite:\n--- Type:{}\n--- Amount:{}", Type, Amount);
}

void CrossbowBullseyeRewardInfoRecord::Describe(ClassList<CrossbowBullseyeRewardInfoRecord>& it) {
    FIELDS(ColorId, Color, Type, Rate, Amount);
}

void CrossbowBullseyeRewardInfoRecord::PrintInfo() const {
    CDebug::Log(
        "CrossbowBullseyeRewardInfoRecord:\n--- ColorId:{}\n--- Color:{}\n--- Type:{}\n--- Rate:{}\n--- Amount:{}",
        ColorId, Color, Type, Rate, Amount);
}

CrossbowBullseyeRewardInfo::CrossbowBullseyeRewardInfo() : KConfigDataTable("CrossbowBullseyeRewardInfo") {}

void CrossbowBullseyeRewardInfo::OnDataLoaded() {
    // A trial draw shows faulty numbers at loading instead of in the battle.
    for (const auto ring : records) {
        ring->PrintInfo();
        for (const auto& reward : GetItemsById(ring->ColorId)) reward.PrintInfo();
    }
}

Row<CrossbowBullseyeRewardInfoRecord> CrossbowBullseyeRewardInfo::GetRecordsById(int id) const {
    return FirstWhere([&](const CrossbowBullseyeRewardInfoRecord& ring) { return ring.ColorId == id; });
}

// For the types "MONEY&GOLD|ARROW", rates "100&40|60" and amounts "50&1|2", a hit gives 50 MONEY
// and one draw for the second entry: 30 adds 1 GOLD, 70 adds 2 ARROW.
std::vector<CrossbowBullseyeRewardInfoRecordLite> CrossbowBullseyeRewardInfo::GetItemsById(int id) const {
    const auto ring = GetRecordsById(id);
    if (!ring) return {};

    std::map<std::string, int> amountByType;
    const auto add = [&](const std::string& type, std::string_view amount) {
        // The number is checked before the map is touched, since looking a type up there would
        // already create it with an amount of 0.
        if (const std::optional<int> gain = NumberIn(amount)) amountByType[type] = Add(amountByType[type], *gain);
    };
    const Pieces entries = Cut(ring->Type, ring->Rate, ring->Amount, '&');
    // The size is tested first because there may be no entry at all. A single plain entry is given
    // without any draw.
    const bool isSingle = entries.types.size() == 1 && !Contains(entries.types[0], "|");
    if (isSingle) add(entries.types[0], entries.amounts[0]);
    for (std::size_t entry = 0; entry < entries.types.size() && !isSingle; ++entry) {
        const Pieces alternatives = Cut(entries.types[entry], entries.rates[entry], entries.amounts[entry], '|');
        // Skips only the entry whose parts disagree; the others still count. It also keeps an
        // empty list from the draw, whose fallback place 0 would not exist.
        if (alternatives.types.empty()) continue;
        const std::size_t drawn = DrawAlternative(alternatives.rates);
        add(alternatives.types[drawn], alternatives.amounts[drawn]);
    }

    std::vector<CrossbowBullseyeRewardInfoRecordLite> rewards;
    for (const auto& [type, amount] : amountByType) rewards.push_back({type, amount});
    return rewards;
}

}  // namespace game
