// What the checks of references, events and routines cost, each beside the bare form that it stands for.

#include <memory>
#include <vector>

#include "bench/support/Allocations.hpp"
#include "engine/app/App.hpp"
#include "engine/core/Event.hpp"
#include "engine/scene/Scenes.hpp"

namespace engine {
namespace {

struct Counter : Component {
    int count = 1;

    virtual void Count(int amount) { count += amount; }

    Routine Blink() {
        co_await NextFrame();
        ++count;
    }
};

/// A second class, so that the compiler cannot know which `Count` a call means.
struct DoubleCounter : Counter {
    void Count(int amount) override { count += 2 * amount; }
};

template <class Pointer>
std::vector<Pointer> MakeCounters(int count) {
    App::Reset();
    ListEngineClasses();
    Class::List<Counter>();
    std::vector<Pointer> counters;
    for (int index = 0; index < count; ++index) {
        SceneObject& object = *Scenes::Make("Counter");
        counters.push_back(index % 2 ? object.Add<Counter>().Get() : object.Add<DoubleCounter>().Get());
    }
    return counters;
}

template <class Pointer>
void ReadThrough(benchmark::State& state) {
    const auto counters = MakeCounters<Pointer>(1000);
    for (auto _ : state) {
        int sum = 0;
        for (const Pointer& counter : counters) sum += counter->count;
        benchmark::DoNotOptimize(sum);
    }
}
BENCHMARK(ReadThrough<Counter*>);
BENCHMARK(ReadThrough<Ref<Counter>>);

void TenVirtualCalls(benchmark::State& state) {
    const auto counters = MakeCounters<Counter*>(10);
    for (auto _ : state) {
        for (Counter* counter : counters) counter->Count(1);
        benchmark::ClobberMemory();
    }
}
BENCHMARK(TenVirtualCalls);

void RaiseTenHandlers(benchmark::State& state) {
    Event<int> event;
    for (Counter* counter : MakeCounters<Counter*>(10)) event.Add(counter, &Counter::Count);
    const AllocationCounter allocations(state);
    for (auto _ : state) event.Raise(1);
}
BENCHMARK(RaiseTenHandlers);

void StartAndEndARoutine(benchmark::State& state) {
    Counter& counter = *MakeCounters<Counter*>(1).front();
    const auto blink = [&] {
        Component::Stop(counter.Run(counter.Blink()));
        Routines::ResumeDue();
    };
    blink();
    const AllocationCounter allocations(state);
    for (auto _ : state) blink();
}
BENCHMARK(StartAndEndARoutine);

}  // namespace
}  // namespace engine
