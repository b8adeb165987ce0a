#pragma once

#include <string>

namespace game {

/// How a push service's own server would reach the game. Keys belong to that server: here they stay empty.
struct NotificationConstants {
    std::string apiKey;
    std::string secretKey;
    std::string projectNo;
    std::string userId;
    std::string callBackMethod = "NotifySuccess";
    std::string gameObjectName;  ///< receives the call
};

}  // namespace game
