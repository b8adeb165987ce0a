#pragma once

#include <string>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct IconRecord {
    int type = 0;  ///< a `RegionMissionType`
    std::string atlasName;
    std::string spriteName, spriteName_Disable;  ///< of the point's button
    std::string iconName;                        ///< the caption under the point
    float localScale = 0;
    float nameY = 0, progressY = 0;  ///< heights of the caption and of the progress bar

    static void Describe(ClassList<IconRecord>& it);
};

/// How a point of the region map looks, by mission type.
class ConfigMapIcon : public KConfigDataTable<IconRecord> {
public:
    ConfigMapIcon();

    /// May be none.
    Row<IconRecord> GetIconRecord(int type) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
