#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/Game.hpp"
#include "game/events/MiniEventInfo.hpp"
#include "game/online/BuildInfo.hpp"

namespace game {

/// The one live event that the game runs at a time. At rest these describe a built-in event that is long over; the
/// downloaded configuration replaces them.
struct EventStatics {
    static constexpr int maxFieldToSave = 20;  ///< keys of the cloud record that each event owns

    static inline Static<int> Form{[] { return 1; }};  ///< 1 an event of crates and quests, 2 one of ranks
    static inline Static<bool> EVENT_BOSS_CHALLENGE;

    static inline Static<std::string> eventTokenName{[] { return std::string("Memorial Day Coin"); }};

    /// The first part of the event's preferences.
    static inline Static<std::string> currentEventCodeName{[] { return std::string("memorialday2017"); }};

    /// Select the keys in the cloud record: 1..49 for the event, 1..999 for the mini-events; 0 is not configured.
    static inline Static<int> currentEventCodeNumer;
    static inline Static<int> currentMonkeyEventCodeNumer;

    /// The weeks of the crossbow event; each belongs to the same position of `UserData::crossbowminieventdata`.
    static inline Static<std::vector<MiniEventInfo>> miniEventInfos;

    static inline Static<int> KILL_BOSS_TOKEN{[] { return 20; }};  ///< tokens for a boss
    /// Tokens for a zombie: pairs of a chance in percent and an amount. None leaves it to the gift table.
    static inline Static<std::optional<std::vector<int>>> KILL_ZOMBIE_TOKEN_DROP_RATE;

    /// The folder of the event's data on the content server.
    static inline Static<std::string> dynamicEventDataRootFolder{[] { return std::string(BuildInfo::BuildVersion); }};
};

}  // namespace game
