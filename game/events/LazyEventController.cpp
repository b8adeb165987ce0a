#include "game/events/LazyEventController.hpp"

#include "engine/core/Clock.hpp"
#include "engine/core/Date.hpp"
#include "game/events/EventStatics.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/online/bundles/BundleUtil.hpp"

namespace game {

// The server sends dates in the device's zone.
std::int64_t LazyEventController::ServerMoment::FileTimeOf(Date local) {
    if (local != date) {
        date = local;
        fileTime = FileTime(ToUtc(local));
    }
    return fileTime;
}

void LazyEventController::ReInitAllStaticVariables() {
    if (const Ref<ZSystem> hub = ZSystem::instance()) hub->LoadEventDataInfos();
}

Duration LazyEventController::EventTimeLeft() const {
    const ServerConfigManager& server = *ServerConfigManager::instance();
    return Duration{endOfEvent.FileTimeOf(server.endSpecEvent)} - Duration{server.lServerTime()};
}

Duration LazyEventController::MonkeyEventTimeLeft() const {
    const ServerConfigManager& server = *ServerConfigManager::instance();
    return Duration{endOfMonkeyEvent.FileTimeOf(server.endMonkeyEvent)} - Duration{server.lServerTime()};
}

bool LazyEventController::isValidEventTime() const {
    return ServerConfigManager::instance()->isSpecEventValid && EventTimeLeft() > Duration{};
}

bool LazyEventController::isValidMonkeyEventTime() const {
    return ServerConfigManager::instance()->isMonkeyEventValid && MonkeyEventTimeLeft() > Duration{};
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
