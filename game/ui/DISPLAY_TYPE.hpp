#pragma once

namespace game {

/// Where a queued popup may open.
enum class DISPLAY_TYPE { WORLDMAP, REGIONMAP, ANYWHERE };

}  // namespace game
