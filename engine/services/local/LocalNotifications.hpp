#pragma once

#include <map>

#include "engine/services/Notifications.hpp"

namespace engine {

/// Keeps a list of the notices, and shows none.
class LocalNotifications : public Notifications {
public:
    struct Scheduled {
        Notice notice;
        Plan plan;
    };

    std::map<int, Scheduled> scheduled;  ///< by id
    std::vector<std::string> channels;   ///< their ids
    int badgesCleared = 0;

    void CreateNotificationChannel(std::string id, std::string name, std::string description) override;
    void RemoveAllBadger() override { ++badgesCleared; }
    void Schedule(int id, Notice notice, Plan plan) override;
    void Cancel(int id) override { scheduled.erase(id); }
    void CancelAll() override { scheduled.clear(); }
};

}  // namespace engine
