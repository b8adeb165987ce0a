#include <algorithm>

#include "engine/assets/Preferences.hpp"
#include "engine/core/Clock.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ActionPoint.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/ServerReply.hpp"
#include "game/payments/bank/SellingAPBox.hpp"
#include "game/profile/FBEncode.hpp"
#include "game/profile/QMKeys.hpp"
#include "game/seasons/Season.hpp"
#include "game/seasons/SeasonRequests.hpp"
#include "game/seasons/SeasonScreen.hpp"
#include "game/seasons/SeasonServerController.hpp"
#include "game/seasons/TextIds.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {

using namespace QMKeys;

namespace {

/// The preference for the gold of refills that the server has still to answer. It outlasts the program.
constexpr std::string_view UnansweredGoldKeyOf(RegionMissionType season) {
    return season == RegionMissionType::PvP ? "pvpUnansweredGold" : "woUnansweredGold";
}

void ShowNotice(std::string text) {
    ZMessageBox::instance()->Show(ZMessageType::OKBtnOnly, "notice", std::move(text), ZMessageBox::Closing());
}

}  // namespace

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
    // The program may have ended before an answer. Then the pool itself tells whether it was filled.
    const int unanswered = Preferences::Get(UnansweredGoldKeyOf(type), 0);
    if (unanswered > 0 && refillsUnderWay == 0 && reply.containsKey(VH_RESP_CURRENT_AP))
        SettleRefill(unanswered, pool->curAP >= pool->maxAP);
    if (isAskingForVideo) return;
    videoEnergy.SettleBy(*pool);
    AskForVideoEnergy();
}

void SeasonServerController::AskingCrtAP(ReasonToAskingWOAP reason) {
    reasonAskWOAP = reason;
    if (reason == ReasonToAskingWOAP::ASK_TO_BUY) ShowEnergyWaiting(true);
    const bool isSent =
        PushCmd(Numbers().askEnergy, AccountRequest(), Unowned([season = type](int code, ByteView bytes) {
                    SeasonServerController& line = Of(season);
                    const std::optional<FBDecode> reply = WholeReply(code, bytes);
                    if (!reply) {
                        ShowNotice(ZUtil::GetString(TextId::NeedsServerConnection));
                    } else if (!IsAccepted(*reply)) {
                        ShowNotice("Comunicate with server get errors");
                    } else {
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
    if (scoreReport.DueIn(Season::Of(type).curEventCode)) {
        pointsAfterScore = deltaAP;
        return SendScore();
    }
    FBEncode request = AccountRequest();
    request.addInt(VH_CLIENT_KEY_DELTA_AP, deltaAP);
    PushCmd(Numbers().spendEnergy, request, Unowned([season = type, deltaAP](int code, ByteView bytes) {
                Of(season).OnEnergySpent(code, bytes, deltaAP);
            }),
            false);
}

void SeasonServerController::OnEnergySpent(int code, ByteView bytes, int points) {
    const std::optional<FBDecode> reply = WholeReply(code, bytes);
    if (!reply) return Screen()->FaildConnectionToPlay();
    if (!IsAccepted(*reply)) {
        TakeRefusal(*reply);
        Screen()->HideIconWaiting();
        return HandleErrorResp();
    }
    const bool isSpent = reply->getInt(VH_RESP_INT_RESULT, -1) == 1;
    if (isSpent && Energy()) videoEnergy.NoteSpent(points, *Energy());
    TakeEnergy(*reply);
    if (!isSpent) return Screen()->NotEnoughEnergyRequestBuyPopup(false);
    battlePrivateCode = reply->getString(VH_RESP_PRIVATE_CODE, "");
    Screen()->AlmostReadyToPlay();
}

bool SeasonServerController::IncreaseAP(bool isFullRefill, int buyAPGoldValue) {
    if (isFullRefill) return AskForRefill(buyAPGoldValue);
    videoEnergy.Earn();
    return AskForVideoEnergy();
}

bool SeasonServerController::AskForRefill(int paid) {
    // Noted first, since the answer can be there at once.
    ChangeUnansweredGold(paid);
    ++refillsUnderWay;
    if (AskForEnergy(true, Unowned([season = type, paid](int code, ByteView bytes) {
                         Of(season).OnEnergyBought(code, bytes, paid);
                     })))
        return true;
    --refillsUnderWay;
    ChangeUnansweredGold(-paid);
    return false;
}

bool SeasonServerController::AskForEnergy(bool isFullRefill, ReplyHandler callback) {
    FBEncode request = AccountRequest();
    request.addBoolean(VH_CLIENT_KEY_IS_FULL_REFILL_AP, isFullRefill);
    return PushCmd(Numbers().buyEnergy, request, std::move(callback), false);
}

void SeasonServerController::OnEnergyBought(int code, ByteView bytes, int paid) {
    --refillsUnderWay;
    const std::optional<FBDecode> reply = WholeReply(code, bytes);
    const bool isGiven = reply && IsAccepted(*reply);
    SettleRefill(paid, isGiven);
    if (isGiven) TakeEnergy(*reply);
    ResetCommandDelay(Numbers().buyEnergy);
}

void SeasonServerController::SettleRefill(int paid, bool isGiven) const {
    ZSystem& hub = *ZSystem::instance();
    if (!isGiven) hub.AddPayMoney(paid);
    ChangeUnansweredGold(-paid);
    hub.SaveChange();
}

/// The caller saves it together with the gold.
void SeasonServerController::ChangeUnansweredGold(int change) const {
    const std::string_view key = UnansweredGoldKeyOf(type);
    Preferences::Set(key, Add(Preferences::Get(key, 0), change));
}

/// What cannot be had now is asked for when the server next tells of the pool. A full one has no room for it.
bool SeasonServerController::AskForVideoEnergy() {
    const std::optional<ActionPoint>& pool = Energy();
    const bool hasRoom = pool && pool->curAP < pool->maxAP;
    if (isAskingForVideo || !hasRoom || !videoEnergy.IsDue() || !CanSendCommand(Numbers().buyEnergy)) return false;
    isAskingForVideo = true;
    videoEnergy.NoteRequest(*pool);
    return AskForEnergy(false, To(&SeasonServerController::OnVideoEnergy));
}

void SeasonServerController::OnVideoEnergy(int code, ByteView bytes) {
    isAskingForVideo = false;
    ResetCommandDelay(Numbers().buyEnergy);
    if (code == HttpClient::NoNetwork) return videoEnergy.NoteNotGiven();
    const std::optional<FBDecode> reply = WholeReply(code, bytes);
    if (!reply) return;
    if (!IsAccepted(*reply)) return videoEnergy.NoteNotGiven();
    videoEnergy.NoteGiven();
    TakeEnergy(*reply);
}

}  // namespace game
