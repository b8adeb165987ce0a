#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
class Sprite;
}  // namespace engine

namespace game {

class TabControl;

/// One tab of a `TabControl`.
class TabItem : public Component {
public:
    Ref<Sprite> selected;  ///< its face
    Ref<Sprite> icon;      ///< may be none
    Ref<Label> label;      ///< may be none
    // Set by the strip when that starts.
    int id = 0;
    Ref<TabControl> tabcontrol;

    void OnTabClick();
    /// These change only its look.
    void SetSelect(bool istrue = true);
    void SetDeselect() { SetSelect(false); }

    static void Describe(ClassList<TabItem>& it);
};

}  // namespace game
