#include "game/battle/GPWave.hpp"

#include <algorithm>
#include <string_view>

#include "game/battle/zombies/ZombieKinds.hpp"
#include "game/config/battle/ConfigMission.hpp"
#include "game/config/battle/ConfigZombie.hpp"

namespace game {
namespace {

constexpr int MostOnField = 20;
constexpr int MostOnFieldOfWeakDevice = 8;
constexpr int MostAhead = 8;
constexpr int MostAheadOnWeakDevice = 5;

// Past these a row would keep the player waiting for good.
constexpr float LowestSpeed = 0.05f;
constexpr float HighestSpeed = 100;
constexpr float LongestWait = 300;

bool IsWithin(float number, float lowest, float highest) { return number >= lowest && number <= highest; }

float SpeedOf(const ConfigMissionRecord& row, const ZombieRecord& zombie, const WaveSetting& setting) {
    return setting.usesOwnSpeeds ? zombie.moveSpeed : row.Speed;
}

/// Empty for a sound row.
std::string_view FaultOf(const ConfigMissionRecord& row, Row<ZombieRecord> zombie, const WaveSetting& setting) {
    if (!zombie) return "its zombie has no row";
    if (ZombieKind::Of(*zombie).start == StartKind::None) return "its kind cannot come on";
    if (!IsWithin(SpeedOf(row, *zombie, setting), LowestSpeed, HighestSpeed)) return "its speed makes no sense";
    if (!(row.timeWaitingSpawn <= LongestWait && row.timeDelay <= LongestWait)) return "it waits too long";
    return {};
}

void AddRow(GPWave& wave, const ConfigMissionRecord& row, const ZombieRecord& zombie, const WaveSetting& setting) {
    wave.alert = row.Alert == 1;
    wave.maxZombies = std::clamp<int>(row.maxZombies, 1, setting.isWeakDevice ? MostOnFieldOfWeakDevice : MostOnField);

    const bool isRoute = static_cast<ZombieModel>(zombie.zombieType) == ZombieModel::Desmodus;
    const int point = isRoute || row.Position < setting.spawnPointCount ? row.Position : 0;
    if (row.Number > 0) wave.timeWaitingSpawn[point] = row.timeWaitingSpawn;

    ZombieSpawned entry;
    entry.zombieId = zombie.zombieId;
    entry.zombieType = zombie.zombieType;
    entry.spawnPointIndex = point;
    entry.zombieMoveSpeed = SpeedOf(row, zombie, setting);
    entry.zombieAction = row.strAction;
    entry.spawnImmediately = row.spawnImmediately == 1 && row.Wave == 1;
    entry.highlightColor = row.highlightColor;
    entry.baseScore = row.baseScore;
    entry.isBonus = row.bonusForAR == 1 && setting.hasBonusZombies;

    float delay = row.timeWaitingSpawn;
    for (int copy = 0; copy < row.Number; ++copy) {
        wave.zombies.push_back({setting.firstIndex + wave.totalAmountZombie(), point, delay});
        wave.zombieList.push_back(entry);
        wave.hasComeOn.push_back(false);
        delay += row.timeDelay;
    }
}

}  // namespace

int GPWave::remainZombie() const { return static_cast<int>(std::count(hasComeOn.begin(), hasComeOn.end(), false)); }

int GPWave::CountOf(ZombieModel kind) const {
    const auto isOfKind = [kind](const ZombieSpawned& entry) { return KindOf(entry) == kind; };
    return static_cast<int>(std::count_if(zombieList.begin(), zombieList.end(), isOfKind));
}

void GPWave::Remove(ZombieModel kind) {
    for (int index = totalAmountZombie() - 1; index >= 0; --index) {
        if (KindOf(zombieList[index]) != kind) continue;
        zombieList.erase(zombieList.begin() + index);
        zombies.erase(zombies.begin() + index);
        hasComeOn.erase(hasComeOn.begin() + index);
    }
}

GPWave BuildWave(std::span<const ConfigMissionRecord> rows, int number, const WaveSetting& setting) {
    GPWave wave;
    for (const ConfigMissionRecord& row : rows) {
        if (row.Wave != number) continue;
        const Row<ZombieRecord> zombie = setting.zombies->GetZombieRecord(row.IDZombie);
        if (const std::string_view fault = FaultOf(row, zombie, setting); !fault.empty()) {
            Log::Once("The wave row {} is left out: {}", row.ID, fault);
            continue;
        }
        AddRow(wave, row, *zombie, setting);
    }
    return wave;
}

int MostMadeAhead(int inLargestWave, bool isWeakDevice) {
    return std::min(inLargestWave, isWeakDevice ? MostAheadOnWeakDevice : MostAhead);
}

}  // namespace game
