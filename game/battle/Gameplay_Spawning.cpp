#include <algorithm>

#include "engine/core/Random.hpp"
#include "engine/drawing/Particles.hpp"
#include "game/battle/BattleProgress.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/ZombiePace.hpp"
#include "game/battle/effects/EffectPoolManager.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/Rada.hpp"
#include "game/battle/hud/ReviveUI.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/scene/ButcherPositionManager.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/ZombieKinds.hpp"
#include "game/battle/zombies/pool/ZombiePlacement.hpp"
#include "game/battle/zombies/pool/ZombiePoolManager.hpp"
#include "game/battle/zombies/walkers/ZombieWalkingBase.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/hub/sound/SoundManager.hpp"
#include "game/tutorial/TutorialManager.hpp"

namespace game {
namespace {

constexpr float ButcherSpeed = 4.5f;
constexpr float PortalSeconds = 1;
constexpr std::string_view PortalEffect = "Effects/EF_ZombiePortal";
constexpr int PercentOfOtherWindowJump = 50;

bool IsAR() { return ZSystem::instance()->missiontype == MissionType::AR; }

bool IsSpawningHeld() { return !ZSystem::instance()->isGameStarted || TutorialManager::AreZombiesHeld(); }

bool ComesThroughPortal(ZombieModel kind) {
    return IsAR() && kind != ZombieModel::Desmodus && kind != ZombieModel::CrawlCeiling;
}

/// Those of a wave that are still to come, by spawn point, in the order in which the points first occur.
OrderedMap<int, std::vector<ZombieIndexTime>> GroupBySpawnPoint(const GPWave& wave, bool excludeBoss) {
    OrderedMap<int, std::vector<ZombieIndexTime>> groups;
    for (std::size_t index = 0; index < wave.zombies.size(); ++index) {
        const ZombieSpawned& entry = wave.zombieList[index];
        if (wave.hasComeOn[index] || entry.spawnImmediately) continue;
        if (excludeBoss && ZombieBase::IsBossModel(KindOf(entry))) continue;
        groups[entry.spawnPointIndex].push_back({static_cast<int>(index), wave.zombies[index].delayTime});
    }
    return groups;
}

void StartWalker(ZombieWalkingBase& walker, const ZombieSpawned& entry, const Gameplay::Entrance& entrance) {
    walker.attackAfterAppear = entrance.isLongRange;
    if (ZombieKind::Of(KindOf(entry)).start == StartKind::Walker) {
        walker.SetWayPoint(entrance.wayPoint);
        walker.SetAction(entry.zombieAction);
    }
    walker.StartAction(entrance.appearance, entrance.position, entrance.rotation);
    walker.SetARBonus(entry.isBonus);
}

void StartButcher(ZombieBase& butcher, const Gameplay::Entrance& entrance) {
    butcher.SetOriginalSpeed(ButcherSpeed);
    if (const Ref<ButcherPositionManager> places = ButcherPositionManager::instance()) {
        butcher.StartAction(AppearanceType::Jump, places->AppearPos->Position(), 0);
    } else {
        butcher.StartAction(entrance.appearance, entrance.position, entrance.rotation);
    }
}

}  // namespace

// ---- The schedules

void Gameplay::CalculateSpawnZombie(int wave, bool excludeBoss) {
    Wave(wave).hasBegun = true;
    if (!GoesOn()) return;

    StopAllSpawnZombieCoroutine();
    progress->ARZombieQueue.clear();
    for (const auto& [point, entries] : GroupBySpawnPoint(Wave(wave), excludeBoss)) {
        const RoutineHandle routine = Run(UseSpawnZombieV2 ? SpawnZombieAtSpawnPointV2(point, entries, wave)
                                                           : SpawnZombieAtSpawnPoint(point, entries, wave));
        progress->SpawnZombieCoroutine.push_back(routine);
    }
    if (IsAR() && Smoke3) CheckSmokeParticle(Wave(wave));
}

/// The gap schedule: each zombie leaves the one before it the time to appear and to take a step.
Routine Gameplay::SpawnZombieAtSpawnPoint(int point, std::vector<ZombieIndexTime> entries, int wave) {
    while (IsSpawningHeld()) co_await NextFrame();
    co_await Seconds(Wave(wave).timeWaitingSpawn[point]);
    if (!GoesOn()) co_return;

    for (const ZombieIndexTime due : entries) {
        while (MustWaitToSpawn(wave)) co_await NextFrame();
        if (IsBossDead()) co_return;

        const ZombieSpawned& entry = Wave(wave).zombieList[due.index];
        if (entry.isBonus) {
            progress->ARZombieQueue.push_back(due.index);
        } else if (ComesThroughPortal(KindOf(entry))) {
            SpawnThroughPortal(due.index, wave);
        } else {
            SpawnZombie(due.index, wave, nullptr);
            co_await Seconds(GapAfter(entry, point));
        }
    }
}

/// The timed schedule: each zombie comes at its own time, which stands still while the field is full.
Routine Gameplay::SpawnZombieAtSpawnPointV2(int point, std::vector<ZombieIndexTime> entries, int wave) {
    std::stable_sort(entries.begin(), entries.end(), [](auto a, auto b) { return a.time < b.time; });
    while (IsSpawningHeld()) co_await NextFrame();
    if (!GoesOn()) co_return;

    float elapsed = 0;
    for (const ZombieIndexTime due : entries) {
        while (MustWaitToSpawn(wave)) co_await NextFrame();
        if (IsBossDead()) co_return;

        const float step = due.time - std::exchange(elapsed, due.time);
        if (step > 0) co_await Seconds(step);
        SpawnZombie(due.index, wave, nullptr);
        if (step <= 0) co_await Seconds(GapAfter(Wave(wave).zombieList[due.index], point));
    }
}

bool Gameplay::MustWaitToSpawn(int wave) {
    return TutorialManager::AreZombiesHeld() || currZombieActive >= Wave(wave).maxZombies || Player().isDead();
}

float Gameplay::GapAfter(const ZombieSpawned& entry, int point) const {
    AppearanceType appearance = AppearanceType::Normal;
    if (KindOf(entry) != ZombieModel::Desmodus)
        appearance = zombieSpawnPoints[point]->Get<ZombiePlacement>()->appearanceType;
    return ZSystem::TimePlayZombieAppear(appearance) + 1 / entry.zombieMoveSpeed;
}

void Gameplay::StopAllSpawnZombieCoroutine() {
    for (const RoutineHandle routine : progress->SpawnZombieCoroutine) Stop(routine);
    progress->SpawnZombieCoroutine.clear();
}

void Gameplay::ResumeSpawning() {
    showlosegame = false;
    ZSystem::instance()->isGameEnded = false;
    const Row<GPWave> wave = CurrentWave();
    if (wave && wave->hasBegun) CalculateSpawnZombie(currWaveBattle, false);
    CloseWaveIfOver();
}

void Gameplay::SpawnZombieImmediately() {
    if (IsTargetTrial()) return CallActiveObjectImmediately();
    if (gamePlayWaves.empty()) return;
    for (int index = 0; index < Wave(0).totalAmountZombie(); ++index)
        if (Wave(0).zombieList[index].spawnImmediately) SpawnZombie(index, 0, nullptr);
}

// ---- AR battles

void Gameplay::SpawnThroughPortal(int index, int wave) {
    Run(SpawnZombieDelay(PortalSeconds, index, wave, nullptr));
    const int point = Wave(wave).zombieList[index].spawnPointIndex;
    EffectPoolManager::instance()->SpawnEff(PortalEffect, getPositionComing(point, nullptr, false).position);
}

Routine Gameplay::SpawnZombieDelay(float seconds, int index, int wave, Ref<SceneObject> plane) {
    co_await Seconds(seconds);
    if (wave == currWaveBattle) SpawnZombie(index, wave, plane);
}

void Gameplay::CheckSmokeParticle(const GPWave& wave) {
    const auto isBonus = [](const ZombieSpawned& entry) { return entry.isBonus; };
    const bool isShown = wave.CountOf(ZombieModel::Desmodus) < wave.totalAmountZombie() &&
                         std::none_of(wave.zombieList.begin(), wave.zombieList.end(), isBonus);
    if (isShown) Smoke3->SetOn(true);
    for (const Ref<Particles> smoke : Smoke3->AllBelow<Particles>(Which::Any)) {
        smoke->loop = isShown;
        if (isShown) smoke->Play();
    }
}

// ---- One zombie

void Gameplay::SpawnZombie(int index, int wave, Ref<SceneObject> plane) {
    if (Wave(wave).hasComeOn[index]) return;
    ZombieSpawned& entry = Wave(wave).zombieList[index];
    Wave(wave).hasComeOn[index] = true;
    GiveZombie(entry);
    progress->onField.push_back(entry);
    ++currZombieActive;
    StartZombieType(entry, plane);
}

void Gameplay::StartZombieType(ZombieSpawned& entry, Ref<SceneObject> plane) {
    const Ref<ZombieBase> zombie = entry.zombieBase;
    const ZombieModel kind = KindOf(entry);
    const auto entrance = [&] { return getPositionComing(entry.spawnPointIndex, plane, !IsAR()); };
    zombie->Object().SetPosition(ZOMBIE_HIDDEN_PLACE);
    zombie->SetOriginalSpeed(entry.zombieMoveSpeed);

    switch (ZombieKind::Of(kind).start) {
    case StartKind::Walker:
    case StartKind::Brute: StartWalker(*zombie.As<ZombieWalkingBase>(), entry, entrance()); break;
    case StartKind::Crawler:
    case StartKind::Flyer: zombie->SetRoute(entry.spawnPointIndex); [[fallthrough]];
    case StartKind::Troll: zombie->StartAction(AppearanceType::Normal, {}, 0); break;
    case StartKind::Butcher: StartButcher(*zombie, entrance()); break;
    case StartKind::Standing: {
        const Entrance place = entrance();
        zombie->StartAction(AppearanceType::Normal, place.position, place.rotation);
        break;
    }
    case StartKind::None: break;
    }
    if (kind == ZombieModel::CrawlCeiling) zombie->SetAction(entry.zombieAction);
    zombie->SetHighlightColor(entry.highlightColor);
    zombie->SetBaseScore(entry.baseScore);

    SoundManager::instance()->ZombieAppear(kind == ZombieModel::Desmodus ? kind : ZombieModel::None);
    Radar()->CreateRadaEffect(zombie->Object(), 0);
    if (zombiesState == eZombiesState::SlowMotion) zombie->SetSlowMotion(ZombiePace::Rage);
    if (TutorialManager::AreZombiesHeld()) zombie->SetSlowMotion(ZombiePace::Tutorial);
    if (*ReviveUI::isNeedPauseZB) zombie->SetSlowMotion(ZombiePace::Frozen);
}

Gameplay::Entrance Gameplay::getPositionComing(int point, Ref<SceneObject> plane, bool randomOffset) {
    const auto index = static_cast<std::size_t>(point);
    const Ref<SceneObject> area = zombieSpawnPoints.at(index < zombieSpawnPoints.size() ? index : 0);
    const Ref<ZombiePlacement> placement = area->Get<ZombiePlacement>();
    Random& random = Random::Shared();

    Entrance entrance;
    entrance.appearance = placement->appearanceType;
    entrance.isLongRange = placement->longRangeAttack;
    if (entrance.appearance == AppearanceType::Jump_Window_1 && random.Below(100) < PercentOfOtherWindowJump)
        entrance.appearance = AppearanceType::Jump_Window_4;

    if (plane) {
        entrance.position = plane->Position();
        entrance.rotation = ToEuler(Facing(Player().Object().Position() - entrance.position)).y;
    } else {
        entrance.position = area->Position();
        entrance.rotation = placement->zombieRotate;
        entrance.wayPoint = placement->GetTargetShouldBeGo();
    }
    if (randomOffset) {
        entrance.position += area->Right() * random.Real(-placement->GetHalfWidth(), placement->GetHalfWidth());
        entrance.position += area->Forward() * random.Real(-placement->GetHalfLength(), placement->GetHalfLength());
    }
    return entrance;
}

void Gameplay::RemoveZombie() {
    const std::vector<Ref<ZombieBase>>& spawned = ZSystem::instance()->zombilePool->zombiesSpawned;
    if (!spawned.empty()) spawned.front()->Despawn(false);
}

}  // namespace game
