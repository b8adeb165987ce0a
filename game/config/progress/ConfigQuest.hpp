#pragma once

#include "game/config/progress/QuestRecord.hpp"
#include "game/framework/KConfigDataTable.hpp"

namespace game {

/// The main quests, in the order in which they are given.
class ConfigQuest : public KConfigDataTable<QuestRecord> {
public:
    ConfigQuest();

    /// May be none.
    Row<QuestRecord> GetQuest(int questId) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
