#include "engine/ui/DragHandle.hpp"

#include "engine/ui/ScrollView.hpp"
#include "engine/ui/TouchArea.hpp"

namespace engine {

void DragHandle::Describe(ClassList<DragHandle>& it) {
    FIELDS(view);
    METHODS(OnPress, OnDrag);
}

Ref<ScrollView> DragHandle::ViewOf(const SceneObject& object) {
    const Ref<DragHandle> handle = object.Get<DragHandle>();
    return handle && handle->view ? handle->view : object.InParents<ScrollView>();
}

void DragHandle::OnCreate() { Object().GetOrAdd<TouchArea>(); }

void DragHandle::OnPress(bool isDown) {
    if (held) held->Press(false);
    held = nullptr;
    if (!isDown || !IsOn()) return;

    // Looked up at each press: cells are often made first and put into their list afterwards.
    held = view ? view : Object().InParents<ScrollView>();
    if (held) held->Press(true);
}

void DragHandle::OnDrag(Vec2 movement) {
    if (held) held->Drag(movement);
}

}  // namespace engine
