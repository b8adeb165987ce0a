#pragma once

namespace game {

/// Makes the bosses' classes known to templates.
void ListBossClasses();

}  // namespace game
