#include "bench/game/Boot.hpp"
#include "bench/support/Allocations.hpp"
#include "engine/app/App.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/services/ads/AdsManager.hpp"
#include "game/tutorial/UnlockObj.hpp"

namespace game {
namespace {

constexpr int FramesToSettle = 120;

void MeasureFrames(benchmark::State& state) {
    for (int frame = 0; frame < FramesToSettle; ++frame) App::RunFrame();
    const AllocationCounter allocations(state);
    for (auto _ : state) App::RunFrame();
}

void IdleWorldMap(benchmark::State& state) {
    BootToMap();
    MeasureFrames(state);
}
BENCHMARK(IdleWorldMap);

void WorldMapCountingDownToEnergy(benchmark::State& state) {
    BootToMap();
    const Ref<ZSystem> hub = ZSystem::instance();
    hub->DecreaseAP(hub->GetCurAP(ActionPointType::MAIN), ActionPointType::MAIN);
    MeasureFrames(state);
}
// Fewer frames than the next point takes.
BENCHMARK(WorldMapCountingDownToEnergy)->Iterations(10'000);

void IdleRegionMap(benchmark::State& state) {
    BootToMap();
    ControlMap2D::instance()->EnterRegion();
    MeasureFrames(state);
}
BENCHMARK(IdleRegionMap);

template <class T>
void SwitchOff() {
    for (const Ref<SceneObject> root : Scenes::Roots())
        for (const Ref<T> component : root->template AllBelow<T>(Which::Any)) component->SetOn(false);
}

/// Beside `IdleWorldMap`: what locks, stories and services add to a frame.
void IdleWorldMapWithoutServices(benchmark::State& state) {
    BootToMap();
    SwitchOff<UnlockObj>();
    SwitchOff<TutorialManager>();
    SwitchOff<AdsManager>();
    MeasureFrames(state);
}
BENCHMARK(IdleWorldMapWithoutServices);

/// The first opening of a run, which makes the screen, up to the end of its first frame.
void OpenRegionMap(benchmark::State& state) {
    for (auto _ : state) {
        state.PauseTiming();
        BootToMap();
        state.ResumeTiming();
        ControlMap2D::instance()->EnterRegion();
        App::RunFrame();
    }
}
BENCHMARK(OpenRegionMap)->Unit(benchmark::kMillisecond)->Iterations(10);

}  // namespace
}  // namespace game
