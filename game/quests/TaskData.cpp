#include "game/quests/TaskData.hpp"

#include "engine/core/Numbers.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/progress/ConfigDailyQuest.hpp"
#include "game/config/progress/ConfigEventQuest.hpp"
#include "game/profile/UserData.hpp"

namespace game {
namespace {

/// Profiles of earlier versions are paid this much cash at least, for a quest that pays any apart from the level.
constexpr int FirstVersionWithoutLeastBonus = 8;
constexpr int LeastBonusBefore = 5000;

int CashBonus(int rowsBonus) {
    const bool isOldProfile = Profile().newUserVersion < FirstVersionWithoutLeastBonus;
    return isOldProfile && rowsBonus > 0 && rowsBonus < LeastBonusBefore ? LeastBonusBefore : rowsBonus;
}

int Reward(int bonus, int eachStep, int steps) { return Saturated<int>(bonus + std::int64_t{eachStep} * steps); }

template <class Difficulty>
Difficulty Stored(Difficulty difficulty) {
    return difficulty == Difficulty::DEFAULT ? Difficulty::EASY : difficulty;
}

Row<DailyQuestRecord> DailyRow(DailyQuestDifficulty difficulty, int position) {
    const auto tables = ConfigManager::instance()->configDailyQuest();
    const auto index = static_cast<std::size_t>(difficulty);
    return index < tables.size() && tables[index] ? tables[index]->GetQuest(position) : nullptr;
}

Row<EventQuestRecord> EventRow(int position) {
    return ConfigManager::instance()->configEventQuest()->GetQuest(position);
}

template <class Quest, class Record>
bool TakeObjective(Quest& quest, Row<Record> row) {
    if (!row) return false;
    quest.questType = static_cast<decltype(quest.questType)>(row->questType);
    quest.counterObjective = row->counter;
    return true;
}

}  // namespace

std::optional<DailyQuestData> createDailyQuestData(const UserData& profile, DailyQuestDifficulty difficulty,
                                                   int position) {
    const Row<DailyQuestRecord> row = DailyRow(difficulty, position);
    if (!row) return std::nullopt;
    const int steps = row->useRank != 0 ? profile.level : 1;
    return DailyQuestData{.questType = static_cast<DailyQuestType>(row->questType),
                          .descriptionId = row->descId,
                          .objectId = row->objId,
                          .counterObjective = row->counter,
                          .rewardMoney = Reward(CashBonus(row->moneyBonus), row->money, steps),
                          .rewardGold = Reward(row->goldBonus, row->gold, steps),
                          .difficulty = Stored(difficulty)};
}

std::optional<EventQuestData> createEventQuestData(const UserData& profile, EventQuestDifficulty difficulty,
                                                   int position) {
    const Row<EventQuestRecord> row = EventRow(position);
    if (!row) return std::nullopt;
    EventQuestData quest{.questType = static_cast<EventQuestType>(row->questType),
                         .objectId = row->objId,
                         .difficulty = Stored(difficulty)};
    UpdateQuest(quest, *row, profile.level);
    return quest;
}

bool checkDailyQuestData(DailyQuestData& quest, DailyQuestDifficulty difficulty, int position) {
    return TakeObjective(quest, DailyRow(difficulty, position));
}

bool checkEventQuestData(EventQuestData& quest, int position) { return TakeObjective(quest, EventRow(position)); }

void UpdateQuest(EventQuestData& quest, const EventQuestRecord& row, int level) {
    const int steps = row.useRank != 0 ? level : 1;
    quest.descriptionId = row.descId;
    quest.counterObjective = row.counter;
    quest.rewardMoney = Reward(row.moneyBonus, row.money, steps);
    quest.rewardGold = Reward(row.goldBonus, row.gold, steps);
}

}  // namespace game
