#pragma once

#include <optional>
#include <string>
#include <vector>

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

    static constexpr int NoGun = -1;

    /// The gun to offer today, of those that the next region unlocks: a new one, cheapest first; else one that is not
    /// owned; else each in turn. `NoGun` when that region has none.
    static int GetTrialGunPosible();

    /// Each records the day's trial and saves: by its gun, or by a region mission that names the gun.
    static void CreateRegionDailyMission(int gunId);
    static void CreateRegionTrialMission(int missionId);
    static void RemoveGunTrialMission();
    /// Removes a trial that was made on an earlier day.
    static void CheckRefreshMissionByNewDay();

    /// 0 and the empty text while there is no trial.
    static int GetCurTrialGunId();
    static std::string GetCurTrialGunName();
    static bool IsGunTrainMission(MisssionInfo mission);

    /// The gun of a trial: the player's own if it is owned, else its plain record, and without such a slot the default
    /// gun. May be none.
    static Row<UpgradeWeaponRecord> GetCurEquipedGun(int indexEquip, int gunId, int levelGun);

    /// Starts the chosen battle from the mission panel or the gun-trial event.
    static void OnPlayClick();

    /// The skin that a trial shows on a gun in place of the player's own. It is never put into the profile, where a
    /// save could catch it; `ReStoreUsedSkin` ends the loan, once the battle has made the gun.
    static std::optional<int> LentSkinOf(int gunId);
    static void ReStoreUsedSkin();

    /// Sets the starter pack's gun and skin from its tables.
    static void GetGunTrialInStarterPack();
    /// Whether the starter pack is still on offer and its skin still missing.
    static bool ShouldTrialSkinOnStarterPack();
    /// Whether the never-reload boost could be lent now.
    static bool CanTrialNoReload(bool checkSkin);
    /// The `Id` of the active region's trial row for a gun of the next region, or -1.
    static int GetTrialMissionPosible();
    /// The guns, a little stronger than the player's best, that could be lent.
    static std::vector<int> GetListGunCanTrial();

    static void Describe(ClassList<GunTrainManager>&) {}
};

}  // namespace game
