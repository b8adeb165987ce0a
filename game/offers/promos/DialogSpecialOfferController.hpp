#pragma once

#include "game/offers/promos/DialogSpecialOffer.hpp"
#include "game/offers/promos/OfferController.hpp"

namespace game {

/// Owns the dialog of a special offer of form 1.
class DialogSpecialOfferController : public OfferController<DialogSpecialOffer, true> {};

/// Owns the dialog of a special offer of form 2.
class DialogSpecialOfferForm2Controller : public OfferController<DialogSpecialOfferForm2, true> {};

}  // namespace game
