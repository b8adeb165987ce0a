// Skeletons posed to world matrices from two blended clips, beside the bare arithmetic over the same samples.

#include <array>
#include <string>
#include <vector>

#include <fmt/core.h>

#include "bench/support/Allocations.hpp"
#include "engine/animation/ClipPlayer.hpp"
#include "engine/app/App.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/core/Clock.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/scene/Template.hpp"

namespace engine {
namespace {

constexpr std::size_t SkeletonCount = 20;
constexpr std::size_t BoneCount = 40;
constexpr std::size_t LimbLength = 8;

/// Five chains from bone 0.
constexpr std::size_t ParentOf(std::size_t bone) { return bone % LimbLength == 0 ? 0 : bone - 1; }

/// Moves and turns every bone: first all positions, then all rotations.
Held<Clip> MakeClip(const std::string& name, std::size_t swing) {
    std::string keys;
    for (std::size_t key = 0; key < 2; ++key) {
        std::string places, turns;
        for (std::size_t bone = 0; bone < BoneCount; ++bone) {
            places += fmt::format(R"(,"{}": [0, 0.{}, 0])", bone, key + 1);
            turns += fmt::format(R"(,"{}": [{}, {}, 0])", bone, key * swing, bone);
        }
        keys += fmt::format(R"(,{{"time": 0.{}, "at": {{{}}}, "turn": {{{}}}}})", key * 5, places.substr(1),
                            turns.substr(1));
    }
    Resources::Put(name + ".clip.json",
                   fmt::format(R"({{"length": 1, "wrap": "Loop", "keys": [{}]}})", keys.substr(1)));
    return Resources::Get<Clip>(name);
}

void StartAfresh() {
    App::Reset();
    ListEngineClasses();
    App::RunFrame();
}

[[gnu::flatten]] void PoseBareSkeletons(benchmark::State& state) {
    StartAfresh();
    const Motion walk = MakeClip("Walk", 30)->GetMotion(), run = MakeClip("Run", 60)->GetMotion();
    std::array<Vec3, BoneCount> places;
    std::array<Quat, BoneCount> turns;
    std::vector<std::array<Mat4, BoneCount>> skeletons(SkeletonCount);
    const Mat4 origin(1);
    float time = 0;
    for (auto _ : state) {
        for (auto& world : skeletons) {
            time = time < 0.98f ? time + Clock::RealFrameTime() : 0;
            const auto step = static_cast<std::size_t>(time * 30);
            const float between = time * 30 - static_cast<float>(step);
            const auto sample = [&](const Motion& motion, std::size_t track) {
                return motion.Row(step)[track] + (motion.Row(step + 1)[track] - motion.Row(step)[track]) * between;
            };
            // In two passes, which is faster than one: no matrix waits for the square root of its rotation.
            for (std::size_t bone = 0; bone < BoneCount; ++bone) {
                places[bone] = sample(walk, bone) * 0.5f + sample(run, bone) * 0.5f;
                const Vec4 a = sample(walk, BoneCount + bone), b = sample(run, BoneCount + bone);
                const Vec4 turn = glm::normalize(a * 0.5f + b * (glm::dot(a, b) < 0 ? -0.5f : 0.5f));
                turns[bone] = Quat(turn.w, turn.x, turn.y, turn.z);
            }
            for (std::size_t bone = 0; bone < BoneCount; ++bone) {
                const glm::mat3 axes = glm::mat3_cast(turns[bone]);
                const Mat4& outer = bone == 0 ? origin : world[ParentOf(bone)];
                const auto turned = [&](const Vec3& v) { return outer[0] * v.x + outer[1] * v.y + outer[2] * v.z; };
                world[bone] = {turned(axes[0]), turned(axes[1]), turned(axes[2]), turned(places[bone]) + outer[3]};
            }
            benchmark::DoNotOptimize(world.data());
            benchmark::ClobberMemory();
        }
    }
}
BENCHMARK(PoseBareSkeletons);

void StepAndRead(benchmark::State& state, const std::vector<SceneObject*>& bones) {
    ClipPlayer::StepAll();
    const AllocationCounter allocations(state);
    for (auto _ : state) {
        ClipPlayer::StepAll();
        for (const SceneObject* bone : bones) benchmark::DoNotOptimize(&bone->WorldMatrix());
    }
}

/// The argument is the number of further states that are off.
void PoseSkeletons(benchmark::State& state) {
    StartAfresh();
    const Held<Clip> walk = MakeClip("Walk", 30), run = MakeClip("Run", 60);
    std::vector<SceneObject*> bones;
    for (std::size_t skeleton = 0; skeleton < SkeletonCount; ++skeleton) {
        const Ref<ClipPlayer> player = Scenes::Make("Skeleton")->Add<ClipPlayer>();
        for (std::size_t bone = 0; bone < BoneCount; ++bone) {
            SceneObject* parent = bone == 0 ? &player->Object() : bones[skeleton * BoneCount + ParentOf(bone)];
            bones.push_back(Scenes::Make(std::to_string(bone), parent).Get());
        }
        for (int idle = 0; idle < state.range(); ++idle) player->Add(walk, std::to_string(idle));
        for (const Held<Clip>& clip : {walk, run}) {
            player->Add(clip, clip->name);
            player->Blend(clip->name, 0.5f, 0);
        }
    }
    StepAndRead(state, bones);
}
BENCHMARK(PoseSkeletons)->Arg(0)->Arg(78);

/// A battle's worth of the plain figure, walking, with every bone read.
void PoseFigures(benchmark::State& state) {
    StartAfresh();
    std::vector<SceneObject*> bones;
    for (int count = 0; count < 26; ++count) {
        const Ref<SceneObject> figure = Scenes::Copy(Resources::Get<Template>("Figures/Human"));
        figure->Get<ClipPlayer>()->Play("Walk");
        std::size_t next = bones.size();
        for (bones.push_back(figure.Get()); next < bones.size(); ++next) {
            bones[next]->ForEachChild([&](SceneObject& child) { bones.push_back(&child); });
        }
    }
    StepAndRead(state, bones);
}
BENCHMARK(PoseFigures);

}  // namespace
}  // namespace engine
