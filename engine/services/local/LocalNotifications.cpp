#include "engine/services/local/LocalNotifications.hpp"

namespace engine {

std::unique_ptr<Notifications> Notifications::MakeStandIn() { return std::make_unique<LocalNotifications>(); }

void LocalNotifications::Open(int id) {
    for (const Notice& notice : scheduled) {
        if (notice.id == id) Later([this, notice] { opened.Raise(notice); });
    }
}

void LocalNotifications::Schedule(Notice notice) {
    Cancel(notice.id);
    scheduled.push_back(std::move(notice));
}

void LocalNotifications::Cancel(int id) {
    std::erase_if(scheduled, [id](const Notice& notice) { return notice.id == id; });
}

}  // namespace engine
