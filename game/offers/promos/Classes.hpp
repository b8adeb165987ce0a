#pragma once

namespace game {

void ListPromoClasses();

}  // namespace game
