/*
 * Loads the tables of the gun challenges, the crossbow targets and the gun training, and turns
 * challenge objectives into text for the player. Each table names its columns in Describe and
 * builds its indexes in OnDataLoaded; the lookups use those index names, so they belong after
 * loading. An objective's text begins in ToDesString, which takes the goal from GoalOf and lets
 * WithLossTerms add how the challenge is lost. For a goal about a victim, GoalOf calls
 * NameOfVictim, which reads the two victim tables through ConfigManager.
 */
#include <limits>

#include "engine/core/At.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/core/Random.hpp"
#include "engine/core/Text.hpp"
#include "game/battle/ChallengeType.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/ZeroWhenEmpty.hpp"
#include "game/config/battle/ConfigChallengeMission.hpp"
#include "game/config/battle/ConfigChallengeMode.hpp"
#include "game/config/battle/ConfigCrossbowMission.hpp"
#include "game/config/battle/ConfigCrossbowObject.hpp"
#include "game/config/battle/ConfigCrossbowZombieScore.hpp"
#include "game/config/battle/ConfigGunTrainMission.hpp"
#include "game/config/battle/ConfigGunTrainMissionDetail.hpp"
#include "game/config/battle/ConfigVictim.hpp"
#include "game/config/battle/ConfigVictimOnMap.hpp"
#include "game/config/battle/TextIds.hpp"
#include "game/framework/ZUtil.hpp"

