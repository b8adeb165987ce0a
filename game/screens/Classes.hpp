#pragma once

namespace game {

void ListScreenClasses();

}  // namespace game
