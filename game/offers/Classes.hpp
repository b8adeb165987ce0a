#pragma once

namespace game {

void ListOffersClasses();

}  // namespace game
