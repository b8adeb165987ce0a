/*
 * Loads or saves the player's data through a chain of handlers. A click checks the network and
 * signs in if needed, `Transfer` picks the request by `saveLoadType`, and `OnLoaded` or `OnSaved`
 * takes the result code. Failures and a finished save end in a box whose handler comes from
 * `Finishing`. Both settings must be made before `Show`, since `Hide` puts them back to saving
 * from inside the game.
 */
#include "game/online/cloud/GuiSyncDataEvent_Obsolete.hpp"

#include <utility>

#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/ZClient.hpp"
#include "game/online/cloud/CloudPrompts.hpp"
#include "game/online/cloud/GPGSHelper.hpp"
#include "game/tutorial/ZTutorialManager.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/TextIds.hpp"

namespace game {

void GuiSyncDataEvent_Obsolete::Describe(ClassList<GuiSyncDataEvent_Obsolete>& it) {
    FIELDS(labelWait);
    METHODS(OnBtnSaveLoadClick, OnBtnCancelClick);
}

void GuiSyncDataEvent_Obsolete::SetSaveLoadType(SaveLoadType type) {
    saveLoadType = type;
    NameButton(type == SaveLoadType::LoadData);
}

void GuiSyncDataEvent_Obsolete::Show() {
    Object().SetOn(true);
    RefreshVisibility();
    labelWait->SetOn(!isInitialData);
}

void GuiSyncDataEvent_Obsolete::Hide() {
    isMainMenuCalled = false;
    saveLoadType = SaveLoadType::SaveData;
    Close();
}

// `FillLines` has to come before `RefreshVisibility`, because it sets the flag by which the lines
// and buttons show. With no value the source is `None`, so neither column is coloured.
void GuiSyncDataEvent_Obsolete::SetData(bool isLoad, const Value& data) {
    const Source source = isLoad ? Source::Cloud : Source::Local;
    FillLines(data, data.IsNone() ? Source::None : source);
    RefreshVisibility();
    labelWait->SetOn(false);
}

void GuiSyncDataEvent_Obsolete::OnBtnCancelClick() {
    if (isMainMenuCalled) ZSystem::instance()->OnCheckSaveGameComplete(CheckSaveLoadResult::CANCEL);
    // The exchange reads and clears the tutorial's flag in one step, so one request completes the
    // tutorial once.
    if (std::exchange(*ZTutorialManager::callLoadGameFromTutorial, false)) {
        ZTutorialManager::CompleteTutorial();
        GPGSHelper::NeverAskToLoadAgain();
    }
    Hide();
}

void GuiSyncDataEvent_Obsolete::OnBtnSaveLoadClick() {
    if (!ZSystem::instance()->isNetworkAvailable()) return ShowFailure(ZUtil::GetString(TextId::NeedsInternet));
    // The first handler goes on to the transfer; the second ends the screen as failed.
    SignInIfNeeded(On(this, &GuiSyncDataEvent_Obsolete::Transfer), Finishing(CheckSaveLoadResult::FAILED));
}

void GuiSyncDataEvent_Obsolete::Transfer() {
    const Ref<ZClient> client = ZSystem::instance()->client;
    if (saveLoadType == SaveLoadType::LoadData) {
        client->LoadUserData(On(this, &GuiSyncDataEvent_Obsolete::OnLoaded));
    } else {
        client->SaveUserData(On(this, &GuiSyncDataEvent_Obsolete::OnSaved));
    }
}

void GuiSyncDataEvent_Obsolete::OnLoaded(int code) {
    if (code != SaveLoadResultCode::SUCCESS) return ShowFailure("Failed to load game.");

    const Ref<ZSystem> hub = ZSystem::instance();
    // A waiting title menu gets the result straight away, and this path returns before `Hide` and
    // the restart box.
    if (IsTitleMenuWaiting()) {
        hub->SaveGameLocal();
        return hub->OnCheckSaveGameComplete(CheckSaveLoadResult::SUCCESS);
    }
    LeaveScreensAfterCloudLoad();
    hub->SaveGameLocal();
    Hide();
    ShowRestartAfterCloudLoadBox();
}

void GuiSyncDataEvent_Obsolete::OnSaved(int code) {
    if (code != SaveLoadResultCode::SUCCESS) return ShowFailure("Failed to save game.");
    ShowOkBox("Game successfully saved.", Finishing(CheckSaveLoadResult::SUCCESS));
}

void GuiSyncDataEvent_Obsolete::ShowFailure(std::string caption) {
    ShowOkBox(std::move(caption), Finishing(CheckSaveLoadResult::FAILED));
}

Handler<> GuiSyncDataEvent_Obsolete::Finishing(CheckSaveLoadResult result) {
    return On(this, [this, result] {
        // The check runs when the handler is called, not when it is built, and must precede
        // `Hide`, which clears `isMainMenuCalled`.
        if (IsTitleMenuWaiting()) ZSystem::instance()->OnCheckSaveGameComplete(result);
        Hide();
    });
}

bool GuiSyncDataEvent_Obsolete::IsTitleMenuWaiting() const {
    return isMainMenuCalled && !*ZTutorialManager::callLoadGameFromTutorial;
}

}  // namespace game
