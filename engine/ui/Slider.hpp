#pragma once

#include <optional>

#include "engine/scene/Component.hpp"
#include "engine/scene/Signal.hpp"
#include "engine/ui/Sprite.hpp"

namespace engine {

/// A bar that shows a share. With a thumb, or with a `TouchArea` on its object, the player can move it.
/// Its track is the widget on its object, else the front widget at full length.
class Slider : public Component {
public:
    Ref<Widget> front;       ///< a sprite is filled, any other widget resized; may be none
    Ref<SceneObject> thumb;  ///< stands on the track at the value; may be none
    FillDirection direction = FillDirection::Right;

    /// Comes once for the opening value, at its start; then at each real change, by hand or by code.
    Signal<float> changed;

    /// Held to 0..1; 0/0 counts as 0.
    float GetValue() const;
    void SetValue(float share);

    static void Describe(ClassList<Slider>& it);

private:
    void OnCreate() override;
    void OnStart() override;

    void OnPress(bool isDown);
    void OnDrag() { FollowFinger(); }

    void FollowFinger();
    void ShowValue();
    void ShowFront();
    void Report();
    /// In its object's space.
    Rect Track() const;
    int AxisIndex() const;
    bool IsReversed() const;

    float value = 1;
    bool hasStarted = false;
    std::optional<Rect> fullFront;  ///< the front widget's area before it was first resized
};

}  // namespace engine
