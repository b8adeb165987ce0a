/*
 * Finds the text id of a zombie's name with a single switch over its kind.
 */
#include "game/zombies/ZombieBase.hpp"

#include "game/zombies/ZombieModel.hpp"

namespace game {

int ZombieBase::GetStringNameId(int zombietype) {
    using enum ZombieModel;
    switch (static_cast<ZombieModel>(zombietype)) {
    case Dog: return 1016;
    case Machinist: return 5319;
    case Desmodus: return 5320;
    case Venom: return 1020;
    case Policeman: return 10316;
    case Boomer: return 172;
    case Toad: return 5337;
    case Scientist: return 5321;
    case CrawlCeiling: return 1015;
    case Rocky: return 1018;
    // Kinds without a case share this id, so a new kind shows this name until it gets its own
    // line.
    default: return 1013;
    }
}

}  // namespace game
