#pragma once

namespace game {

void ListSeasonsClasses();

}  // namespace game
