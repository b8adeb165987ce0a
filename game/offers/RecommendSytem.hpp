#pragma once

namespace game {

/// How the next starter promotion is picked: `TYPE1` follows the table's chain, `TYPE2` waits for a trigger.
enum class RecommendSytem { TYPE1, TYPE2 };

}  // namespace game
