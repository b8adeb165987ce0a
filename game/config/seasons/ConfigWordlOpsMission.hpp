#pragma once

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct WorldOpsMissionRecord {
    int DiffId = 0;
    int MissionId = 0;
    int MinInBattle = 0;

    static void Describe(ClassList<WorldOpsMissionRecord>& it);
};

/// The missions of each difficulty of World Ops.
class ConfigWordlOpsMission : public KConfigDataTable<WorldOpsMissionRecord> {
public:
    ConfigWordlOpsMission();

    /// In table order.
    Rows<WorldOpsMissionRecord> GetConfigById(int diffid) const;
};

}  // namespace game
