#include "game/battle/zombies/bosses/Classes.hpp"

#include "game/battle/zombies/bosses/TrollRunStepEffect.hpp"
#include "game/battle/zombies/bosses/ZombieBoss1.hpp"
#include "game/battle/zombies/bosses/ZombieBossButcher.hpp"
#include "game/battle/zombies/bosses/ZombieChief.hpp"
#include "game/battle/zombies/bosses/ZombieQueen.hpp"
#include "game/battle/zombies/bosses/ZombieTroll.hpp"
#include "game/battle/zombies/bosses/harbour/SailorAnchorLine.hpp"
#include "game/battle/zombies/bosses/harbour/ZombieSailor.hpp"
#include "game/battle/zombies/bosses/harbour/ZombieSinger.hpp"
#include "game/battle/zombies/bosses/snake/ZombieGiantSnake.hpp"
#include "game/battle/zombies/bosses/snake/ZombieGiantSnakeHead.hpp"

namespace game {

void ListBossClasses() {
    Class::List<ZombieBoss1, ZombieBossButcher, ButcherColliderTrigger, ZombieChief, ZombieTroll, TrollRunStepEffect>();
    Class::List<ZombieGiantSnake, ZombieGiantSnakeHead>();
    Class::List<HarbourBoss, ZombieSinger, ZombieSailor, SailorAnchorLine>();
    Class::List<ZombieQueen>();
}

}  // namespace game
