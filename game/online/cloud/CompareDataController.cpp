#include "game/online/cloud/CompareDataController.hpp"

#include "game/online/cloud/CompareDataEvent.hpp"

namespace game {

Ref<SceneObject> CompareDataController::Init() {
    // `SetData` may have made the screen already, and its data must stay.
    if (!compareDataEvent) compareDataEvent = MakeScreen<CompareDataEvent>();
    return GuiController::Init();
}

void CompareDataController::Show(const Values& /*params*/) { compareDataEvent->ShowMe(); }

void CompareDataController::SetData(bool isLoad, const Value& data) {
    if (!compareDataEvent) Init();
    compareDataEvent->SetData(isLoad, data);
}

}  // namespace game
