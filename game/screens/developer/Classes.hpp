#pragma once

namespace game {

void ListDeveloperScreenClasses();

}  // namespace game
