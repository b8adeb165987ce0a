#include "engine/assets/Preferences.hpp"
#include "engine/core/Text.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/TextInput.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/map/region/RegionMap.hpp"
#include "game/map/region/TextIds.hpp"
#include "game/online/QMCmd.hpp"
#include "game/profile/UserData.hpp"
#include "game/seasons/MapIcon.hpp"
#include "game/seasons/PvPServerController.hpp"
#include "game/seasons/Season.hpp"
#include "game/seasons/WorldOpsServerController.hpp"
#include "game/seasons/arena/ArenaBattle.hpp"
#include "game/seasons/pvp/PvPUI.hpp"
#include "game/seasons/ranking/GlobalRewardPopup.hpp"
#include "game/seasons/worldops/WorldOpsUI.hpp"
#include "game/services/analytics/TrackingManager.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/PopupController.hpp"
#include "game/ui/SwitchIfAlive.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {
namespace {

/// Where the map treats the two seasons alike, these are their own names for things.
struct SeasonOnMap {
    RegionMissionType type;
    bool (*isUnlocked)();
    POPUP_NAME endNotice, statusCheck, reward;
    int endText;
    std::string_view introKey;  ///< the preference with the code of the season whose rewards were introduced last
    Static<bool>& isRankAwaited;
    Static<bool>& isLoggedIn;
};

const SeasonOnMap WorldOps{RegionMissionType::WorldOps,
                           RegionManager::IsWorldOpsUnlock,
                           POPUP_NAME::NOTICEENDOFWO,
                           POPUP_NAME::CHECKWOSTATUS,
                           POPUP_NAME::WORLDOPSREWARD,
                           TextId::WorldOpsEnded,
                           "wopsIntro",
                           RegionMap::isWatingToGetReward,
                           WorldOpsUI::isLoginWorldOps};
const SeasonOnMap PvP{RegionMissionType::PvP,
                      RegionManager::IsPvPUnlock,
                      POPUP_NAME::NOTICEENDOFPVP,
                      POPUP_NAME::CHECKPVPSTATUS,
                      POPUP_NAME::PVPREWARD,
                      TextId::PvPEnded,
                      "pvpIntro",
                      RegionMap::isWatingToGetReward_PvP,
                      PvPUI::isLoginPvP};

constexpr float SecondsBeforePopup = 0.5f;

/// The screen asks for a new log-in, which brings the next season's energy and score.
void QueueEndNotice(const SeasonOnMap& names) {
    const auto tell = [&names] {
        *names.isLoggedIn = false;
        ZMessageBox::instance()->Show(ZMessageType::OKBtnOnly, "NOTICE", ZUtil::GetString(names.endText),
                                      ZMessageBox::Closing());
    };
    PopupController::Instance()->Push(Unowned(tell), names.endNotice, POPUP_TYPE::MESSAGEBOX, DISPLAY_TYPE::REGIONMAP,
                                      {}, SecondsBeforePopup);
}

void WatchSeason(const SeasonOnMap& names) {
    if (!names.isUnlocked()) return;
    Season& season = Season::Of(names.type);
    if (season.status == SeasonStatus::Active && season.RemainingTimeInSeconds() <= 0) {
        season.status = SeasonStatus::End;
        // In its last second the server may still name the season that has ended here.
        if (std::exchange(season.endToldOf, season.curEventCode) != season.curEventCode) QueueEndNotice(names);
    } else if (season.status == SeasonStatus::End &&
               WorldOpsServerController::line().CanSendCommand(QMCmd::WO_CMD_GET_CONFIGS)) {
        season.status = SeasonStatus::CheckingStatus;
        const auto ask = [] {
            WorldOpsServerController::WORequest_GetEventConfigs();
            PopupController::PopIfOfType(POPUP_TYPE::FUNCTION);
        };
        PopupController::Instance()->Push(Unowned(ask), names.statusCheck, POPUP_TYPE::FUNCTION,
                                          DISPLAY_TYPE::REGIONMAP);
    }
}

using RewardKind = GlobalRewardPopup::POPUP_TYPE;

/// What the season's popup has to show, if anything.
std::optional<RewardKind> DueReward(const SeasonOnMap& names) {
    if (!names.isUnlocked()) return std::nullopt;
    const Season& season = Season::Of(names.type);
    if (*names.isRankAwaited || (season.lastEventRank > 0 && season.lastTotalRank > 0))
        return RewardKind::CLAIM_REWARDS;
    const bool isNamed = !season.curEventCode.empty() && season.curEventCode != Season::NoSeason;
    // The reward of the season before comes first.
    if (!isNamed || !season.IsSettled() || Preferences::Get(names.introKey, "") == season.curEventCode)
        return std::nullopt;
    return RewardKind::INTRODUCE_REWARDS;
}

void QueueReward(const SeasonOnMap& names, Ref<GlobalRewardPopup> popup) {
    const std::optional<RewardKind> due = DueReward(names);
    if (!due) return;
    const auto open = [popup, kind = *due, type = names.type] {
        popup->pType = kind;
        popup->Show(type);
    };
    PopupController::Instance()->Push(On(popup, open), names.reward, POPUP_TYPE::CONTROLLER, DISPLAY_TYPE::REGIONMAP,
                                      {}, SecondsBeforePopup);
}

bool IsBanned(const SeasonServerController& line) { return line.failResult == SeasonServerController::Banned; }

}  // namespace

