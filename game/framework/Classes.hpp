#pragma once

namespace game {

void ListFrameworkClasses();

}  // namespace game
