// What a long endless run costs, without a picture. Run it from the project's root.

#include <algorithm>
#include <chrono>

#include <benchmark/benchmark.h>
#include <malloc.h>

#include "bench/game/Boot.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/core/Clock.hpp"
#include "engine/input/Input.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/zombies/pool/ZombiePoolManager.hpp"

namespace game {
namespace {

constexpr int CrowdOfEachWave = 12;

/// All waves alike, so that two of them differ only in how long the run has lasted.
void PutEvenWaves() {
    std::string rows =
        "ID\tMission\tWave\tAlert\tIDZombie\tNumber\tPosition\tSpeed\ttimeWaitingSpawn\tmaxZombies\ttimeDelay\t"
        "strAction\tspawnImmediately\thighlightColor\tbaseScore\tbonusForAR\n";
    int id = 0;
    for (int wave = 1; wave <= 45; ++wave) {
        for (const int point : {0, 1, 5})
            rows += fmt::format("{}\t{}\t{}\t0\t1\t{}\t{}\t1\t0\t{}\t0\t\t0\t\t10\t0\n", ++id, (wave + 4) / 5, wave,
                                CrowdOfEachWave / 3, point, CrowdOfEachWave);
    }
    Resources::Put("Config/Map/ConfigMissionEndless.txt", rows);
}

void EnterEndlessRun() {
    BootToMap();
    Log::ShowFrom(Log::Level::Warning);
    PutEvenWaves();
    const Ref<ZSystem> hub = ZSystem::instance();
    hub->isUseCheatPlayerImmortal = true;
    hub->missiontype = MissionType::Endless;
    hub->SwitchState(GameState::GAME_STATE_LOADING_SENCE);
    while (!Input::IsMouseCaptured() || Clock::Scale() == 0) {
        Input::Feed::Press(0, {640, 300});
        App::RunFrame();
        Input::Feed::Release(0, {640, 300});
        App::RunFrame();
    }
}

struct WaveCost {
    double medianMicroseconds = 0;
    double heapMegabytes = 0;
};

/// Kills every earlier wave, and measures ten seconds in which all of this one are on their way.
WaveCost CostOfWave(int wave) {
    const Ref<ZombiePoolManager> zombies = ZSystem::instance()->zombilePool;
    while (Gameplay::instance()->GetCurrentWave() + 1 < wave) {
        zombies->KillAllActiveZombies();
        App::RunFrame();
    }
    while (zombies->NumOfActiveZombie() < CrowdOfEachWave) App::RunFrame();

    std::vector<double> microseconds(600);
    for (double& frame : microseconds) {
        const auto start = std::chrono::steady_clock::now();
        App::RunFrame();
        frame = std::chrono::duration<double, std::micro>(std::chrono::steady_clock::now() - start).count();
    }
    std::ranges::sort(microseconds);
    return {microseconds[microseconds.size() / 2],
            static_cast<double>(mallinfo2().uordblks + mallinfo2().hblkhd) / (1 << 20)};
}

/// Both factors are to stay at or below 1.2.
void EndlessWave100AgainstWave5(benchmark::State& state) {
    for (auto _ : state) {
        EnterEndlessRun();
        const WaveCost early = CostOfWave(5);
        const WaveCost late = CostOfWave(100);
        state.counters["us at 5"] = early.medianMicroseconds;
        state.counters["time factor"] = late.medianMicroseconds / early.medianMicroseconds;
        state.counters["MB at 5"] = early.heapMegabytes;
        state.counters["memory factor"] = late.heapMegabytes / early.heapMegabytes;
    }
}
BENCHMARK(EndlessWave100AgainstWave5)->Iterations(1)->Unit(benchmark::kSecond);

}  // namespace
}  // namespace game
