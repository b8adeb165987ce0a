// The navigation update of agents that cross a square again and again, beside the library's crowd called directly.

#include <vector>

#include <glm/gtc/type_ptr.hpp>
#include <recastnavigation/DetourCrowd.h>

#include "bench/support/Allocations.hpp"
#include "engine/app/App.hpp"
#include "engine/core/Clock.hpp"
#include "engine/navigation/Ground.hpp"
#include "engine/navigation/NavAgent.hpp"
#include "engine/navigation/NavSurface.hpp"
#include "engine/scene/Scenes.hpp"

namespace engine {
namespace {

constexpr int FramesOfOneCrossing = 600;
// One frame runs before the measured ones, so these are frames 1 to 3600: new goals fall on 600,
// 1200 and so on up to 3600, six times. The fixed number gives both benchmarks the same course.
constexpr int MeasuredFrames = 6 * FramesOfOneCrossing;

// The floor is 50 by 50 with its top at y = 0. The three pillars stand on it along z = 0, between
// the two sides, so that agents have something to walk around.
void BuildSquareWithPillars() {
    App::Reset();
    ListEngineClasses();
    const auto putBox = [](const Vec3& centre, const Vec3& size) {
        const Ref<NavSurface> surface = Scenes::Make("Box")->Add<NavSurface>();
        surface->centre = centre;
        surface->size = size;
    };
    putBox({0, -0.5f, 0}, {50, 1, 50});
    for (const float x : {-8.f, 0.f, 8.f}) putBox({x, 1.5f, 0}, {2, 3, 2});
    App::RunFrame();
}

/// Rows of ten on the south side before even crossings, on the north side before odd ones.
Vec3 PlaceOf(int agent, int crossing) {
    // Whole-number division gives the row. Agent 23 is fourth in the third row: x = 3 * 2 - 9 = -3
    // and z = -5 - 2 * 2 = -9, or z = 19 on the north side. A hundred agents reach from z = -23 to
    // 23, still on the floor.
    const Vec3 south(agent % 10 * 2 - 9, 0, -5 - agent / 10 * 2);
    return crossing % 2 == 0 ? south : south + Vec3(0, 0, 28);
}

/// Calls `step` for each frame, and before each crossing `send` for each agent.
void Cross(benchmark::State& state, auto send, auto step) {
    int frame = 0;
    const auto runFrame = [&] {
        // Agents start at the place of crossing 0, so frame 0 sends them to that of crossing 1, in
        // the north, and frame 600 to that of crossing 2, back in the south.
        if (frame % FramesOfOneCrossing == 0) {
            for (int agent = 0; agent < state.range(0); ++agent)
                send(agent, PlaceOf(agent, frame / FramesOfOneCrossing + 1));
        }
        step();
        ++frame;
    };
    // The first frame, with its requests for all agents at once, stays outside the timing and the
    // count.
    runFrame();
    const AllocationCounter allocations(state);
    for (auto _ : state) runFrame();
}

void StepBareCrowd(benchmark::State& state) {
    BuildSquareWithPillars();
    dtCrowd crowd;
    // The crowd keeps a pointer to the mesh, so the mesh must outlive it. The 1 is the largest
    // radius an agent may have, and the crowd also derives from it the search box that `send`
    // uses.
    crowd.init(static_cast<int>(state.range(0)), 1, &Ground::Of(AgentType::Walker)->LibraryMesh());
    const dtCrowdAgentParams settings{.radius = 0.5f,
                                      .height = 2,
                                      .maxAcceleration = 8,
                                      .maxSpeed = 3.5f,
                                      .collisionQueryRange = 3,
                                      .pathOptimizationRange = 15,
                                      .updateFlags = DT_CROWD_ANTICIPATE_TURNS | DT_CROWD_OPTIMIZE_VIS |
                                                     DT_CROWD_OPTIMIZE_TOPO | DT_CROWD_OBSTACLE_AVOIDANCE};
    // The crowd gives out its free slots in order, starting from 0, so the loop's number is also
    // the index that `send` passes to requestMoveTarget.
    for (int agent = 0; agent < state.range(0); ++agent) crowd.addAgent(glm::value_ptr(PlaceOf(agent, 0)), &settings);

    const auto send = [&](int agent, const Vec3& goal) {
        dtPolyRef polygon = 0;
        Vec3 point;
        // A move target needs a polygon as well as a point. If none is near the goal, `polygon`
        // stays 0, the request is refused and the agent keeps its former target.
        crowd.getNavMeshQuery()->findNearestPoly(&goal.x, crowd.getQueryHalfExtents(), crowd.getFilter(0), &polygon,
                                                 &point.x);
        crowd.requestMoveTarget(agent, polygon, &point.x);
    };
    Cross(state, send, [&] { crowd.update(Clock::FrameTime(), nullptr); });
}
BENCHMARK(StepBareCrowd)->Arg(20)->Arg(100)->Iterations(MeasuredFrames)->Unit(benchmark::kMicrosecond);

void StepAgents(benchmark::State& state) {
    BuildSquareWithPillars();
    std::vector<Ref<NavAgent>> agents;
    for (int agent = 0; agent < state.range(0); ++agent) {
        agents.push_back(Scenes::Make("Agent")->Add<NavAgent>());
        agents.back()->PlaceAt(PlaceOf(agent, 0));
    }
    const auto send = [&](int agent, const Vec3& goal) { agents[static_cast<std::size_t>(agent)]->GoTo(goal); };
    // The goals and the frames are those of StepBareCrowd, so the difference between the two is
    // what the engine adds to the library.
    Cross(state, send, NavAgent::StepAll);
}
// The argument 0 shows what a step costs when there is nobody to move.
BENCHMARK(StepAgents)->Arg(0)->Arg(20)->Arg(100)->Iterations(MeasuredFrames)->Unit(benchmark::kMicrosecond);

void BuildMesh(benchmark::State& state) {
    BuildSquareWithPillars();
    for (auto _ : state) {
        // Each round forgets the ground first, so that Ground::Of cannot answer with the mesh of
        // the round before.
        Ground::ForgetAll();
        benchmark::DoNotOptimize(Ground::Of(AgentType::Walker));
    }
}
BENCHMARK(BuildMesh)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace engine
