/*
 * Shows the hub's local and cloud figures side by side and runs one transfer at a time. A click
 * lets the hub ask the player, and its confirming handler starts `Upload` or `Download`.
 * `currentSyncType` then locks the buttons and `waitingTimeout` sets a limit, until the hub's
 * handler or `OnFrame` calls `HideMe`. `ShowMe` resets both, so every opening starts without a
 * transfer.
 */
#include "game/online/cloud/SyncDataGui.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/TextIds.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/ZClient.hpp"
#include "game/ui/DISPLAY_TYPE.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {
namespace {

constexpr int Unknown = -1;

/// The screen opens once the server has told of the copy.
bool HasCloudCopy() {
    const Ref<ZSystem> hub = ZSystem::instance();
    return hub->crtLevelOnCloud != Unknown || hub->crtGoldOnCloud != Unknown || hub->crtCashOnCloud != Unknown;
}

std::string AmountText(int amount) { return amount == Unknown ? "???" : ZUtil::GetStringFormatNum(amount); }

}  // namespace

void SyncDataGui::Describe(ClassList<SyncDataGui>& it) {
    FIELDS(localLevel, localGolds, localCashes, cloudLevel, cloudGolds, cloudCashes, cloudGroupInfo, cloudNoDataInfo);
    FIELDS(localAction, localWaiting, cloudAction, cloudWaiting, localButton, cloudButton, buttonCancel);
    METHODS(OnUploadDataToCloud_Click, OnDownloadDataFromCloud_Click, OnCancel_Click);
}

void SyncDataGui::ShowMe() {
    waitingTimeout = NotWaiting;
    SetButtonStatus(SyncType::None);
    const Ref<ZSystem> hub = ZSystem::instance();
    localLevel->SetText(ZUtil::ParseString(TextId::CloudRank, hub->level()));
    localGolds->SetText(ZUtil::GetStringFormatNum(hub->payMoney()));
    localCashes->SetText(ZUtil::GetStringFormatNum(hub->gameMoney()));
    ShowCloudCopy();
    Object().SetOn(true);
}

void SyncDataGui::HideMe() {
    // The player goes on playing, and a copy that still came would undo that.
    if (currentSyncType == SyncType::Download) ZSystem::instance()->client->GiveUpLoad();
    waitingTimeout = NotWaiting;
    Object().SetOn(false);
}

void SyncDataGui::ShowCloudCopy() {
    const Ref<ZSystem> hub = ZSystem::instance();
    cloudGroupInfo->SetOn(HasCloudCopy());
    cloudNoDataInfo->SetOn(!HasCloudCopy());
    cloudLevel->SetText(ZUtil::ParseString(TextId::CloudRank, hub->crtLevelOnCloud));
    cloudGolds->SetText(AmountText(hub->crtGoldOnCloud));
    cloudCashes->SetText(AmountText(hub->crtCashOnCloud));
}

void SyncDataGui::SetButtonStatus(SyncType type) {
    currentSyncType = type;
    localAction->SetOn(type != SyncType::Upload);
    localWaiting->SetOn(type == SyncType::Upload);
    cloudAction->SetOn(type != SyncType::Download && HasCloudCopy());
    cloudWaiting->SetOn(type == SyncType::Download);
    // Cancel is switched off as well, so during a transfer the screen closes by the hub's handler
    // or by the timeout.
    for (const Ref<Button> button : {localButton, cloudButton, buttonCancel}) button->SetOn(type == SyncType::None);
}

// ---- The transfers

void SyncDataGui::OnUploadDataToCloud_Click() {
    if (currentSyncType != SyncType::None) return;
    ZSystem::instance()->AskUserToSaveDataToCloud(CloseBoxThen(On(this, &SyncDataGui::Upload)), ZMessageBox::Closing());
}

void SyncDataGui::OnDownloadDataFromCloud_Click() {
    if (currentSyncType != SyncType::None) return;
    ZSystem::instance()->DetectDataOnCloudAndAskUser(CloseBoxThen(On(this, &SyncDataGui::Download)),
                                                     ZMessageBox::Closing());
}

void SyncDataGui::Upload() {
    // The waiting state is set before the request, so that a handler called at once would find it
    // in place and `HideMe` could clear the timeout. `Download` keeps the same order.
    BeginTransfer(SyncType::Upload);
    ZSystem::instance()->QuickSaveGameOnCloud(DISPLAY_TYPE::ANYWHERE, On(this, &SyncDataGui::HideMe));
}

void SyncDataGui::Download() {
    BeginTransfer(SyncType::Download);
    ZSystem::instance()->QuickEnterGameByLoadDataFromCloud(true, On(this, &SyncDataGui::HideMe));
}

void SyncDataGui::BeginTransfer(SyncType type) {
    SetButtonStatus(type);
    // A transfer begun at game time 100 gets the limit 117, and the first frame later than that
    // closes the screen.
    waitingTimeout = Clock::GameTime() + POPUP_WAITING_TIMEOUT;
}

void SyncDataGui::OnFrame() {
    // Without the first test, the idle value of -1 would lie before the current game time and
    // close the screen at once.
    if (waitingTimeout != NotWaiting && waitingTimeout < Clock::GameTime()) HideMe();
}

}  // namespace game
