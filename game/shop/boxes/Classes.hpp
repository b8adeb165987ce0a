#pragma once

namespace game {

void ListBoxClasses();

}  // namespace game
