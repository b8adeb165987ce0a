#pragma once

namespace game {

void ListLoadingClasses();

}  // namespace game
