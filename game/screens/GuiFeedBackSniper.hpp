#pragma once

#include <vector>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
}

namespace game {

class QuestionSniper;

/// The questionnaire after the last sniper mission. It comes once, whether it is answered or not.
class GuiFeedBackSniper : public Component {
public:
    Ref<Label> txtTitle, txtDis;
    std::vector<Ref<QuestionSniper>> question;  ///< four

    /// Whether the player has not met it yet.
    static bool IsShowFeedBackSniper();
    /// Queues it for the world map.
    void Show();

    /// Also sends the answers, if there are any.
    void OnBtnSubmit();
    void OnBtnNo();

    static void Describe(ClassList<GuiFeedBackSniper>& it);

private:
    void Open();
};

}  // namespace game
