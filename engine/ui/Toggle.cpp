#include "engine/ui/Toggle.hpp"

#include "engine/input/Input.hpp"
#include "engine/ui/TouchArea.hpp"

namespace engine {

void Toggle::Describe(ClassList<Toggle>& it) {
    FIELDS(value, mark, changed);
    METHODS(SetValue, OnClick);
}

void Toggle::OnCreate() {
    Object().GetOrAdd<TouchArea>();
    SetValue(value);
}

void Toggle::SetValue(bool newValue) {
    value = newValue;
    if (mark) mark->SetOn(value);
}

void Toggle::OnClick() {
    if (!IsOn()) return;
    SetValue(!value);
    const Input::Concerning concerning(Object());
    changed.Raise(value);
}

}  // namespace engine
