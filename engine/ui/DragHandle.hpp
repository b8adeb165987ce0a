#pragma once

#include "engine/scene/Component.hpp"

namespace engine {

class ScrollView;

/// Lets the player drag a scroll view by this object: a cell, or the list's background. It gives its object a
/// `TouchArea` if that has none.
class DragHandle : public Component {
public:
    Ref<ScrollView> view;  ///< when none, the first one above it

    /// The view that the mouse wheel moves over an object: that of its handle, else the first above it; may be none.
    static Ref<ScrollView> ViewOf(const SceneObject& object);

    static void Describe(ClassList<DragHandle>& it);

private:
    void OnCreate() override;
    void OnDisable() override { OnPress(false); }

    void OnPress(bool isDown);
    void OnDrag(Vec2 movement);

    Ref<ScrollView> held;
};

}  // namespace engine
