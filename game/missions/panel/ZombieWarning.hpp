#pragma once

#include <string>
#include <string_view>

#include "game/Game.hpp"

namespace game {

struct BattleConfig;

/// The warning for a battle that has both; it is shown as two pictures.
constexpr std::string_view HatAndShield = "Hat And Shield";

/// The pictures of what is to be feared in a battle of the current kind: its boss, else its zombies' hats and shields,
/// else its special kinds, each followed by ";". Empty when there is nothing to warn of.
std::string GetPicZBShow(const BattleConfig& battle);

}  // namespace game
