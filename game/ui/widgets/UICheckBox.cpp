/*
 * Stores the checked state and turns the sprite's object on or off to match, at the start and on
 * each click.
 */
#include "game/ui/widgets/UICheckBox.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/ui/Sprite.hpp"

namespace game {

void UICheckBox::Describe(ClassList<UICheckBox>& it) {
    FIELDS(isChecked, CheckSprite);
    METHODS(OnClick);
}

void UICheckBox::Check(bool checked) {
    isChecked = checked;
    if (CheckSprite) CheckSprite->Object().SetOn(isChecked);
}

}  // namespace game
