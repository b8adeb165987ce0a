#pragma once

#include "engine/scene/Component.hpp"
#include "engine/ui/Rect.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
class Sprite;
class TouchArea;
}  // namespace engine

namespace game {

class TutorialNode;

/// What a tutorial's node lays over the screen: the dark area around a control, a tip and a pointing finger.
class TutorialNodeOB : public Component {
public:
    Ref<TutorialNode> tuto;  ///< the node that it serves; none for a hint

    Ref<Label> lbTip;
    Ref<Label> lbTouchToContinue;
    Ref<Sprite> spImange;                                         ///< the finger
    Ref<SceneObject> goImange;                                    ///< holds the finger
    Ref<SceneObject> spOverTop, spOverBot, spOverLef, spOverRig;  ///< the dark area, in sprites of one unit
    Ref<TouchArea> btnNext;                                       ///< where it offers to go on; shrunk to nothing
    Ref<SceneObject> over;                                        ///< the frame around the control

    /// Leaves the hole open. `narrower` is taken from the widths of the left and the right part; `higher` lifts the
    /// top.
    void Darken(const Rect& hole, const Vec2& narrower = {}, float higher = 0);
    /// The scale at which the frame surrounds a control of this size.
    static Vec2 FrameScaleFor(const Vec2& size) { return size * Vec2(700.f / 160 / 9, 300.f / 60 / 10); }
    /// The frame shrinks to this scale, if it has the tween for that.
    void ShrinkFrame(const Vec2& scale, const Vec2& place = {});
    /// Takes the finger away after some seconds, but for the first step.
    void AutoHideFinger();

    void NextClick();
    void OnClick();

    static void Describe(ClassList<TutorialNodeOB>& it);

private:
    void OnEnable() override;
    void OnDisable() override { StopRoutines(); }  // it has gone back to its pool, and will serve another node
    Routine HideFinger();
};

}  // namespace game
