#pragma once

namespace game {

void ListHudClasses();

}  // namespace game
