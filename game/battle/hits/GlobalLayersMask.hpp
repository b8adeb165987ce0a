/*
 * Gives casts their layer masks: constants for single layers, a second name for obstacles, and a
 * union of dynamic objects, zombies, ground and equipment for shots.
 */
#pragma once

#include "engine/scene/Layer.hpp"
#include "game/Game.hpp"

/// The layers that casts ask for.
namespace game::GlobalLayersMask {

inline constexpr LayerMask UIMask = Layer::Mask(Layer::Ui);
inline constexpr LayerMask StaticObjectMask = Layer::Mask(Layer::StaticScenery);
inline constexpr LayerMask DynamicObjectMask = Layer::Mask(Layer::DynamicObjects);
inline constexpr LayerMask ObstacleMask = Layer::Mask(Layer::Obstacles);
inline constexpr LayerMask ZombieMask = Layer::Mask(Layer::Zombie);
inline constexpr LayerMask BulletMask = Layer::Mask(Layer::Bullets);
inline constexpr LayerMask GroundMask = Layer::Mask(Layer::Ground);
inline constexpr LayerMask EquipmentMask = Layer::Mask(Layer::Equipment);
// Follows `ObstacleMask` if that changes. `ShotMask` does not include it, so a cast for shots does
// not ask for this layer.
inline constexpr LayerMask Fence = ObstacleMask;
inline constexpr LayerMask UILoadingMask = Layer::Mask(Layer::LoadingUi);

/// All that a shot can hit.
inline constexpr LayerMask ShotMask = DynamicObjectMask | ZombieMask | GroundMask | EquipmentMask;

}  // namespace game::GlobalLayersMask
