/*
 * Runs the stage of extra downloading that comes before the map: it prepares the texts for the
 * wait, asks the player whether to go on waiting, and leads into the next game state.
 * LocalizeStaticText has to run before GetDescriptionDownloadFake has any text to return. Giving
 * up ends in DownloadCDNComplete, which picks the next state from isLoadCloudBefore and can arm
 * the flag that CallEnterGameTrigger consumes.
 */
#include "engine/core/Numbers.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/text/ConfigLocalizeStatic.hpp"
#include "game/events/EventStatics.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/TextIds.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/PopupController.hpp"

namespace game {

void ZSystem::LocalizeStaticText() {
    const auto translated = [this](std::string_view text) {
        return ConfigManager::instance()->configLocalizeStatic()->GetCurLocalizeText(text, true,
                                                                                     GetCurrentLangFromUserInfo());
    };
    downloadExtraDataLabel = translated("Downloading extra data");
    // Emptied first, so that a second call replaces the tips instead of appending them again.
    staticLoadingCDNTextLocalize.clear();
    for (const std::string& tip : *EventStatics::staticTextLoadings)
        staticLoadingCDNTextLocalize.emplace_back(translated(tip));
}

std::string ZSystem::GetDescriptionDownloadFake(float time) const {
    constexpr std::size_t SecondsPerText = 3;
    const std::vector<std::string>& texts = staticLoadingCDNTextLocalize;
    // The empty case is split off because a remainder by a size of zero is undefined. Otherwise
    // each text lasts three seconds: at time 7 with 2 texts, 7 / 3 is 2 and 2 % 2 is 0, so the
    // first text is back.
    return texts.empty() ? "" : texts[Whole<unsigned>(time) / SecondsPerText % texts.size()];
}

void ZSystem::AskToKeepWaitingForDownload() {
    constexpr int ExtraSeconds = 60;
    const auto wait = [this] {
        *EventStatics::checkingStatusTimeoutExtraRealDownloading = ExtraSeconds;
        isWaitingToInputAction = false;
    };
    const auto giveUp = [this] {
        *BundleUtil::requestLoadFromBundles = false;
        DownloadCDNComplete();
    };
    isWaitingToInputAction = true;
    ShowYesNoBox(ZUtil::GetString(TextId::KeepWaitingForDownload), On(this, wait), On(this, giveUp));
}

void ZSystem::DownloadCDNComplete() {
    SwitchStateEnterGameNormal(isLoadCloudBefore);
    SwitchState(isLoadCloudBefore ? GameState::GAME_STATE_LOADING_MAP : GameState::GAME_STATE_CHECK_SAVEGAME);
    // Only the path that goes straight to loading the map arms the trigger here; the path through
    // the savegame check leaves the flag as it is.
    if (isLoadCloudBefore) _callEnterGameTrigger = true;
    *EventStatics::checkingStatusTimeoutExtraRealDownloading = 0;
}

Routine ZSystem::OpenPopupAskRestartGameWhenCompleteLoadBundle(float delayTime) {
    co_await Seconds(delayTime);
    while (gameCurState() != GameState::GAME_STATE_LOADING_MAP) co_await Seconds(1);
    const auto ask = [this] {
        ShowOkBox(ZUtil::GetString(TextId::RestartAfterDownload), On(this, &ZSystem::DoPreApplicationQuit));
    };
    PopupController::Instance()->Push(On(this, ask), POPUP_NAME::RESTART_WHEN_COMPLETE_CDN, POPUP_TYPE::MESSAGEBOX,
                                      DISPLAY_TYPE::ANYWHERE);
}

}  // namespace game
