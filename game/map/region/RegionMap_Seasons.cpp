/*
 * Connects the region map with the two seasonal modes, WorldOps and PvP. Most of the work is
 * written once and takes the mission type, which selects the Season and its names. Season says
 * what is due, and the answer becomes an entry in the PopupController's queue for the region map,
 * so that notices and rewards do not open on the spot. The rest reopens a season screen on
 * request, takes an alias before a log-in, passes on taps from other screens and starts the arena
 * battle.
 */
#include "engine/core/Text.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/TextInput.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/map/region/RegionMap.hpp"
#include "game/map/region/TextIds.hpp"
#include "game/profile/UserData.hpp"
#include "game/seasons/MapIcon.hpp"
#include "game/seasons/PvPServerController.hpp"
#include "game/seasons/Season.hpp"
#include "game/seasons/SeasonNames.hpp"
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

constexpr float SecondsBeforePopup = 0.5f;

/// The screen asks for a new log-in, which brings the next season's energy and score.
void QueueEndNotice(Season& season, const SeasonNames& names) {
    // Runs later from the queue, after this function has returned. Both references must therefore
    // name objects that live on, as those from Season::Of and SeasonNames::Of have to. The log-in
    // is dropped when the notice appears, not when it is queued.
    const auto tell = [&season, &names] {
        season.isLoggedIn = false;
        ZMessageBox::instance()->Show(ZMessageType::OKBtnOnly, "NOTICE", ZUtil::GetString(names.endText),
                                      ZMessageBox::Closing());
    };
    PopupController::Instance()->Push(Unowned(tell), names.endNotice, POPUP_TYPE::MESSAGEBOX, DISPLAY_TYPE::REGIONMAP,
                                      {}, SecondsBeforePopup);
}

void QueueStatusCheck(const SeasonNames& names) {
    // The request opens no box that could be closed, so the entry takes itself off the queue. Both
    // seasons send the same request.
    const auto ask = [] {
        WorldOpsServerController::WORequest_GetEventConfigs();
        PopupController::PopIfOfType(POPUP_TYPE::FUNCTION);
    };
    PopupController::Instance()->Push(Unowned(ask), names.statusCheck, POPUP_TYPE::FUNCTION, DISPLAY_TYPE::REGIONMAP);
}

void WatchSeason(RegionMissionType type) {
    Season& season = Season::Of(type);
    const SeasonNames& names = SeasonNames::Of(type);
    // There is no default, so a step added to EndStep does nothing here until it gets a case.
    switch (season.TakeEndStep()) {
    case Season::EndStep::None: return;
    case Season::EndStep::TellPlayer: return QueueEndNotice(season, names);
    case Season::EndStep::AskForNext: return QueueStatusCheck(names);
    }
}

void QueueNews(RegionMissionType type, Ref<GlobalRewardPopup> popup) {
    const Season::News news = Season::Of(type).DueNews();
    if (news == Season::News::None) return;
    // The news is copied, so the popup shows what was due when it was queued, and its type is set
    // only on opening.
    const auto open = [popup, news, type] {
        popup->pType = news == Season::News::Reward ? GlobalRewardPopup::POPUP_TYPE::CLAIM_REWARDS
                                                    : GlobalRewardPopup::POPUP_TYPE::INTRODUCE_REWARDS;
        popup->Show(type);
    };
    PopupController::Instance()->Push(On(popup, open), SeasonNames::Of(type).reward, POPUP_TYPE::CONTROLLER,
                                      DISPLAY_TYPE::REGIONMAP, {}, SecondsBeforePopup);
}

bool IsBanned(const SeasonServerController& line) { return line.failResult == SeasonServerController::Banned; }

}  // namespace

// Gives a reference into the Season, so callers can set the flag as well as read it, and it does
// not depend on this screen.
bool& RegionMap::isWatingToGetReward() { return Season::Of(RegionMissionType::WorldOps).isRankAwaited; }

bool& RegionMap::isWatingToGetReward_PvP() { return Season::Of(RegionMissionType::PvP).isRankAwaited; }

void RegionMap::ReopenSeasonScreen() {
    const Ref<GuiManager> gui = GuiManager::instance();
    // The flag is cleared even for a banned player, so the screen does not open at some later
    // time. If both flags are set, WorldOps goes first and the PvP flag waits for the next call.
    if (std::exchange(*needToOpenWorldOps, false)) {
        if (!IsBanned(WorldOpsServerController::line())) gui->worldOps()->Show(WorldOpsUI::RankingType::Chest);
    } else if (std::exchange(*needToOpenPvP, false)) {
        if (!IsBanned(PvPServerController::line())) gui->pvpUI()->Show(PvPUI::PvPTabIndex::Total);
    }
}

void RegionMap::UpdateWorldOpsStatus() { WatchSeason(RegionMissionType::WorldOps); }

void RegionMap::UpdatePvPStatus() { WatchSeason(RegionMissionType::PvP); }

void RegionMap::CheckWorldOpsRewards() { QueueNews(RegionMissionType::WorldOps, worldOpsRewardPopup); }

void RegionMap::CheckPvPRewards() { QueueNews(RegionMissionType::PvP, pvpRewardPopup); }

// ---- The alias of a player who has no account yet

void RegionMap::OpenPopupRegisterWO(Handler<> loginAction) {
    popupRegisterWO->SetOn(true);
    lblAliasNameRequestNotice->SetText("");
    // Kept until DoRegisterWO has a usable alias; closing the popup does not run it.
    LoginAfterRegisterSuccess = std::move(loginAction);
}

void RegionMap::ClosePopupRegisterWO() { popupRegisterWO->SetOn(false); }

void RegionMap::DoRegisterWO() {
    const std::string& alias = inputAliasNameWO->Text();
    // Trimming serves only this test: an alias of blanks is refused, and the popup stays open with
    // the notice. Any other alias is stored as typed.
    if (Trimmed(alias).empty()) return lblAliasNameRequestNotice->SetText(ZUtil::GetString(TextId::AliasIsNeeded));
    waitingPopup->SetOn(true);
    // The profile must hold the alias before the log-in starts, so that the log-in can use it.
    Profile().aliasName = alias;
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
    // When the region still asks for its scene, the tap starts that download too, and the icon is
    // tapped either way.
    if (CDNRequestDownloadGroup->IsActive()) DownloadCDNClick();
    icon->OnMapIconClick();
}

// ---- The arena

void RegionMap::ShowPVPInfo() {
    SwitchIfAlive(contentInfo, false);
    SwitchIfAlive(contentPVPInfo, true);
}

void RegionMap::StartBattlePVP() {
    // No energy is taken here, unlike in LaunchMission. ArenaBattle takes the place of a mission
    // number.
    ZSystem::instance()->regionManager().StartMission(ArenaBattle, RegionMissionType::PvP);
    TrackingManager::LogStartMission("PvP", ArenaBattle, GetCurMissionId(), TrackingManager::LogDashboard::ALL);
}

}  // namespace game
