#pragma once

namespace game {

void ListMapPointClasses();

}  // namespace game
