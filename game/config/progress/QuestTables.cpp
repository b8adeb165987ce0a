/*
 * Binds the quest, achievement and daily bonus tables to their columns and answers lookups in
 * them. The rows are the fixed part; how often a quest or achievement was repeated lives in the
 * player's profile and is added when an objective is read. GetNextAchievementById also writes to
 * that profile. Quest levels past the table are extrapolated from its last row and cached, and the
 * daily and event quests take their loading and drawing by weight from QuestPool.
 */
#include <algorithm>
#include <limits>

#include "engine/core/Numbers.hpp"
#include "game/config/progress/AchievementRecord.hpp"
#include "game/config/progress/ConfigAchievement.hpp"
#include "game/config/progress/ConfigDailyBonus.hpp"
#include "game/config/progress/ConfigDailyQuest.hpp"
#include "game/config/progress/ConfigEventQuest.hpp"
#include "game/config/progress/ConfigQuest.hpp"
#include "game/config/progress/ConfigQuestMission.hpp"
#include "game/config/progress/ConfigQuestType.hpp"
#include "game/config/progress/QuestMissionRecord.hpp"
#include "game/config/progress/QuestPool.hpp"
#include "game/config/progress/QuestRecord.hpp"
#include "game/profile/UserData.hpp"

namespace game {
namespace {

/// The objective of a quest or achievement that grows by `loop` each time it is repeated.
int RepeatedObjective(int first, int loop, OrderedMap<int, int> UserData::*loopCounts, int id) {
    // A quest that is given once keeps its objective as written, without the minimum of 1 below
    // and without a look at the profile.
    if (loop == 0) return first;
    const UserData& profile = Profile();
    const int* repeats = (profile.*loopCounts).Find(id);
    // A first objective of 10 with a loop of 5 is 25 after 3 repetitions. An id that the profile
    // lacks counts as 0 repetitions. The product is made in 64 bits and limited to the range of
    // int, and a negative loop cannot take the objective below 1.
    return std::max(1, Saturated<int>(first + std::int64_t{loop} * (repeats ? *repeats : 0)));
}

}  // namespace

void QuestRecord::Describe(ClassList<QuestRecord>& it) {
    FIELDS(questId, descId, questType, _counter, idObject, idObjectName, skull, loop, battleSkip, costSkip, idBoost,
           iconBoost, numBoost);
    // An empty cell in these columns stands for 0, which for `loop` means no repetition and for
    // `idBoost` no reward.
    for (const char* column : {"descId", "idObjectName", "loop", "idBoost", "numBoost"}) it.WhenEmpty(column, "0");
    it.WhenEmpty("idObject", "-1");
    it.WhenEmpty("skull", "1");
}

int QuestRecord::counter() const { return RepeatedObjective(_counter, loop, &UserData::questLoopCount, questId); }

ConfigQuest::ConfigQuest() : KConfigDataTable("ConfigQuest") {}

void ConfigQuest::OnDataLoaded() { RebuildIndexField("questId"); }

Row<QuestRecord> ConfigQuest::GetQuest(int questId) const { return Find("questId", questId); }

void QuestTypeRecord::Describe(ClassList<QuestTypeRecord>& it) { FIELDS(questType, typeName, desc, questHintIDString); }

ConfigQuestType::ConfigQuestType() : KConfigDataTable("ConfigQuestType") {}

void ConfigQuestType::OnDataLoaded() { RebuildIndexField("questType"); }

Row<QuestTypeRecord> ConfigQuestType::GetQuest(std::uint8_t questType) const { return Find("questType", questType); }

void QuestMissionRecord::Describe(ClassList<QuestMissionRecord>& it) { FIELDS(missionId, numberOfSkull, totalReward); }

int QuestMissionRecord::RewardFor(int skulls) const {
    // Far past the table the skulls wrap round, and can come to 0.
    const float levelSkulls = std::max<float>(numberOfSkull, 1);
    // Dividing as float keeps the fraction until the multiplication: a reward of 100 over 8 skulls
    // is 12.5 each, so a quest worth 2 pays 25.
    return Whole(static_cast<float>(totalReward) / levelSkulls * static_cast<float>(skulls));
}

ConfigQuestMission::ConfigQuestMission() : KConfigDataTable("ConfigQuestMission") {}

void ConfigQuestMission::OnDataLoaded() {
    // The row for mission 0 holds what each level past the table adds. It is taken out before
    // indexing, so that count() equals the last mission's id, which GetMissionRecord and Extended
    // rely on.
    configLoop = FirstWhere([](const QuestMissionRecord& row) { return row.missionId == 0; });
    std::erase(records, configLoop);
    RebuildIndexField("missionId");
}

Row<QuestMissionRecord> ConfigQuestMission::GetMissionRecord(int missionId) const {
    if (const auto row = Find("missionId", missionId)) return row;
    if (QuestMissionRecord* made = dicConfigLoop.Find(missionId)) return made;

    const auto last = Find("missionId", count());
    if (!last) return nullptr;
    // Kept under its mission id, so each such level is computed once.
    return dicConfigLoop[missionId] = Extended(*last, missionId);
}

QuestMissionRecord ConfigQuestMission::Extended(const QuestMissionRecord& last, int missionId) const {
    QuestMissionRecord row = last.CloneMe();
    row.missionId = missionId;
    if (!configLoop) return row;

    const std::int64_t levelsPast = std::int64_t{missionId} - count();
    // With 40 levels, 250 skulls in the last and 2 more per level, level 43 comes to 256, which
    // wraps to 0 in 8 bits; RewardFor then divides by 1.
    row.numberOfSkull = Wrap<std::uint8_t>(last.numberOfSkull + levelsPast * configLoop->numberOfSkull);
    row.totalReward = Wrap<int>(last.totalReward + levelsPast * configLoop->totalReward);
    // A reward that wrapped to a negative number pays the largest int instead.
    if (row.totalReward < 0) row.totalReward = std::numeric_limits<int>::max();
    return row;
}

void DailyQuestRecord::Describe(ClassList<DailyQuestRecord>& it) {
    FIELDS(index, questType, descId, objId, counter, rate, useRank, money, gold, moneyBonus, goldBonus);
}

// Loading comes from QuestPool, after which `rate` is a running sum: rates of 20, 30 and 50 become
// 20, 50 and 100, and a roll of 21 lands on the second row.
ConfigDailyQuest::ConfigDailyQuest() : QuestPool("ConfigDailyQuest") {}

void EventQuestRecord::Describe(ClassList<EventQuestRecord>& it) {
    FIELDS(index, questType, descId, objId, counter, rate, useRank, money, gold, moneyBonus, goldBonus);
}

ConfigEventQuest::ConfigEventQuest() : QuestPool("ConfigEventQuest") {}

// Both values must match exactly, so an object of -1 matches only rows that hold -1. The rate
// plays no part: a quest that no roll can reach still counts.
bool ConfigEventQuest::HaveQuestType(int type, int objectid) const {
    return std::any_of(begin(), end(),
                       [&](Row<EventQuestRecord> row) { return row->questType == type && row->objId == objectid; });
}

void AchievementRecord::Describe(ClassList<AchievementRecord>& it) {
    FIELDS(achievementId, nameId, descId, objectiveType, _counter, _counterIOS, IdObject, IdObjectName, IdGoogleAchi,
           rewardGold, iconName, skull, isFeedFB, feedFBPayMoney, loop);
    for (const char* column : {"IdObject", "IdObjectName", "feedFBPayMoney", "loop"}) it.WhenEmpty(column, "0");
    it.WhenEmpty("isFeedFB", "False");
}

int AchievementRecord::counter() const {
    return RepeatedObjective(_counter, loop, &UserData::achievementLoopCount, achievementId);
}

// Shares its repetition count with counter(), so one repetition raises both objectives by the same
// `loop`.
int AchievementRecord::counterIOS() const {
    return RepeatedObjective(_counterIOS, loop, &UserData::achievementLoopCount, achievementId);
}

ConfigAchievement::ConfigAchievement() : KConfigDataTable("ConfigAchievement") {}

void ConfigAchievement::OnDataLoaded() {
    RebuildIndexField("achievementId");
    // Many achievements can share a type; this index serves both the first of a type and the count
    // of them.
    RebuildIndexField("objectiveType");
}

Row<AchievementRecord> ConfigAchievement::GetAchievement(int achievementId) const {
    return Find("achievementId", achievementId);
}

Row<AchievementRecord> ConfigAchievement::GetFirsttAchievementByType(int type) const {
    return Find("objectiveType", type);
}

// Not a plain getter: when the last achievement of a type repeats, the call itself starts the next
// round in the profile. Call it once per completed achievement, since each further call raises the
// objective again.
Row<AchievementRecord> ConfigAchievement::GetNextAchievementById(int achievementId) const {
    const auto achieved = GetAchievement(achievementId);
    if (!achieved) return nullptr;

    // Takes the first match in table order, which is the nearest higher id only while the rows of
    // a type are sorted by id.
    const auto next = FirstWhere([&](const AchievementRecord& row) {
        return row.objectiveType == achieved->objectiveType && row.achievementId > achievementId;
    });
    if (next || achieved->loop == 0) return next;

    UserData& profile = Profile();
    int& repeats = profile.achievementLoopCount[achievementId];
    repeats = Add(repeats, 1);
    // The id leaves the achieved list so that the same row can be earned again. With an objective
    // of 100 and a loop of 50, the first repetition asks for 150.
    std::erase(profile.listAchievedId, achievementId);
    return achieved;
}

int ConfigAchievement::CountAchievementByType(int type) const {
    return static_cast<int>(FindAll("objectiveType", type).size());
}

std::vector<int> ConfigAchievement::ListOfAchievementType() const {
    std::vector<int> types;
    // A row adds its type only if it is the one that the index returns for that type, so each type
    // appears once, in table order.
    for (const auto row : records)
        if (row == GetFirsttAchievementByType(row->objectiveType)) types.push_back(row->objectiveType);
    return types;
}

void DailyBonusConfig::Describe(ClassList<DailyBonusConfig>& it) { FIELDS(day, type, icon, num); }

ConfigDailyBonus::ConfigDailyBonus() : KConfigDataTable("ConfigDailyBonus") {}

void ConfigDailyBonus::OnDataLoaded() { RebuildIndexField("day"); }

Row<DailyBonusConfig> ConfigDailyBonus::GetConfigByDay(int day) const { return Find("day", day); }

}  // namespace game
