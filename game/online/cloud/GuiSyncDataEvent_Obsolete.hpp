#pragma once

#include <string>

#include "engine/core/Handler.hpp"
#include "game/hub/enums/CheckSaveLoadResult.hpp"
#include "game/online/cloud/ProfileComparison.hpp"

namespace game {

enum class SaveLoadType { SaveData = 1, LoadData };

/// The older sync screen, which signs in and loads or saves by itself. No flow opens it.
class GuiSyncDataEvent_Obsolete : public ProfileComparison {
public:
    Ref<SceneObject> labelWait;  ///< shown until there is data

    void SetSaveLoadType(SaveLoadType type);
    /// The title menu is told how it ended, and then enters the game.
    void SetMainMenuCalled(bool isCalled) { isMainMenuCalled = isCalled; }
    void Show();
    void Hide();
    /// No value stands for a copy that holds nothing.
    void SetData(bool isLoad, const Value& data);

    void OnBtnSaveLoadClick();
    void OnBtnCancelClick();

    static void Describe(ClassList<GuiSyncDataEvent_Obsolete>& it);

private:
    void Transfer();
    void OnLoaded(int code);
    void OnSaved(int code);
    void ShowFailure(std::string caption);
    Handler<> Finishing(CheckSaveLoadResult result);
    bool IsTitleMenuWaiting() const;

    bool isMainMenuCalled = false;
    SaveLoadType saveLoadType = SaveLoadType::SaveData;
};

}  // namespace game
