#include "game/offers/promos/Classes.hpp"

#include "game/offers/promos/PromoPackIntro.hpp"

namespace game {

void ListPromoClasses() { Class::List<PromoPackIntro>(); }

}  // namespace game
