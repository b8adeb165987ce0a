#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Button;
class Label;
}  // namespace engine

namespace game {

/// The sync screen sets the game on this device beside the copy in the cloud, and puts either in the other's place.
class SyncDataGui : public Component {
public:
    enum class SyncType { None, Upload, Download };

    /// Game time after which a transfer is given up. No request to a server waits longer at rest.
    static constexpr float POPUP_WAITING_TIMEOUT = 17;

    void ShowMe();
    void HideMe();

    // Each asks first, and does nothing during a transfer.
    void OnUploadDataToCloud_Click();
    void OnDownloadDataFromCloud_Click();
    void OnCancel_Click() { HideMe(); }

    static void Describe(ClassList<SyncDataGui>& it);

private:
    static constexpr double NotWaiting = -1;

    void OnFrame() override;
    void Upload();
    void Download();
    void BeginTransfer(SyncType type);
    void SetButtonStatus(SyncType type);
    void ShowCloudCopy();

    Ref<Label> localLevel, localGolds, localCashes;
    Ref<Label> cloudLevel, cloudGolds, cloudCashes;
    Ref<SceneObject> cloudGroupInfo, cloudNoDataInfo;  ///< one of them shows

    // While a side is transferred, `Waiting` stands in the place of its `Action`.
    Ref<SceneObject> localAction, localWaiting, cloudAction, cloudWaiting;
    Ref<Button> localButton, cloudButton, buttonCancel;

    SyncType currentSyncType = SyncType::None;
    double waitingTimeout = NotWaiting;  ///< the game time at which the transfer is given up
};

}  // namespace game
