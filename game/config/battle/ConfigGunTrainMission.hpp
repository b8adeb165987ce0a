#pragma once

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct GunTrainMissionConfig {
    int id = 0;
    int missionMin = 0, missionMax = 0;
    int gunId = 0;

    static void Describe(ClassList<GunTrainMissionConfig>& it);
};

/// Which gun is lent during which missions.
class ConfigGunTrainMission : public KConfigDataTable<GunTrainMissionConfig> {
public:
    ConfigGunTrainMission();

private:
    void OnDataLoaded() override;
};

}  // namespace game
