#include "engine/core/Date.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/online/ServerConfigManager.hpp"

namespace game {

MiniEventStatus LazyEventController::GetMiniEventStatus(MiniEventWeek eventweek) {
    if (eventweek < MiniEventWeek::Week1 || eventweek > MiniEventWeek::Week4) return MiniEventStatus::Finished;
    const ServerConfigManager& server = *ServerConfigManager::instance();
    const ServerConfigManager::MiniGame& week = ServerConfigManager::MiniGames[static_cast<int>(eventweek) - 1];
    if (server.*week.isVisible) return MiniEventStatus::Active;
    const bool isAhead = FileTime(ToUtc(server.*week.start)) > server.lServerTime();
    return isAhead ? MiniEventStatus::Incoming : MiniEventStatus::Finished;
}

}  // namespace game
