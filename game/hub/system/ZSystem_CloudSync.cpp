#include <utility>

#include "engine/assets/Bundle.hpp"
#include "engine/assets/Preferences.hpp"
#include "engine/core/Clock.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/TextIds.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/TextIds.hpp"
#include "game/online/ZClient.hpp"
#include "game/online/cloud/CloudPrompts.hpp"
#include "game/online/cloud/GPGSHelper.hpp"
#include "game/online/cloud/GPGSManager.hpp"
#include "game/online/cloud/SyncDataController.hpp"
#include "game/profile/FBDecode.hpp"
#include "game/profile/QMKeys.hpp"
#include "game/profile/UserData.hpp"
#include "game/tutorial/ZTutorialManager.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/PopupController.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {
namespace {

constexpr int Unknown = -1;
constexpr float NoBlock = -1;
constexpr float ReminderBlockSeconds = 300;
constexpr int MostDeclines = 2;  ///< one more, and that kind of reminder is off for good
constexpr int BattlesPerReminder = 5;
constexpr std::string_view BattleCounterKey = "completeBattleCounter";

struct Reminder {
    std::string_view declinesKey;
    int captionText;
};

constexpr Reminder AfterBattle{"syncCancelCounter", 5619};
constexpr Reminder AfterSpending{"syncShopCancelCounter", 5618};

/// Raises a stored counter and gives what it was before.
int CountUp(std::string_view key) {
    const int before = Preferences::Get(key, 0);
    Preferences::Set(key, engine::Add(before, 1));
    return before;
}

bool MayRemind(ZSystem& hub, const Reminder& reminder) {
    return !hub.userData->isSynchonized && !hub.isTempBlockRemindSyncData() &&
           Preferences::Get(reminder.declinesKey, 0) <= MostDeclines;
}

void ShowReminder(Ref<ZSystem> hub, const Reminder& reminder) {
    ZMessageBox::instance()->ShowCustom(ZMessageType::Question, ZUtil::GetString(TextId::SyncReminderTitle),
                                        ZUtil::GetString(reminder.captionText),
                                        CloseBoxThen(On(hub, [hub] { hub->QuickRemindUserSyncData(); })),
                                        CloseBoxThen(Unowned([reminder] { CountUp(reminder.declinesKey); })),
                                        ZUtil::GetString(TextId::SyncReminderAccept), "Cancel");
}

float EndOfNewBlock() { return static_cast<float>(Clock::GameTime()) + ReminderBlockSeconds; }

std::string TextWithRank(int text, int level) { return ZUtil::ParseString(text, ZSystem::GetTextSpecialRank(level)); }

void AskWithWarning(std::string caption, std::string warning, Handler<> yesAction, Handler<> noAction) {
    ZMessageBox::instance()->Show({.type = ZMessageType::Question,
                                   .title = NoticeTitle(),
                                   .caption = std::move(caption),
                                   .yesAction = std::move(yesAction),
                                   .noAction = std::move(noAction),
                                   .warningLabel = std::move(warning)});
}

int CurrencyIn(const FBDecode& reply, int key) { return ParseWhole(reply.getString(key, "")).value_or(Unknown); }

struct SaveOutcome {
    POPUP_NAME popup;
    std::string caption;
};

SaveOutcome OutcomeOfSave(int code, bool isSignedIn) {
    if (code == SaveLoadResultCode::SUCCESS) return {POPUP_NAME::UPLOADSUCCESS, "Game successfully saved."};
    if (isSignedIn) return {POPUP_NAME::UPLOADFAIL, ZUtil::GetString(TextId::CloudSaveFailed)};
    return {POPUP_NAME::LOGINFAIL, ZUtil::GetString(TextId::SaveFailedSignedOut)};
}

void ReportFailedLoad(ZSystem& hub, bool callFromIG, Handler<> afterOk) {
    // Without its play controls the title menu would have no way out.
    if (!callFromIG) hub.SwitchStateEnterGameNormal(false);
    // No restart follows, so the popups that wait for this load would do so for good.
    *ZTutorialManager::callLoadGameFromTutorial = false;
    ShowOkBox(ZUtil::GetString(hub.gPGSManager().isSignedIn() ? TextId::CloudLoadFailed : TextId::LoadFailedSignedOut),
              std::move(afterOk));
}

void EnterWithLoadedProfile(ZSystem& hub) {
    if (hub.btnLoad) hub.btnLoad->SetOn(false);
    if (hub.btnSave) hub.btnSave->SetOn(false);
    hub.EnterGameTrigger();
    hub.SwitchState(GameState::GAME_STATE_LOADING_MAP);
    hub.isLoadCloudBefore = true;
}

void LoadDuringTutorial(ZSystem& hub) {
    *ZTutorialManager::callLoadGameFromTutorial = true;
    if (hub.binaryController) hub.binaryController->Unload();
    hub.QuickEnterGameByLoadDataFromCloud(true);
}

/// An answer can be late, and must not cover a battle that has begun meanwhile.
bool IsInBattle() {
    const Ref<ZSystem> hub = ZSystem::instance();
    return hub->gameCurState() >= GameState::GAME_STATE_LOADING_SENCE && !hub->isGameEnded;
}

bool IsSyncScreenUp() {
    const Ref<SceneObject> screen = GuiManager::instance()->guiSyncDataController->guiObject;
    return screen && screen->IsActive();
}

/// The screen shows the cloud copy's numbers, so they are fetched first, and anew each time: the player chooses by
/// them, and another device may have saved since.
void OpenSyncScreen(Handler<> failCallback) {
    AskForCloudCopy(Unowned([failCallback](CloudCopy copy) {
        if (IsInBattle()) return;
        if (copy != CloudCopy::NoAnswer) return GuiManager::instance()->Open(ScreenId::guiSyncDataController);
        failCallback ? failCallback() : ShowOkBox(ZUtil::GetString(TextId::ServerUnreachable));
    }));
}

}  // namespace

