// The way from the start to the world map, without a picture. Run it from the project's root: it reads the content.

#include <algorithm>
#include <ctime>

#include <benchmark/benchmark.h>

#include "engine/app/App.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {
namespace {

void RunToTitleMenu() {
    App::Reset();
    ListEngineClasses();
    ListGameClasses();
    Log::ShowFrom(Log::Level::Warning);
    Start();
    // The scene alone is not enough: the loop below runs frames until a ZSystem exists and its
    // logo has gone. Its null test must come first.
    Scenes::Load(static_cast<int>(SceneID::Map));
    while (!ZSystem::instance() || ZSystem::instance()->isGameLogoShowing) App::RunFrame();
}

void StartToTitleMenu(benchmark::State& state) {
    for (auto _ : state) RunToTitleMenu();
}
BENCHMARK(StartToTitleMenu)->Unit(benchmark::kMillisecond);

void FirstLoading(benchmark::State& state) {
    // Declared outside the loop, so it holds the longest frame of all iterations together.
    std::clock_t longestFrame = 0;
    for (auto _ : state) {
        // The way to the title menu is left out; the time runs from SuperMenuPlay to the map
        // state.
        state.PauseTiming();
        RunToTitleMenu();
        state.ResumeTiming();

        const Ref<ZSystem> hub = ZSystem::instance();
        hub->SuperMenuPlay();
        while (hub->gameCurState() != GameState::GAME_STATE_MAP) {
            const std::clock_t before = std::clock();
            App::RunFrame();
            longestFrame = std::max(longestFrame, std::clock() - before);
        }
    }
    // Clock ticks become milliseconds: 50,000 ticks at 1,000,000 a second give 50.
    state.counters["longest step, ms"] = 1000.0 * static_cast<double>(longestFrame) / CLOCKS_PER_SEC;
}
BENCHMARK(FirstLoading)->Unit(benchmark::kMillisecond)->Iterations(10);

}  // namespace
}  // namespace game