void RegionMap::ReopenSeasonScreen() {
    const Ref<GuiManager> gui = GuiManager::instance();
    if (std::exchange(*needToOpenWorldOps, false)) {
        if (!IsBanned(WorldOpsServerController::line())) gui->worldOps()->Show(WorldOpsUI::RankingType::Chest);
    } else if (std::exchange(*needToOpenPvP, false)) {
        if (!IsBanned(PvPServerController::line())) gui->pvpUI()->Show(PvPUI::PvPTabIndex::Total);
    }
}

void RegionMap::UpdateWorldOpsStatus() { WatchSeason(WorldOps); }

void RegionMap::UpdatePvPStatus() { WatchSeason(PvP); }

void RegionMap::CheckWorldOpsRewards() { QueueReward(WorldOps, worldOpsRewardPopup); }

void RegionMap::CheckPvPRewards() { QueueReward(PvP, pvpRewardPopup); }

// ---- The alias of a player who has no account yet

void RegionMap::OpenPopupRegisterWO(Handler<> loginAction) {
    popupRegisterWO->SetOn(true);
    lblAliasNameRequestNotice->SetText("");
    LoginAfterRegisterSuccess = std::move(loginAction);
}

void RegionMap::ClosePopupRegisterWO() { popupRegisterWO->SetOn(false); }

void RegionMap::DoRegisterWO() {
    const std::string& alias = inputAliasNameWO->Text();
    if (Trimmed(alias).empty()) return lblAliasNameRequestNotice->SetText(ZUtil::GetString(TextId::AliasIsNeeded));
    waitingPopup->SetOn(true);
    ZSystem::instance()->userData->aliasName = alias;
    LoginAfterRegisterSuccess();
    ClosePopupRegisterWO();
}

// ---- Taps on behalf of other screens

void RegionMap::CallOnClickWO() { TapSeasonIcon(RegionMissionType::WorldOps); }

void RegionMap::CallOnClickPVP() { TapSeasonIcon(RegionMissionType::PvP); }

/// Does nothing in a region without that icon.
void RegionMap::TapSeasonIcon(RegionMissionType type) {
    const Ref<MapIcon> icon = GetIcon(type);
    if (!icon) return;
    if (CDNRequestDownloadGroup->IsActive()) DownloadCDNClick();
    icon->OnMapIconClick();
}

// ---- The arena

void RegionMap::ShowPVPInfo() {
    SwitchIfAlive(contentInfo, false);
    SwitchIfAlive(contentPVPInfo, true);
}

void RegionMap::StartBattlePVP() {
    ZSystem::instance()->regionManager().StartMission(ArenaBattle, RegionMissionType::PvP);
    TrackingManager::LogStartMission("PvP", ArenaBattle, GetCurMissionId(), TrackingManager::LogDashboard::ALL);
}

}  // namespace game
