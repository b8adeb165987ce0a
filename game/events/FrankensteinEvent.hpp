#pragma once

#include <vector>

#include "engine/assets/Asset.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
class Sprite;
class Template;
class Widget;
}  // namespace engine

namespace game {

class FrankensteinRewardItem;

/// The screen of a live event's boss challenge: the next battle, the player's points, and the rewards for them along a
/// bar. It stands in the screen shell.
class FrankensteinEvent : public Component {
public:
    static void ShowEvent();
    void Hide();
    /// Leads to the equipment for the battle, if the event has one.
    void OnStartClick();
    /// Does nothing until the screen has been open.
    void UpdateFrankRewards();

    static void Describe(ClassList<FrankensteinEvent>& it);

private:
    void OnFrame() override;

    void Open();
    void FitBar();
    void ChooseBattle(int battleId);
    void UpdateBattleInfo();
    void InitRewardList();
    void ShowScore();
    float ShareOfBar(int score) const;

    // For developers.
    void OnBtnCheat();
    void OnRandomBattleClick();
    void OnNextBattleClick();
    void OnPreBattleClick();

    Ref<SceneObject> goContent, RewardList;
    Ref<Label> lbEventName, lbEventDes, lbScore, lbPoint, lbBattleId;
    Ref<Sprite> spBanner, scoreProgress, frankIcon;
    Ref<SceneObject> btnCheat, btnCheatNextBattle, btnCheatPreBattle, btnCheatRandomBattle;
    Ref<Widget> room;  ///< the bar shrinks to fit into it
    Held<Template> RewardTemplate;

    std::vector<Ref<FrankensteinRewardItem>> rewards;
};

}  // namespace game
