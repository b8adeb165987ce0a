#pragma once

#include <string>

#include "game/Game.hpp"

namespace game {

struct WeaponSkinRecord;

/// What a gun's skin does, one coloured line for each "colour:text id" of its `detailID`. A glove has
/// `HandSkinRecord::GetDetailString`.
std::string EffectLinesOf(const WeaponSkinRecord& skin);

}  // namespace game
