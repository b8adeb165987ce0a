#include "game/events/LazyEventController.hpp"

#include "engine/core/Clock.hpp"
#include "engine/core/Date.hpp"
#include "game/events/EventStatics.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/online/bundles/BundleUtil.hpp"

namespace game {

namespace {

/// The server sends dates in the device's zone.
bool IsAheadOfServer(Date end) { return FileTime(ToUtc(end)) > ServerConfigManager::instance()->lServerTime(); }

}  // namespace

bool LazyEventController::isValidEventTime() const {
    const ServerConfigManager& server = *ServerConfigManager::instance();
    return server.isSpecEventValid && IsAheadOfServer(server.endSpecEvent);
}

bool LazyEventController::isValidMonkeyEventTime() const {
    const ServerConfigManager& server = *ServerConfigManager::instance();
    return server.isMonkeyEventValid && IsAheadOfServer(server.endMonkeyEvent);
}

bool LazyEventController::isValidEventConditionInCDNData() const { return BundleUtil::IsLoadFromBundle(); }

bool LazyEventController::isValidMonkeyEventConditionInCDNData() const {
    return BundleUtil::IsLoadFromMonkeyEventBundle();
}

bool LazyEventController::isValidEventTimeAndDownloadDone() const {
    return isValidEventTime() && isValidEventConditionInCDNData();
}

bool LazyEventController::isValidMonkeyEventTimeAndDownloadDone() const {
    return isValidMonkeyEventTime() && isValidMonkeyEventConditionInCDNData();
}

bool LazyEventController::isValidLocalEventTime() const {
    const Date now = Clock::Local();
    return *EventStatics::s_mStartEventTime <= now && now < *EventStatics::s_mEndEventTime;
}

}  // namespace game
