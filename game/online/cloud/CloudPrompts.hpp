#pragma once

#include "engine/core/Handler.hpp"
#include "game/Game.hpp"

// The steps that the hub, the automatic sign-in and the sync screens have in common.

namespace game {

/// Runs `signedIn` at once when the player is. Else signs in behind "Please wait", which goes again before `signedIn`
/// runs; a failure is told in a box, whose OK runs `failed`.
void SignInIfNeeded(Handler<> signedIn, Handler<> failed = {});
void ShowSignInFailedBox(Handler<> afterOk = {});

/// What the game server says of the player's cloud copy. A damaged reply is `NoAnswer`, never `Missing`: the player
/// would be invited to overwrite a copy that is there.
enum class CloudCopy { NoAnswer, Missing, Exists };

/// Asks for it, and has the hub keep the copy's level, gold and cash before `answered` runs.
void AskForCloudCopy(Handler<CloudCopy> answered);

/// Another device has saved to the player's copy: the synchronisation ends, and the world map asks which game to keep.
void AskWhichGameToKeep();

/// Ends the first tutorial when the load was started from it, and else closes the settings.
void LeaveScreensAfterCloudLoad();

/// Says that the game was loaded. OK runs `beforeRestart`, then restarts the game so that all of it takes up the
/// profile; so does the OK of a box that has taken this one's place, as that of a purchase.
void ShowRestartAfterCloudLoadBox(Handler<> beforeRestart = {});

}  // namespace game