namespace game {
namespace {

/// The challenge `steps` places from the current one, round the end of the list.
int NeighbourIn(const std::vector<int>& challenges, int current, int steps) {
    const auto size = static_cast<int>(challenges.size());
    // A gun without challenges ends here with -1; further down, a size of 0 would make the
    // remainder undefined.
    if (size == 0) return -1;
    if (size == 1) return 0;

    // The search runs from the back and stops at 0 even without a match, so a challenge that is
    // not in the list counts as the first one. If an id stood there twice, its last place would be
    // used.
    int place = size - 1;
    while (place > 0 && At(challenges, place) != current) --place;
    // Adding size keeps the remainder from going negative on a step back, as long as steps is not
    // below -size. With {4, 7, 9}, current 4 and steps -1, place is 0 and (0 - 1 + 3) % 3 = 2
    // gives 9; from 9, a step of 1 gives (2 + 1 + 3) % 3 = 0 and so 4.
    return At(challenges, (place + steps + size) % size);
}

// Some texts carry their own gap, which Fill closes with the count or the victim's name. The goals
// for surviving and for killing one type are instead joined from separate texts, so the patterns
// in this code fix their word order.
std::string GoalOf(const ConfigChallengeMissionRecord& objective) {
    using enum ChallengeType;
    const int count = objective.count;
    switch (ChallengeType{objective.challengetype}) {
    case ClearTheMap: return ZUtil::GetString(TextId::ClearTheMap);
    case Survive: return Fill("{0} {1}(s)", ZUtil::GetString(TextId::SurviveFor), count);
    case KillZombieByType:
        return Fill("{0} {1} {2}", ZUtil::GetString(TextId::KillCount), count,
                    ZUtil::GetString(ZombieBase::GetStringNameId(objective.zombie)));
    case KillAnyZombie: return Fill(ZUtil::GetString(TextId::KillAnyZombies), count);
    case FindAndKill: return Fill(ZUtil::GetString(TextId::FindAndKill), count);
    case Protect: return Fill(ZUtil::GetString(TextId::ProtectVictim), NameOfVictim(objective.npcid));
    case KillZombieAsMostAsPossible: return ZUtil::GetString(TextId::KillAsManyAsPossible);
    }
    // Reached when the number in challengetype matches no case, since the cast takes whatever the
    // table holds.
    return "";
}

}  // namespace

// Two lookups lead to the name: npcid finds the placed victim, whose VictimId finds the row with
// the text id. A miss in either table ends in the same log entry and an empty name, so the goal is
// still put together, with nothing in the victim's place.
std::string NameOfVictim(int npcid) {
    const Row<ConfigVictimOnMapRecord> placed = ConfigManager::instance()->configVictimOnMap()->GetRecordById(npcid);
    const Row<ConfigVictimRecord> victim =
        placed ? ConfigManager::instance()->configVictim()->GetRecordById(placed->VictimId) : nullptr;
    if (victim) return ZUtil::GetString(victim->NameDisplayId);
    Log::Once("An objective names the victim {}, which has no row", npcid);
    return "";
}

void ConfigChallengeModeRecord::Describe(ClassList<ConfigChallengeModeRecord>& it) {
    FIELDS(ID, gunid, battleid, challengeid, star_easy, star_normal, star_hard, star_nightmare, reward_easy,
           reward_normal, reward_hard, reward_nightmare, healthbias_easy, healthbias_normal, healthbias_hard,
           healthbias_nightmare);
}

ConfigChallengeMode::ConfigChallengeMode() : KConfigDataTable("ConfigChallengeMode") {}

void ConfigChallengeMode::OnDataLoaded() {
    // GetConfigByID and GetListChallengeByGunId search by exactly these two names; a renamed index
    // has to change there too.
    RebuildIndexField("ID");
    RebuildIndexField("gunid");
}

Row<ConfigChallengeModeRecord> ConfigChallengeMode::GetConfigByID(int ID) const { return Find("ID", ID); }

std::vector<int> ConfigChallengeMode::GetListChallengeByGunId(int gunid) const {
    std::vector<int> ids;
    for (const Row<ConfigChallengeModeRecord> challenge : FindAll("gunid", gunid)) ids.push_back(challenge->ID);
    return ids;
}

// Picks evenly among the gun's challenges other than notuse. The result is null when the gun has
// no challenge, and also when notuse is its only one, so callers must check it.
Row<ConfigChallengeModeRecord> ConfigChallengeMode::RandomChallengeMission(int gunid, int notuse) const {
    const Rows<ConfigChallengeModeRecord> others =
        AllWhere([&](const ConfigChallengeModeRecord& row) { return row.gunid == gunid && row.ID != notuse; });
    if (others.empty()) {
        Log::Debug("Get challenge failed, no challenge for gunid = {}", gunid);
        return nullptr;
    }
    return At(others, Random::Shared().Below(static_cast<int>(others.size())));
}

// Returns the ID of a challenge row, not a place in the list; after the gun's last challenge it
// goes on with the first.
int ConfigChallengeMode::GetNextChallengeMission(int gunid, int challengeid) const {
    return NeighbourIn(GetListChallengeByGunId(gunid), challengeid, 1);
}

int ConfigChallengeMode::GetPreChallengeMission(int gunid, int challengeid) const {
    return NeighbourIn(GetListChallengeByGunId(gunid), challengeid, -1);
}

void ConfigChallengeMissionRecord::Describe(ClassList<ConfigChallengeMissionRecord>& it) {
    FIELDS(ID, challengetype, count, zombie, npcid, failedcondition, failedconditionparam);
}

std::string ConfigChallengeMissionRecord::ToDesString() const { return WithLossTerms(GoalOf(*this)); }

// Only losing by escaped zombies gets a second line, with failedconditionparam as the number in
// it. Under other conditions the goal comes back unchanged.
std::string ConfigChallengeMissionRecord::WithLossTerms(const std::string& goal) const {
    if (ChallengeFailedCondtion{failedcondition} != ChallengeFailedCondtion::ZombieEscape) return goal;
    return goal + "\n" + Fill(ZUtil::GetString(TextId::EscapesThatLose), failedconditionparam);
}

ConfigChallengeMission::ConfigChallengeMission() : KConfigDataTable("ConfigChallengeMission") {}

void ConfigChallengeMission::OnDataLoaded() { RebuildIndexField("ID"); }

Row<ConfigChallengeMissionRecord> ConfigChallengeMission::GetConfigByID(int ID) const { return Find("ID", ID); }

void ConfigCrossbowMissionRecord::Describe(ClassList<ConfigCrossbowMissionRecord>& it) {
    FIELDS(DesignId, ObjectId, PosX, PosY, PosZ, TargetX, TargetY, TargetZ, RotX, RotY, RotZ, Scale, HP, StartFrom,
           Duration, Speed, MiniCamera, CPosX, CPosY, CPosZ, CRotX, CRotY, CRotZ);
}

// The name given to the base differs from the class name here, unlike in the other tables of this
// group.
ConfigCrossbowMission::ConfigCrossbowMission() : KConfigDataTable("ConfigTargetObjectOnMap") {}

void ConfigCrossbowMission::OnDataLoaded() {
    RebuildIndexField("DesignId");
    // A negative Duration means without end. Replacing it once with the largest float lets later
    // comparisons with elapsed time work without a special case; a Duration of 0 stays 0.
    for (const Row<ConfigCrossbowMissionRecord> target : records)
        if (target->Duration < 0) target->Duration = std::numeric_limits<float>::max();
}

Rows<ConfigCrossbowMissionRecord> ConfigCrossbowMission::GetRecordsByMission(int designid) const {
    return FindAll("DesignId", designid);
}

void ConfigCrossbowObjectRecord::Describe(ClassList<ConfigCrossbowObjectRecord>& it) {
    FIELDS(ObjectId, ObjectName, Score, spritename);
}

ConfigCrossbowObject::ConfigCrossbowObject() : KConfigDataTable("ConfigCrossbowObject") {}

void ConfigCrossbowObject::OnDataLoaded() { RebuildIndexField("ObjectId"); }

Row<ConfigCrossbowObjectRecord> ConfigCrossbowObject::GetRecordsById(int id) const { return Find("ObjectId", id); }

void ConfigCrossbowZombieScoreRecord::Describe(ClassList<ConfigCrossbowZombieScoreRecord>& it) {
    FIELDS(ZombieType, Score);
}

ConfigCrossbowZombieScore::ConfigCrossbowZombieScore() : KConfigDataTable("ConfigCrossbowZombieScore") {}

void ConfigCrossbowZombieScore::OnDataLoaded() { RebuildIndexField("ZombieType"); }

Row<ConfigCrossbowZombieScoreRecord> ConfigCrossbowZombieScore::GetRecordsById(int id) const {
    return Find("ZombieType", id);
}

// A zombie without a row still scores 1, so the table needs rows only for those worth something
// else.
int ConfigCrossbowZombieScore::GetScoreByZombieId(int zombieid) const {
    const Row<ConfigCrossbowZombieScoreRecord> row = GetRecordsById(zombieid);
    return row ? row->Score : 1;
}

void GunTrainMissionConfig::Describe(ClassList<GunTrainMissionConfig>& it) {
    FIELDS(id, missionMin, missionMax, gunId);
    ZeroWhenEmpty(it, "id", "missionMin", "missionMax", "gunId");
}

ConfigGunTrainMission::ConfigGunTrainMission() : KConfigDataTable("ConfigGunTrainMission") {}

void ConfigGunTrainMission::OnDataLoaded() { RebuildIndexField("id"); }

void GunTrainMissionDetailConfig::Describe(ClassList<GunTrainMissionDetailConfig>& it) {
    FIELDS(gunId, gunName, battleMin, battleMax);
    ZeroWhenEmpty(it, "gunId", "battleMin", "battleMax");
}

ConfigGunTrainMissionDetail::ConfigGunTrainMissionDetail() : KConfigDataTable("ConfigGunTrainMissionDetail") {}

void ConfigGunTrainMissionDetail::OnDataLoaded() { RebuildIndexField("gunId"); }

// Draws anew on each call, so two calls for one gun can give different battles; a caller that
// needs the same one again must keep the result. 0 means that the gun has no row.
int ConfigGunTrainMissionDetail::GetTrainMissionByGun(int gunid) const {
    const Row<GunTrainMissionDetailConfig> row = Find("gunId", gunid);
    return row ? Random::Shared().Between(row->battleMin, row->battleMax) : 0;
}

}  // namespace game
