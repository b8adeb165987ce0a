#include <algorithm>

#include "engine/core/At.hpp"
#include "engine/core/Date.hpp"
#include "game/battle/hud/TextIds.hpp"
#include "game/events/EventStatics.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/events/TextIds.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/profile/UserData.hpp"

namespace game {

MiniEventWeek LazyEventController::GetCurMainMiniGame() {
    using enum MiniEventWeek;
    for (const MiniEventWeek week : {Week1, Week2, Week3, Week4})
        if (GetMiniEventStatus(week) == MiniEventStatus::Active) return week;
    return None;
}

MiniEventStatus LazyEventController::GetMiniEventStatus(MiniEventWeek eventweek) {
    if (eventweek < MiniEventWeek::Week1 || eventweek > MiniEventWeek::Week4) return MiniEventStatus::Finished;
    const ServerConfigManager& server = *ServerConfigManager::instance();
    const ServerConfigManager::MiniGame& week = ServerConfigManager::MiniGames[static_cast<int>(eventweek) - 1];
    if (server.IsVisible(week)) return MiniEventStatus::Active;
    return server.HasCome(server.*week.start) ? MiniEventStatus::Finished : MiniEventStatus::Incoming;
}

bool LazyEventController::IsMiniEventActive(std::optional<MiniEventForm> form) {
    return std::ranges::any_of(*EventStatics::miniEventInfos, [&](const MiniEventInfo& week) {
        return (!form || week.form == *form) && GetMiniEventStatus(week.week) == MiniEventStatus::Active;
    });
}

const MiniEventInfo* LazyEventController::GetMiniEventInfo(MiniEventWeek week) {
    for (const MiniEventInfo& info : *EventStatics::miniEventInfos)
        if (info.week == week) return &info;
    return nullptr;
}

MiniEventStoreData* LazyEventController::GetMiniEventUserData(MiniEventWeek week) {
    auto& weeks = Profile().crossbowminieventdata;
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
