#pragma once

#include <string_view>

#include "engine/scene/Component.hpp"
#include "engine/ui/Widget.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
class TouchArea;
}  // namespace engine

namespace game {

class ConfigStoryLine;
class SplineRenderer;

/// Darkens the screen round the one control that a tutorial step wants to be used, takes all other touches, and points
/// at it with an arrow, a tip and an outline. Its object stands on the middle of the control.
///
///     overlay->ShowAnimTranferent(box);
///     overlay->TouchScreen(box);
///     overlay->ShowTipInfo(story, controlId, box);
///     overlay->ShowEffectLine(controlId);
///
/// `ResetTouchScreen` and `HideTipInfo` take that away. Until then it follows the control, and steps aside while that
/// cannot be pressed: hidden, or covered by a dialog that came up.
class TutorialDarkNode : public Component {
public:
    Ref<SceneObject> allCollider;                            ///< holds the darkness on the four sides of the control
    Ref<Widget> spOverTop, spOverBot, spOverLef, spOverRig;  ///< those sides
    Ref<Widget> roundHole;                                   ///< darkens the corners round a button that has none
    Ref<Label> lbTip;
    Ref<Widget> bgTip;
    Ref<SceneObject> goImage;  ///< holds and turns the arrow
    Ref<Widget> spImage;       ///< the arrow, which points up
    Ref<SplineRenderer> tutoEff;

    /// Moves it onto the control.
    void ShowAnimTranferent(Ref<TouchArea> box);
    void ResetAnimTranferent(Ref<TouchArea> /*box*/) {}

    /// Takes every touch but the control's.
    void TouchScreen(Ref<TouchArea> box);
    void ResetTouchScreen();

    /// Shows the step's tip, if it has one, and the arrow on the side that its row names.
    void ShowTipInfo(const ConfigStoryLine& story, std::string_view controlId, Ref<TouchArea> box);
    /// Fits the plate to the tip, and puts both where the effect table says, or else beyond the arrow.
    void UpdateLbInfo(std::string_view controlId);
    /// Shows the outline that the effect table gives the step, if any.
    void ShowEffectLine(std::string_view controlId);
    /// Hides tip, arrow and outline.
    void HideTipInfo();

    /// The point of the arrow's picture that meets the control, when it lies on this side of it: "T", "BL".
    static Pivot SetPivot(std::string_view side);

    static void Describe(ClassList<TutorialDarkNode>& it);

private:
    void OnLateFrame() override { Follow(); }

    void Follow();
    void Arrange();
    void PlaceArrow();
    void PlaceTip();
    /// The middle of a box that stands so far from the control, on the side away from its pivot.
    Vec2 Beside(const Vec2& size, Pivot pivot, float distance) const;
    /// Between the control and the tip.
    float ArrowRoom() const;

    Ref<TouchArea> target;
    Vec2 hole;                         ///< the size of the control as it is seen; zero until then
    Pivot arrowPivot = Pivot::Centre;  ///< see `SetPivot`
    Vec2 tipPlace;                     ///< from the effect table; zero when it has none
};

}  // namespace game
