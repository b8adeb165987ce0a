#pragma once

#include <cstdint>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct ConfigSceneRotateRecord {
    std::uint16_t IDScene = 0;
    float minX = 0, maxX = 0, minY = 0, maxY = 0;  ///< degrees
    float PlayerY = 0;                             ///< the first heading

    static void Describe(ClassList<ConfigSceneRotateRecord>& it);
};

/// Limits of the view by scene. Battles take theirs from `ConfigPlayerPosition`.
class ConfigSceneRotate : public KConfigDataTable<ConfigSceneRotateRecord> {
public:
    ConfigSceneRotate();

    Row<ConfigSceneRotateRecord> GetConfigSceneRotateRecordByIDScene(int IDScene) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
