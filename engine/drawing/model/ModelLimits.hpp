#pragma once

#include <cstddef>

/// What a model or kit may ask for. Beyond one of these it counts as damaged.
namespace engine::ModelLimits {

inline constexpr std::size_t FileBytes = 256 << 10;
inline constexpr std::size_t Includes = 16;
inline constexpr std::size_t Groups = 1000;
inline constexpr std::size_t SubMeshes = 16;
inline constexpr int Nesting = 16;         ///< groups within groups, and kits within kits
inline constexpr int Copies = 1000;        ///< of one `repeat`, `rows` or `scatter`
inline constexpr int Sides = 32;           ///< of a round solid
inline constexpr std::size_t Points = 64;  ///< in an outline, a path or a list of rings or colours
inline constexpr float Number = 10'000;    ///< as written, either way from 0
inline constexpr float Reach = 100'000;    ///< of a corner from the origin, as placed

inline constexpr std::size_t ColourNames = 256;  ///< that hold at one time
inline constexpr std::size_t Triangles = 200'000;
inline constexpr int Steps = 500'000;  ///< lines, copies and colours worked through, with or without a result

}  // namespace engine::ModelLimits
