/*
 * Endless and AR battles get their waves here in blocks of five: once the last wave of a block has
 * closed, the pool is emptied, five more waves are read from the mode's table, and the first of
 * them is started. AR battles also pair queued bonus zombies with the planes that were found, one
 * zombie to a plane. The rest serves developers, whose wave cheats go through the same closing
 * routines as normal play.
 */
#include "game/battle/Alerts.hpp"
#include "game/battle/BattleProgress.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/WaveRules.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/hud/TargetPanel.hpp"
#include "game/battle/zombies/pool/ZombiePoolManager.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/BattleConfig.hpp"
#include "game/config/battle/ConfigEndlessRewardRandom.hpp"
#include "game/config/battle/ConfigMission.hpp"
#include "game/config/battle/ConfigMissionARBiasHealth.hpp"
#include "game/config/battle/ConfigMissionEndlessBiasHealth.hpp"
#include "game/hub/ZDefine.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {
namespace {

constexpr int WavesInBlock = 5;
constexpr int LastARWaveOfTable = 20;
constexpr float SecondsAroundBlock = 1;

constexpr float SecondsToScanPlane = 3;
constexpr float SecondsOfBonusPortal = 3;
constexpr float SecondsAfterBonusEscape = 4;
constexpr int EscapeAlertSize = 15;
constexpr float SecondsAfterCheat = 5;

bool CanCheatWave() {
    const Ref<ZSystem> hub = ZSystem::instance();
    return hub->missiontype == MissionType::Endless && hub->zombilePool->NumOfActiveZombie() > 0;
}

}  // namespace

// ---- The blocks

/// Draws five more waves from the mode's table.
void Gameplay::InitNextBlock() {
    const Ref<ConfigManager> tables = ConfigManager::instance();
    // Waves are asked for by number, counted from 1: with 5 waves so far, `first` is 6 and
    // `numberWaveBattle` becomes 10.
    const int first = numberWaveBattle + 1;
    numberWaveBattle += WavesInBlock;

    int block = 0;
    if (ZSystem::instance()->missiontype == MissionType::Endless) {
        CalculateAllZombieBattle(
            tables->configEndlessMission()->GetConfigEndlessMission(first, numberWaveBattle, block));
        const float bias = tables->configEndlessMissionBiasHealth()->GetBiasHealhByMissionId(block);
        CurrEndlessBiasHealth = BlockBias(first, ZDefine::NUM_OF_ENDLESS_WAVE, bias, CurrEndlessBiasHealth);
    } else {
        CalculateAllZombieBattle(tables->configARMission()->GetConfigARMission(first, numberWaveBattle, block));
        const float bias = tables->configARMissionBiasHealth()->GetBiasHealhByMissionId(block);
        CurrARBiasHealth = BlockBias(first, LastARWaveOfTable, bias, CurrARBiasHealth);
    }
}

Routine Gameplay::LoadNextBlock(float seconds) {
    co_await Seconds(seconds);
    const int zombiesBefore = totalZombie;
    // The entries on the field refer to zombies of the pool, so they are dropped before the pool
    // is cleared.
    progress->onField.clear();
    ZSystem::instance()->zombilePool->ClearPool();
    InitNextBlock();
    // `currWaveBattle` already stands at the new block's first wave: five closed waves leave it at
    // 5, and the new indices are 5 to 9.
    MakeZombiesAhead(currWaveBattle);

    co_await Seconds(SecondsAroundBlock);
    isLoadingEndlessWave = isLoadingARWave = false;
    Hud()->HideWaveBonus();
    Hud()->targetPanel->Object().SetOn(true);
    // `totalZombie` runs over all blocks, so an unchanged sum means that the new rows brought
    // nothing to fight.
    if (totalZombie == zombiesBefore) {
        Log::Warning("The battle ends after wave {}: its table has no more zombies", currWaveBattle);
        WinAtOnce();
        co_return;
    }

    co_await Seconds(SecondsAroundBlock);
    // Not `ShowGuiCooldown`, which would raise the index again and skip the block's first wave.
    EndGuiCooldown(RestBetweenWaves(currBattle->timeRelaxPerWave));
}

// ---- The bonus zombies of an AR battle

void Gameplay::AddARPlane(Ref<SceneObject> plane) {
    isTakingPlane = true;
    Run(AddARPlaneDelay(SecondsToScanPlane, plane));
    Hud()->HighlightScanningProgressBar();
}

Routine Gameplay::AddARPlaneDelay(float seconds, Ref<SceneObject> plane) {
    co_await Seconds(seconds);
    progress->ARPlanes.push_back(plane);
    isTakingPlane = false;
    Hud()->StopDetectPlane();
    Hud()->ResetScanningProgressBar();
}

void Gameplay::UpdateARBonus() {
    // Three queued zombies and two planes start two zombies; the third stays queued until another
    // plane is found.
    while (!progress->ARZombieQueue.empty() && !progress->ARPlanes.empty()) {
        const Ref<SceneObject> plane = progress->ARPlanes.front();
        progress->ARPlanes.pop_front();
        // A plane that is gone by now is dropped without costing a zombie its place in the queue.
        if (!plane) continue;
        Run(SpawnZombieDelay(SecondsOfBonusPortal, progress->ARZombieQueue.front(), currWaveBattle, plane));
        progress->ARZombieQueue.pop_front();
        if (const Ref<SceneObject> portal = plane->Child("GroundPortal")) portal->SetOn(true);
    }
    // Reading the flag also resets it, so one overtime lets the zombies escape once.
    if (!std::exchange(Hud()->detectPlane_Overtime, false)) return;
    progress->ARZombieQueue.clear();
    ShowAlert("Bonus zombies have escaped", EscapeAlertSize);
    Run(EndWaveNormalByTime(SecondsAfterBonusEscape));
}

// ---- For developers

void Gameplay::CheatEndCurrentWaveEndless() {
    if (!CanCheatWave()) return;
    // With spawning stopped, the wave may still hold zombies and so never close by itself; the
    // timed end below closes it, unless it has moved on already.
    StopAllSpawnZombieCoroutine();
    ZSystem::instance()->zombilePool->KillAllActiveZombies();
    Run(EndWaveNormalByTime(SecondsAfterCheat));
}

void Gameplay::CheatNextRewardEndless() {
    if (!CanCheatWave()) return;
    // Puts the index at the block's last wave, so that the next close leads to the bonus: with 10
    // waves it is set to 9, and closing raises it to 10.
    currWaveBattle = numberWaveBattle - 1;
    CheatEndCurrentWaveEndless();
}

void Gameplay::CheatEndlessBoostRewardRating() {
    bool& isBoosted = ZSystem::instance()->isUseCheatEndlessBoostRewardRating;
    isBoosted = !isBoosted;
    const Ref<ConfigManager> tables = ConfigManager::instance();
    for (const auto table : {tables->configEndlessRewardRandom(), tables->configEndlessRewardRandomOpt2()}) {
        if (isBoosted) {
            table->CheatBoostReward();
        } else {
            table->UnCheatBoostReward();
        }
    }
    Hud()->UpdateCheatBoostRewardEndlessLabel();
}

}  // namespace game
