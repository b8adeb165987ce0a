#pragma once

#include "engine/core/Math.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// The amount that floats up when a counter of the hub changes.
class TextChangeEff : public Component {
public:
    // Values of `boostId`.
    static constexpr int FirstBoostKind = 1000;  ///< plus the `BoostItems`
    static constexpr int AidKitKind = 2000;
    static constexpr int GrenadeKind = 2001;

    // What the next change event is to show; whoever changes the counter writes it first.
    static inline Static<int> paymoney, gamemoney, pvpmedal, tokenamount;
    static inline Static<int> boostId, boostAmount;
    static inline Static<int> skinpartamount, gunid, skinid;
    static inline Static<bool> isShowAtPos;  ///< it starts at `posShow`
    static inline Static<Vec3> posShow;
};

}  // namespace game
