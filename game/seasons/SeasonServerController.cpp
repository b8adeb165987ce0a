#include "game/seasons/SeasonServerController.hpp"

#include "engine/core/Clock.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ActionPoint.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/online/QMCmd.hpp"
#include "game/profile/FBDecode.hpp"
#include "game/profile/FBEncode.hpp"
#include "game/profile/QMKeys.hpp"
#include "game/seasons/Season.hpp"
#include "game/seasons/TextIds.hpp"
#include "game/seasons/pvp/PvPUI.hpp"
#include "game/seasons/worldops/WorldOpsUI.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {

using namespace QMKeys;

namespace {

Static<SeasonServerController> worldOps{[] { return SeasonServerController(RegionMissionType::WorldOps); }};
Static<SeasonServerController> pvp{[] { return SeasonServerController(RegionMissionType::PvP); }};

void ShowNotice(ZMessageType type, std::string text, Handler<> afterYes = {}) {
    ZMessageBox::instance()->Show(type, "notice", std::move(text), CloseBoxThen(std::move(afterYes)),
                                  ZMessageBox::Closing());
}

}  // namespace

SeasonServerController& SeasonServerController::Of(RegionMissionType type) {
    return type == RegionMissionType::PvP ? *pvp : *worldOps;
}

const SeasonServerController::Commands& SeasonServerController::Numbers() const {
    using namespace QMCmd;
    static constexpr Commands OfWorldOps{WO_CMD_LOGIN,
                                         WO_CMD_ASKING_CURRENT_AP,
                                         WO_CMD_DECREASE_AP,
                                         WO_CMD_INCREASE_AP,
                                         WO_CMD_PUSH_SCORE,
                                         WO_CMD_GET_LEADERBOARD,
                                         WO_CMD_GET_CUSTOM_EVENT_GLOBAL_RANK,
                                         WO_CMD_UPDATE_CONFIG_AND_TIME};
    static constexpr Commands OfPvP{PVP_CMD_LOGIN,
                                    PVP_CMD_ASKING_CURRENT_AP,
                                    PVP_CMD_DECREASE_AP,
                                    PVP_CMD_INCREASE_AP,
                                    PVP_CMD_PUSH_SCORE,
                                    PVP_CMD_GET_LEADERBOARD,
                                    PVP_CMD_GET_CUSTOM_EVENT_GLOBAL_RANK,
                                    PVP_CMD_UPDATE_CONFIG_AND_TIME};
    return type == RegionMissionType::PvP ? OfPvP : OfWorldOps;
}

Ref<SeasonScreen> SeasonServerController::Screen() const {
    const Ref<GuiManager> screens = GuiManager::instance();
    if (type == RegionMissionType::PvP) return screens->pvpUI();
    return screens->worldOps();
}

// ---- Sending

bool SeasonServerController::PushCmd(int cmdId, const FBEncode& data, ReplyHandler callback, bool isForceSendCmd) {
    if (!IsLogin && !isForceSendCmd) return false;
    if (!CanSendCommand(cmdId)) return false;
    delayCmd[cmdId] = Clock::GameTime() + DELAY_TIME_BETWEEN_2_CMD;
    HttpClient::SendToSeasonServer(cmdId, data.bytes(), std::move(callback));
    return true;
}

ReplyHandler SeasonServerController::To(void (SeasonServerController::*handler)(int, ByteView)) const {
    return Unowned([season = type, handler](int code, ByteView bytes) { (Of(season).*handler)(code, bytes); });
}

bool SeasonServerController::CanSendCommand(int cmdid) const {
    const double* sendableFrom = delayCmd.Find(cmdid);
    return !sendableFrom || *sendableFrom <= Clock::GameTime();
}

void SeasonServerController::ResetCommandDelay(int cmdid) {
    if (double* sendableFrom = delayCmd.Find(cmdid)) *sendableFrom = 0;
}

// ---- Being refused

void SeasonServerController::TakeRefusal(const FBDecode& reply) {
    failResult = reply.getInt(VH_RESP_INT_RESULT, -1);
    failStrDescId = reply.getInt(VH_RESP_REASON_BAN_NICK_STR_ID, -1);
    if (failResult != Banned) return;
    banSeconds = reply.getLong(VH_RESP_TIME_BAN_NICK);
    banToldAt = Clock::RealTime();
}

std::optional<std::int64_t> SeasonServerController::remainBanTimeInSeconds() const {
    if (banSeconds < 0) return std::nullopt;
    return banSeconds - static_cast<std::int64_t>(Clock::RealTime() - banToldAt);
}

bool SeasonServerController::isTempBlock() const {
    if (failResult == Banned) return remainBanTimeInSeconds().value_or(0) > 0;
    return failResult == UpdateRequired;
}

void SeasonServerController::HandleErrorResp() {
    if (failStrDescId == -1) return;
    switch (failResult) {
    case Banned:
        if (const auto seconds = remainBanTimeInSeconds()) {
            constexpr bool IsFromCdnOnly = true;
            ShowNotice(ZMessageType::OKBtnOnly,
                       ZUtil::ParseString(failStrDescId, {ZUtil::SecondToStringFull(*seconds)}, IsFromCdnOnly),
                       Unowned([season = type] { Season::Of(season).status = SeasonStatus::Offline; }));
        }
        return;
    case UpdateRequired:
        return ShowNotice(ZMessageType::Question, ZUtil::GetString(failStrDescId),
                          Unowned([] { ZSystem::instance()->OpenStoreToRate(); }));
    case OtherReason: return ShowNotice(ZMessageType::OKBtnOnly, ZUtil::GetString(failStrDescId));
    default: return;
    }
}

void SeasonServerController::LostConnectionAction(bool needChangeIconStatus) {
    const auto leave = [this, needChangeIconStatus] {
        Screen()->Hide();
        if (needChangeIconStatus) Season::Of(type).status = SeasonStatus::Offline;
    };
    ZMessageBox::instance()->Show(ZMessageType::OKBtnOnly, "Warning!", ZUtil::GetString(TextId::NeedsServerConnection),
                                  CloseBoxThen(Unowned(leave)));
}

// ---- The energy pool, and its bar on the world map

std::optional<ActionPoint>& SeasonServerController::Energy() const {
    ZSystem& hub = *ZSystem::instance();
    return type == RegionMissionType::PvP ? hub.pvpAp : hub.worldOpsAp;
}

void SeasonServerController::ShowEnergy() const {
    const Ref<ControlMap2D> map = GuiManager::instance()->bigMap;
    if (!map) return;
    type == RegionMissionType::PvP ? map->PvPAPChange() : map->WorldOpsAPChange();
}

void SeasonServerController::ShowEnergyWaiting(bool isWaiting) const {
    const Ref<ControlMap2D> map = GuiManager::instance()->bigMap;
    if (!map) return;
    type == RegionMissionType::PvP ? map->ActivePVPRequestPopupWaiting(isWaiting)
                                   : map->ActiveWorldOpsRequestPopupWaiting(isWaiting);
}

}  // namespace game
