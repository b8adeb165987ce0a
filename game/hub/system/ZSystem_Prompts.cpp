/*
 * Puts the hub's messages before the player: the fading banner, update prompts, rating and
 * feedback, the pause box and a picture popup set up by the server. An update request lives in
 * Preferences as text, and its action chooses between a box that keeps coming back and a message
 * told once. Both wait for a suitable game state and for the shared message box to be free. The
 * picture popup is a chain of routines: AutoShowPopup waits for the configuration, DownloadPopup
 * fetches the picture and DelayShowPopup opens it.
 */
#include <memory>
#include <utility>

#include "engine/assets/Image.hpp"
#include "engine/assets/Preferences.hpp"
#include "engine/core/DataText.hpp"
#include "engine/input/Device.hpp"
#include "engine/net/HttpRequest.hpp"
#include "engine/services/Settings.hpp"
#include "engine/tween/WidgetTween.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Picture.hpp"
#include "game/battle/hud/ReviveUIController.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/progress/ConfigTutorial.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/TextIds.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/hub/sound/SoundManager.hpp"
#include "game/offers/luck/ControlTimingGift.hpp"
#include "game/online/Utility.hpp"
#include "game/profile/UserData.hpp"
#include "game/screens/GuiFeedBack.hpp"
#include "game/services/analytics/TrackingManager.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/PopupController.hpp"
#include "game/ui/QueuedScreens.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {
namespace {

constexpr std::string_view RequestedUpdateKey = "requpdate";  ///< the newest build's number, ";" and the action
constexpr std::string_view FeedbackAddressSetting = "feedbackAddress";
constexpr int ForcedUpdate = 1;
constexpr int AllStars = 5;

/// The build and the action that the server asked for last; none when it asked for nothing.
struct UpdateRequest {
    int newestBuild = 0;
    int action = 0;
};

// The text "120;1" gives build 120 and action 1. A missing entry, another number of parts or a
// part that is no whole number counts as no request at all.
std::optional<UpdateRequest> StoredUpdateRequest() {
    const std::vector<std::string> request = Split(Preferences::Get(RequestedUpdateKey, ""), ';');
    if (request.size() != 2) return std::nullopt;
    const std::optional<int> newest = ParseWhole(request[0]);
    const std::optional<int> action = ParseWhole(request[1]);
    if (!newest || !action) return std::nullopt;
    return UpdateRequest{*newest, *action};
}

// Reads Preferences anew on each call, which is how KeepAskingForUpdate notices that the request
// was changed or deleted.
bool IsUpdateForced() {
    const std::optional<UpdateRequest> request = StoredUpdateRequest();
    return request && request->action == ForcedUpdate;
}

// In other states, such as a battle, the prompts are held back until one of these is reached.
bool AllowsUpdatePrompt(GameState state) {
    return state == GameState::GAME_STATE_SPLASH || state == GameState::GAME_STATE_CHECK_SAVEGAME ||
           state == GameState::GAME_STATE_MAP;
}

/// The number of the last message that forced an update.
Static<int> updateDemand;

/// The game does not go on without the update: this box has no way out but the store, and comes again when another has
/// taken its place. It closes by itself when the server takes the demand back.
Routine KeepAskingForUpdate(Ref<ZSystem> hub) {
    const Ref<ZMessageBox> box = ZMessageBox::instance();
    while (IsUpdateForced()) {
        // A box that is already open is waited out, not replaced.
        if (!box->isMessageBoxShowing && AllowsUpdatePrompt(hub->gameCurState())) {
            box->Show(ZMessageType::OKBtnOnly, NoticeTitle(), ZUtil::GetString(TextId::UpdateRequired),
                      On(hub, &ZSystem::OpenStoreToRate));
            *updateDemand = box->messageNumber;
        }
        co_await NextFrame();
    }
    // Another message may be in the box by now, and that one must stay. The number is static, so a
    // run started anew can also close the box that the stopped run had opened.
    if (box->IsShowing(*updateDemand)) box->Hide();
}

void ShowBanner(ZSystem& hub, std::string_view text) {
    // NotifyEnd leaves the object switched off, so it is switched on before its tween restarts.
    // The restart also gives a notice that interrupts another one its full fade.
    hub.tweenAlpha->Object().SetOn(true);
    hub.lbNotify->SetText(text);
    hub.tweenAlpha->Restart();
}

void AcceptRating(ZSystem& hub) {
    const int stars = ZMessageBox::instance()->CountHilightStar();
    // Five stars lead to the store. Fewer lead to feedback: by mail if an address is set,
    // otherwise through the game's own form.
    if (stars >= AllStars) {
        hub.OpenStoreToRate();
    } else if (Settings::Get(FeedbackAddressSetting).empty()) {
        hub.OpenNativeFeedback();
    } else {
        hub.OpenMailToFeedback();
    }
    ZMessageBox::instance()->Hide();
    // Set after any number of stars, not just five.
    hub.userData->isRate5OK = true;
    TrackingManager::LogRatingGame(stars, AllStars,
                                   TrackingManager::LogDashboard::FACEBOOK | TrackingManager::LogDashboard::APPSFLYER);
}

void ShowRatingBox(ZSystem& hub) {
    ZMessageBox::instance()->Show(ZMessageType::CustomRateApp, ZUtil::GetString(TextId::RatingTitle),
                                  ZUtil::GetString(TextId::RatingCaption), On(&hub, [&hub] { AcceptRating(hub); }),
                                  ZMessageBox::Closing());
}

}  // namespace

