#pragma once

#include <array>
#include <string_view>

#include "engine/core/Date.hpp"
#include "game/Game.hpp"

namespace game {

/// Decides whether pack cards show the labels of the store's sale.
struct StoreSaleoffController {
    static constexpr std::array<std::string_view, 1> effectCountries{"IN"};

    /// The sale's first moment, and the first one after it, by the device's clock.
    static Date m_dStartEventTime() { return Date::Of(2016, 10, 14); }
    static Date m_dEndEventTime() { return Date::Of(2016, 11, 3); }

    /// The labels are switched off, whatever the country and the date.
    static bool IsShowLabelSaleoff() { return false; }

    /// Whether the player is in a country of the sale; a developer is everywhere.
    static bool IsValidCountries();
    static bool IsValidEventTime();
};

}  // namespace game
