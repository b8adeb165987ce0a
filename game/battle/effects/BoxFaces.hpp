#pragma once

#include "engine/scene/SceneObject.hpp"
#include "game/Game.hpp"

namespace game {

/// The angles that turn an effect's z toward the face of a box on which a point lies, to a thousandth. The point counts
/// from the box's middle. There is no turn for a z face, nor for a point that lies on none.
Vec3 DirectionEff(const Vec3& point, const Vec3& boxSize);

/// Puts an effect at a point of the world, turned as `box` is and then toward the face there.
void PlaceOnFace(SceneObject& effect, const Vec3& point, const SceneObject& box, const Vec3& boxSize);

}  // namespace game
