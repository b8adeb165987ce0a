#pragma once

namespace game {

/// The walkers, and what they break on their way.
void ListWalkerClasses();

}  // namespace game
