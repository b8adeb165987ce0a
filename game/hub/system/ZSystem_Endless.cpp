/*
 * Restarts the plays and wave bonuses of the endless mode and works out when the rewards next
 * refresh, kept in userData as the raw steps of a date. Unlocking restores the plays and then
 * refreshes. The refresh clears the bonus counters and dates the next one from PlayersNow if the
 * daily bonus board exists and is not connecting.
 */
#include "engine/core/Clock.hpp"
#include "engine/core/Numbers.hpp"
#include "game/hub/ZDefine.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/offers/DailyBonusGuiController.hpp"
#include "game/profile/UserData.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

Duration ResetPeriod(bool isForDevelopers) {
    return isForDevelopers ? Duration::FromHours(ZDefine::NUM_OF_HOURS_REFRESH_ENDLESS_REWARD_FOR_CHEAT)
                           : Duration::FromDays(ZDefine::NUM_OF_DAYS_REFRESH_ENDLESS_REWARD);
}

}  // namespace

void ZSystem::UnlockEndlessMission() {
    userData->RemainTimeOfPlayEndless = ZDefine::NUM_OF_TIMES_PLAY_ENDLESS_PER_DAY;
    RefreshEndlessWaveReward();
}

void ZSystem::RefreshEndlessWaveReward() {
    userData->CurrentBonusEndlessWave = userData->CurrentBoxBonusEndlessWave = 0;
    if (isUseCheat) userData->TimeRefreshRewardEndless = (Clock::Local() + ResetPeriod(true)).steps;

    const Ref<GuiManager> screens = GuiManager::instance();
    const Ref<DailyBonusGuiController> board = screens ? screens->dailyBonusGuiController : nullptr;
    if (!board || board->isConnectingSV)
        userData->TimeServerRefreshRewardEndless = 0;  // the next answer of the server sets it
    else
        UpdateRealTimeToRefreshRewardsEndless(PlayersNow(), true);
}

void ZSystem::UpdateRealTimeToRefreshRewardsEndless(Date realDateTime, bool applyWithCheat) {
    // The short period needs both flags: with isUseCheat on but applyWithCheat false, the period
    // is still counted in days.
    userData->TimeServerRefreshRewardEndless = (realDateTime + ResetPeriod(isUseCheat && applyWithCheat)).steps;
}

}  // namespace game
