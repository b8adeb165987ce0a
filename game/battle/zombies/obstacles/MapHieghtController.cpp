#include "game/battle/zombies/obstacles/MapHieghtController.hpp"

#include "engine/physics/Collider.hpp"
#include "game/battle/zombies/body/ZombieHieghtController.hpp"

namespace game {
namespace {

Ref<ZombieHieghtController> LiftOf(Ref<Collider> other) {
    return other ? other->Get<ZombieHieghtController>() : nullptr;
}

}  // namespace

void MapHieghtController::Describe(ClassList<MapHieghtController>& it) { FIELDS(heightPlus); }

void MapHieghtController::OnTriggerEnter(Ref<Collider> other) {
    if (const auto lift = LiftOf(other)) lift->ObjEnter(heightPlus);
}

void MapHieghtController::OnTriggerStay(Ref<Collider> other) {
    if (const auto lift = LiftOf(other)) lift->ObjStay(heightPlus);
}

void MapHieghtController::OnTriggerExit(Ref<Collider> other) {
    if (const auto lift = LiftOf(other)) lift->ObjExit();
}

}  // namespace game
