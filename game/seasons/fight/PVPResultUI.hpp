#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/ui/WideLayout.hpp"

namespace engine {
class Label;
}

namespace game {

class PVPBattleReward;
class PVPBattleScore;

/// The end of a PvP fight: the score board, and what the fight pays.
class PVPResultUI : public Component {
public:
    void Show();
    /// Leads back to the map, where the PvP screen opens again.
    void Close();

    /// The player asks for a video, which doubles the medals.
    void OnClickShowVideoAds();
    /// The video was watched to its end. It pays once, and only while the result is up.
    void DoubleReward();

    static void Describe(ClassList<PVPResultUI>& it);

private:
    void SavePvPResource();
    void ShowAdsVideoButton();
    /// Fits it to the window, which may have become narrow or wide.
    void AutoScale34();
    void Cheat_IncPoint_OnClick();
    void Cheat_DesPoint_OnClick();

    Ref<PVPBattleScore> battlescoreboard;
    Ref<PVPBattleReward> battleReward;
    Ref<SceneObject> goBtnVideo;
    Ref<Label> lbx2Cash;
    Ref<SceneObject> cheatObj;  ///< what only developers see
    Ref<Label> rankPoint;       ///< of it: a score to push

    bool isSaveResource = true;  ///< the server was told of this fight
    WideLayout wideLayout;
};

}  // namespace game
