#pragma once

#include "engine/core/Handler.hpp"
#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
class Slider;
class Tween;
}  // namespace engine

namespace game {

class SkullLevel;
struct AchievementRecord;

/// A row of the achievement screen: the current achievement of one type. Once it is claimed the row slides away, and
/// comes back with the next of the chain.
class AchievementItem : public Component {
public:
    Ref<Label> lbName, lbDesc;
    Ref<SceneObject> groupCompleted;  ///< shown when the reward can be claimed; else `groupProcess`
    Ref<Label> lbRewardCompleted;
    Ref<SceneObject> groupProcess;
    Ref<Label> lbRewardProcess;
    Ref<Slider> progress;
    Ref<SkullLevel> skullLevel;
    Ref<SceneObject> goGui;  ///< all that shows
    float timeMove = 0.3f;   ///< seconds

    Row<AchievementRecord> achieRecord;
    Handler<int> onRewardedAchievement;  ///< its reward has been paid
    Handler<int> onReceivedAchievement;  ///< the next achievement stands in its place; 0 when the chain has ended

    void Show(int achievementId, int currCounter);
    /// Pays, once.
    void OnBtnRewardClick();

    void MoveOut();
    void MoveIn();
    /// Leaves it where it is, for good.
    void StopMoving();
    void Hide() { Object().DestroyNow(); }

    // Rows outside the visible part of the list are not drawn.
    void ShowForPerfomance() { goGui->SetOn(true); }
    void HideForPerfomance() { goGui->SetOn(false); }

    static void Describe(ClassList<AchievementItem>& it);

private:
    void OnMoveOutFinished();
    void OnMoveInFinished();

    Ref<Tween> tweener;
};

}  // namespace game
