#pragma once

#include <string>
#include <string_view>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct ConfigVictimRecord {
    int Id = 0;
    std::string Name;  ///< as the steps of a zombie's plan name it
    int HP = 0;
    float Radius = 0;       ///< how near a zombie comes to attack
    std::string Path;       ///< its template
    int NameDisplayId = 0;  ///< text id

    static void Describe(ClassList<ConfigVictimRecord>& it);
};

/// The people whom zombies go for.
class ConfigVictim : public KConfigDataTable<ConfigVictimRecord> {
public:
    ConfigVictim();

    Row<ConfigVictimRecord> GetRecordById(int id) const;
    Row<ConfigVictimRecord> GetRecordByName(std::string_view victimName) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
