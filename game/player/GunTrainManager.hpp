#pragma once

#include "game/framework/SingletonMono.hpp"

namespace game {

/// The missions that lend a gun for a trial.
class GunTrainManager : public SingletonMono<GunTrainManager> {
public:
    void GetGunTrialInStarterPack() { PENDING("finds the gun and skin of the current starter pack"); }
};

}  // namespace game
