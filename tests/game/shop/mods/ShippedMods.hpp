#pragma once

#include "game/shop/mods/ModManager.hpp"

namespace game {

/// Ids of the shipped mods. Those from 21 on last for a limited time.
namespace ModId {
enum {
    DeepMagazine = 1,
    QuickHands,
    HairTrigger,
    SpeedLoader,
    CryoRounds,
    PartingGift,
    DrillTips,
    Harvester,
    GeneLab,
    Headhunter,
    Drone,
    DrumFeed = 21,
    Adrenaline,
    Overclock,
};
}

inline ModManager& Mods() { return ModManager::Instance(); }

}  // namespace game
