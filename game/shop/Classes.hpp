#pragma once

namespace game {

void ListShopClasses();

}  // namespace game
