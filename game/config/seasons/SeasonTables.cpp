#include "game/config/seasons/ConfigConvertGunToReward.hpp"
#include "game/config/seasons/ConfigLevelPvP.hpp"
#include "game/config/seasons/ConfigPvP.hpp"
#include "game/config/seasons/ConfigPvPRankReward.hpp"
#include "game/config/seasons/ConfigTierRankingReward.hpp"
#include "game/config/seasons/ConfigWordlOps.hpp"
#include "game/config/seasons/ConfigWordlOpsDifficulty.hpp"
#include "game/config/seasons/ConfigWordlOpsMission.hpp"
#include "game/framework/CDebug.hpp"

namespace game {

void WorldOpsRecord::Describe(ClassList<WorldOpsRecord>& it) {
    FIELDS(Id, Diff, TierRewardConfig, GlobalRankingConfig);
}

ConfigWordlOps::ConfigWordlOps() : KConfigDataTable("ConfigWordlOps") {}

void ConfigWordlOps::OnDataLoaded() { RebuildIndexField("Id"); }

Row<WorldOpsRecord> ConfigWordlOps::GetConfigById(int worldopsid) const { return Find("Id", worldopsid); }

void WorldOpsDifficultyRecord::Describe(ClassList<WorldOpsDifficultyRecord>& it) {
    FIELDS(Id, Name, GunType, GunName, DamageRequired, BiasHealthUpper, BiasHealthLower, MaxScore, KillZombieScore,
           HeadKillScore, MultiKillScore);
}

ConfigWordlOpsDifficulty::ConfigWordlOpsDifficulty() : KConfigDataTable("ConfigWordlOpsDifficulty") {}

void ConfigWordlOpsDifficulty::OnDataLoaded() { RebuildIndexField("Id"); }

Row<WorldOpsDifficultyRecord> ConfigWordlOpsDifficulty::GetConfigById(int diffid) const { return Find("Id", diffid); }

void WorldOpsMissionRecord::Describe(ClassList<WorldOpsMissionRecord>& it) { FIELDS(DiffId, MissionId, MinInBattle); }

ConfigWordlOpsMission::ConfigWordlOpsMission() : KConfigDataTable("ConfigWordlOpsMission") {}

Rows<WorldOpsMissionRecord> ConfigWordlOpsMission::GetConfigById(int diffid) const {
    return AllWhere([&](const WorldOpsMissionRecord& mission) { return mission.DiffId == diffid; });
}

void PvPRecord::Describe(ClassList<PvPRecord>& it) { FIELDS(Id, Diff, TierRewardConfig, GlobalRankingConfig); }

ConfigPvP::ConfigPvP() : KConfigDataTable("ConfigPvP") {}

void ConfigPvP::OnDataLoaded() { RebuildIndexField("Id"); }

Row<PvPRecord> ConfigPvP::GetConfigById(int pvpid) const { return Find("Id", pvpid); }

void ConfigLevelPvPRecord::Describe(ClassList<ConfigLevelPvPRecord>& it) { FIELDS(level, exp, levelReward); }

void ConfigLevelPvPRecord::Print() const {
    CDebug::Log("level = {}; exp = {}; rewardPvpBattle = {}", level, exp, levelReward);
}

ConfigLevelPvP::ConfigLevelPvP() : KConfigDataTable("ConfigLevelPvP") {}

void ConfigLevelPvP::OnDataLoaded() { RebuildIndexField("level"); }

Row<ConfigLevelPvPRecord> ConfigLevelPvP::GetConfigByLevel(int level) const {
    if (const auto row = Find("level", level)) return row;
    if (isEmpty()) return nullptr;
    if (ConfigLevelPvPRecord* made = dicConfig.Find(level)) return made;

    ConfigLevelPvPRecord& made = dicConfig.Set(level, LastRow()->Clone());
    made.level = level;
    return made;
}

int ConfigLevelPvP::GetMaxLevel() const { return LastRow()->level; }

void ConfigPvPRankRewardRecord::Describe(ClassList<ConfigPvPRankRewardRecord>& it) { FIELDS(rank, exp, reward); }

ConfigPvPRankReward::ConfigPvPRankReward() : KConfigDataTable("ConfigPvPRankReward") {}

void ConfigPvPRankReward::OnDataLoaded() { RebuildIndexField("rank"); }

Row<ConfigPvPRankRewardRecord> ConfigPvPRankReward::GetConfigByRank(int rank) const { return Find("rank", rank); }

void TierRankingRewardRecord::Describe(ClassList<TierRankingRewardRecord>& it) { FIELDS(Tier, DNA, Reward); }

ConfigTierRankingReward::ConfigTierRankingReward() : KConfigDataTable("ConfigTierRankingReward") {}

void ConfigTierRankingReward::OnDataLoaded() { RebuildIndexField("Tier"); }

Row<TierRankingRewardRecord> ConfigTierRankingReward::GetConfigById(int tier) const { return Find("Tier", tier); }

void ConfigConvertGunToRewardRecord::Describe(ClassList<ConfigConvertGunToRewardRecord>& it) {
    FIELDS(GunPic, RewardList, AmountList);
}

ConfigConvertGunToReward::ConfigConvertGunToReward() : KConfigDataTable("ConfigConvertGunToReward") {}

void ConfigConvertGunToReward::OnDataLoaded() { RebuildIndexField("GunPic"); }

Row<ConfigConvertGunToRewardRecord> ConfigConvertGunToReward::GetConfigByGunPic(std::string_view gunPic) const {
    return Find("GunPic", gunPic);
}

}  // namespace game
