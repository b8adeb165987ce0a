#include "bench/support/Allocations.hpp"
#include "engine/app/App.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"

namespace game {
namespace {

constexpr int FramesToSettle = 120;

bool IsAtTitleMenu() {
    const Ref<ZSystem> hub = ZSystem::instance();
    return hub && hub->gameCurState() == GameState::GAME_STATE_CHECK_SAVEGAME && !hub->isGameLogoShowing;
}

void BootToMap() {
    App::Reset();
    ListEngineClasses();
    ListGameClasses();
    Start();
    Scenes::Load(static_cast<int>(SceneID::Map));
    while (!IsAtTitleMenu()) App::RunFrame();
    ZSystem::instance()->SuperMenuPlay();
    while (!ControlMap2D::instance()->IsActive()) App::RunFrame();
}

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

}  // namespace
}  // namespace game
