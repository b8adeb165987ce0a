#pragma once

#include "game/ui/GuiController.hpp"

namespace game {

/// Owns the dialog of a special offer of form 1.
class DialogSpecialOfferController : public GuiController {};

/// Owns the dialog of a special offer of form 2.
class DialogSpecialOfferForm2Controller : public GuiController {};

}  // namespace game
