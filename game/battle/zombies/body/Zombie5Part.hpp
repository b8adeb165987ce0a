#pragma once

namespace game {

/// The pieces that can come off a zombie.
enum class Zombie5Part { Head = 1, HandL, HandR, LegL, LegR, End };

}  // namespace game
