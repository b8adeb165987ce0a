#include <algorithm>

#include "engine/core/Clock.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ActionPoint.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/region/RegionMap.hpp"
#include "game/online/ServerReply.hpp"
#include "game/payments/bank/SellingAPBox.hpp"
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
#include "game/ui/ZMessageBox.hpp"

namespace game {

using namespace QMKeys;

namespace {

constexpr std::string_view AccountKey = "woid";  ///< the preference that holds the account on the season server

void EndLoginWait() {
    if (const Ref<RegionMap> regionMap = RegionMap::instance()) regionMap->waitingPopup->SetOn(false);
}

void ShowNotice(std::string text) {
    ZMessageBox::instance()->Show(ZMessageType::OKBtnOnly, "notice", std::move(text), ZMessageBox::Closing());
}

/// The server creates the account at the first log-in, and may correct the name.
void TakeAccount(const FBDecode& reply) {
    UserData& player = *ZSystem::instance()->userData;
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
                       if (!reply) return;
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
}

void SeasonServerController::GetTimeAndConfigsUpdate() {
    PushCmd(Numbers().refresh, AccountRequest(), Unowned([season = type](int code, ByteView bytes) {
                if (code != HttpClient::Success) Season::Of(season).status = SeasonStatus::Offline;
                const std::optional<FBDecode> reply = WholeReply(code, bytes);
                if (!reply || !IsAccepted(*reply)) return;
                Season::Of(season).UpdateTime(reply->getLong(VH_RESP_EVENTINFO_TIME_REMAIN),
                                              reply->getString(VH_RESP_EVENTINFO_CURRENT_CODE, ""));
                Of(season).TakeEnergy(*reply);
            }),
            true);
}

// ---- Energy

/// Takes the points, the time of the last refill and the server's clock, whichever of them the reply has.
void SeasonServerController::TakeEnergy(const FBDecode& reply) {
    std::optional<ActionPoint>& pool = Energy();
    if (!pool) return;  // none since the game's own restart
    pool->curAP = std::max(reply.getInt(VH_RESP_CURRENT_AP, pool->curAP), 0);
    if (const std::int64_t refill = reply.getLong(VH_RESP_LASTIME_REFILL); refill != -1)
        pool->SetLastCheckPointRefillAP(refill);
    if (reply.containsKey(VH_RESP_SYSTEM_TIMER)) {
        systemTimer = reply.getLong(VH_RESP_SYSTEM_TIMER);
        pool->SetRemoteTimer(systemTimer, Clock::RealTime());
    }
    ShowEnergy();
}

void SeasonServerController::AskingCrtAP(ReasonToAskingWOAP reason) {
    reasonAskWOAP = reason;
    if (reason == ReasonToAskingWOAP::ASK_TO_BUY) ShowEnergyWaiting(true);
    const bool isSent =
        PushCmd(Numbers().askEnergy, AccountRequest(), Unowned([season = type](int code, ByteView bytes) {
                    SeasonServerController& line = Of(season);
                    const std::optional<FBDecode> reply = WholeReply(code, bytes);
                    if (code != HttpClient::Success) {
                        ShowNotice(ZUtil::GetString(TextId::NeedsServerConnection));
                    } else if (reply && !IsAccepted(*reply)) {
                        ShowNotice("Comunicate with server get errors");
                    } else if (reply) {
                        line.OnEnergyAsked(*reply);
                    }
                    if (line.reasonAskWOAP != ReasonToAskingWOAP::ASK_TO_BUY) return;
                    line.ShowEnergyWaiting(false);
                    line.ResetCommandDelay(line.Numbers().askEnergy);
                }),
                false);
    if (!isSent) ShowEnergyWaiting(false);
}

void SeasonServerController::OnEnergyAsked(const FBDecode& reply) {
    TakeEnergy(reply);
    if (reasonAskWOAP != ReasonToAskingWOAP::ASK_TO_BUY) return;
    if (Energy() && !Energy()->IsFull())
        SellingAPBox::instance()->Show(type == RegionMissionType::PvP ? SellingAPType::PVP : SellingAPType::WORLDOPS);
    Screen()->HideIconWaiting();
}

void SeasonServerController::DecreaseAP(int deltaAP) {
    if (isTempBlock()) {
        Screen()->HideIconWaiting();
        return HandleErrorResp();
    }
    FBEncode request = AccountRequest();
    request.addInt(VH_CLIENT_KEY_DELTA_AP, deltaAP);
    PushCmd(Numbers().spendEnergy, request, To(&SeasonServerController::OnEnergySpent), false);
}

void SeasonServerController::OnEnergySpent(int code, ByteView bytes) {
    if (code != HttpClient::Success) return Screen()->FaildConnectionToPlay();
    const std::optional<FBDecode> reply = WholeReply(code, bytes);
    if (!reply) return;
    if (!IsAccepted(*reply)) {
        TakeRefusal(*reply);
        Screen()->HideIconWaiting();
        return HandleErrorResp();
    }
    TakeEnergy(*reply);
    const bool isSpent = reply->getInt(VH_RESP_INT_RESULT, -1) == 1;
    if (!isSpent) return Screen()->NotEnoughEnergyRequestBuyPopup(false);
    battlePrivateCode = reply->getString(VH_RESP_PRIVATE_CODE, "");
    Screen()->AlmostReadyToPlay();
}

bool SeasonServerController::IncreaseAP(bool isFullRefill, int buyAPGoldValue) {
    FBEncode request = AccountRequest();
    request.addBoolean(VH_CLIENT_KEY_IS_FULL_REFILL_AP, isFullRefill);
    return PushCmd(Numbers().buyEnergy, request, Unowned([season = type, buyAPGoldValue](int code, ByteView bytes) {
                       Of(season).OnEnergyBought(code, bytes, buyAPGoldValue);
                   }),
                   false);
}

void SeasonServerController::OnEnergyBought(int code, ByteView bytes, int paid) {
    const std::optional<FBDecode> reply = WholeReply(code, bytes);
    if (reply && IsAccepted(*reply)) {
        TakeEnergy(*reply);
    } else if (paid > 0) {
        ZSystem::instance()->AddPayMoney(paid);
    }
    ResetCommandDelay(Numbers().buyEnergy);
}

}  // namespace game
