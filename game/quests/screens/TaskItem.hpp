#pragma once

#include <string>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Button;
class Label;
class Slider;
class Sprite;
}  // namespace engine

namespace game {

/// What the rows of daily quests and of the event's have in common: their widgets.
class TaskItem : public Component {
public:
    static void Describe(ClassList<TaskItem>& it);

protected:
    /// What a row shows of its quest.
    struct Facts {
        std::string text;
        int done = 0, objective = 0;
        int money = 0, gold = 0;  ///< the larger one is shown; `money` is cash, or the event's tokens
        std::string moneyText;
        bool leadsSomewhere = false;
        bool isClaimed = false;
    };

    void ShowFacts(const Facts& facts);
    void SetToClaimed();

    Ref<Label> lbDesc;  ///< the objective, and how much of it is done
    Ref<SceneObject> groupCompleted, groupReward, groupProcess;
    Ref<Slider> progress;
    Ref<Label> lbRewardNumber;
    Ref<Sprite> goldIcon, moneyIcon;
    Ref<Button> btnClaim, btnGo;
    Ref<Label> lbClaim;
};

}  // namespace game
