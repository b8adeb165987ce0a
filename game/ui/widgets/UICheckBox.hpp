#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Sprite;
}

namespace game {

/// A box that a click on its object checks and unchecks.
class UICheckBox : public Component {
public:
    Ref<Sprite> CheckSprite;  ///< its object is on while the box is checked; may be none

    bool IsCheck() const { return isChecked; }
    void Check(bool checked);
    void OnClick() { Check(!isChecked); }

    static void Describe(ClassList<UICheckBox>& it);

private:
    void OnStart() override { Check(isChecked); }

    bool isChecked = false;
};

}  // namespace game
