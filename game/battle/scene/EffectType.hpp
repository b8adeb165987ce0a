#pragma once

namespace game {

/// The material of a surface that a bullet can hit.
enum class EffectType { None, Wall, Ground, Iron };

}  // namespace game
