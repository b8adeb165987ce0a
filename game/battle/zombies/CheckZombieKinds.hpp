#pragma once

namespace engine {
class ContentCheck;
}

namespace game {

/// Reports what a kind of zombie lacks to come on in a battle, and to be introduced before one.
void CheckZombieKinds(engine::ContentCheck& check);

}  // namespace game
