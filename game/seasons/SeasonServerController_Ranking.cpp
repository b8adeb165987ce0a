#include <algorithm>

#include "engine/core/Numbers.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/ServerReply.hpp"
#include "game/profile/QMKeys.hpp"
#include "game/profile/UserData.hpp"
#include "game/seasons/PvPManager.hpp"
#include "game/seasons/Season.hpp"
#include "game/seasons/SeasonRequests.hpp"
#include "game/seasons/SeasonScreen.hpp"
#include "game/seasons/SeasonServerController.hpp"
#include "game/seasons/TextIds.hpp"
#include "game/seasons/WorldOpsManager.hpp"
#include "game/seasons/ranking/GlobalRankingUI.hpp"
#include "game/ui/PopupController.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {

using namespace QMKeys;

namespace {

/// The player sees it on the region map, after the battle, unless the score has come through by then.
void SayThatScoreWaits(PopupQuestion isStillOwed) {
    const auto show = [] {
        ZMessageBox::instance()->Show(ZMessageType::OKBtnOnly, "Warning!", ZUtil::GetString(TextId::ScoreNotSent),
                                      ZMessageBox::Closing());
    };
    if (const Ref<PopupController> popups = PopupController::Instance())
        popups->Push(Unowned(show), POPUP_NAME::MESSAGEBOX, POPUP_TYPE::MESSAGEBOX, DISPLAY_TYPE::REGIONMAP, {}, 0,
                     std::move(isStillOwed));
}

/// The record comes from the server, and its entries from other players. Without one the list stays as it is.
void TakeRanking(std::vector<KRankingData>& entries, ByteView record, bool isGroup) {
    constexpr int MostEntries = VH_RESP_LEADERBOARD_DETAIL_SCORE - VH_RESP_LEADERBOARD_DETAIL_ALIASNAME;
    FBDecode ranking;
    if (record.empty() || !ranking.decode(record)) return;

    entries.clear();
    const std::int64_t before = isGroup ? ranking.getLong(VH_RESP_LEADERBOARD_INFO_START_RANK) : 0;
    const int count = std::min(ranking.getInt(VH_RESP_LEADERBOARD_INFO_LENGTH, 0), MostEntries);
    for (int i = 0; i < count; ++i) {
        const auto name = ranking.getString(VH_RESP_LEADERBOARD_DETAIL_ALIASNAME + i);
        if (!name) continue;
        entries.push_back(KRankingData::OfList(*name, Add(before, i + 1),
                                               ranking.getInt(VH_RESP_LEADERBOARD_DETAIL_SCORE + i, -1),
                                               ranking.getString(VH_RESP_LEADERBOARD_DETAIL_PVP + i, "")));
    }
}

}  // namespace

void SeasonServerController::NoteScore(const FBEncode& request) {
    scoreReport.Keep(request, Season::Of(type).curEventCode);
    isScoreNew = true;
}

std::optional<FBEncode> SeasonServerController::ScoreOwed() { return scoreReport.DueIn(Season::Of(type).curEventCode); }

void SeasonServerController::SendScore() {
    if (isScoreUnderWay || !IsLogin) return;
    const std::optional<FBEncode> report = ScoreOwed();
    if (!report) return;
    isScoreUnderWay = true;  // first, since without a network the answer comes at once
    ResetCommandDelay(Numbers().pushScore);
    PushCmd(Numbers().pushScore, *report, To(&SeasonServerController::OnScorePushed), false);
}

void SeasonServerController::PushScore(const FBEncode& request) {
    NoteScore(request);
    SendScore();
}

void SeasonServerController::OnScorePushed(int code, ByteView bytes) {
    isScoreUnderWay = false;
    const int points = std::exchange(pointsAfterScore, 0);
    const std::optional<FBDecode> reply = WholeReply(code, bytes);
    if (!reply) {
        if (std::exchange(isScoreNew, false)) SayThatScoreWaits([this] { return ScoreOwed().has_value(); });
        if (points > 0) Screen()->FaildConnectionToPlay();
        return;
    }
    scoreReport.Settle();
    TakeScoreReply(*reply);
    if (points > 0 && Screen()->IsActive()) return DecreaseAP(points);
    Screen()->FollowScore();
}

