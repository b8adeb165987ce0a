#pragma once

#include "engine/core/Row.hpp"
#include "game/framework/SingletonMono.hpp"
#include "game/map/MisssionInfo.hpp"

namespace game {

struct UpgradeWeaponRecord;

/// The missions that lend a gun for a trial.
class GunTrainManager : public SingletonMono<GunTrainManager> {
public:
    /// The gun that the starter pack lets the player try, and the skin that it sells for it.
    static inline Static<int> TrialGunIDOnStarterPack{[] { return 4; }};
    static inline Static<int> TrialSkinIndexOnStarterPack{[] { return 6; }};

    static int GetCurTrialGunId();
    static bool IsGunTrainMission(MisssionInfo mission);

    /// The gun of a trial: the player's own if it is owned, else its plain record, and without such a slot the default
    /// gun. May be none.
    static Row<UpgradeWeaponRecord> GetCurEquipedGun(int indexEquip, int gunId, int levelGun);

    void GetGunTrialInStarterPack() { PENDING("finds the gun and skin of the current starter pack"); }
};

}  // namespace game
