#pragma once

#include <cstdint>

namespace engine {

/// A set of layers, one bit each. Unsigned: layer 31 is the sign bit.
using LayerMask = std::uint32_t;

/// Each object stands on one layer, 0 to 31; cameras and casts choose by them.
namespace Layer {

inline constexpr int Default = 0;
inline constexpr int TriggerVolumes = 1;  ///< left out by casts without a mask
inline constexpr int Ui = 8;
inline constexpr int StaticScenery = 9;
inline constexpr int DynamicObjects = 10;
inline constexpr int Obstacles = 11;  ///< fences too
inline constexpr int Zombie = 12;
inline constexpr int Bullets = 13;
inline constexpr int Ground = 14;  ///< also walls that block sight
inline constexpr int Equipment = 15;
inline constexpr int Bip = 16;  ///< ragdolls
inline constexpr int Debris = 17;
inline constexpr int GunsInUi = 25;
inline constexpr int LoadingUi = 31;
inline constexpr int Count = 32;

inline constexpr LayerMask All = ~LayerMask{0};

/// The set of the given layers: `Layer::Mask(Layer::Zombie, Layer::Ground)`.
template <class... Layers>
constexpr LayerMask Mask(Layers... layers) {
    return (LayerMask{0} | ... | (LayerMask{1} << layers));
}

}  // namespace Layer
}  // namespace engine
