#pragma once

#include <string_view>

#include "engine/core/Value.hpp"
#include "game/Game.hpp"

namespace game {

/// One outcome of a bot's rule, and its chance.
struct PercentValue {
    int percent = 0;
    int value = 0;

    /// From a JSON object with the members "percent" and `valueName`.
    PercentValue(const Value& object, std::string_view valueName)
        : percent(object["percent"].ToInt()), value(object[valueName].ToInt()) {}
};

}  // namespace game
