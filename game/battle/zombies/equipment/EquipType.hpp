#pragma once

namespace game {

/// Where a zombie wears a piece. `Pumpkin` is the place of every event's piece.
enum class EquipType { Hat, Shield, Pumpkin };

}  // namespace game
