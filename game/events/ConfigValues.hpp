#pragma once

#include <string>
#include <string_view>

#include "engine/core/Value.hpp"
#include "game/Game.hpp"

/// How the events' downloaded settings are read. A missing member is 0 or the empty text.
namespace game::ConfigValues {

/// The value as JSON writes it, without double quotes: a number gives its digits.
std::string TextOf(const Value& value);
/// 0 also for a fraction. Digits in quotes are fine.
int WholeOf(const Value& value);
float RealOf(const Value& value);

/// The entries of a JSON list; throws for anything else.
Values ListIn(std::string_view text);

}  // namespace game::ConfigValues
