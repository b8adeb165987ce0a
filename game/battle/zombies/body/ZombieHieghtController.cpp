#include "game/battle/zombies/body/ZombieHieghtController.hpp"

#include "engine/tween/Tween.hpp"

namespace game {
namespace {

constexpr float SecondsToNewHeight = 0.3f;

}  // namespace

void ZombieHieghtController::ObjStay(float heightPlus) {
    if (wantedHeight != heightPlus) return MoveTo(heightPlus);
    // Its way lies below that ground: each step takes a walker down a little, and a tween for that would make it bob.
    if (!tweener) SetHeight(heightPlus);
}

// Only the height is tweened: the zombie walks on meanwhile.
void ZombieHieghtController::MoveTo(float height) {
    Tween::Kill(tweener);
    wantedHeight = height;
    tweener = Tween::Value(this, Object().Position().y, height, SecondsToNewHeight,
                           On(this, &ZombieHieghtController::SetHeight), {.easing = Easing::Linear});
}

void ZombieHieghtController::SetHeight(float height) {
    const Vec3 position = Object().Position();
    Object().SetPosition({position.x, height, position.z});
}

}  // namespace game
