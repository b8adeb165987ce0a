/*
 * Asks the game server for its configuration and time, and turns to an outside time service when
 * that request fails. An accepted outside time can go on to InitWithServerTime, which sets the
 * daily date together with the clock reading at that moment. PlayersNow and LeftOfPlayersDay work
 * from this pair, and fall back on the device's date while none is set. The fields for place and
 * starting time serve the report on the outside request.
 */
#include <utility>

#include "engine/assets/Preferences.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/DataText.hpp"
#include "game/framework/CDebug.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZDefine.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/offers/DailyBonusGuiController.hpp"
#include "game/online/AwaitRequest.hpp"
#include "game/online/HttpClient.hpp"
#include "game/online/QMCmd.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/online/ServerReply.hpp"
#include "game/online/ServerTimeText.hpp"
#include "game/profile/FBEncode.hpp"
#include "game/profile/QMKeys.hpp"
#include "game/profile/UserData.hpp"
#include "game/services/NetworkInfos.hpp"
#include "game/services/analytics/TrackingManager.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

using namespace QMKeys;

constexpr float TimeServiceWaitSeconds = 60;

void AskForConfiguration(ReplyHandler onReply) {
    FBEncode request;
    request.addInt(QM_PROTOCOL_KEY_REQUEST_SPECIAL_OFFER, 1);
    HttpClient::SendToGameServer(QMCmd::QM_CMD_CHECK_SERVER_CONFIG, request.bytes(), std::move(onReply));
}

/// The keeper of the daily date; none without the screen shell.
Ref<DailyBonusGuiController> KeeperOfDailyDate() {
    const Ref<GuiManager> screens = GuiManager::instance();
    return screens ? screens->dailyBonusGuiController : nullptr;
}

void ScheduleFirstEndlessRefresh(ZSystem& hub, Date now) {
    // A reference and not a copy, so the value stored below is the one the field holds after the
    // update call.
    const std::int64_t& refresh = hub.userData->TimeServerRefreshRewardEndless;
    // A refresh of 0 means none is scheduled yet; one already set is left alone.
    if (hub.level() < *ZDefine::MIN_LEVEL_UNLOCK_ENLESS_MISSION || refresh != 0) return;
    hub.UpdateRealTimeToRefreshRewardsEndless(now, false);
    Preferences::Set("TimeServerRefreshRewardEndless", ToText(refresh));
}

/// `error` is empty after a success.
void ReportOutsideTime(std::string_view place, double askedAt, std::string_view error) {
    TrackingManager::LogAskTimeFrom3rdPartyWebService(place, static_cast<float>(Clock::GameTime() - askedAt),
                                                      error.empty(), error, TrackingManager::LogDashboard::FACEBOOK);
}

}  // namespace

void ZSystem::AskServerAtBeginning() {
    AskForConfiguration(On(this, [this](int code, ByteView bytes) {
        // Only a request that fails leads to the outside service. A reply that arrives but is not
        // whole is dropped.
        if (code != HttpClient::Success) return AskOutsideTime("StartGame", true);
        if (const auto reply = WholeReply(code, bytes)) ServerConfigManager::instance()->InitData(*reply);
    }));
}

void ZSystem::GetServerTimeOnly() {
    const auto onReply = [this](int code, ByteView bytes) {
        // Passing false leaves the daily date as it is; after a return to the game only the server
        // time is renewed.
        if (code != HttpClient::Success) return AskOutsideTime("OnGameResume", false);
        if (const auto reply = WholeReply(code, bytes))
            ServerConfigManager::instance()->GetServerTimeOnly(reply->getString(QM_RESP_KEY_STRING_RESULT, ""),
                                                               ServerTimeFormat);
    };
    HttpClient::SendToGameServer(QMCmd::QM_CMD_GET_SERVER_TIME, std::nullopt, On(this, onReply));
}

void ZSystem::AskOutsideTime(std::string place, bool setUpDailyDate) {
    // Both fields are set before the routine runs, because its report reads them.
    beginTimeToAsk3rdService = static_cast<float>(Clock::GameTime());
    placeToAsk3rdService = std::move(place);
    Run(GetDateTimeFrom3rdPartyWebService(setUpDailyDate));
}

