#include "game/seasons/WorldOpsServerController.hpp"

#include "engine/assets/Preferences.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/online/QMCmd.hpp"
#include "game/online/ServerReply.hpp"
#include "game/profile/QMKeys.hpp"
#include "game/profile/UserData.hpp"
#include "game/seasons/Season.hpp"
#include "game/seasons/SeasonRequests.hpp"
#include "game/seasons/ranking/GlobalRankingUI.hpp"
#include "game/seasons/worldops/WorldOpsUI.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {

using namespace QMKeys;

namespace {

constexpr std::string_view AliasChangesKey = "numberTimeChangeAlias";

void TakeSeasons(const std::optional<FBDecode>& reply) {
    Season& worldOps = Season::Of(RegionMissionType::WorldOps);
    Season& pvp = Season::Of(RegionMissionType::PvP);
    if (!reply) worldOps.status = pvp.status = SeasonStatus::Offline;
    if (!reply || !IsAccepted(*reply)) return;
    worldOps.GetInfoFromServer(reply->getString(VH_RESP_EVENTINFO_CURRENT_CODE, ""),
                               reply->getLong(VH_RESP_EVENTINFO_TIME_REMAIN));
    pvp.GetInfoFromServer(reply->getString(VH_RESP_EVENT_PVP_CURRENT_CODE, ""),
                          reply->getLong(VH_RESP_EVENT_PVP_TIME_REMAIN));
}

}  // namespace

void WorldOpsServerController::WORequest_GetEventConfigs(Handler<> done) {
    FBEncode request;
    AddDevice(request);
    const auto onReply = [done = std::move(done)](int code, ByteView bytes) {
        TakeSeasons(WholeReply(code, bytes));
        done();
    };
    line().PushCmd(QMCmd::WO_CMD_GET_CONFIGS, request, Unowned(onReply), true);
}

void WorldOpsServerController::CatchUp(Handler<> done) {
    bool isOpen = false;
    for (const RegionMissionType type : {RegionMissionType::WorldOps, RegionMissionType::PvP}) {
        isOpen |= Season::Of(type).IsToBeAskedFor();
        SeasonServerController::Of(type).SendScore();
    }
    if (!isOpen) return;
    line().ResetCommandDelay(QMCmd::WO_CMD_GET_CONFIGS);
    WORequest_GetEventConfigs(std::move(done));
}

void WorldOpsServerController::WORequest_CreateAliasName(const std::string& newaliasname) {
    FBEncode request = AccountRequest();
    request.addString(VH_CLIENT_KEY_ALIASNAME, newaliasname);
    const auto onReply = [newaliasname](int code, ByteView bytes) {
        const std::optional<FBDecode> reply = WholeReply(code, bytes);
        if (!reply || !IsAccepted(*reply)) return;
        Profile().aliasName = newaliasname;
        const Ref<GlobalRankingUI> list = GuiManager::instance()->worldOps()->globalRanking;
        if (list && list->RankingData_User) list->RankingData_User->PlayerName = newaliasname;
        ZUtil::SaveSingleKeyToLocal(UserData::AliasKey, newaliasname);
        Preferences::Set(AliasChangesKey, AliasChanges() + 1);
    };
    line().PushCmd(QMCmd::WO_CMD_CREATE_ALIAS_NAME, request, Unowned(onReply), false);
}

int WorldOpsServerController::AliasChanges() { return Preferences::Get(AliasChangesKey, 0); }

void WorldOpsServerController::WORequest_DeleteAccount(ReplyHandler done) {
    FBEncode request = AccountRequest();
    AddDevice(request);
    // Whoever tries again at once waits for the answer, too.
    line().ResetCommandDelay(QMCmd::WO_CMD_DELETE_ACCOUNT);
    line().PushCmd(QMCmd::WO_CMD_DELETE_ACCOUNT, request, std::move(done), true);
}

void WorldOpsServerController::WORequest_PushScore(int score) {
    FBEncode request = AccountRequest();
    request.addInt(VH_CLIENT_KEY_SCORE, score);
    AddPlayer(request, line().battlePrivateCode);
    line().PushScore(request);
}

}  // namespace game
