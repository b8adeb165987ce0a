#pragma once

#include <string>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct DroneDataRecord {
    int droneId = 0;  ///< of the drone's mod
    std::string uiPrefabPath;
    std::string battlePrefabPath;

    static void Describe(ClassList<DroneDataRecord>& it);
};

/// The templates of the drones.
class ConfigDroneData : public KConfigDataTable<DroneDataRecord> {
public:
    ConfigDroneData();

    Row<DroneDataRecord> GetDroneDataConfigById(int id) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
