/*
 * Pays out gifts and keeps the records that stop them from being paid twice: used codes, offer
 * wall reports, recall flags and free spins. Gold from an offer wall is paid at once or on the OK
 * of a box, depending on the provider and on whether the map is open. Recall gifts are added up
 * into one record, paid and saved first, and shown later as a queued popup.
 */
#include <algorithm>
#include <utility>

#include "engine/core/Clock.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/core/Text.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/progress/ConfigNotification.hpp"
#include "game/framework/IsAmong.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/TextIds.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/offers/TGConst.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/DailyQuestManager.hpp"
#include "game/quests/QuestManager.hpp"
#include "game/screens/GuiFreeGoldFB.hpp"
#include "game/services/analytics/TrackingManager.hpp"
#include "game/services/offerwalls/TapjoyManager.hpp"
#include "game/ui/QueuedScreens.hpp"
#include "game/ui/TextIds.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {
namespace {

/// Days away, and whether that gift was given. The shortest comes last, so that its title is the one shown.
constexpr std::pair<int, bool UserData::*> RecallGifts[] = {
    {14, &UserData::isGet14DayOffReward}, {7, &UserData::isGet7DayOffReward}, {3, &UserData::isGet3DayOffReward}};

/// This wall reports its whole balance until it is spent; the other one reports new gold, once.
bool ReportsAgain(std::string_view provider) { return provider == "Tapjoy"; }

/// Counts the walls' reports. A box that outlives the map must not pay what a later report has credited.
Static<int> offerWallReports;

// Credits the gold and saves before SpendCredited is called, so the wall's balance is not spent
// ahead of the save that holds the gold. The running Tapjoy total counts from zero if it was
// negative: -5 and a gift of 20 give 20.
void GrantOfferWallGold(ZSystem& hub, std::string_view provider, int gold) {
    const bool isToSpend = ReportsAgain(provider);
    if (isToSpend) hub.SetTapjoyMoney(Add(std::max(hub.tapjoyMoney(), 0), gold));
    hub.AddPayMoney(gold);
    TrackingManager::LogReceiveGold(TrackingManager::GoldReceivedSource::FREE_GOLDS, gold,
                                    TrackingManager::LogDashboard::FACEBOOK);
    QuestManager::Counter(QuestType::FreeGold);
    DailyQuestManager::Counter(DailyQuestType::FreeGold);
    hub.SaveGame();
    if (isToSpend) TapjoyManager::instance()->SpendCredited();
}

/// It is paid and reported already, so its OK pays nothing.
void ShowRecallGift(const NotificationRecord& gift) {
    ZSystem::instance()->sr_GuiFreeGoldFB->Show(false, false, gift.title, ZUtil::GetString(TextId::RecallGift),
                                                gift.rewardGold, gift.rewardCash, false);
}

}  // namespace

void ZSystem::AddUsedGiftCode(std::string_view code) {
    constexpr std::ptrdiff_t MostKept = 100;
    std::vector<std::string>& codes = userData->usedGiftCode;
    codes.emplace_back(code);
    // Drops the oldest codes from the front: with 101 entries the first one goes. A code that has
    // been dropped is no longer recognized by CheckUsedGiftCode.
    if (std::ssize(codes) > MostKept) codes.erase(codes.begin(), codes.end() - MostKept);
}

bool ZSystem::CheckUsedGiftCode(std::string_view code) const { return IsAmong(code, userData->usedGiftCode); }

