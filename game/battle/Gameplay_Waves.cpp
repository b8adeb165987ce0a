#include <algorithm>

#include "engine/scene/ObjectPool.hpp"
#include "engine/scene/Template.hpp"
#include "game/battle/BattleProgress.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/ZombieKinds.hpp"
#include "game/battle/zombies/pool/ZombiePoolManager.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/BattleConfig.hpp"
#include "game/config/battle/ConfigMission.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/region/RegionMissionType.hpp"
#include "game/online/DeviceInfo.hpp"
#include "game/seasons/WorldOpsManager.hpp"

namespace game {
namespace {

constexpr int ExplorersMadeAhead = 15;

/// A wave table's numbers are one byte; a larger one would only make for empty waves.
constexpr int MostWaves = 255;

/// May be none.
Row<ConfigMission> WaveTableOf(MissionType kind, bool isTimed) {
    const Ref<ConfigManager> tables = ConfigManager::instance();
    switch (kind) {
    case MissionType::Sniper: return tables->configMissionSniper();
    case MissionType::Frankenstein: return ZSystem::instance()->lazyEventController->configMissionFrankenstein();
    case MissionType::CrossbowEventTrialZombie: return tables->configMissionCrossbowTrialZombie();
    case MissionType::RegionMission: return tables->configMissionRegion();
    default: return isTimed ? tables->configMissionV2() : tables->configMission();
    }
}

/// A zombie whose hit points come to nothing cannot be killed.
float SoundBias(float bias) {
    constexpr float Lowest = 0.01f;
    if (bias >= Lowest) return bias;
    Log::Once("The battle's factor of the zombies' health makes no sense, and counts as 1");
    return 1;
}

void DropKindsWithoutTemplate(GPWave& wave) {
    const Ref<ZombiePoolManager> pool = ZSystem::instance()->zombilePool;
    const auto lacksTemplate = [pool](const ZombieSpawned& entry) { return !pool->HasTemplate(KindOf(entry)); };
    while (true) {
        const auto lacking = std::find_if(wave.zombieList.begin(), wave.zombieList.end(), lacksTemplate);
        if (lacking == wave.zombieList.end()) return;
        Log::Once("The battle goes without its {}, which has no template", NameOf(KindOf(*lacking)));
        wave.Remove(KindOf(*lacking));
    }
}

}  // namespace

void Gameplay::InitZombieWaves() {
    if (!currBattle) return;
    if (IsTargetTrial()) return InitForSpecialWeaponTrial();

    gamePlayWaves.clear();
    numberWaveBattle = 0;
    currWaveBattle = -1;
    currZombieActive = 0;

    const MissionType kind = ZSystem::instance()->missiontype;
    if (kind == MissionType::Endless || kind == MissionType::AR) return InitNextBlock();

    const Row<ConfigMission> table = WaveTableOf(kind, UseSpawnZombieV2);
    if (!table) return;
    numberWaveBattle = std::clamp(table->GetNumberWaveByMission(missionID), 0, MostWaves);
    CalculateAllZombieBattle(ConfigMission::CloneMission(table->GetConfigByMission(missionID)));
}

/// Builds the waves that `numberWaveBattle` counts and the list does not hold yet.
void Gameplay::CalculateAllZombieBattle(std::span<const ConfigMissionRecord> rows) {
    const Ref<ZSystem> hub = ZSystem::instance();
    WaveSetting setting{.zombies = hub->GetConfigZombie(),
                        .spawnPointCount = static_cast<int>(zombieSpawnPoints.size()),
                        .usesOwnSpeeds = hub->missiontype == MissionType::RegionMission,
                        .hasBonusZombies = hub->missiontype == MissionType::AR,
                        .isWeakDevice = DeviceInfo::IsWeak(),
                        .firstIndex = totalZombie};

    for (int number = static_cast<int>(gamePlayWaves.size()) + 1; number <= numberWaveBattle; ++number) {
        const GPWave& wave = gamePlayWaves.emplace_back(BuildWave(rows, number, setting));
        setting.firstIndex += wave.totalAmountZombie();
        for (const ZombieSpawned& entry : wave.zombieList) {
            int& cap = progress->maxSpawnZombie[KindOf(entry)];
            cap = std::max(cap, MostMadeAhead(wave.CountOf(KindOf(entry)), setting.isWeakDevice));
        }
    }
}

int Gameplay::MaxZombieSpawnInBattle(ZombieModel kind) const {
    return ZombieKind::Of(kind).start == StartKind::None ? 0 : progress->maxSpawnZombie[kind];
}

Row<GPWave> Gameplay::CurrentWave() {
    if (currWaveBattle < 0 || currWaveBattle >= std::ssize(gamePlayWaves)) return nullptr;
    return Wave(currWaveBattle);
}

GPWave& Gameplay::Wave(int index) { return gamePlayWaves.at(index); }

// ---- Zombies that are made ahead, so that none has to be copied in mid-battle

void Gameplay::LoadWaveNormal() {
    if (gamePlayWaves.empty()) return;
    totalZombie = 0;
    MakeZombiesAhead(0);
    const Ref<ZSystem> hub = ZSystem::instance();
    hub->explorerPool->Prepare(hub->explorerPrefab, ExplorersMadeAhead);
}

void Gameplay::MakeZombiesAhead(int firstWave) {
    progress->curSpawnedZombie = {};
    for (int index = firstWave; index < numberWaveBattle; ++index) {
        GPWave& wave = Wave(index);
        DropKindsWithoutTemplate(wave);
        totalZombie += wave.totalAmountZombie();
        for (ZombieSpawned& entry : wave.zombieList) {
            const ZombieModel kind = KindOf(entry);
            if (progress->curSpawnedZombie[kind] < progress->maxSpawnZombie[kind] + progress->num_corpses[kind])
                GiveZombie(entry);
        }
    }
    ZSystem::instance()->meshPool->ReturnAll();
    ZSystem::instance()->explorerPool->ReturnAll();
}

/// Takes a zombie from the pool for an entry that has none.
void Gameplay::GiveZombie(ZombieSpawned& entry) {
    if (entry.zombieBase) return;
    entry.zombieBase = SpawnInitZombieType(entry.zombieId, KindOf(entry));
    entry.zombieTrans = entry.zombieBase->Object();
    ++progress->curSpawnedZombie[KindOf(entry)];
}

Ref<ZombieBase> Gameplay::SpawnInitZombieType(int zombieId, ZombieModel kind) {
    const Ref<SceneObject> zombie = ZSystem::instance()->zombilePool->SpawnZombieType(
        kind, zombieId, ZOMBIE_HIDDEN_PLACE, true, SoundBias(HealthBias()));
    return zombie ? zombie->Get<ZombieBase>() : nullptr;
}

float Gameplay::HealthBias() const {
    const Ref<ZSystem> hub = ZSystem::instance();
    switch (hub->missiontype) {
    case MissionType::Endless: return CurrEndlessBiasHealth;
    case MissionType::AR: return CurrARBiasHealth;
    case MissionType::Frankenstein:
        if (const auto bias = hub->lazyEventController->GetZombieBiasHealthBattleFrankenstein())
            return static_cast<float>(*bias);
        return currBattle->biasHealthZombie;
    case MissionType::Challenge: return currBattle->biasHealthZombie + static_cast<float>(ChallengeBiasHealth);
    case MissionType::RegionMission:
        if (hub->GetCurRegionMissionType() == RegionMissionType::WorldOps)
            return hub->worldOpsManager().GetCurBiasHealth();
        [[fallthrough]];
    default: return currBattle->biasHealthZombie;
    }
}

}  // namespace game
