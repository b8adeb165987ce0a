#pragma once

namespace game {

void ListOptionClasses();

}  // namespace game
