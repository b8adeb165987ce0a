#pragma once

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct ConfigBehaviorTriggerRecord {
    int Id = 0;
    int Condition = 0;  ///< a `TriggerBehavior`
    float Param = 0;    ///< its threshold: seconds, hits, percent of health or shots

    static void Describe(ClassList<ConfigBehaviorTriggerRecord>& it);
};

/// The conditions that end a step of a zombie's plan.
class ConfigBehaviorTrigger : public KConfigDataTable<ConfigBehaviorTriggerRecord> {
public:
    ConfigBehaviorTrigger();

    Row<ConfigBehaviorTriggerRecord> GetRecordById(int id) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
