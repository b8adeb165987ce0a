#pragma once

#include <string>
#include <string_view>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct ConfigZombieTargetPosRecord {
    int Id = 0;
    std::string Name;
    float PosX = 0, PosY = 0, PosZ = 0;
    float Radius = 0;  ///< within it a move has arrived, and a teleport lands

    static void Describe(ClassList<ConfigZombieTargetPosRecord>& it);
};

/// The named points that such zombies walk to.
class ConfigZombieTargetPos : public KConfigDataTable<ConfigZombieTargetPosRecord> {
public:
    ConfigZombieTargetPos();

    Row<ConfigZombieTargetPosRecord> GetRecordById(int id) const;
    Row<ConfigZombieTargetPosRecord> GetRecordByName(std::string_view pointName) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
