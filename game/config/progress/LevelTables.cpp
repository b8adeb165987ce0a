/*
 * Binds the level, action point, rank badge and trigger tables to their columns and answers
 * lookups in them. Each OnDataLoaded indexes the column that the getters pass to Find, so the two
 * names must agree. Levels past the end of the level table are computed on demand from its last
 * row and a special row for level 0, then kept for later calls.
 */
#include <algorithm>

#include "engine/core/Numbers.hpp"
#include "game/config/progress/ConfigAP.hpp"
#include "game/config/progress/ConfigLevelUp.hpp"
#include "game/config/progress/ConfigRankIcon.hpp"
#include "game/config/progress/ConfigTriggerMission.hpp"
#include "game/config/progress/ConfigTriggerRank.hpp"
#include "game/framework/CDebug.hpp"

namespace game {

void LevelUpConfig::Describe(ClassList<LevelUpConfig>& it) {
    FIELDS(level, idNameRank, exp, maxAPReward, gameMoney, payMoney, boostID, iconName, boostNum);
}

void LevelUpConfig::PrintMe() const {
    CDebug::Log("level = {}; idNameRank = {}; exp = {}; apmaxrewards = {}; gameMoney = {}", level, idNameRank, exp,
                maxAPReward, gameMoney);
}

ConfigLevelUp::ConfigLevelUp() : KConfigDataTable("ConfigLevelUp") {}

void ConfigLevelUp::OnDataLoaded() {
    // The level 0 row is no real level but the increment for each level past the table. It has to
    // leave `records` before the index and the count are made: with rows 0 to 50, 50 remain and
    // maxLevelConfig is 50. This takes the levels to run from 1 without gaps.
    configLoop = FirstWhere([](const LevelUpConfig& row) { return row.level == 0; });
    std::erase(records, configLoop);
    RebuildIndexField("level");
    maxLevelConfig = count();
}

Row<LevelUpConfig> ConfigLevelUp::GetConfigByLevel(int level) const {
    if (const auto row = Find("level", level)) return row;
    if (LevelUpConfig* made = dicConfigLoop.Find(level)) return made;

    const auto last = Find("level", maxLevelConfig);
    if (!last) return nullptr;
    // The row is stored first, so that a later call for this level finds it above instead of
    // computing it again.
    return dicConfigLoop[level] = Extended(*last, level);
}

LevelUpConfig ConfigLevelUp::Extended(const LevelUpConfig& last, int level) const {
    LevelUpConfig row = last.CloneMe();
    row.level = level;
    // Without a level 0 row, higher levels repeat the last row under their own number.
    if (!configLoop) return row;

    // With 50 levels, a last exp of 1000 and an increment of 100, level 53 needs 1000 + 3 * 100 =
    // 1300. The sum is made in 64 bits and then wrapped to int; money that comes out negative
    // becomes 0, while exp stays as it wrapped.
    const std::int64_t levelsPast = std::int64_t{level} - maxLevelConfig;
    row.gameMoney = std::max(0, Wrap<int>(last.gameMoney + levelsPast * configLoop->gameMoney));
    row.exp = Wrap<int>(last.exp + levelsPast * configLoop->exp);
    return row;
}

void ActionPointRecord::Describe(ClassList<ActionPointRecord>& it) {
    FIELDS(id, type, maxAP, rechargeTime, rechargeGold, rechargeGoldFake, rechargeVideoAds);
}

ConfigAP::ConfigAP() : KConfigDataTable("ConfigAP") {}

void ConfigAP::OnDataLoaded() { RebuildIndexField("type"); }

Row<ActionPointRecord> ConfigAP::GetActionPointByType(int type) const { return Find("type", type); }

void RankIconConfig::Describe(ClassList<RankIconConfig>& it) {
    FIELDS(ID, back1, back2, icon1, icon2, icon3, icon4, icon5, obIndexNeo, adjustY);
    for (const char* column : {"obIndexNeo", "adjustY"}) it.WhenEmpty(column, "0");
}

ConfigRankIcon::ConfigRankIcon() : KConfigDataTable("ConfigRankIcon") {}

void ConfigRankIcon::OnDataLoaded() { RebuildIndexField("ID"); }

Row<RankIconConfig> ConfigRankIcon::GetConfigByLevel(std::uint8_t id) const {
    if (const auto row = Find("ID", id)) return row;
    // The row count serves as the highest rank, which holds while IDs run from 1 without gaps:
    // with 12 rows, rank 15 gets the row of ID 12.
    return Find("ID", Wrap<std::uint8_t>(count()));
}

void TriggerMissionRecord::Describe(ClassList<TriggerMissionRecord>& it) {
    FIELDS(index, namePack, missionMin, missionMax, packID, packIDBackup);
}

ConfigTriggerMission::ConfigTriggerMission() : KConfigDataTable("ConfigTriggerRank") {}

void ConfigTriggerMission::OnDataLoaded() { RebuildIndexField("index"); }

Row<TriggerMissionRecord> ConfigTriggerMission::GetConfigByIndex(std::uint8_t index) const {
    return Find("index", index);
}

void TriggerRankRecord::Describe(ClassList<TriggerRankRecord>& it) {
    FIELDS(index, namePack, rank, packID, packIDBackup);
}

ConfigTriggerRank::ConfigTriggerRank() : KConfigDataTable("ConfigTriggerRank") {}

void ConfigTriggerRank::OnDataLoaded() { RebuildIndexField("index"); }

Row<TriggerRankRecord> ConfigTriggerRank::GetConfigByIndex(std::uint8_t index) const { return Find("index", index); }

}  // namespace game
