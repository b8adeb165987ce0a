/*
 * Saves the profile to the device, loads it back and tells the rest of the game what was loaded.
 * Changes are marked first; SaveGame then writes only when something is marked, and updates the
 * online copy after a local write that succeeded. The writing goes through SaveGameLocal, which
 * refuses while isDataLoadOK is false, so a damaged load is not written over the stored profile. A
 * load that throws starts a routine that keeps an error box before the player until that flag is
 * true.
 */
#include <algorithm>

#include "engine/assets/Preferences.hpp"
#include "engine/services/GameServices.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/progress/ConfigTutorial.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/offers/luck/FreeSpins.hpp"
#include "game/online/ZClient.hpp"
#include "game/profile/LocalStore.hpp"
#include "game/profile/TextPieces.hpp"
#include "game/profile/UserData.hpp"
#include "game/services/notifications/LocalNotificationManager.hpp"
#include "game/tutorial/TutorialManager.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {
namespace {

/// What `ClearDataLocal` deletes. It is not the whole save, and some of these only older versions wrote.
// clang-format off
constexpr std::string_view ClearedNames[] = {
    "udid", "fbid", "twid", "ggid", "purchasedMoney", "userType", "isLoginGoogle", "isSynchonized", "gameMoney",
    "payMoney", "tapjoyMoney", "level", "XP", "grenadesCount", "aidKitCount", "curLevelBossMission", "inventory",
    "equipedItems", "dicMission", "armor", "_curArmor", "inventoryBoostItem", "listAchievementId",
    "currAchievementData", "currAchievementActive", "currQuestMission", "levelQuestMission", "questMissionData",
    "currSkull", "questReceivedStatus", "questLoopCount", "achievementLoopCount", "lastTimeOpenPromoPack",
    "lastTimeWaitPromoPack", "lastTimeOpenSpecialPack", "lastTimeFreeSpin", "remainFreeSpinTime", "playBatleTime",
    "isShowingPromoPack", "curPromo", "watchedVideoCount", "boughtPromoPack", "boughtMoneyCount", "boughtLimitedPacks",
    "serverTimeStartDailyPacks", "localTimeStartDailyPacks", "localTimeLastDailyPacks", "isFirstPurchase",
    "playFreeSpinTime", "langUse2", "countryCode2", "dayFirstGetGift", "curGiftGot", "isRate5OK", "isReceiveGoldLiked",
    "isFirstInvited", "isReceiveGoldInvited", "numPeopleInvited", "dayGetFreeFB", "usedGiftCode", "SessionId",
    "IsFirstIAPSession", "NumberOf100Pack", "NumberOf50Pack", "SkipTracking", "playingTimeInMin", "playingTimeInDay",
    "playingSession", "playingFailed", "enterGiftCodeFailed", "realTimeLockGiftCode", "triggerInterstitialAdsStart",
};
// clang-format on

/// A player who leaves before the first tutorial's end begins it again.
bool IsFirstTutorialUnfinished(const ZSystem& hub) {
    return hub.isShowFirstPlay &&
           hub.userData->tutorialStep < ConfigManager::instance()->configTutorial()->GetEndTuto();
}

/// A story could not go on from this step after a restart.
bool IsAtUnsavedTutorialStep(const ZSystem& hub) {
    const Ref<TutorialManager> tutorial = TutorialManager::instance();
    return hub.isShowFirstPlay && tutorial && !tutorial->isTutorialCanSave;
}

/// What follows from the values that were read. The setters are called for their rules and their events.
void TellOfLocalLoad(ZSystem& hub) {
    UserData& profile = *hub.userData;
    hub.SetLevel(profile.level);
    hub.SetXP(profile.XP);
    // The level goes first because SetXP_pvp measures the XP against the level held and may turn
    // it into further levels.
    hub.SetLevel_pvp(profile.level_pvp);
    hub.SetXP_pvp(profile.XP_pvp);
    hub.SetGrenadesCount(profile.grenadesCount);
    hub.SetAidKitCount(profile.aidKitCount);
    TutorialManager::LoadDataTutorial();
    hub.SetIdGunSale(profile.idGunSale);
    hub.SetIdBoostSale(profile.idBoostSale);
    if (hub.notificationManager) hub.notificationManager->CheckToScheduleNextUpgradeCompleted();
    if (Preferences::Has("dicMissionV2")) hub.DicMissionChange.Raise();
    hub.SetCurrSkull(profile.currSkull);
    profile.SetCurPromoRepeat(profile.curPromoRepeat());
    // From here on ResetLang may fill in a detected country, as the stored code has been read by
    // now.
    hub.isLoadedCountry = true;
    // With no stored value the number stays as it is; a stored 4 becomes 5.
    if (Preferences::Has("SessionId")) profile.sessionId = Add(profile.sessionId, 1);

    const TextPieces invited = TextPieces::NotEmpty(profile.friendlist.strInvitedList, ';');
    hub.listToInviteByUniqueId.assign(invited.begin(), invited.end());
    FreeSpins::CatchUp();
    hub.boostMonitor.BeginHistories("Local");
    hub.ApplyMissingTypeFromData();
}

void ShowDamagedSaveBox(ZSystem& hub) {
    const std::string text = ZUtil::GetString("Something wrong when loading your saved file.") + "\n" +
                             ZUtil::GetString("Some data may be incorrect.");
    const Handler<> quit = On(&hub, &ZSystem::DoPreApplicationQuit);
    ZMessageBox::instance()->Show(ZMessageType::OKBtnOnly, "Error", text, quit);
}

/// Another box may take this one's place, and whoever played on after that would lose all of it.
Routine TellOfDamagedSave(Ref<ZSystem> hub) {
    ShowDamagedSaveBox(*hub);
    co_await NextFrame();
    while (!hub->isDataLoadOK) {
        // Asked once a frame, so a box that replaced this one is followed by the error box as soon
        // as it closes.
        if (!ZMessageBox::instance()->isMessageBoxShowing) ShowDamagedSaveBox(*hub);
        co_await NextFrame();
    }
}

}  // namespace

