#pragma once

#include <string>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct ConfigCrossbowObjectRecord {
    int ObjectId = 0;
    std::string ObjectName;  ///< its template, below "Prefab/Item/"
    int Score = 0;           ///< for a hit
    std::string spritename;  ///< its icon on the result screen

    static void Describe(ClassList<ConfigCrossbowObjectRecord>& it);
};

/// The kinds of crossbow target.
class ConfigCrossbowObject : public KConfigDataTable<ConfigCrossbowObjectRecord> {
public:
    ConfigCrossbowObject();

    Row<ConfigCrossbowObjectRecord> GetRecordsById(int id) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
