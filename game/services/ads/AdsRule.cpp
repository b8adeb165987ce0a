#include "game/services/ads/AdsRule.hpp"

#include "engine/core/Text.hpp"
#include "game/Game.hpp"

namespace game {

AdsRule::AdsRule(std::string_view rules) {
    const std::vector<std::string> parts = Split(rules, ';');
    if (parts.size() < 2) return;
    COEFFICIENT = ParseWhole(parts[1]).value_or(COEFFICIENT);
    for (const std::string& text : Split(parts[0], ','))
        if (const std::optional<int> time = ParseWhole(text)) times.push_back(*time);
}

}  // namespace game
