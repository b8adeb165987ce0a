// A busy frame without a picture: 2,000 active objects, 500 of them with a frame call, 300 routines, and 400 labels of
// which 20 change. Beside it, the same work done by a bare loop.

#include <vector>

#include "bench/support/Allocations.hpp"
#include "engine/app/App.hpp"
#include "engine/core/Clock.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/UiRoot.hpp"

namespace engine {
namespace {

constexpr int Scenery = 1100;
constexpr int Walkers = 500;
constexpr int Blinkers = 300;
constexpr int Labels = 400;
constexpr std::size_t ChangingLabels = 20;

struct Idler : Component {};

struct Walker : Component {
    int blinks = 0;

    void Walk() { Object().SetLocalPosition(Object().LocalPosition() + Axis::Forward * Clock::FrameTime()); }
    void OnFrame() override { Walk(); }

    Routine Blink() {
        while (true) {
            co_await NextFrame();
            ++blinks;
        }
    }
};

class BusyScene {
public:
    BusyScene() {
        App::Reset();
        ListEngineClasses();
        for (int index = 0; index < Scenery; ++index) Scenes::Make("Crate")->Add<Idler>();
        for (int index = 0; index < Walkers; ++index) {
            Walker& walker = *walkers.emplace_back(Scenes::Make("Walker")->Add<Walker>().Get());
            if (index < Blinkers) walker.Run(walker.Blink());
        }
        SceneObject& root = Scenes::Make("Ui")->Add<UiRoot>()->Object();
        for (int index = 0; index < Labels; ++index) labels.push_back(Scenes::Make("Label", root)->Add<Label>());
        for (int frame = 0; frame < 3; ++frame) RunFrame();
    }

    void RunFrame() {
        ChangeLabels();
        App::RunFrame();
    }

    void RunBareLoop() {
        ChangeLabels();
        for (Walker* walker : walkers) walker->Walk();
        for (std::size_t index = 0; index < Blinkers; ++index) ++walkers[index]->blinks;
    }

private:
    void ChangeLabels() {
        isEven = !isEven;
        for (std::size_t index = 0; index < ChangingLabels; ++index) labels[index]->SetText(isEven ? "1,250" : "1,275");
    }

    std::vector<Walker*> walkers;
    std::vector<Ref<Label>> labels;
    bool isEven = false;
};

void BareLoop(benchmark::State& state) {
    BusyScene scene;
    for (auto _ : state) scene.RunBareLoop();
}
BENCHMARK(BareLoop)->Unit(benchmark::kMicrosecond);

void BusyFrame(benchmark::State& state) {
    BusyScene scene;
    const AllocationCounter allocations(state);
    for (auto _ : state) scene.RunFrame();
}
BENCHMARK(BusyFrame)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace engine
