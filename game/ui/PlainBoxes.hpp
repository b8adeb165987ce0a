#pragma once

#include <string>

#include "engine/core/Handler.hpp"
#include "game/Game.hpp"

// The everyday message boxes, under the common title. Their buttons close the box before they run an action.

namespace game {

/// "Notice", in the player's language.
const std::string& NoticeTitle();

/// Hides the message box, then runs `action`.
Handler<> CloseBoxThen(Handler<> action);

void ShowOkBox(std::string caption, Handler<> afterOk = {});
void ShowYesNoBox(std::string caption, Handler<> afterYes, Handler<> afterNo = {});

/// "Please wait". It has no button: whatever the outcome, the caller hides or replaces it.
void ShowWaitBox();

}  // namespace game
