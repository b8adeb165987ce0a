/*
 * Keeps channels and notices in memory and hands none to a device; scheduling an id again replaces
 * the notice and plan held under it.
 */
#include "engine/services/local/LocalNotifications.hpp"

namespace engine {

std::unique_ptr<Notifications> Notifications::MakeStandIn() { return std::make_unique<LocalNotifications>(); }

void LocalNotifications::CreateNotificationChannel(std::string id, std::string /*name*/, std::string /*description*/) {
    channels.push_back(std::move(id));
}

void LocalNotifications::Schedule(int id, Notice notice, Plan plan) {
    scheduled.insert_or_assign(id, Scheduled{std::move(notice), plan});
}

}  // namespace engine
