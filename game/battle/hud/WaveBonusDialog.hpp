#pragma once

#include <vector>

#include "engine/animation/Curve.hpp"
#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class TweenAlpha;
}

namespace game {

struct ConfigEndlessRewardRandomRecord;

/// What a block of endless waves has paid: fixed amounts the first time, later a prize that a strip rolls to.
/// The reward is booked at once; the strip only shows it.
class WaveBonusDialog : public Component {
public:
    using Prize = ConfigEndlessRewardRandomRecord;
    using Prizes = std::vector<Row<Prize>>;
    /// The strip draws back, runs, and sinks back onto the prize.
    enum class SlotState { Stop, Start, Running, End };

    Ref<SceneObject> goRewardFirst;                  ///< carries a `Grid`
    std::vector<Ref<SceneObject>> RewardFirstItems;  ///< gold and cash, each with a label "lbNumber"
    Ref<SceneObject> goRewardRandom;
    std::vector<Ref<SceneObject>> RewardRandomItems;  ///< one for each option; those of cash have an "lbNumber"
    Ref<TweenAlpha> tweenalpha;
    Curve curveStart, curveEnd;  ///< factors of the two slow speeds, by the seconds of their state
    // Units a second.
    float RunningSpeed = 1200;
    float StartSpeed = 100;
    float EndSpeed = 150;

    SlotState CurState = SlotState::Stop;

    void ShowWaveBonus(int wave, bool firsttime, int gold, int cash);
    void HideWaveBonus();
    Routine Hide(float wait);

    /// Books so much of an `eTypeGiftReward` for the result screen. Kinds that no wave grants are passed over.
    static void AddToResultReward(int type, int number);
    /// Draws and books one of the prizes, and has the strip roll to it. Without prizes nothing happens.
    void RandomReward(const Prizes& prizes);
    /// Whether the prize is a trial of a boost that the player owns, or has trials enough of.
    static bool CheckHavePermanentBoost(const Prize& prize);

    static void Describe(ClassList<WaveBonusDialog>& it);

private:
    void OnFrame() override;
    void ShowFirstBonus(int gold, int cash);
    void Fade(float from, float to);

    void InitSlot(const Prizes& prizes);
    Routine StartSpinning(float time);
    void UpdateStartSpinning();
    void UpdateRunning();
    void UpdateEndSpinning();
    void MoveStrip(float up);
    void BringRoundItems();

    std::vector<Ref<SceneObject>> strip;  ///< the items that have a prize
    Ref<SceneObject> winner;              ///< the item of the prize that was drawn
    float CurTime = 0;                    ///< seconds in the present state
    float moveDistance = 0;               ///< how far the strip has drawn back
    double timeplaysound = 0;             ///< game time of the next tick
};

}  // namespace game
