#include <algorithm>

#include "engine/core/Clock.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ActionPoint.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/region/RegionMap.hpp"
#include "game/online/ServerReply.hpp"
#include "game/profile/FBEncode.hpp"
#include "game/profile/QMKeys.hpp"
#include "game/profile/UserData.hpp"
#include "game/seasons/PvPManager.hpp"
#include "game/seasons/Season.hpp"
#include "game/seasons/SeasonRequests.hpp"
#include "game/seasons/SeasonScreen.hpp"
#include "game/seasons/SeasonServerController.hpp"
#include "game/seasons/TextIds.hpp"
#include "game/shop/mods/ModManager.hpp"
#include "game/ui/PlainBoxes.hpp"

namespace game {

using namespace QMKeys;

namespace {

constexpr std::string_view AccountKey = "woid";  ///< the preference that holds the account on the season server

void EndLoginWait() {
    if (const Ref<RegionMap> regionMap = RegionMap::instance()) regionMap->waitingPopup->SetOn(false);
}

/// The server creates the account at the first log-in, and may correct the name.
void TakeAccount(const FBDecode& reply) {
    UserData& player = Profile();
    if (const auto account = reply.getString(VH_RESP_GENID); account && !account->empty()) {
        player.woid = *account;
        ZUtil::SaveSingleKeyToLocal(AccountKey, player.woid);
    }
    if (const auto alias = reply.getString(VH_RESP_ALIASNAME); alias && !alias->empty()) {
        player.aliasName = *alias;
        ZUtil::SaveSingleKeyToLocal(UserData::AliasKey, player.aliasName);
    }
}

void TakeDroneTrade(const FBDecode& reply) {
    ModManager& mods = ModManager::Instance();
    mods.DRONE_ID_FOR_TRADE = reply.getInt(VH_RESP_DRONE_ID_TO_TRADE, mods.DRONE_ID_FOR_TRADE);
    mods.POINT_TO_TRADE_A_DRONE = reply.getInt(VH_RESP_POINT_TO_TRADE_A_DRONE, mods.POINT_TO_TRADE_A_DRONE);
}

}  // namespace

// ---- Logging in

bool SeasonServerController::Login() {
    if (isTempBlock()) {
        EndLoginWait();
        HandleErrorResp();
        return false;
    }
    const ZSystem& hub = *ZSystem::instance();
    FBEncode request;
    if (!hub.userData->IsWOIDNull()) request.addString(VH_CLIENT_KEY_USER_ID, hub.userData->woid);
    request.addString(VH_CLIENT_KEY_ALIASNAME, hub.userData->aliasName);
    request.addString(VH_CLIENT_KEY_COUNTRY, hub.countryAutoDetect);
    AddDevice(request);
    return PushCmd(Numbers().login, request, Unowned([season = type](int code, ByteView bytes) {
                       EndLoginWait();
                       SeasonServerController& line = Of(season);
                       const std::optional<FBDecode> reply = WholeReply(code, bytes);
                       if (!reply) {
                           line.ResetCommandDelay(line.Numbers().login);  // the box asks to try again
                           return ShowOkBox(ZUtil::GetString(TextId::NeedsServerConnection));
                       }
                       if (IsAccepted(*reply)) return line.OnLogin(*reply);
                       line.TakeRefusal(*reply);
                       line.HandleErrorResp();
                   }),
                   true);
}

void SeasonServerController::OnLogin(const FBDecode& reply) {
    TakeAccount(reply);
    if (type == RegionMissionType::WorldOps) TakeDroneTrade(reply);
    IsLogin = true;

    // A reply without a sound price or period must not sell for nothing, nor fill the pool at once.
    std::optional<ActionPoint>& pool = Energy();
    if (!pool) {  // no answer outlives the game's own restart
        isAskingForVideo = isScoreUnderWay = false;
        refillsUnderWay = pointsAfterScore = 0;
    }
    const int period = reply.getInt(VH_RESP_TIME_REFILL_1_AP, -1);
    const int poolType = type == RegionMissionType::PvP ? ActionPoint::PvPType : ActionPoint::WorldOpsType;
    pool = ActionPoint(poolType, 0, std::max(reply.getInt(VH_RESP_MAX_AP, 0), 0),
                       period > 0 ? period
                       : pool     ? pool->rechargeTime
                                  : -1);
    TakeEnergy(reply);
    const int price = reply.getInt(VH_RESP_GOLD_BUY_1AP, -1);
    if (price > 0) oneAPPrice = static_cast<float>(price);

    SetSeasonScore(reply.getInt(VH_RESP_CURRENT_SCORE, -1));
    if (type == RegionMissionType::PvP) ZSystem::instance()->pvpManager().InitBots();
    SetOwnEntry(reply);
    Screen()->OpenAfterLogin();
    UpdateLeaderboard(reply);
    SendScore();
}

void SeasonServerController::GetTimeAndConfigsUpdate() {
    PushCmd(Numbers().refresh, AccountRequest(), Unowned([season = type](int code, ByteView bytes) {
                const std::optional<FBDecode> reply = WholeReply(code, bytes);
                if (!reply) Season::Of(season).status = SeasonStatus::Offline;
                if (!reply || !IsAccepted(*reply)) return;
                Season::Of(season).UpdateTime(reply->getLong(VH_RESP_EVENTINFO_TIME_REMAIN),
                                              reply->getString(VH_RESP_EVENTINFO_CURRENT_CODE, ""));
                Of(season).TakeEnergy(*reply);
            }),
            true);
}

}  // namespace game
