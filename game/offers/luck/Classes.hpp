#pragma once

namespace game {

void ListLuckClasses();

}  // namespace game
