#pragma once

#include <string>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct GunTrainMissionDetailConfig {
    int gunId = 0;
    std::string gunName;
    int battleMin = 0, battleMax = 0;  ///< both ends are in

    static void Describe(ClassList<GunTrainMissionDetailConfig>& it);
};

/// The trial battles of each gun.
class ConfigGunTrainMissionDetail : public KConfigDataTable<GunTrainMissionDetailConfig> {
public:
    ConfigGunTrainMissionDetail();

    /// The id of a random one of the gun's battles; 0 for a gun without a row.
    int GetTrainMissionByGun(int gunid) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
