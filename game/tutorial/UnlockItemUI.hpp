#pragma once

#include <vector>

#include "engine/core/Static.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/ui/WideLayout.hpp"

namespace engine {
class Label;
}

namespace game {

class RankIconControl;
class UnlockItemUIInfo;

/// The popup that greets a new rank on the region map: its badge in place of the last one's, and the gold that came
/// with it.
class UnlockItemUI : public Component {
public:
    /// The guns and the achievements that ranks have unlocked; each showing takes the next of both.
    static inline Static<std::vector<int>> listIDGun, listIDAch;

    /// Whether it covers the screen. Never makes it.
    static bool IsUp();

    void Init();
    /// Has it come up once the region map is idle. Ranks that come meanwhile share one showing.
    void CallShow();
    void ShowMe();
    void OnCloseClick();
    void OnShopClick();
    void ScaleIconOnFinished();
    /// Fits it to the window, which may have become narrow or wide.
    void AutoScale_34();

    // For the rewards along x and the infos along y: as many objects are shown as the name says, the others hidden.
    void SetUpPos0Reward(Ref<SceneObject> go1, Ref<SceneObject> go2, Ref<SceneObject> go3);
    void SetUpPos1Reward(Ref<SceneObject> go1, Ref<SceneObject> go2, Ref<SceneObject> go3);
    void SetUpPos2Reward(Ref<SceneObject> go1, Ref<SceneObject> go2, Ref<SceneObject> go3);
    void SetUpPos3Reward(Ref<SceneObject> go1, Ref<SceneObject> go2, Ref<SceneObject> go3);
    void SetUpPos1Info(Ref<SceneObject> go1, Ref<SceneObject> go2, Ref<SceneObject> go3);
    void SetUpPos2Info(Ref<SceneObject> go1, Ref<SceneObject> go2, Ref<SceneObject> go3);
    void SetUpPos3Info(Ref<SceneObject> go1, Ref<SceneObject> go2, Ref<SceneObject> go3);

    static void Describe(ClassList<UnlockItemUI>& it);

private:
    void Open();
    void CheckNewItem();
    void LandBadgeAt(float x);
    Routine TellStories();

    Ref<SceneObject> allGo;                              ///< its content
    Ref<SceneObject> backAll;                            ///< its background
    Ref<RankIconControl> rankControl_temp, rankControl;  ///< the last rank's badge, and the new one's
    Ref<SceneObject> rankEffect;                         ///< over the new badge, once that has landed
    Ref<SceneObject> goBtnShop;
    Ref<Label> goldRewardAmount;
    Ref<UnlockItemUIInfo> infoGunL, infoGunM, infoAchR, infoAchM;

    // What a narrow screen moves or shrinks.
    Ref<SceneObject> _Cen_IconRank, Rewards_Title, Rewards_BG, Rewards_1, Rewards_2, Rewards_3;
    Ref<SceneObject> Gun_Title, Gun_Name, CheckIt_Btn;
    Ref<SceneObject> ttAllOB, rewardsAllOB, unlockAllOB;
    WideLayout wideLayout;
    float wideBadgePlace = 0;  ///< the x at which the badges land on a wide screen

    float posShowRe1 = 0, posShowRe2 = 0, posShowRe3 = 0, posShowRe4 = 0, posShowRe5 = 0;
    float posShowInfo1 = 0, posShowInfo2 = 0, posShowInfo3 = 0, posShowInfo4 = 0, posShowInfo5 = 0;

    int idGun = 0;       ///< that this showing has taken; 0 = none
    int idAch = 0;       ///< likewise
    int indexShow = -1;  ///< the place in both lists that was taken last
};

}  // namespace game
