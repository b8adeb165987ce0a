#pragma once

namespace game {

void ListResultClasses();

}  // namespace game
