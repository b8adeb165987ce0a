#include "game/battle/scene/DynamicObjectManager.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/physics/Collider.hpp"
#include "game/battle/player/PlayerController.hpp"

namespace game {

void DynamicObjectBehavior::Describe(ClassList<DynamicObjectBehavior>& it) {
    FIELDS(obj, isActive, isUpdatePosition, Position, isUpdateRotation, Rotation, isEnableCollider);
}

void DynamicObjectBehavior::Apply() const {
    if (!obj) return;
    obj->SetOn(isActive);
    if (isUpdatePosition) obj->SetLocalPosition(Position);
    if (isUpdateRotation) obj->SetLocalEuler(Rotation);
    const Ref<Collider> collider = obj->Get<Collider>();
    if (collider && collider->GetForm() == Collider::Form::Box) collider->SetOn(isEnableCollider);
}

void DynamicObjectManager::Describe(ClassList<DynamicObjectManager>& it) {
    FIELDS(dynamicObjects, elevator, ElevatorPos, ElevatorSize);
}

bool DynamicObjectManager::isPlayerInElevator() const {
    if (!elevator) return false;
    const Vec3 offset = glm::abs(Player().Object().Position() - ElevatorPos->Position());
    return glm::all(glm::lessThanEqual(offset, ElevatorSize / 2.f));
}

void DynamicObjectManager::UpdateObjectBehavior() const {
    for (const DynamicObjectBehavior& behavior : dynamicObjects) behavior.Apply();
}

void DynamicOBRandom::Describe(ClassList<DynamicOBRandom>& it) { FIELDS(preFlix, path, count); }

}  // namespace game
