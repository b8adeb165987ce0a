#include "game/zombies/bosses/Classes.hpp"

#include "game/zombies/bosses/TrollRunStepEffect.hpp"

namespace game {

void ListBossClasses() { Class::List<TrollRunStepEffect>(); }

}  // namespace game