// ---- The cloud copy, and the two questions

void ZSystem::HandleResponseAskUserData(int code, const FBDecode& reply) {
    crtLevelOnCloud = crtGoldOnCloud = crtCashOnCloud = Unknown;
    if (code != HttpClient::Success || reply.getInt(QMKeys::QM_RESP_KEY_SUCCESS, Unknown) != 1) return;

    crtLevelOnCloud = reply.getInt(QMKeys::QM_RESP_KEY_INT_RESULT, Unknown);
    crtGoldOnCloud = CurrencyIn(reply, QMKeys::QM_RESP_KEY_INT_RESULT_02);
    crtCashOnCloud = CurrencyIn(reply, QMKeys::QM_RESP_KEY_INT_RESULT_03);
}

std::string ZSystem::GetTextSpecialRank(int number) {
    return "[00B500]" + ZUtil::ParseString(TextId::CloudRank, number) + "[-]";
}

void ZSystem::DetectDataOnCloudAndAskUser(Handler<> yesAction, Handler<> noAction) {
    isClickPlay = true;
    AskWithWarning(crtLevelOnCloud == Unknown ? ZUtil::GetString(TextId::AskToLoad)
                                              : TextWithRank(TextId::AskToLoadRank, crtLevelOnCloud),
                   TextWithRank(TextId::LoadReplacesRank, level()), std::move(yesAction), std::move(noAction));
}

void ZSystem::AskUserToSaveDataToCloud(Handler<> yesAction, Handler<> noAction) {
    isClickPlay = true;
    AskWithWarning(TextWithRank(TextId::AskToSaveRank, level()),
                   crtLevelOnCloud == Unknown ? ZUtil::GetString(TextId::SaveReplacesCopy)
                                              : TextWithRank(TextId::SaveReplacesRank, crtLevelOnCloud),
                   std::move(yesAction), std::move(noAction));
}

// ---- Saving and loading

void ZSystem::QuickSaveGameOnCloud(DISPLAY_TYPE displayType, Handler<int> callback) {
    client->SaveUserData(On(this, [this, displayType, callback](int code) {
        const SaveOutcome outcome = OutcomeOfSave(code, gPGSManager().isSignedIn());
        const Handler<> report = Unowned([callback, code] { callback(code); });
        const auto show = [outcome, report] { ShowOkBox(outcome.caption, report); };
        // The cloud's screen is locked until then, and what lies open below it would hold the queue back.
        if (IsSyncScreenUp()) return show();
        PopupController::Instance()->Push(Unowned(show), outcome.popup, POPUP_TYPE::MESSAGEBOX, displayType);
    }));
}

void ZSystem::QuickEnterGameByLoadDataFromCloud(bool callFromIG, Handler<> callback) {
    if (!callFromIG) SwitchStateEnterGameNormal(true);
    client->LoadUserData(On(this, [this, callFromIG, callback](int code) {
        if (code != SaveLoadResultCode::SUCCESS) return ReportFailedLoad(*this, callFromIG, callback);

        SaveGameLocal(true);
        if (!callFromIG) return ShowGDPRPolicy(On(this, [this] { EnterWithLoadedProfile(*this); }));
        LeaveScreensAfterCloudLoad();
        ShowRestartAfterCloudLoadBox(callback);
    }));
}

void ZSystem::AskSyncDataAtTutorial() { Run(AskSyncDataBeginTutorial(0.5f)); }

Routine ZSystem::AskSyncDataBeginTutorial(float wait) {
    co_await Seconds(wait);
    DetectDataOnCloudAndAskUser(CloseBoxThen(On(this, [this] { LoadDuringTutorial(*this); })),
                                CloseBoxThen(Unowned(GPGSHelper::NeverAskToLoadAgain)));
}

// ---- Reminders

bool ZSystem::isTempBlockRemindSyncData() {
    if (timeBlockPopupRemindSyncData < Clock::GameTime()) timeBlockPopupRemindSyncData = NoBlock;
    return timeBlockPopupRemindSyncData != NoBlock;
}

void ZSystem::QuickRemindSyncDataWhenCompleteBattle() {
    if (!MayRemind(*this, AfterBattle)) return;
    if (CountUp(BattleCounterKey) % BattlesPerReminder != 0) return;
    timeBlockPopupRemindSyncData = EndOfNewBlock();
    ShowReminder(this, AfterBattle);
}

void ZSystem::QuickRemindSyncDataWhenShoppingSuccessful() {
    if (!MayRemind(*this, AfterSpending)) return;
    timeBlockPopupRemindSyncData = EndOfNewBlock();
    ShowReminder(this, AfterSpending);
}

Routine ZSystem::QuickRemindSyncDataWhenShoppingSuccessful_WithDelay(float delay) {
    co_await Seconds(delay);
    QuickRemindSyncDataWhenShoppingSuccessful();
}

void ZSystem::QuickRemindUserSyncData(Handler<> failCallback) {
    if (userData->isSynchonized) return;
    if (gPGSManager().isSignedIn()) return OpenSyncScreen(std::move(failCallback));

    gPGSManager().SignIn(On(this, [failCallback](GPGSResult result) {
        if (result == GPGSResult::SUCCESS) return OpenSyncScreen(failCallback);
        if (!IsInBattle()) ShowSignInFailedBox();
    }));
}

}  // namespace game
