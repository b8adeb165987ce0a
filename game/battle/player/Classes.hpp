#pragma once

namespace game {

void ListPlayerClasses();

}  // namespace game
