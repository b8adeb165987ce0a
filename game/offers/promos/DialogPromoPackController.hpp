#pragma once

#include "game/ui/GuiController.hpp"

namespace game {

/// Owns the dialog of one offer pack; shown with its `RecommendPackType` and the id of its offer.
class DialogPromoPackController : public GuiController {};

}  // namespace game
