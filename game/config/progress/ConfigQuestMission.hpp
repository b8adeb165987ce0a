#pragma once

#include "engine/core/OrderedMap.hpp"
#include "game/config/progress/QuestMissionRecord.hpp"
#include "game/framework/KConfigDataTable.hpp"

namespace game {

/// The quest levels, without an upper limit.
class ConfigQuestMission : public KConfigDataTable<QuestMissionRecord> {
public:
    ConfigQuestMission();

    /// Past the table a row is made, once for each level. None only when the table lacks its last level.
    Row<QuestMissionRecord> GetMissionRecord(int missionId) const;

private:
    void OnDataLoaded() override;
    QuestMissionRecord Extended(const QuestMissionRecord& last, int missionId) const;

    Row<QuestMissionRecord> configLoop;  ///< may be none
    mutable OrderedMap<int, QuestMissionRecord> dicConfigLoop;
};

}  // namespace game
