#pragma once

namespace game {

/// Why a boost was lent for a time.
enum class eBoostTrialReason { EndlessReward = 1, BoostTrial };

}  // namespace game
