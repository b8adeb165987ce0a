#pragma once

#include <cstdint>
#include <string>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct QuestTypeRecord {
    std::uint8_t questType = 0;          ///< a `QuestType`
    std::string typeName, desc;          ///< notes for whoever edits the table
    std::uint8_t questHintIDString = 0;  ///< text id

    static void Describe(ClassList<QuestTypeRecord>& it);
};

/// The hint for each kind of main quest.
class ConfigQuestType : public KConfigDataTable<QuestTypeRecord> {
public:
    ConfigQuestType();

    /// May be none.
    Row<QuestTypeRecord> GetQuest(std::uint8_t questType) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
