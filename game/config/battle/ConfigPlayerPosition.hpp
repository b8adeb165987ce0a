#pragma once

#include <cstdint>

#include "engine/core/Math.hpp"
#include "game/framework/KConfigDataTable.hpp"

namespace game {

/// One standing position. Angles are degrees.
struct ConfigPlayerPositionRecord {
    std::uint16_t PlayerPosId = 0;
    std::uint16_t SceneId = 0;
    std::uint16_t PosIndex = 0;  ///< its number within the scene
    float PosX = 0, PosY = 0, PosZ = 0;
    float RotateMinX = 0, RotateMaxX = 0;  ///< how far the view turns; a range through 0 goes above 360
    float RotateMinY = 0, RotateMaxY = 0;  ///< how far it tilts, counted upward
    float PlayerY = 0;                     ///< the first heading
    float SwitchL = 0;                     ///< where the switch button turns to from a heading above `SwitchM`
    float SwitchM = 0;
    float SwitchR = 0;        ///< and from one below; the button shows only when the two differ
    std::uint8_t Random = 0;  ///< 1: walkers head for points around the player instead of the same one

    std::int64_t placeKey = 0;  ///< no column: scene and index in one number, for the table's index

    Vec3 position() const { return {PosX, PosY, PosZ}; }

    static void Describe(ClassList<ConfigPlayerPositionRecord>& it);
};

/// Where the player can stand in each scene.
class ConfigPlayerPosition : public KConfigDataTable<ConfigPlayerPositionRecord> {
public:
    ConfigPlayerPosition();

    Row<ConfigPlayerPositionRecord> GetConfigPlayerPosRecordById(int id) const;
    Row<ConfigPlayerPositionRecord> GetConfigBySceneId(int sceneid, int pos) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
