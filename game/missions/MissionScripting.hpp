#pragma once

namespace game {

/// Gives scripts `do boost DoubleXP`, which adds one to the stock, and the value `boosts`: how many are chosen.
void NameBoostsForScripts();

}  // namespace game