Routine ZSystem::GetDateTimeFrom3rdPartyWebService(bool setUpDailyDate) {
    const auto request = HttpRequest::Get(NetworkInfos::DATETIME_3RDPARTY_WEBSERVICE());
    co_await AwaitRequest(request, TimeServiceWaitSeconds);

    const auto report = [this](std::string_view error) {
        ReportOutsideTime(placeToAsk3rdService, beginTimeToAsk3rdService, error);
    };
    // Tested first, since a request that is still running has no result to judge.
    if (!request->IsDone()) co_return report("Timeout");
    if (!Succeeded(*request)) co_return report(request->Error());
    // Text that is not JSON and JSON without this field both end as an empty Value, and so share
    // one error below.
    const Value time = ParseJson(request->Text()).value_or(Value())["formatted"];
    if (time.IsNone()) co_return report("ResponseInvalidFormat");

    const Ref<ServerConfigManager> server = ServerConfigManager::instance();
    if (!server->GetServerTimeOnly(time.ToText(), std::nullopt)) co_return;
    // Has to follow GetServerTimeOnly, because it reads the time held by the manager.
    if (setUpDailyDate) InitWithServerTime(server->servertime);
    report("");
}

void ZSystem::InitWithServerTime(std::string_view timeText) {
    // Text that cannot be read gives Date::None, which PlayersNow takes to mean that no date is
    // set.
    const Date now = ParseTimeText(timeText).value_or(Date::None);
    ScheduleFirstEndlessRefresh(*this, now);
    // The first server time is kept as the start, and later calls count the days from it.
    if (serverTimeStartPlayingGame == 0) serverTimeStartPlayingGame = now.steps;
    playingTimeInDay = (now - Date{serverTimeStartPlayingGame}).Days();

    const Ref<DailyBonusGuiController> daily = KeeperOfDailyDate();
    if (!daily) return;
    daily->realDateTime = now;
    // Belongs with realDateTime: the two describe the same moment and must be set together, or
    // PlayersNow would add the wrong span.
    daily->timegetservertime = Whole(Clock::RealTime());
    daily->dayGetRealTime = ZUtil::GetNumberOfDayFromMilestoneServer(now);
    daily->isConnectingSV = true;
}

std::int64_t ZSystem::RealServerTimeTicks() const {
    return (KeeperOfDailyDate()->realDateTime + Duration::FromSeconds(Clock::RealTime())).steps;
}

Date ZSystem::PlayersNow() const {
    const Ref<DailyBonusGuiController> daily = KeeperOfDailyDate();
    if (!daily || daily->realDateTime == Date::None) return Clock::Local();
    // A date of 12:00:00 set when the clock read 30 becomes 12:01:00 when it reads 90. Changing
    // the device's date in between has no part in this sum.
    const auto passed = Duration::FromSeconds(Whole(Clock::RealTime()) - daily->timegetservertime);
    return ToLocal(ToUtc(daily->realDateTime) + passed);
}

Duration ZSystem::LeftOfPlayersDay() const {
    const Date now = PlayersNow();
    // Both ends are converted to UTC before subtracting, so a day on which the clocks change has
    // its true 23 or 25 hours. At 22:30 on an ordinary day an hour and a half is left.
    return ToUtc(now.Midnight() + Duration::FromDays(1)) - ToUtc(now);
}

void ZSystem::TestAskingTime() {
    // With both flags set, the next UpdateAskingTime sends the first request without waiting.
    beginSendCmd = beginSendCmdInLoop = true;
    askingCounter = 1;
}

void ZSystem::UpdateAskingTime() {
    // The counter starts at 1 and rises after each wait, so with a maxRequest of 3 the requests
    // are numbered 1 to 3 and a counter of 4 ends the series.
    if (!beginSendCmd || askingCounter > maxRequest) return;
    if (beginSendCmdInLoop) {
        // The number is copied when the request is sent, as askingCounter may have moved on by the
        // time the reply comes.
        AskForConfiguration(Unowned([number = askingCounter](int code, ByteView bytes) {
            const auto reply = WholeReply(code, bytes);
            CDebug::Log("{}: {}", number, reply ? reply->getString(QM_RESP_KEY_SERVERTIME, "") : "no reply");
        }));
        beginSendCmdInLoop = false;
        nextAskingTime = static_cast<float>(Clock::GameTime()) + deltaTime;
    } else if (Clock::GameTime() >= nextAskingTime) {
        // Only marks the next request as due; it is sent on the following call.
        beginSendCmdInLoop = true;
        ++askingCounter;
    }
}

}  // namespace game
