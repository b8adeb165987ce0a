#pragma once

#include <string>
#include <string_view>

#include "engine/core/Handler.hpp"
#include "game/Game.hpp"
#include "game/payments/PriceType.hpp"

// The everyday message boxes, under the common title. Their buttons close the box before they run an action.

namespace game {

/// "Notice", in the player's language.
const std::string& NoticeTitle();

/// Hides the message box, then runs `action`.
Handler<> CloseBoxThen(Handler<> action);

void ShowOkBox(std::string caption, Handler<> afterOk = {});
void ShowYesNoBox(std::string caption, Handler<> afterYes, Handler<> afterNo = {});

/// Asks a question, by its text id, about `thing`, and shows the price. Either may be missing: an empty text, or 0.
void ShowPriceBox(std::string_view thing, int question, PriceType currency, int price, Handler<> afterYes);

/// "Please wait". It has no button: whatever the outcome, the caller hides or replaces it.
void ShowWaitBox();

}  // namespace game
