#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Slider;
}

namespace game {

class ControlResult;

/// Sweeps a row of rewards back and forth while it is too long for its window. Its object carries the row's bar.
class ControlResult_Scroll : public Component {
public:
    Ref<SceneObject> ItemList;  ///< the row; it stands in a scroll view
    int ItemShowMax = 0;        ///< the items that fit
    bool TotalResult = false;   ///< it is the row of all that was paid, whose items differ in width
    Ref<ControlResult> result;  ///< measures that row

    static void Describe(ClassList<ControlResult_Scroll>& it);

private:
    void OnCreate() override;
    void OnFrame() override;
    void MoveList(float share);
    bool Overflows() const;

    Ref<Slider> scrollBarH;
    float scrollBarSign = 1;
};

}  // namespace game
