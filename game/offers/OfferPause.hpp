#pragma once

#include "game/Game.hpp"

namespace game {

/// After an offer that came up by itself, the next ones wait for some battles. What is pressed for comes at once.
class OfferPause {
public:
    static constexpr int Battles = 3;

    OfferPause() = delete;

    static bool IsOn() { return *battlesLeft > 0; }
    static void Begin() { *battlesLeft = Battles; }
    /// A battle was won or lost.
    static void CountBattle() { *battlesLeft -= IsOn() ? 1 : 0; }

private:
    static inline Static<int> battlesLeft;
};

}  // namespace game
