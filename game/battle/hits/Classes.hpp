#pragma once

namespace game {

void ListHitClasses();

}  // namespace game
