#include "game/battle/zombies/ZombieKinds.hpp"

#include <algorithm>

namespace game {

std::span<const ZombieKind> ZombieKind::All() {
    using enum ZombieModel;
    using Start = StartKind;
    using Family = AnimGlobalState;
    // clang-format off
    static constexpr ZombieKind Kinds[] = {
        {Homeless, Start::Walker, Family::Walk, "ZM_Cutoff", "Homeless", "Prefab/Zombie/MaleZombieHigh_NoAnimator", true},
        {Machinist, Start::Walker, Family::Walk, "ZM002_Cutoff", "Machinist", "Prefab/Zombie/MaleZombieMachinist_NoAnimator", true},
        {Venom, Start::Walker, Family::Walk, "ZM003_Cutoff", "FatDaddy", "Prefab/Zombie/MaleZombieVenom_NoAnimator", true},
        {Policeman, Start::Walker, Family::Walk, "Z_M_04_Cutoff", "Policeman", "Prefab/Zombie/ZombiePoliceman_NoAnimator", true},
        {Dog, Start::Brute, Family::Dog, "Z_Dog00_00_Idle", "Dog", "Prefab/Zombie/MaleZombieDog_NoAnimator", true},
        {Boomer, Start::Brute, Family::Boomer, "Z_Bombmer", "Boomer", "Prefab/Zombie/Z_Bombmer", true},
        {Desmodus, Start::Flyer, Family::Desmodus, "Zombie_0006_Mesh", "Desmodus", "Prefab/Zombie/Z_Desmodus", true},
        {CrawlCeiling, Start::Crawler, Family::CrawlCeiling, "Zombie_0006_Mesh", "Spider", "Prefab/Zombie/MaleZombieCrawl_NoAnimator"},
        {Toad, Start::Brute, Family::Toad, "Z_Toad", "Toad", "Prefab/Zombie/Z_Toad", true},
        {Scientist, Start::Brute, Family::Scientist, "Z_Scientist", "Scientist", "Prefab/Zombie/Z_Scientist_NoAnimator", true},
        {Rocky, Start::Brute, Family::Boss, "Z_Boss", "", "MaleZombieBoss1_NoAnimator", false, "Slum_V1_zombies"},
        {Troll, Start::Troll, Family::Troll, "Z_Troll", "Troll", "Z_Troll", false, "Zombie_boss_troll"},
        {Chief, Start::Brute, Family::Chief, "z_chief", "", "Prefab/Zombie/Zombie_Chief"},
        {Queen, Start::Standing, Family::Queen, "z_queen", "", "Prefab/Zombie/Zombie_Queen"},
        {Singer, Start::Walker, {}, "z_singer", "", "Z_Singer", false, "Harbour_zombies"},
        {Sailor, Start::Standing, {}, "z_sailor", "", "Z_Sailor", false, "Harbour_zombies"},
        {GiantSnake, Start::Standing, {}, "z_snake", "", "Giant_Snake", false, "Railroad_zombies"},
        {Butcher, Start::Butcher, Family::Butcher, "Z_Butcher", "", "Z_Boss_Butcher_NoAnimator", false, "EVR_TrainStation_001_zombies"},
    };
    // clang-format on
    return Kinds;
}

const ZombieKind& ZombieKind::Of(ZombieModel model) {
    static constexpr ZombieKind Unknown;
    const auto found = std::ranges::find(All(), model, &ZombieKind::model);
    return found == All().end() ? Unknown : *found;
}

}  // namespace game
