#include <algorithm>

#include "engine/core/At.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/core/Random.hpp"
#include "game/config/ZeroWhenEmpty.hpp"
#include "game/config/battle/BiasHealthTable.hpp"
#include "game/config/battle/ConfigMission.hpp"
#include "game/config/battle/ConfigWaveBattle.hpp"

namespace game {
namespace {

constexpr int WavesPerBlock = 5;

}  // namespace

void ConfigMissionRecord::Describe(ClassList<ConfigMissionRecord>& it) {
    FIELDS(ID, Mission, Wave, Alert, IDZombie, Number, Position, Speed, timeWaitingSpawn, maxZombies, timeDelay,
           strAction, spawnImmediately, highlightColor, baseScore, bonusForAR);
    ZeroWhenEmpty(it, "Mission", "Wave", "Alert", "IDZombie", "Number", "Position", "Speed", "timeWaitingSpawn",
                  "maxZombies", "timeDelay", "spawnImmediately", "baseScore", "bonusForAR");
}

ConfigMission::ConfigMission() : KConfigDataTable("ConfigMission") {}

void ConfigMission::OnDataLoaded() {
    RebuildIndexField("ID");
    RebuildIndexField("Mission");
}

Rows<ConfigMissionRecord> ConfigMission::GetConfigByMission(int missionID) const {
    return FindAll("Mission", missionID);
}

int ConfigMission::GetNumberWaveByMission(int missionID) const {
    const Rows<ConfigMissionRecord> groups = GetConfigByMission(missionID);
    return groups.empty() ? 0 : groups.back()->Wave;
}

std::vector<int> ConfigMission::GetMissionId(int fromwave, int towave) const {
    std::vector<int> missions;
    for (const Row<ConfigMissionRecord> group : records) {
        if (group->Wave < fromwave || group->Wave > towave) continue;
        if (std::find(missions.begin(), missions.end(), group->Mission) == missions.end())
            missions.push_back(group->Mission);
    }
    return missions;
}

bool ConfigMission::IsBonusWave(int wave) const {
    const auto makesItOne = [&](const ConfigMissionRecord& group) {
        return group.Wave == wave && group.bonusForAR == 1;
    };
    return static_cast<bool>(FirstWhere(makesItOne));
}

std::vector<ConfigMissionRecord> ConfigMission::CloneMission(const Rows<ConfigMissionRecord>& listconfig) {
    std::vector<ConfigMissionRecord> copies;
    copies.reserve(listconfig.size());
    for (const Row<ConfigMissionRecord> group : listconfig) copies.push_back(group->CloneConfig());
    return copies;
}

std::vector<ConfigMissionRecord> ConfigMission::GetConfigEndlessMission(int fromwave, int towave, int& mission) const {
    return DrawMission({.first = 7, .last = 9}, fromwave, towave, mission);
}

std::vector<ConfigMissionRecord> ConfigMission::GetConfigARMission(int fromwave, int towave, int& mission) const {
    return DrawMission({.first = 1, .last = 4}, fromwave, towave, mission);
}

std::vector<ConfigMissionRecord> ConfigMission::DrawMission(Blocks repeated, int fromwave, int towave,
                                                            int& mission) const {
    std::vector<int> missions;
    if (fromwave <= repeated.last * WavesPerBlock) missions = GetMissionId(fromwave, towave);
    const bool isRepeat = missions.empty();
    if (isRepeat) missions = MissionsOfRandomBlock(repeated);
    if (missions.empty()) {
        Log::Once("ConfigMission has no waves to play from wave {} on", fromwave);
        mission = 0;
        return {};
    }

    mission = At(missions, Random::Shared().Below(static_cast<int>(missions.size())));
    std::vector<ConfigMissionRecord> groups = CloneMission(GetConfigByMission(mission));
    if (isRepeat && !groups.empty()) {
        const std::int64_t shift = std::int64_t{fromwave} - groups.front().Wave;
        for (ConfigMissionRecord& group : groups) group.Wave = Add(group.Wave, shift);
    }
    return groups;
}

std::vector<int> ConfigMission::MissionsOfRandomBlock(Blocks repeated) const {
    const auto missionsOf = [this](int firstBlock, int lastBlock) {
        return GetMissionId((firstBlock - 1) * WavesPerBlock + 1, lastBlock * WavesPerBlock);
    };
    if (missionsOf(repeated.first, repeated.last).empty()) return {};

    std::vector<int> missions;
    while (missions.empty()) {
        const int block = Random::Shared().Between(repeated.first, repeated.last);
        missions = missionsOf(block, block);
    }
    return missions;
}

void MissionBiasHealthRecord::Describe(ClassList<MissionBiasHealthRecord>& it) {
    FIELDS(ID, Mission, FromWave, ToWave, BiasHealth);
    ZeroWhenEmpty(it, "Mission", "FromWave", "ToWave", "BiasHealth");
}

void BiasHealthTable::OnDataLoaded() {
    RebuildIndexField("ID");
    RebuildIndexField("Mission");
}

float BiasHealthTable::GetBiasHealhByMissionId(int missionid) const {
    const Row<MissionBiasHealthRecord> row = Find("Mission", missionid);
    return row ? row->BiasHealth : 1;
}

void WaveBattle::Describe(ClassList<WaveBattle>& it) { FIELDS(level, wave, competency); }

ConfigWaveBattle::ConfigWaveBattle() : KConfigDataTable("ConfigWaveBattle") {}

void ConfigWaveBattle::OnDataLoaded() { RebuildIndexField("level"); }

Rows<WaveBattle> ConfigWaveBattle::GetWaveBattle(int level) const { return FindAll("level", level); }

}  // namespace game
