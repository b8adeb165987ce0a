#include "game/battle/hits/BulletHitEvent.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/scene/SceneObject.hpp"

namespace game {

void BulletHitEvent::Describe(ClassList<BulletHitEvent>& it) { FIELDS(posHit); }

void BulletHitEvent::SendTo(Ref<SceneObject> object) const {
    BulletHitEvent message = *this;
    Tell(object, "OnBulletHit", Value(Row<BulletHitEvent>(message)));
}

}  // namespace game
