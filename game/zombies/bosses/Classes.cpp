#include "game/zombies/bosses/Classes.hpp"

#include "game/zombies/bosses/TrollRunStepEffect.hpp"
#include "game/zombies/bosses/ZombieBoss1.hpp"
#include "game/zombies/bosses/ZombieBossButcher.hpp"
#include "game/zombies/bosses/ZombieChief.hpp"
#include "game/zombies/bosses/ZombieTroll.hpp"

namespace game {

void ListBossClasses() {
    Class::List<ZombieBoss1, ZombieBossButcher, ButcherColliderTrigger, ZombieChief, ZombieTroll, TrollRunStepEffect>();
}

}  // namespace game
