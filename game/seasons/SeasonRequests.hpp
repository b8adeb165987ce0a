#pragma once

#include "game/profile/FBDecode.hpp"
#include "game/profile/FBEncode.hpp"

/// What the requests to the season server begin with, and how its replies say yes.
namespace game {

/// Names the player's account.
FBEncode AccountRequest();
/// Adds the platform and the build.
void AddDevice(FBEncode& request);
/// Adds what every score reports of its player: the battle's code, gold, level, days played and money spent.
void AddPlayer(FBEncode& request, std::string_view battlePrivateCode);

bool IsAccepted(const FBDecode& reply);

}  // namespace game
