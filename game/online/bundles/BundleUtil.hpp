#pragma once

#include "engine/core/Ref.hpp"
#include "game/Game.hpp"

namespace engine {
class Bundle;
}

namespace game {

/// The bundles that were downloaded in this run. Each is none until its download has ended.
class BundleUtil {
public:
    static inline Static<Ref<Bundle>> firstBundle;    ///< tables and texts
    static inline Static<Ref<Bundle>> abBundles;      ///< the main event's content
    static inline Static<Ref<Bundle>> masterConfigs;  ///< the tables of the mini-games
    static inline Static<Ref<Bundle>> eventBundle;    ///< the event's data, downloaded on demand
    static inline Static<Ref<Bundle>> soundBundle;

    static inline Static<bool> requestLoadFromBundles;  ///< whether `abBundles` is in use

    // Each drops the tables that a bundle brings, when that bundle is there, so that they are read from it.
    static void LoadConfigForMiniEvent();
    static void LoadResourceString();
    static void LoadDefaultConfig();
};

}  // namespace game
