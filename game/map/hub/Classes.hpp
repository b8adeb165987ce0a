#pragma once

namespace game {

void ListWorldMapClasses();

}  // namespace game
