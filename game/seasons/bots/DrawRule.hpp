#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/Random.hpp"
#include "game/Game.hpp"

namespace game {

/// Draws one of the rules by its `percent`; none when the draw lies past their sum.
template <class Rule>
const Rule* DrawRule(const std::vector<Rule>& rules) {
    const int draw = Random::Shared().Below(100);
    std::int64_t sum = 0;
    for (const Rule& rule : rules)
        if ((sum += rule.percent) > draw) return &rule;
    return nullptr;
}

}  // namespace game
