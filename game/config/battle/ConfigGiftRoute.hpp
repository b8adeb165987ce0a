#pragma once

#include "engine/core/OrderedMap.hpp"
#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct ConfigGiftRouteRecord {
    int index = 0;
    float speed = 0, alphaSpeed = 0;
    float timeSpawn = 0, alphaTimeSpawn = 0;

    static void Describe(ClassList<ConfigGiftRouteRecord>& it);
};

/// How gifts fly along their routes. No file feeds it.
class ConfigGiftRoute : public KConfigDataTable<ConfigGiftRouteRecord> {
public:
    ConfigGiftRoute();

    /// All rows by their index; of two with the same, the later.
    OrderedMap<int, Row<ConfigGiftRouteRecord>> GetDicRecord() const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
