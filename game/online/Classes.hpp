#pragma once

namespace game {

void ListOnlineClasses();

}  // namespace game
