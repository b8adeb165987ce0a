#pragma once

#include "engine/scene/Component.hpp"
#include "engine/scene/Signal.hpp"

namespace engine {

/// A check box: each click turns its value over. It gives its object a `TouchArea` if that has none.
class Toggle : public Component {
public:
    Ref<SceneObject> mark;  ///< on while the value is true; may be none
    Signal<bool> changed;   ///< only by hand: clearing the others by code is no click

    bool GetValue() const { return value; }
    void SetValue(bool newValue);

    static void Describe(ClassList<Toggle>& it);

private:
    void OnCreate() override;
    void OnClick();

    bool value = false;
};

}  // namespace engine
