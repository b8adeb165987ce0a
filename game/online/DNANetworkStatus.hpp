#pragma once

namespace game {

/// Whether the game counts as online; analytics events carry the name.
enum class DNANetworkStatus { ONLINE, OFFLINE };

}  // namespace game
