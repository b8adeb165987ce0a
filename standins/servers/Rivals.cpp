#include "standins/servers/Rivals.hpp"

#include <algorithm>
#include <cmath>

#include <fmt/format.h>

#include "engine/core/Random.hpp"

namespace standins {
namespace {

constexpr int HighestGunLevel = 5;
constexpr int HighestGearLevel = 10;

std::vector<std::string> TextsIn(const Value& list) {
    std::vector<std::string> texts;
    for (const Value& text : list.List()) texts.push_back(text.ToText());
    return texts;
}

std::vector<std::vector<std::string>> SetsIn(const Value& list) {
    std::vector<std::vector<std::string>> sets;
    for (const Value& set : list.List()) sets.push_back(TextsIn(set));
    return sets;
}

template <class T>
const T& ByStrength(const std::vector<T>& weakestFirst, double strength) {
    const auto place = static_cast<std::size_t>(strength * static_cast<double>(weakestFirst.size()));
    return weakestFirst.at(std::min(place, weakestFirst.size() - 1));
}

/// Players score in whole battles: the first on the first day, the last before the season ends.
int ScoreSoFar(Random& chance, int finalScore, double share) {
    const int battles = chance.Between(5, 40);
    const double headStart = chance.Unit();
    const int played = 1 + static_cast<int>((battles - 1) * share + headStart);
    return std::max(1, static_cast<int>(std::int64_t{finalScore} * std::min(played, battles) / battles));
}

}  // namespace

Rivals Rivals::FromJson(const Value& json) {
    Rivals rivals;
    rivals.firstNames = TextsIn(json["firstNames"]);
    rivals.lastNames = TextsIn(json["lastNames"]);
    rivals.countries = TextsIn(json["countries"]);
    rivals.guns = SetsIn(json["guns"]);
    rivals.gear = SetsIn(json["gear"]);
    return rivals;
}

std::vector<RankedPlayer> Rivals::Ranking(std::uint64_t season, double share, int bestScore) const {
    std::vector<RankedPlayer> players(firstNames.size() * lastNames.size());
    for (std::size_t index = 0; RankedPlayer & player : players) {
        const std::uint64_t seed = season * players.size() + index;
        Random chance(seed);
        const double talent = chance.Unit();
        const int finalScore = static_cast<int>(bestScore * std::pow(talent, 4));  // few are very good
        player = {NameOf(index++), ScoreSoFar(chance, finalScore, share), LoadoutOf(seed, talent)};
    }
    std::ranges::stable_sort(players, std::greater(), &RankedPlayer::score);
    return players;
}

std::string Rivals::NameOf(std::size_t index) const {
    // Each pair of names comes once.
    const std::size_t first = index % firstNames.size(), last = (index / firstNames.size() + first) % lastNames.size();
    return fmt::format("{}{}_{}", firstNames[first], lastNames[last], countries[index * 7 % countries.size()]);
}

std::string Rivals::LoadoutOf(std::uint64_t seed, double strength) const {
    Random chance(~seed);
    const int aidKits = chance.Between(1, 4), grenades = chance.Between(1, 6);
    std::string text = fmt::format("{};{}", aidKits, grenades);
    for (const std::string& gun : ByStrength(guns, strength))
        text += fmt::format(";{}:{}", gun, chance.Between(0, HighestGunLevel));
    for (const std::string& item : ByStrength(gear, strength))
        text += fmt::format(";{}:{}", item, chance.Between(1, HighestGearLevel));
    return text;
}

}  // namespace standins