// ---- The fading notice

void ZSystem::ShowNotify(std::string_view strText) { ShowBanner(*this, ZUtil::GetString(strText)); }

void ZSystem::ShowNotify(int idString) { ShowBanner(*this, ZUtil::GetString(idString)); }

void ZSystem::NotifyEnd() { tweenAlpha->Object().SetOn(false); }

// ---- A newer build

void ZSystem::SaveLocalSignalRequestUpdateGame(int versionNewest, int action) {
    // Must keep the form that StoredUpdateRequest reads, the build first and the action second.
    Preferences::Set(RequestedUpdateKey, fmt::format("{};{}", versionNewest, action));
}

void ZSystem::IsUpdateVisible_OfflineChecking() {
    const std::optional<UpdateRequest> request = StoredUpdateRequest();
    if (!request) return;
    // A running build 120 meets a request for 120, which is then deleted; a request for 121 goes
    // on to the prompt. The deletion also ends a running KeepAskingForUpdate.
    if (Utility::VersionInfo::BuildNumber() >= request->newestBuild) return Preferences::Delete(RequestedUpdateKey);
    SetAndCheckUpdateNewVerion(request->action == ForcedUpdate);
}

void ZSystem::SetAndCheckUpdateNewVerion(bool isforceupdate) {
    // Nobody is locked out behind a link that leads nowhere: then the demand is told once, like an offer.
    if (isforceupdate && !linkRateInStore.empty()) {
        // An earlier loop is stopped first, so that two of them never compete for the box.
        StopRoutines("KeepAskingForUpdate");
        Run(KeepAskingForUpdate(this));
    } else {
        Run(CheckShowUpdateNewVersion(isforceupdate));
    }
}

// Looks again every 0.2 seconds. State and box are tested together, so a state that changed while
// a box was open is noticed.
Routine ZSystem::CheckShowUpdateNewVersion(bool isforceupdate) {
    while (!AllowsUpdatePrompt(gameCurState()) || ZMessageBox::instance()->isMessageBoxShowing) co_await Seconds(0.2f);
    ShowPopupUpdateGame(isforceupdate);
}

void ZSystem::ShowPopupUpdateGame(bool isforceupdate) {
    // The first call sets the flag and goes on; a later one finds it set and returns, so the
    // player is not told twice.
    if (std::exchange(IsPopupRemindUpdateGameShowing, true)) return;
    if (isforceupdate) return ShowOkBox(ZUtil::GetString(TextId::UpdateRequired));
    // The offer's button opens the store, so without a link there is nothing to offer. The forced
    // message above has no such button and is shown regardless.
    if (linkRateInStore.empty()) return;
    ShowYesNoBox(ZUtil::GetString(TextId::UpdateOffered), On(this, &ZSystem::OpenStoreToRate));
}

// ---- Rating and feedback

void ZSystem::ShowRatingGame() {
    if (linkRateInStore.empty()) return;
    PopupController::Instance()->Push(On(this, [this] { ShowRatingBox(*this); }), POPUP_NAME::GAMERATING,
                                      POPUP_TYPE::MESSAGEBOX, DISPLAY_TYPE::REGIONMAP);
}

void ZSystem::OpenStoreToRate() { Device::OpenLink(linkRateInStore); }

void ZSystem::OpenMailToFeedback() {
    const std::string body = fmt::format(
        "{} ...\n\n\n\n"
        "-------------------------------\n"
        "We'd love to know how we make Vexhollow better. \n\n"
        "-------------------------------\n"
        "Sent from {}\n"
        "Id: {}",
        ZUtil::GetString(TextId::FeedbackOpening), Device::Info().model, GetUserId());
    // Subject and body are escaped because spaces, line breaks and "&" would otherwise break up
    // the mailto link.
    Device::OpenLink(fmt::format("mailto:{}?subject={}&body={}", Settings::Get(FeedbackAddressSetting),
                                 EscapeUrl("Feedback Vexhollow"), EscapeUrl(body)));
}

void ZSystem::OpenNativeFeedback() {
    // The handler holds nothing of the hub and looks up the feedback screen only when it runs, not
    // when it is queued.
    QueueScreen(POPUP_NAME::GAMEFEEDBACK, DISPLAY_TYPE::WORLDMAP,
                Unowned([] { GuiManager::instance()->guiFeedback->ShowFeedbackPopup(); }));
}

