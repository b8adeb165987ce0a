#pragma once

#include "engine/core/Math.hpp"
#include "engine/core/OrderedMap.hpp"
#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct ConfigGiftPositionRecord {
    int ID = 0;
    int IDScene = 0;
    float pX = 0, pY = 0, pZ = 0;

    Vec3 position;  ///< no column

    /// Fills the field that is no column.
    void ParseData() { position = {pX, pY, pZ}; }

    static void Describe(ClassList<ConfigGiftPositionRecord>& it);
};

/// Where gifts can lie. No file feeds it.
class ConfigGiftPosition : public KConfigDataTable<ConfigGiftPositionRecord> {
public:
    ConfigGiftPosition();

    Rows<ConfigGiftPositionRecord> GetConfigByIDScene(int iDScene) const;
    /// Each point of the scene once, in random order, then the next round. None for a scene without points.
    Row<ConfigGiftPositionRecord> GetRadomPosition(int iDScene);

private:
    void OnDataLoaded() override;

    OrderedMap<int, Rows<ConfigGiftPositionRecord>> temp;  ///< by scene: the points not yet drawn in this round
};

}  // namespace game
