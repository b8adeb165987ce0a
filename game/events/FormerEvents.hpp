#pragma once

#include "game/Game.hpp"

namespace game {

class ZSystem;

/// Once other events have taken the place of those that the player came to last, pays what is done in these and was not
/// claimed: quests, ranks, and the milestones of the crossbow event. Saves the profile.
void PayFormerEvents(ZSystem& hub);

}  // namespace game