void ZSystem::ApplyResponseGoldFromOfferWall(std::string_view offerwallProvider, int balance) {
    if (balance < 1) return;
    // Counted after the test for an empty balance, so a report without gold does not invalidate a
    // box that is still open.
    const int report = ++*offerWallReports;
    // Away from the map no box is shown and either kind of provider is paid straight away.
    if (gameCurState() != GameState::GAME_STATE_MAP) return GrantOfferWallGold(*this, offerwallProvider, balance);

    // The box may be replaced, or the game quit, before its OK.
    if (!ReportsAgain(offerwallProvider)) GrantOfferWallGold(*this, offerwallProvider, balance);
    const std::string text =
        Fill("{0} {1} {2}", ZUtil::GetString(TextId::OfferWallEarned), balance, ZUtil::GetString(TextId::GoldUnit));
    // The provider is copied into a string because the view may be gone by the time OK is pressed.
    // If a balance of 50 is followed by a report of 70 before that, the first box no longer
    // matches the counter and pays nothing, and the second pays the whole 70.
    const auto accept = [this, provider = std::string(offerwallProvider), balance, report] {
        if (ReportsAgain(provider) && report == *offerWallReports) GrantOfferWallGold(*this, provider, balance);
        ZMessageBox::instance()->Hide();
    };
    ZMessageBox::instance()->Show(ZMessageType::OKBtnOnly, ZUtil::GetString(TextId::CongratulationsTitle), text,
                                  On(this, accept));
}

void ZSystem::CheckNotificatioRecallReward() {
    // Without a recorded last session there is no absence to measure.
    if (userData->lastLocalTimePlaying <= 0) return;
    const int daysAway = (Clock::Local() - Date{userData->lastLocalTimePlaying}).Days();
    const Row<ConfigNotification> rewards = ConfigManager::instance()->configRecallNotification();

    NotificationRecord gift;
    for (const auto& [days, wasGiven] : RecallGifts) {
        const Row<NotificationRecord> reward = rewards->GetRecordByOffTime(days);
        // After 8 days away the 14-day gift is passed over, and those for 7 and 3 days are added
        // together if not given before. A gift without a configured record keeps its flag unset,
        // so it can still be given later.
        if (daysAway < days || (*userData).*wasGiven || !reward) continue;
        gift.title = reward->title;
        gift.rewardGold = Add(gift.rewardGold, reward->rewardGold);
        gift.rewardCash = Add(gift.rewardCash, reward->rewardCash);
        (*userData).*wasGiven = true;
    }
    if (gift.rewardGold > 0 || gift.rewardCash > 0) Run(GiveGiftFromNotification(gift, 0));
}

Routine ZSystem::GiveGiftFromNotification(NotificationRecord record, float time) {
    // Paid in the same save that marks it as given: the player may quit before the popup's turn.
    AddPayMoneyInvi(std::max(record.rewardGold, 0));
    // Negative amounts count as zero, so a gift cannot take anything from the player.
    AddGameMoneyInvi(std::max(record.rewardCash, 0));
    SaveGame();
    TrackingManager::LogReceiveGold(TrackingManager::GoldReceivedSource::RECALL_USER, record.rewardGold,
                                    TrackingManager::LogDashboard::FACEBOOK);

    co_await Seconds(time);
    // The record is captured by value, since the popup may open after this routine has ended.
    QueueScreen(POPUP_NAME::RECALLREWARD, DISPLAY_TYPE::WORLDMAP, Unowned([record] { ShowRecallGift(record); }));
}

bool ZSystem::IsNeedCheckFreeSpin() const {
    for (std::size_t wheel = 0; wheel < TGConst::maxFreeSpin.size(); ++wheel)
        if (userData->numOfFreeSpin[wheel] < TGConst::maxFreeSpin[wheel]) return true;
    return false;
}

// Clears just the waiting times; ResetFreeSpin also sets the spin count of each wheel to 1.
void ZSystem::SetFreeSpinInNewDay(bool /*firstPlay*/) { userData->remainFreeSpinTime.fill(0); }

void ZSystem::ResetFreeSpin() {
    userData->numOfFreeSpin.fill(1);
    userData->remainFreeSpinTime.fill(0);
}

void ZSystem::SetFreeVideoWatched(int value) { userData->watchedVideoCount = value; }

void ZSystem::CheckNewDayLocal() {
    const DateParts last = Date{userData->lastLocalTimePlaying}.Parts();
    const DateParts now = Clock::Local().Parts();
    // The parts are compared one by one: from 31 January to 1 February the day number falls, but
    // the higher month still marks a new day.
    if (last.year < now.year || last.month < now.month || last.day < now.day) userData->skipEventPopupToday = false;
}

}  // namespace game
