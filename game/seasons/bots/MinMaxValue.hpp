#pragma once

#include <string_view>

#include "engine/core/Value.hpp"
#include "game/Game.hpp"

namespace game {

/// What a bot's rule gives for a range of numbers.
struct MinMaxValue {
    int min = 0;
    int max = 0;
    int value = 0;

    /// From a JSON object with the members "rMin", "rMax" and `valueKey`.
    MinMaxValue(const Value& object, std::string_view valueKey)
        : min(object["rMin"].ToInt()), max(object["rMax"].ToInt()), value(object[valueKey].ToInt()) {}
};

}  // namespace game
