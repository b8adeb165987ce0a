#pragma once

#include <string_view>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// Signs the player in by itself, a second after the logo and once in a run, and offers to load a cloud copy that it
/// finds. It stands on a kept object, so that a late answer still arrives while the game loads.
class GPGSHelper : public Component {
public:
    /// So many failed or declined attempts end automatic sign-in for good.
    static constexpr int maxIgnoreLoginToCancelAutoLogin = 1;
    static constexpr std::string_view KEY_IGNORE_AUTO_LOGIN = "GPGSAutoLogin";  ///< the preference that counts them
    static constexpr std::string_view KEY_IGNORE_ASK_SYNC_DATA = "SynDataAsk";  ///< there once a load was declined

    /// The automatic sign-in.
    void Init();

    /// Wait until the title menu, or once the player has left that, the world map can ask whether to load the copy.
    void CallPopupAskLoadData();
    Routine AskLoadDataWaiting(float waitTime);
    /// Asks now on the title menu; anywhere else the question joins the world map's queue.
    static void DetectVisibleDataAndAskLoad();
    static void NeverAskToLoadAgain();

private:
    static constexpr double NotArmed = -1;
    static constexpr double Done = -2;

    void OnFrame() override;
    void LookForCloudCopy();

    int ignoredLoginCounter = 0;
    double delayInitFrameCounter = NotArmed;  ///< the game time of the sign-in
};

}  // namespace game
