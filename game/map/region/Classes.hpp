#pragma once

namespace game {

void ListRegionClasses();

}  // namespace game
