/*
 * Passes the boss classes to `Class::List`, together with helpers such as `ButcherColliderTrigger`
 * and `SailorAnchorLine`. The snake pair, the harbour classes and the queen have calls of their
 * own. `HarbourBoss` and `ButcherColliderTrigger` have no include named after them and arrive
 * through another header.
 */
#include "game/zombies/bosses/Classes.hpp"

#include "game/zombies/bosses/TrollRunStepEffect.hpp"
#include "game/zombies/bosses/ZombieBoss1.hpp"
#include "game/zombies/bosses/ZombieBossButcher.hpp"
#include "game/zombies/bosses/ZombieChief.hpp"
#include "game/zombies/bosses/ZombieQueen.hpp"
#include "game/zombies/bosses/ZombieTroll.hpp"
#include "game/zombies/bosses/harbour/SailorAnchorLine.hpp"
#include "game/zombies/bosses/harbour/ZombieSailor.hpp"
#include "game/zombies/bosses/harbour/ZombieSinger.hpp"
#include "game/zombies/bosses/snake/ZombieGiantSnake.hpp"
#include "game/zombies/bosses/snake/ZombieGiantSnakeHead.hpp"

namespace game {

void ListBossClasses() {
    Class::List<ZombieBoss1, ZombieBossButcher, ButcherColliderTrigger, ZombieChief, ZombieTroll, TrollRunStepEffect>();
    Class::List<ZombieGiantSnake, ZombieGiantSnakeHead>();
    Class::List<HarbourBoss, ZombieSinger, ZombieSailor, SailorAnchorLine>();
    Class::List<ZombieQueen>();
}

}  // namespace game
