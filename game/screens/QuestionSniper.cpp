#include "game/screens/QuestionSniper.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"

namespace game {

void QuestionSniper::Describe(ClassList<QuestionSniper>& it) {
    FIELDS(txtQuest, btnUncheck, score);
    METHODS(OnBtnUncheckClick);
}

void QuestionSniper::OnBtnUncheckClick(int stars) {
    score = stars >= 1 && stars <= std::ssize(btnUncheck) ? stars : 0;
    for (int number = 1; const Ref<Sprite> star : btnUncheck) star->Object().SetOn(number++ <= score);
}

}  // namespace game
