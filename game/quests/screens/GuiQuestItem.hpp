#pragma once

#include <limits>

#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "engine/tween/Tween.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
class Slider;
class Sprite;
class TweenPosition;
class TweenScale;
}  // namespace engine

namespace game {

class GuiQuestEvent;
struct QuestData;
struct QuestRecord;

/// A main quest in the quest screen. A complete one is paid when the row has come up; its skulls fly to the rank
/// panel, the row slides out, and comes back with the next quest.
///
/// Its template plays the row in with the tweens of group 0, and calls `CheckMyQuest` at their end.
class GuiQuestItem : public Component {
public:
    /// Where the flight of the skulls stands; `MOVE_SKULL_N` is at rest.
    enum class STEP { MOVE_SKULL_N = -1, MOVE_SKULL_1, MOVE_SKULL_2, MOVE_SKULL_3, MOVE_SKULL_F };

    Ref<GuiQuestEvent> parentHandler;
    Row<QuestRecord> questRecord;  ///< the quest on show; may be none

    // Seconds.
    float outTime = 0.3f;  ///< one slide
    float outTimeDelay1 = 1.5f;
    float outTimeDelay2 = 0.3f;
    float useDelay = 0;  ///< before the next slide out: the first of these, or the second after a skip

    void ItemQShow(Ref<GuiQuestEvent> screen, int questId);
    void RefreshInfo(int questId);
    void ItemQuestUpdateReward();
    /// Begins to pay the quest, if it is complete.
    void CheckMyQuest() { CheckMyQuest2(); }

    bool RunningEffect() const { return runningEffect; }
    void SetRunningEffect(bool isRunning) { runningEffect = isRunning; }

    void OnBtnSkipClick();
    void ShowTip();

    static void Describe(ClassList<GuiQuestItem>& it);

private:
    void OnFrame() override;

    Row<QuestData> ActiveQuest() const;
    bool IsBusy() const;

    void ShowProgress(const QuestData& quest);
    void ShowExtraReward();
    void CheckMyQuest2();
    void ShootHoles();

    void MoveSkull1();
    void MoveSkull2();
    void MoveSkull3();
    void MoveOut();
    void GrowSkull(float from, float to, float seconds, void (GuiQuestItem::*next)(), STEP step);
    void FlySkull(Ref<SceneObject> from, Ref<SceneObject> to, float seconds);
    void Slide(float to, float delay, void (GuiQuestItem::*next)());
    void OnCompletedMoveOut();
    void OnCompletedMoveIn();

    Ref<Slider> progressBar;
    Ref<Slider> progressBarCur;  ///< the progress that it showed before
    float lastValue = 0;
    Ref<Label> txtPayMoney, txtDesc, lbNumSkull, lbNumBoost;
    Ref<Sprite> spBoost;
    Ref<SceneObject> goBoost;
    Ref<SceneObject> iconCheck, bkgFinish;  ///< mark a complete quest
    Ref<SceneObject> finishGO;              ///< the button that completes it for gold
    Ref<SceneObject> tipGO;

    Ref<SceneObject> groupOB1;  ///< slides
    Ref<SceneObject> groupOB2;  ///< holds the tweens of the flight
    Ref<SceneObject> skullSource, skullTarget1, skullTarget2;
    Ref<SceneObject> skullEffect1, skullEffect2, skullNumber;

    Ref<Tween> tweener;
    STEP moveSkullStep = STEP::MOVE_SKULL_N;
    float moveSkullStepTime = std::numeric_limits<float>::max();  ///< seconds until a step counts as stalled
    bool runningEffect = false;
};

}  // namespace game
