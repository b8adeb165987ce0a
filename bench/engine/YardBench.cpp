// A whole frame of the pretend game in tests/engine/yard, without a picture. To be run from the project's root.

#include <limits>

#include "bench/support/Allocations.hpp"
#include "engine/app/App.hpp"
#include "engine/scene/Scenes.hpp"
#include "tests/engine/yard/Horde.hpp"
#include "tests/engine/yard/Shooter.hpp"

namespace yard {
namespace {

constexpr int OneMinute = 3600;

/// Twenty figures, each replaced when it is done; under fire they lose limbs, and some of them are ragdolls.
void YardFrame(benchmark::State& state, bool isUnderFire) {
    App::Reset();
    ListEngineClasses();
    OpenYard(7);
    const Ref<Horde> horde = Scenes::First<Horde>();
    horde->reserve = std::numeric_limits<int>::max();
    Scenes::First<Shooter>()->Object().SetOn(isUnderFire);
    // Until every copy has been through a life or two, and pools and lists have their sizes.
    for (int frame = 0; frame < 3 * OneMinute; ++frame) App::RunFrame();

    horde->tally = {};
    {
        const AllocationCounter allocations(state);
        for (auto _ : state) App::RunFrame();
    }
    state.counters["deaths"] = horde->tally.deaths;
}
BENCHMARK_CAPTURE(YardFrame, Walking, false)->Iterations(OneMinute)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(YardFrame, UnderFire, true)->Iterations(OneMinute)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace yard
