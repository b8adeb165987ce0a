#include "game/battle/scene/EventItemDropController.hpp"

#include "engine/assets/Image.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/drawing/Particles.hpp"

namespace game {

void EventItemDropController::Describe(ClassList<EventItemDropController>& it) { FIELDS(particle); }

void EventItemDropController::Init(Ref<Image> texture) {
    if (texture) particle->OwnMaterial()->picture = texture;
}

}  // namespace game
