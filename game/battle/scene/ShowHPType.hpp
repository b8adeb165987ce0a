#pragma once

namespace game {

/// Whose health a bar shows.
enum class ShowHPType { Total, Hat, Shield, Victim };

/// A value that waits for its turn on a health bar.
struct PosShowHP {
    float value = 0;  ///< 0..1
    ShowHPType hpType = ShowHPType::Total;
};

}  // namespace game
