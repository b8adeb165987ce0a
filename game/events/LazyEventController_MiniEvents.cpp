#include <algorithm>

#include "engine/core/At.hpp"
#include "engine/core/Date.hpp"
#include "game/battle/hud/TextIds.hpp"
#include "game/events/EventStatics.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/events/TextIds.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/profile/UserData.hpp"

namespace game {

MiniEventWeek LazyEventController::GetCurMainMiniGame() {
    const ServerConfigManager& server = *ServerConfigManager::instance();
    for (int i = 0; i < 4; ++i)
        if (server.*ServerConfigManager::MiniGames[i].isVisible) return static_cast<MiniEventWeek>(i + 1);
    return MiniEventWeek::None;
}

void LazyEventController::ActiveNextMiniEvent() {
    ServerConfigManager& server = *ServerConfigManager::instance();
    const Date now = server.ServerNow();
    for (const ServerConfigManager::MiniGame& week : ServerConfigManager::MiniGames)
        server.*week.isVisible = server.*week.start < now && now < server.*week.end;
}

MiniEventStatus LazyEventController::GetMiniEventStatus(MiniEventWeek eventweek) {
    if (eventweek < MiniEventWeek::Week1 || eventweek > MiniEventWeek::Week4) return MiniEventStatus::Finished;
    const ServerConfigManager& server = *ServerConfigManager::instance();
    const ServerConfigManager::MiniGame& week = ServerConfigManager::MiniGames[static_cast<int>(eventweek) - 1];
    if (server.*week.isVisible) return MiniEventStatus::Active;
    const bool isAhead = FileTime(ToUtc(server.*week.start)) > server.lServerTime();
    return isAhead ? MiniEventStatus::Incoming : MiniEventStatus::Finished;
}

bool LazyEventController::IsMiniEventActive(std::optional<MiniEventForm> form) {
    // A week stays marked as active until somebody looks at its card, also past its end.
    const auto isPast = [](MiniEventWeek week) {
        const ServerConfigManager& server = *ServerConfigManager::instance();
        return server.ServerNow() >= server.*ServerConfigManager::MiniGames[static_cast<int>(week) - 1].end;
    };
    return std::ranges::any_of(*EventStatics::miniEventInfos, [&](const MiniEventInfo& week) {
        return (!form || week.form == *form) && GetMiniEventStatus(week.week) == MiniEventStatus::Active &&
               !isPast(week.week);
    });
}

const MiniEventInfo* LazyEventController::GetMiniEventInfo(MiniEventWeek week) {
    for (const MiniEventInfo& info : *EventStatics::miniEventInfos)
        if (info.week == week) return &info;
    return nullptr;
}

MiniEventStoreData* LazyEventController::GetMiniEventUserData(MiniEventWeek week) {
    auto& weeks = ZSystem::instance()->userData->crossbowminieventdata;
    const int position = static_cast<int>(week) - 1;
    return position >= 0 && position < std::ssize(weeks) ? &At(weeks, position) : nullptr;
}

// ---- How a week's game is shown

std::string LazyEventController::GetMiniEventSpriteName(MiniEventGameplay gameplay) {
    switch (gameplay) {
    case MiniEventGameplay::KillZombie: return "MiniEvent2";
    case MiniEventGameplay::KillBalloon: return "MiniEvent3";
    case MiniEventGameplay::ShotBullEye: return "MiniEvent4";
    default: return "MiniEvent1";
    }
}

std::string LazyEventController::GetMiniGameName(MiniEventGameplay gameplay) {
    switch (gameplay) {
    case MiniEventGameplay::KillZombie: return ZUtil::GetString(TextId::KillZombieName);
    case MiniEventGameplay::KillBalloon: return ZUtil::GetString(TextId::KillBalloonName);
    case MiniEventGameplay::ShotBullEye: return ZUtil::GetString(TextId::BullseyeName);
    default: return ZUtil::GetString(TextId::ShotTargetName);
    }
}

std::string LazyEventController::GetMiniGameDes(MiniEventGameplay gameplay) {
    switch (gameplay) {
    case MiniEventGameplay::KillZombie: return ZUtil::GetString(TextId::KillZombieHint);
    case MiniEventGameplay::KillBalloon: return ZUtil::GetString(TextId::KillBalloonHint);
    case MiniEventGameplay::ShotBullEye: return ZUtil::GetString(TextId::BullseyeHint);
    default: return ZUtil::GetString(TextId::ShotTargetHint);
    }
}

std::string LazyEventController::GetScoreDesByForm(MiniEventForm formEvent) {
    switch (formEvent) {
    case MiniEventForm::Form1: return ZUtil::GetString(TextId::YourScore);
    case MiniEventForm::Form2: return ZUtil::GetString(TextId::LastScore);
    case MiniEventForm::Form3: return ZUtil::GetString(TextId::ZombiesKilled);
    default: return ZUtil::GetString(TextId::BullseyeScore);
    }
}

}  // namespace game