std::string ZSystem::RawStrToServerStr(std::string_view userInputStr, std::string_view emailAddress) const {
    // The parts are separated by "#": the player's text, level and money, device model and memory,
    // user id, and the mail address. Golds is payMoney and Cashes is gameMoney. An address without
    // "@" is sent as "na".
    return fmt::format("{}#Level: {};Golds: {};Cashes: {}#{}; RAM:{}#{}#{}", userInputStr, level(), payMoney(),
                       gameMoney(), Device::Info().model, Device::Info().memoryMegabytes, GetUserId(),
                       Contains(emailAddress, "@") ? emailAddress : "na");
}

// ---- The pause box

void ZSystem::ShowGamePausedBox() {
    // This pause does not touch the clock. It silences the background sound, raises
    // isSoftPauseGame and holds off the revive screen's automatic end; HideGamePausedBox takes
    // back each of these.
    SoundManager::instance()->PauseSoundBack();
    if (isGameAskRevive) GuiManager::instance()->reviveUIController->reviveUI->SetAutoDie(false);
    isSoftPauseGame = true;
    ZMessageBox::instance()->Show(ZMessageType::Information, NoticeTitle(), "Game paused",
                                  On(this, [this] { HideGamePausedBox(); }));
}

void ZSystem::HideGamePausedBox(bool /*isShowFreeGold*/) {
    ZMessageBox::instance()->Hide();
    SoundManager::instance()->SetEnableSoundBG();
    isSoftPauseGame = false;
    // Asked again here, so the automatic end is switched on only if the revive question is still
    // open.
    if (isGameAskRevive) GuiManager::instance()->reviveUIController->reviveUI->SetAutoDie(true);
    ControlTimingGift::ComeBackFromVideo();
}

void ZSystem::ShowGDPRPolicy(Handler<> callback) { callback(); }

// ---- The picture popup

void ZSystem::SetCommonConfig(std::string_view text) {
    // Empty text keeps the present settings, while text that cannot be parsed is read as an empty
    // Value and replaces them.
    if (text.empty()) return;
    const Value config = ParseJson(text).value_or(Value());
    // Each entry is a list by platform, with iOS second. A "version" of [12, 15] means 15 on iOS
    // and 12 elsewhere.
    const std::size_t column = Device::Info().platform == Platform::Ios ? 1 : 0;
    serverVersion = config["version"][column].ToInt();
    isHasPopup = config["popup"][column].ToBool();
    imageURL = config["imageurl"][column].ToText();
    destURL = config["desturl"][column].ToText();
}

Routine ZSystem::AutoShowPopup(float time) {
    co_await Seconds(time);
    while (!isDownloadConfig) co_await Seconds(1);

    // Kept as a handler because it has two uses: an outdated build passes it to the update box as
    // the second answer, and a current build calls it at once.
    const Handler<> fetchPicture = On(this, [this] {
        if (isHasPopup) Run(DownloadPopup(imageURL));
    });
    if (buildVersion < serverVersion) {
        ShowYesNoBox(ZUtil::GetString(TextId::UpdateRequired), On(this, &ZSystem::OpenStoreToRate), fetchPicture);
    } else {
        fetchPicture();
    }
}

// The address is taken by value, since the routine outlives the call and SetCommonConfig may
// replace imageURL meanwhile.
Routine ZSystem::DownloadPopup(std::string popupImageURL) {
    const std::shared_ptr<HttpRequest> request = HttpRequest::Get(popupImageURL);
    while (!request->IsDone()) co_await NextFrame();
    // A failed download, like a reply without a picture, ends the chain quietly and the popup
    // stays closed.
    if (!request->Error().empty()) co_return;

    const Held<Image> picture = request->Picture();
    if (!picture) co_return;
    popupTex->SetImage(picture);
    Run(DelayShowPopup(0.1f));
}

Routine ZSystem::DelayShowPopup(float delayTime) {
    co_await Seconds(delayTime);
    // A player still in the tutorial does not get the popup later: the routine ends here.
    if (!goPopup || userData->tutorialStep < ConfigManager::instance()->configTutorial()->GetEndTuto()) co_return;

    while (gameCurState() == GameState::GAME_STATE_LOADING_MAP) co_await Seconds(1);
    // The popup is tested again because it may have gone during the wait. A player who has moved
    // to a state beyond the map is not interrupted, which relies on the order of GameState.
    if (goPopup && gameCurState() <= GameState::GAME_STATE_MAP) goPopup->SetOn(true);
}

void ZSystem::ClosePopupClick() {
    popupTex->SetImage(nullptr);
    goPopup->SetOn(false);
}

void ZSystem::GoToPopup() {
    goPopup->SetOn(false);
    // Without a link the button just closes the popup.
    if (!destURL.empty()) Device::OpenLink(destURL);
}

}  // namespace game
