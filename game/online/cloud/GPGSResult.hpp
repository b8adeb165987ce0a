#pragma once

namespace game {

/// How a request to the game services ended.
enum class GPGSResult { FAILED, SUCCESS };

}  // namespace game
