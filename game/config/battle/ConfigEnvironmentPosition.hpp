#pragma once

#include <cstdint>

#include "engine/core/Math.hpp"
#include "engine/core/OrderedMap.hpp"
#include "game/battle/scene/eEnvironment.hpp"
#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct ConfigEnvironmentPositionRecord {
    std::uint16_t ID = 0;
    std::uint16_t IDScene = 0;
    float pX = 0, pY = 0, pZ = 0;
    int iTypeEnviroment = 0;  ///< `typeEnviroment` as a number

    // No columns.
    Vec3 position;
    eEnvironment typeEnviroment = eEnvironment::FuelTank;

    /// Fills the fields that are no columns. An unknown kind stays a fuel tank.
    void ParseData();

    static void Describe(ClassList<ConfigEnvironmentPositionRecord>& it);
};

/// Where the things stand that burst when they are shot.
class ConfigEnvironmentPosition : public KConfigDataTable<ConfigEnvironmentPositionRecord> {
public:
    ConfigEnvironmentPosition();

    Row<ConfigEnvironmentPositionRecord> GetConfigById(int id) const;
    Rows<ConfigEnvironmentPositionRecord> GetConfigByIDScene(int iDScene) const;
    /// Each point of the scene once, in random order, then the next round. None for a scene without points.
    Row<ConfigEnvironmentPositionRecord> GetRadomPosition(int iDScene);
    int GetMaxNumberEnvironmentInScence(int IDScene) const;

private:
    void OnDataLoaded() override;

    OrderedMap<int, Rows<ConfigEnvironmentPositionRecord>> temp;  ///< by scene: the points not yet drawn in this round
};

}  // namespace game
