#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Date.hpp"
#include "game/Game.hpp"
#include "game/quests/event_screens/EventItemData.hpp"

namespace game {

/// An item-drop event: battles drop its item up to one day, and the items are good for its exchanges up to another.
struct EventData {
    std::string mapIcon, eventItemIcon;  ///< addresses of pictures

    // Each is the midnight that begins the day, on the device's clock.
    Date startDate;
    Date endDateItemDropping;
    Date endDateExchangingItem;

    float droppingRate = 0;  ///< percent
    std::vector<EventItemData> requireList;
    std::string currentIdEventItem;  ///< the last exchange's

    bool isActive = false;  ///< it ran when the text was read, and has not ended since

    /// Below zero once the days are over.
    Duration TimeToDrop() const;
    Duration TimeToExchange() const;

    EventData() = default;
    /// Reads the text that the profile keeps. No text, "noevent" or a damaged one is no event; the last is logged.
    explicit EventData(std::string_view text);
};

}  // namespace game