void ZSystem::SaveChange() {
    MarkChanged();
    SaveGame();
}

// Unlike SaveGame, writes even when nothing is marked as changed, and leaves the online copy
// alone.
void ZSystem::SaveOnTheWayOut() {
    if (gameCurState() < GameState::GAME_STATE_CHECK_REQUIREMENT) return;
    if (IsFirstTutorialUnfinished(*this)) return Log::Debug("Should not save this time : undone tutorial.");
    SaveGameLocal();
}

void ZSystem::SaveGame() {
    if (!isGameResourceChanged || gameCurState() < GameState::GAME_STATE_CHECK_REQUIREMENT) return;
    if (!SaveGameLocal()) return;
    // Cleared only after a successful write, so a refused save is tried again on the next call.
    isGameResourceChanged = false;
    if (userData->isSynchonized && Services::Get<GameServices>().IsSignedIn()) client->UpdateCopy();
}

// forceSave lifts only the tutorial rule; a failed load still blocks the write.
bool ZSystem::SaveGameLocal(bool forceSave) {
    if (!forceSave && IsAtUnsavedTutorialStep(*this)) {
        Log::Debug("Should not save this time : undone tutorial.");
        return false;
    }
    if (!isDataLoadOK) {
        Log::Debug("Load fail, can't save.");
        return false;
    }
    FreeSpins::CountDown();
    userData->guns();  // a new player has none until they are first asked for
    LocalStore::Write(*this);
    Preferences::Save();
    boostMonitor.ReportWhatRanOut();
    return true;
}

bool ZSystem::LoadGameLocal() {
    try {
        LocalStore::Read(*this);
        // Inside the try as well, so a value that makes a setter or a listener throw counts as a
        // damaged save, even if the read itself went through.
        TellOfLocalLoad(*this);
        return true;
    } catch (const std::exception& error) {
        Log::Error("Load error: {}", error.what());
        // The routine waits across frames, so the caller gets false without waiting for the player
        // to answer the box.
        Run(TellOfDamagedSave(this));
        return false;
    }
}

void ZSystem::LoadEventDataInfos() { LocalStore::ReadEvent(*this); }

void ZSystem::ClearDataLocal() {
    // Deleting the stored names leaves the values in userData as they are, so the defaults are set
    // afterwards. Names that are not listed stay in Preferences.
    for (const std::string_view name : ClearedNames) Preferences::Delete(name);
    InitDataPlayerDefault();
}

// Changes no value: it raises the events for money and levels so that listeners can read them
// again. The XP events are not among them.
void ZSystem::OnChangeAllData() {
    GamemoneyChange.Raise();
    PaymoneyChange.Raise();
    LevelChange.Raise();
    LevelPvPChange.Raise();
}

}  // namespace game
