#pragma once

#include "game/offers/promos/DialogPromoPack.hpp"
#include "game/offers/promos/OfferController.hpp"

namespace game {

/// Owns the dialog of one offer pack; shown with its `RecommendPackType` and the id of its offer.
class DialogPromoPackController : public OfferController<DialogPromoPack, true> {};

}  // namespace game
