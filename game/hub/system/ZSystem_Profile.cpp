/*
 * Opens fields of the player's userData to the hub's callers and keeps the hub's own tracking
 * counters. The accessors pass straight through to userData without checks of their own, so it
 * must be set before they are used. The counters grow through AddTo; the session count alone also
 * starts over, once a day has passed.
 */
#include <algorithm>

#include "engine/core/Clock.hpp"
#include "engine/core/Numbers.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"

namespace game {
namespace {

// Zero and negative amounts are ignored, so a tracking total never goes down through a caller's
// negative number.
void AddTo(int& total, int amount) {
    if (amount > 0) total = Add(total, amount);
}

}  // namespace

// Needs a living hub that already holds its userData, since both are dereferenced at once.
UserData& Profile() { return *ZSystem::instance()->userData; }

int ZSystem::levelQuestMission() const { return userData->levelQuestMission; }
void ZSystem::SetLevelQuestMission(int value) { userData->levelQuestMission = value; }

int ZSystem::tapjoyMoney() const { return userData->tapjoyMoney; }
void ZSystem::SetTapjoyMoney(int value) { userData->tapjoyMoney = value; }

int ZSystem::moneyGameRewardLimit() const { return userData->moneyGameRewardLimit; }
void ZSystem::SetMoneyGameRewardLimit(int value) { userData->moneyGameRewardLimit = value; }

int ZSystem::dayFirstGetGift() const { return userData->dayFirstGetGift; }
void ZSystem::SetDayFirstGetGift(int value) { userData->dayFirstGetGift = value; }

int ZSystem::countLastDayGift() const { return userData->countLastDayGift; }
void ZSystem::SetCountLastDayGift(int value) { userData->countLastDayGift = value; }

int ZSystem::dayGetFreeFB() const { return userData->dayGetFreeFB; }
void ZSystem::SetDayGetFreeFB(int value) { userData->dayGetFreeFB = value; }

int ZSystem::numPeopleInvited() const { return userData->numPeopleInvited; }
void ZSystem::SetNumPeopleInvited(int value) { userData->numPeopleInvited = value; }

bool ZSystem::isReceiveGoldInvited() const { return userData->isReceiveGoldInvited; }
void ZSystem::SetIsReceiveGoldInvited(bool value) { userData->isReceiveGoldInvited = value; }

bool ZSystem::isReceiveGoldLiked() const { return userData->isReceiveGoldLiked; }
void ZSystem::SetIsReceiveGoldLiked(bool value) { userData->isReceiveGoldLiked = value; }

bool ZSystem::isFirstInvited() const { return userData->isFirstInvited; }
void ZSystem::SetIsFirstInvited(bool value) { userData->isFirstInvited = value; }

std::string ZSystem::GetUserId() const {
    // A test build's suffix alone would be the same id for every player who is not signed in.
    return userData->IsGGIDNull() ? userData->udid : userData->ggid();
}

// Either record is enough: the hub's count of purchases or the money noted in the profile.
bool ZSystem::isPaidUser() const { return purchasedCount > 0 || userData->purchasedMoney > 0; }

void ZSystem::UpdatePvPPainPoint(int delta) {
    constexpr int Limit = 100;
    // Points beyond the limit are lost, not remembered: 95 plus 10 gives 100, and 10 less after
    // that gives 90.
    userData->pvpPainPoint = std::clamp(Add(userData->pvpPainPoint, delta), -Limit, Limit);
}

void ZSystem::IncreaseTrackingTotalGoldsReceive(int amount) { AddTo(trk_totalGolds, amount); }
void ZSystem::IncreaseTrackingTotalCashesReceive(int amount) { AddTo(trk_totalCashes, amount); }
void ZSystem::IncreaseTrackingTotalGrenadesReceive(int amount) { AddTo(trk_totalGrenades, amount); }
void ZSystem::IncreaseTrackingTotalAidKitReceive(int amount) { AddTo(trk_totalAidKits, amount); }
void ZSystem::IncreaseTrackingTotalEndlessPlayedCounter(int amount) { AddTo(trk_totalEndlessPlayedCounter, amount); }
void ZSystem::IncreaseTrackingTotalChallengePlayedCounter(int amount) {
    AddTo(trk_totalChallengePlayedCounter, amount);
}
void ZSystem::IncreaseTrackingTotalMainMissionPlayedCounter(int amount) {
    AddTo(trk_totalMainMissionPlayedCounter, amount);
}
void ZSystem::IncreaseTrackingTotalGrenadesUsed(int amount) { AddTo(trk_totalGrenadesUsed, amount); }
void ZSystem::IncreaseTrackingTotalAidKitUsed(int amount) { AddTo(trk_totalAidKitUsed, amount); }
void ZSystem::IncreaseTrackingTotalSkipQuest(int amount) { AddTo(trk_totalSkipQuest, amount); }
void ZSystem::IncreaseTrackingTotalCompletedDailyQuest(int amount) { AddTo(trk_totalCompletedDailyQuest, amount); }
void ZSystem::IncreaseTrackingTotalReviveCounter(int amount) { AddTo(trk_totalRebornCounter, amount); }

void ZSystem::IncreaseTrackingSessionPerDay(int amount) {
    // Returns before the day is looked at, so a call that adds nothing cannot begin a new one.
    if (amount < 1) return;
    const Date now = Clock::Local();
    // The value -1 means that no day has been started yet.
    if (trk_timeSpanToEnterGame == -1) trk_timeSpanToEnterGame = now.steps;
    // A day here is a full 24 hours from the session that started it, not a calendar day. Started
    // at 20:00, it still takes in a session at 10:00 the next morning, while one at 21:00 that
    // evening starts over. If the device's clock is set back the difference is negative and the
    // count goes on.
    if ((now - Date{trk_timeSpanToEnterGame}).Days() >= 1) {
        trk_totalSessionPerDay = 0;
        trk_timeSpanToEnterGame = now.steps;
    }
    // Added after the reset, so the session that starts a new day is the first one counted in it.
    AddTo(trk_totalSessionPerDay, amount);
}

}  // namespace game
