#include "game/battle/zombies/body/ZombieHieghtController.hpp"

#include <cmath>

#include "engine/tween/Tween.hpp"

namespace game {
namespace {

constexpr float SecondsToNewHeight = 0.3f;
constexpr float SameHeight = 1e-5f;

}  // namespace

void ZombieHieghtController::ObjStay(float heightPlus) {
    const bool isOnItsWay = tweener && wantedHeight == heightPlus;
    const bool isThere = !tweener && std::abs(Object().Position().y - heightPlus) < SameHeight;
    if (!isOnItsWay && !isThere) MoveTo(heightPlus);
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
