#pragma once

#include "engine/core/Clock.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "tests/support/Content.hpp"

namespace game {

/// From now on an event with crates is running for a week, and its bundle is there.
inline void BeginLiveEvent() {
    *BundleUtil::abBundles = OpenBundle({{"Other.txt", "x"}});
    *BundleUtil::requestLoadFromBundles = true;
    ServerConfigManager& server = *ServerConfigManager::instance();
    server.isSpecEventValid = true;
    server.endSpecEvent = Clock::Local() + Duration::FromDays(7);
}

}  // namespace game
