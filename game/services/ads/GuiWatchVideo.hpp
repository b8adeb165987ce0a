#pragma once

#include <string>

#include "engine/core/OrderedMap.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// The popup that offers gold for a video. It comes to the region map once in some missions, and belongs to the screen
/// registry: `GuiManager::guiWatchVideo`. Its template is "Prefab/UI/GuiWatchVideo".
class GuiWatchVideo : public Component {
public:
    Ref<SceneObject> _BaseDialog;

    // Read from the table of limits when the popup starts.
    int NUM_BATTLE_SHOW_ADS = 3;  ///< missions between two popups
    int MAX_TIME_SHOW_ADS_PER_SESSION = 10;
    int MAX_TIME_SHOW_ADS_PER_DAY = 5;
    int REGION_UNLOCK_ADS = 1;
    int MISSION_UNLOCK_ADS = 6;

    int numBattle = 0;                 ///< missions since the last popup
    int sessionShowAds = 0;            ///< popups in this run
    bool isStartBattle = false;        ///< a mission was started since the last popup
    bool isFirstUnlockBattle = false;  ///< the last mission began with the popup unlocked

    /// Counts a mission that starts.
    void SetBattle();
    /// Queues the popup, if it is due and a video is loaded. Answers whether it did.
    bool Show();
    void Hide();

    /// Pays for a video, also for one that another screen showed, and closes the popup. Answers what it paid.
    OrderedMap<std::string, int> GiveGift();

    static void Describe(ClassList<GuiWatchVideo>& it);

private:
    void OnStart() override;

    bool IsShow();
    bool IsUnlocked() const;
    bool IsPassMission() const;
    void Open();
    void OnBtnYes();
    void OnBtnNo();
};

}  // namespace game
