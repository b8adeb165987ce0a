#pragma once

namespace standins {

/// Gives each server setting that is empty an address that exists nowhere, and answers the requests to those
/// addresses. All other requests go out to the network.
void InstallHosts();

/// A friend whom the player has invited begins to play, and the built-in game server tells the game.
void WelcomeInvitedFriend();

}  // namespace standins
