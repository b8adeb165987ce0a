#pragma once

namespace game {

/// Lets content name the bat and the ceiling crawler.
void ListFlierClasses();

}  // namespace game
