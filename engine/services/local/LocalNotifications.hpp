#pragma once

#include "engine/services/Notifications.hpp"

namespace engine {

/// Keeps a list of the notices, and shows none.
class LocalNotifications : public Notifications {
public:
    std::vector<Notice> scheduled;

    /// Plays the player's tap on a scheduled notice.
    void Open(int id);

    void Schedule(Notice notice) override;
    void Cancel(int id) override;
    void CancelAll() override { scheduled.clear(); }
};

}  // namespace engine
