#pragma once

#include <optional>

#include "game/offers/RecommendGunInfo.hpp"

namespace game {

class ZSystem;

// The World Ops screen offers the player a gun or a box after some battles, once each and at a discount.

/// A gun for the first difficulty that the player's own cannot reach, even fully upgraded.
struct GunForDifficulty {
    RecommendGunInfo offer;
    int difficultyId = 0;
};
/// Takes the first discount at which the player cannot pay the gun yet. None when no gun would do, or all can be paid.
std::optional<GunForDifficulty> FindGunOffer(ZSystem& hub);

/// Puts the cheapest box that the player cannot pay at a discount into `LootBoxManager::boxRecommandConfig`, and gives
/// that discount in percent. None, and no box is there, when all can be paid.
std::optional<int> ChooseBoxOffer(const ZSystem& hub);

/// Each looks for its offer once after each battle, when the number of battles in this run calls for it, and queues it.
void CheckGunOffer();
void CheckBoxOffer();

}  // namespace game