void SeasonServerController::TakeScoreReply(const FBDecode& reply) {
    if (!IsAccepted(reply)) {
        TakeRefusal(reply);
        if (failResult == Banned) Season::Of(type).status = SeasonStatus::Offline;
        return;
    }
    SetSeasonScore(reply.getInt(VH_RESP_CURRENT_SCORE, -1));
    SetOwnEntry(reply);
    TakeRankings(reply);
}

bool SeasonServerController::GetLeaderBoard() {
    return PushCmd(Numbers().leaderboard, AccountRequest(), Unowned([season = type](int code, ByteView bytes) {
                       SeasonServerController& line = Of(season);
                       const std::optional<FBDecode> reply = WholeReply(code, bytes);
                       if (!reply) return line.LostConnectionAction(false);
                       if (IsAccepted(*reply)) return line.UpdateLeaderboard(*reply);
                       // The list waits for an answer: it goes back to what it knows.
                       if (const Ref<GlobalRankingUI> list = line.Screen()->globalRanking) list->Init();
                   }),
                   false);
}

// ---- The rank in a season that has ended

void SeasonServerController::GetCustomEventRank(const std::string& customEventCode) {
    FBEncode request = AccountRequest();
    request.addString(VH_CLIENT_KEY_CUSTOM_EVENT_CODE, customEventCode);
    // Without a network the answer comes before `PushCmd` returns.
    const bool wasAwaited = std::exchange(Season::Of(type).isRankAwaited, true);
    if (!wasAwaited) ResetCommandDelay(Numbers().finalRank);
    if (!PushCmd(Numbers().finalRank, request, To(&SeasonServerController::OnFinalRank), true))
        Season::Of(type).isRankAwaited = wasAwaited;
}

void SeasonServerController::OnFinalRank(int code, ByteView bytes) {
    Season& season = Season::Of(type);
    season.isRankAwaited = false;
    const std::optional<FBDecode> reply = WholeReply(code, bytes);
    // The season stays unsettled, so that the region map and the next start ask again.
    if (!reply) return LostConnectionAction(true);
    // A second answer may come when the reward was claimed already.
    if (IsAccepted(*reply) && !season.IsSettled()) {
        season.lastEventRank = Add(reply->getLong(VH_RESP_CURRENT_RANK), 1);
        season.lastTotalRank = std::max(reply->getLong(VH_RESP_LEADERBOARD_TOTALUSER), season.lastEventRank);
    }
    if (season.lastEventRank < 1) season.Settle();
}

// ---- What the season's screen shows

void SeasonServerController::SetSeasonScore(int score) {
    ZSystem& hub = *ZSystem::instance();
    (type == RegionMissionType::PvP ? hub.pvpManager().curPvPScore : hub.worldOpsManager().curWorldOpsScore) = score;
}

void SeasonServerController::SetOwnEntry(const FBDecode& reply) {
    const Ref<GlobalRankingUI> list = Screen()->globalRanking;
    if (!list) return;
    const ZSystem& hub = *ZSystem::instance();
    list->RankingData_User =
        KRankingData::OfPlayer(hub.userData->aliasName, hub.countryAutoDetect, reply.getLong(VH_RESP_CURRENT_RANK),
                               reply.getInt(VH_RESP_CURRENT_SCORE, -1));
}

void SeasonServerController::UpdateLeaderboard(const FBDecode& reply) {
    const Ref<GlobalRankingUI> list = Screen()->globalRanking;
    if (!list) return;
    list->RankingData_Group.clear();
    list->RankingData_Top.clear();
    list->RequestReInit();
    TakeRankings(reply);
}

/// Shows the lists that the reply brings in place of those before. The PvP list is built anew by every reply.
void SeasonServerController::TakeRankings(const FBDecode& reply) {
    const Ref<GlobalRankingUI> list = Screen()->globalRanking;
    if (!list) return;
    TakeRanking(list->RankingData_Group, reply.getBinary(VH_RESP_LEADERBOARD_MYGROUP), true);
    TakeRanking(list->RankingData_Top, reply.getBinary(VH_RESP_LEADERBOARD_TOP10), false);
    list->TotalUser = reply.getLong(VH_RESP_LEADERBOARD_TOTALUSER);
    if (type == RegionMissionType::PvP) list->RequestReInit();
    list->Init();
}

}  // namespace game
