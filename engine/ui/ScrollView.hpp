#pragma once

#include "engine/scene/Component.hpp"
#include "engine/scene/Signal.hpp"
#include "engine/ui/Direction.hpp"
#include "engine/ui/Rect.hpp"

namespace engine {

class Panel;
class Slider;

/// Moves the widgets below it through the clip area of the `Panel` on its object, which it adds if there is none.
/// The player drags it by a `DragHandle`. Scrolling is two writes that the game may make itself: the object's place
/// by +d, the panel's clip offset by -d.
class ScrollView : public Component {
public:
    static constexpr float NotchLength = 60;  ///< units for one notch of the mouse wheel

    Direction direction = Direction::Vertical;
    bool canDrag = true;
    bool hasMomentum = true;
    bool springsBack = true;  ///< may be pulled past its ends and returns; else it stops at them
    Ref<Slider> bar;          ///< shows and sets the bar value; may be none

    Signal<float> changed;  ///< brings the bar value whenever the view has moved the list

    /// Stops, and shows the beginning of the list.
    void Reset() { SetBarValue(0); }
    /// 0 at the beginning of the list, 1 at its end; 0 for a list that fits.
    float BarValue() const;
    /// Stops, and moves the list at once.
    void SetBarValue(float share);
    /// Makes the two writes, without regard to the ends.
    void MoveBy(const Vec2& units);
    /// Lets a list that stands past an end, as after rows were removed, return there.
    void KeepWithinEnds();
    /// Ends momentum and spring-back.
    void StopMoving();
    bool IsDragged() const { return isHeld; }

    /// The bounds of the active widgets below it, in its object's space.
    Rect ContentArea() const;

    // For drag handles.
    void Press(bool isDown);
    void Drag(const Vec2& unitsOnScreen);
    /// For the mouse wheel; above 0 is toward the beginning. It stops at the ends, and works only where dragging would.
    void Roll(float notches);

    static void Describe(ClassList<ScrollView>& it);

    /// For the frame: moves the views that are in motion.
    static void MoveAll();

private:
    void OnCreate() override;
    void OnDisable() override;
    void OnBarMoved(float share);

    Panel& OwnPanel() const;
    /// Lengths along the list are counted toward its end.
    float Along(const Vec2& way) const;
    float Travelled(const Rect& content) const;
    float FullTravel(const Rect& content) const;
    float Overshoot(const Rect& content) const;
    float ShareTravelled(const Rect& content) const;
    void Advance(float length, const Rect& content);
    void Step();
    void ShowOnBar(float share);

    Rect movingContent;  ///< measured when a motion begins: a list may have thousands of widgets
    float speed = 0;     ///< units a frame
    bool isHeld = false;
    bool wasDragged = false;  ///< in this frame
    float shareOnBar = 0;     ///< what the bar was last given: its echo must not move the list
};

}  // namespace engine
