// What effects cost in a frame, beside the bare arithmetic; and what a picture of a battle's size costs.

#include <ctime>
#include <vector>

#include "bench/support/Allocations.hpp"
#include "engine/app/App.hpp"
#include "engine/assets/Image.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/core/Clock.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/drawing/Particles.hpp"
#include "engine/drawing/SkinnedRenderer.hpp"
#include "engine/input/Device.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/services/Settings.hpp"
#include "engine/view/View.hpp"

namespace engine {
namespace {

constexpr int BusySystems = 20;
constexpr int IdleSystems = 500;
constexpr int ParticlesEach = 100;

void MakeEffects() {
    App::Reset();
    ListEngineClasses();
    for (int index = 0; index < BusySystems + IdleSystems; ++index) {
        const Ref<Particles> system = Scenes::Make("Sparks")->Add<Particles>();
        system->loop = index < BusySystems;
        system->rate = ParticlesEach;
    }
    for (int frame = 0; frame < 180; ++frame) App::RunFrame();
}

/// Of 36 bones, in six sub-meshes.
void MakeFigure(const Vec3& place) {
    const auto body = Scenes::Make("Figure")->Add<SkinnedRenderer>();
    body->Object().SetPosition(place);
    body->mesh = Held<Mesh>::Make();
    for (int bone = 0; bone < 36; ++bone) {
        const std::string name = std::to_string(bone);
        Scenes::Make(name, body->Object())->SetLocalPosition(Vec3(bone % 3, bone / 3, 0) * 0.15f);
        AddPart(*body->mesh, {.scale = Vec3(0.15f), .subMesh = static_cast<std::uint8_t>(bone % 6), .bone = name});
    }
    body->BindTo(body->Object());
}

void MoveBareParticles(benchmark::State& state) {
    std::vector<Particle> particles(BusySystems * ParticlesEach);
    Vec3 gain(0, -0.1f, 0);
    benchmark::DoNotOptimize(gain);
    for (auto _ : state) {
        for (Particle& particle : particles) {
            particle.velocity += gain;
            particle.position += particle.velocity * Clock::RealFrameTime();
            particle.age += Clock::RealFrameTime();
            particle.life -= Clock::RealFrameTime();
        }
        benchmark::ClobberMemory();
    }
}
BENCHMARK(MoveBareParticles);

void StepParticles(benchmark::State& state) {
    MakeEffects();
    const AllocationCounter allocations(state);
    for (auto _ : state) Particles::StepAll();
}
BENCHMARK(StepParticles);

/// The argument is the picture's height. Without a graphics card, a tiny one shows what is not spent on pixels.
void CaptureBattle(benchmark::State& state) {
    MakeEffects();
    for (int index = 0; index < 26; ++index) MakeFigure(Vec3(index % 9 - 4, 0, index / 9));
    Scenes::Make("Camera")->Add<Camera>()->Object().SetPosition({0, 1.5f, -6});
    const int height = static_cast<int>(state.range());
    Device::SetScreenSize(height * 16 / 9, height);
    if (!View::Open(View::Mode::OffScreen)) return state.SkipWithError("nothing can be drawn on this machine");
    View::Capture();
    for (auto _ : state) View::Capture();
}
BENCHMARK(CaptureBattle)->Arg(9)->Arg(720)->Unit(benchmark::kMillisecond);

double MillisecondsOfThisThread() {
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
}

/// A street with ten zombies, a gun and a HUD at 1280 × 720, read back whole for each picture. The goal for "plain"
/// under a software renderer is 30 pictures a second on eight cores, in at most 150 draw calls.
/// "serialMs" is the part of the processor time that more cores do not share.
void DrawStreet(benchmark::State& state, const char* quality) {
    App::Reset();
    ListEngineClasses();
    Settings::Set(Settings::Graphics, quality);
    Device::SetScreenSize(1280, 720);
    if (!View::Open(View::Mode::OffScreen)) return state.SkipWithError("nothing can be drawn on this machine");
    Scenes::Copy(Resources::Get<Template>("Places/StagedStreet"));
    App::RunFrame();
    View::Capture();
    const double start = MillisecondsOfThisThread();
    for (auto _ : state) {
        App::RunFrame();
        View::Capture();
    }
    state.counters["serialMs"] = {MillisecondsOfThisThread() - start, benchmark::Counter::kAvgIterations};
    state.counters["pictures"] = {1, benchmark::Counter::kIsIterationInvariantRate};
    state.counters["drawCalls"] = View::DrawCalls();
}

void InMillisecondsOfAllThreads(benchmark::internal::Benchmark* run) {
    run->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime()->UseRealTime()->Iterations(60);
}
BENCHMARK_CAPTURE(DrawStreet, fast, "fast")->Apply(InMillisecondsOfAllThreads);
BENCHMARK_CAPTURE(DrawStreet, plain, "plain")->Apply(InMillisecondsOfAllThreads);
BENCHMARK_CAPTURE(DrawStreet, fine, "fine")->Apply(InMillisecondsOfAllThreads);

void ReadStreetModel(benchmark::State& state) {
    std::size_t corners = 0;
    for (auto _ : state) {
        Resources::SetFolder(std::string(Resources::Folder()));
        corners = 0;
        for (const Mesh::Triangles& subMesh : Resources::Get<Mesh>("Models/Places/Street")->subMeshes)
            corners += subMesh.size();
    }
    state.counters["triangles"] = static_cast<double>(corners / 3);
}
BENCHMARK(ReadStreetModel)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace engine
