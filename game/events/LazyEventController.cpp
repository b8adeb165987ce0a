#include "game/events/LazyEventController.hpp"

#include <utility>

#include "engine/core/Clock.hpp"
#include "engine/core/Date.hpp"
#include "game/events/EventStatics.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/online/bundles/BundleUtil.hpp"

namespace game {

void LazyEventController::ReInitAllStaticVariables() {
    if (const Ref<ZSystem> hub = ZSystem::instance()) hub->LoadEventDataInfos();
}

Duration LazyEventController::EventTimeLeft() const {
    const ServerConfigManager& server = *ServerConfigManager::instance();
    return server.endSpecEvent - server.ServerNow();
}

Duration LazyEventController::MonkeyEventTimeLeft() const {
    const ServerConfigManager& server = *ServerConfigManager::instance();
    return server.endMonkeyEvent - server.ServerNow();
}

bool LazyEventController::isValidEventTime() const {
    return ServerConfigManager::instance()->isSpecEventValid && EventTimeLeft() > Duration{};
}

bool LazyEventController::isValidMonkeyEventTime() const {
    return ServerConfigManager::instance()->isMonkeyEventValid && MonkeyEventTimeLeft() > Duration{};
}

bool LazyEventController::HasEndedMeanwhile() {
    // One that turns out not to be for this player is taken back while it has time left.
    const bool isOver = EventTimeLeft() <= Duration{};
    return std::exchange(wasSeenRunning, isValidEventTime()) && isOver;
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
