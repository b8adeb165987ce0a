#pragma once

namespace standins {

/// Gives each server setting that is empty an address that exists nowhere. What is downloaded from there is kept under
/// it, and is found again without a network.
void NameHosts();

/// Does that, and answers the requests to those addresses. All others go out to the network.
void InstallHosts();

/// A friend whom the player has invited begins to play, and the built-in game server tells the game.
void WelcomeInvitedFriend();

}  // namespace standins
