#pragma once

#include <string>

#include "game/Game.hpp"

namespace game {

class ZSystem;

/// The large bundles that only some players need: the live event, the crossbow event and PvP. The hub runs the
/// downloads.
struct EventBundles {
    /// The name of the live event's bundle for this player's segment.
    static std::string NameForPlayer(const ZSystem& hub);

    // Downloads that the player asks for.

    static void DownloadEvent(ZSystem& hub);
    static void DownloadCrossbowEvent(ZSystem& hub);
    static void DownloadPvP(ZSystem& hub);
    static void DownloadPvPScene(ZSystem& hub);  ///< the arena
    static void DownloadPvPWithScene(ZSystem& hub);

    // Take up a bundle that an earlier run left in the cache.

    static void LoadEvent(ZSystem& hub);
    static void LoadCrossbowEvent(ZSystem& hub);

    /// Fetches the event's two icons by address and hands them to the map and the event screen.
    static void DownloadIcons(ZSystem& hub, std::string mapIcon, std::string eventItemIcon);
};

}  // namespace game
