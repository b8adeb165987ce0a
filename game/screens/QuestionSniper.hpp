#pragma once

#include <vector>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
class Sprite;
}  // namespace engine

namespace game {

/// A question that the player answers with one to five stars.
class QuestionSniper : public Component {
public:
    Ref<Label> txtQuest;
    std::vector<Ref<Sprite>> btnUncheck;  ///< the stars, the first one first
    int score = 0;                        ///< the stars given; 0 for no answer

    /// With a number that no star has, the answer is taken back.
    void OnBtnUncheckClick(int stars);

    static void Describe(ClassList<QuestionSniper>& it);
};

}  // namespace game
