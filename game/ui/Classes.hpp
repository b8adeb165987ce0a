#pragma once

namespace game {

void ListUiClasses();

}  // namespace game
