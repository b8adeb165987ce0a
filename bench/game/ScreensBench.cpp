// How long the player waits for the first picture of a screen, at 1280 x 720. Run it from the project's root.
// "CPU" is that of all threads: a software renderer and the filters of a drawing use several.

#include <ctime>
#include <filesystem>

#include <benchmark/benchmark.h>

#include "engine/app/App.hpp"
#include "engine/assets/Image.hpp"
#include "engine/assets/PictureCache.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/view/View.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {
namespace {

// Relative to the working directory. A cold run deletes the whole folder, so nothing else may be
// kept in it.
constexpr const char* CacheFolder = "build/bench-pictures";

enum class Cache { Cold, Warm };

// Starts the game anew each time. The old pictures are deleted before the cache is given its
// folder, and the view is open before the first scene loads.
void RunToTitleMenu(Cache cache) {
    App::Reset();
    if (cache == Cache::Cold) std::filesystem::remove_all(CacheFolder);
    PictureCache::SetFolder(CacheFolder);
    ListEngineClasses();
    ListGameClasses();
    Log::ShowFrom(Log::Level::Warning);
    View::Open(View::Mode::OffScreen);
    Start();
    Scenes::Load(static_cast<int>(SceneID::Map));
    while (!ZSystem::instance() || ZSystem::instance()->isGameLogoShowing) App::RunFrame();
}

void RunToWorldMap(Cache cache) {
    RunToTitleMenu(cache);
    // Draws the title now, so that its first picture is not charged to the screen measured later.
    View::Capture();
    ZSystem::instance()->SuperMenuPlay();
    while (ZSystem::instance()->gameCurState() != GameState::GAME_STATE_MAP) App::RunFrame();
    // Gives the map a second's worth of frames at 60 per second before anyone measures it.
    for (int frame = 0; frame < 60; ++frame) App::RunFrame();
}

// Waiting is judged by real time, while the CPU column sums up all threads. The count is fixed at
// five because each round starts the game again.
void Timed(benchmark::internal::Benchmark* run) {
    run->Unit(benchmark::kMillisecond)->Iterations(5)->UseRealTime()->MeasureProcessCPUTime();
}

/// What any later picture of the same screen costs: the first one's stall is its time less this.
void CountNextPicture(benchmark::State& state) {
    // Must be called while the timer runs: it stops the timer for its own picture and starts it
    // again at the end.
    state.PauseTiming();
    const std::clock_t before = std::clock();
    View::Capture();
    const double milliseconds = 1000.0 * static_cast<double>(std::clock() - before) / CLOCKS_PER_SEC;
    // Each round adds its share, so the sum is the mean: five rounds of 20 ms add 4 each and give
    // 20.
    state.counters["next, CPU ms"] += milliseconds / static_cast<double>(state.max_iterations);
    state.ResumeTiming();
}

// The whole start is timed, including the reset and, when cold, the deletion of the folder.
void StartToPictureOfTitle(benchmark::State& state, Cache cache) {
    for (auto _ : state) {
        RunToTitleMenu(cache);
        View::Capture();
    }
}
BENCHMARK_CAPTURE(StartToPictureOfTitle, cold, Cache::Cold)->Apply(Timed);
BENCHMARK_CAPTURE(StartToPictureOfTitle, warm, Cache::Warm)->Apply(Timed);

void FirstPictureOfWorldMap(benchmark::State& state, Cache cache) {
    // Fills the cache.
    RunToWorldMap(cache);
    View::Capture();
    for (auto _ : state) {
        state.PauseTiming();
        // When cold, this empties the cache again, so what the run before the loop stored is of
        // use only to the warm case.
        RunToWorldMap(cache);
        state.ResumeTiming();
        View::Capture();
        CountNextPicture(state);
    }
}
BENCHMARK_CAPTURE(FirstPictureOfWorldMap, cold, Cache::Cold)->Apply(Timed);
BENCHMARK_CAPTURE(FirstPictureOfWorldMap, warm, Cache::Warm)->Apply(Timed);

/// From the world map, with a warm cache.
void Open(benchmark::State& state, void (*open)()) {
    // The same steps serve the untimed first run and the timed ones.
    const auto showFirstPicture = [open] {
        open();
        App::RunFrame();
        View::Capture();
    };
    RunToWorldMap(Cache::Warm);
    // Stores the pictures of this screen in the cache, so that the first timed round is as warm as
    // the others.
    showFirstPicture();
    for (auto _ : state) {
        state.PauseTiming();
        RunToWorldMap(Cache::Warm);
        // The map's own first picture is drawn here, outside the timing, which leaves only what
        // the opened screen adds.
        View::Capture();
        state.ResumeTiming();
        showFirstPicture();
        CountNextPicture(state);
    }
}

// The baseline: a frame and a picture of the unchanged map, to be subtracted from the other
// results.
void OpenNothing() {}
void OpenMessageBox() { ZMessageBox::instance()->Show(ZMessageType::Question, "Title", "Caption"); }
void OpenGiftCode() { ControlMap2D::instance()->GiftCode(); }
void OpenKitExample() {
    Scenes::Copy(Resources::Get<Template>("Kit/Example"), GuiManager::instance()->_UIcamera->Object());
}

BENCHMARK_CAPTURE(Open, nothing, OpenNothing)->Apply(Timed);
BENCHMARK_CAPTURE(Open, message box, OpenMessageBox)->Apply(Timed);
BENCHMARK_CAPTURE(Open, gift code, OpenGiftCode)->Apply(Timed);
BENCHMARK_CAPTURE(Open, full screen, OpenKitExample)->Apply(Timed);

}  // namespace
}  // namespace game
