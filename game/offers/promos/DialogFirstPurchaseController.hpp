#pragma once

#include "game/offers/promos/DialogFirstPurchase.hpp"
#include "game/offers/promos/OfferController.hpp"

namespace game {

/// Owns the dialog of the first purchase's bonus. Shown with true, that has only an OK button.
class DialogFirstPurchaseController : public OfferController<DialogFirstPurchase, false> {};

}  // namespace game
