#pragma once

namespace engine {
class ContentCheck;
}

namespace game {

/// Reports the animation tables that are missing or damaged, and the clips that they name in vain. A family that is
/// loaded only at first use may have none.
void CheckAnimationTables(engine::ContentCheck& check);

}  // namespace game
