#pragma once

namespace game {

/// Makes the components of this folder known to templates.
void ListSpecialZombieClasses();

}  // namespace game
