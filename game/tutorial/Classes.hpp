#pragma once

namespace game {

void ListTutorialClasses();

}  // namespace game
