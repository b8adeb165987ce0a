#pragma once

namespace game {

/// The gaits of a zombie.
enum class AnimMovingType { Walk, Crawl };

}  // namespace game
