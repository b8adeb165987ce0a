// The dearest shot there is, through the boxes of 20 zombies in a row and past every one of their capsules, beside a
// bare loop over the same capsules laid out in one array. The bones stand still for both, as they do between the
// pellets of a shot. Then what a zombie's fall costs.

#include "bench/game/Boot.hpp"
#include "bench/support/Allocations.hpp"
#include "engine/physics/Hit.hpp"
#include "game/battle/BattleScripting.hpp"
#include "game/battle/hits/FastCollider.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/body/ZombieRagdoll.hpp"
#include "game/battle/zombies/pool/ZombiePoolManager.hpp"
#include "game/framework/MathfEx.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/loading/LoadingManager.hpp"

namespace game {
namespace {

constexpr int FirstBattle = 101;
constexpr int Drifter = 1;
constexpr int ZombieCount = 20;
constexpr int PenetrateLimit = 100;
/// High above the scene, so that no wall is in the way.
constexpr Vec3 HeadOfRow{0, 200, 0};
constexpr Vec3 Muzzle = HeadOfRow + Vec3(0.48f, 0.3f, -5);
constexpr Vec3 EndOfShot = Muzzle + Vec3(0, 0, 100);

std::vector<Ref<ZombieBase>> LineUpZombies() {
    BootToMap();
    EnterBattleById(FirstBattle);
    LoadingManager::instance()->isReviewZombies = false;
    while (!ZSystem::instance()->isGameStarted) App::RunFrame();

    std::vector<Ref<ZombieBase>> row;
    for (int index = 0; index < ZombieCount; ++index) {
        row.push_back(ZSystem::instance()
                          ->zombilePool->SpawnZombieType(ZombieModel::Homeless, Drifter, {}, true, 1)
                          ->Get<ZombieBase>());
        row.back()->StartAction(AppearanceType::Normal, {0, 0, 10}, 0);
    }
    while (!row.back()->IsActing()) App::RunFrame();
    Vec3 place = HeadOfRow;
    for (const Ref<ZombieBase> zombie : row) {
        zombie->Object().SetLocalPose(place, {});
        place.z += 2;
    }
    return row;
}

/// The argument is the shot's radius in hundredths.
void ShotPastTwentyZombies(benchmark::State& state) {
    LineUpZombies();
    const float radius = static_cast<float>(state.range()) / 100;
    std::vector<Hit> rough;
    std::vector<BulletHit> hits;
    ZUtil::GetZombieColForGun(Muzzle, EndOfShot, radius, rough);
    {
        const AllocationCounter allocations(state);
        for (auto _ : state) {
            ZUtil::GetZombieColForGun(Muzzle, EndOfShot, radius, rough);
            ZUtil::GetZombiePartColForGun(Muzzle, EndOfShot, rough, radius, PenetrateLimit, true, hits);
        }
    }
    if (rough.size() != ZombieCount || !hits.empty())
        state.SkipWithError("the shot must meet every box and no capsule");
}
BENCHMARK(ShotPastTwentyZombies)->Arg(0)->Arg(5)->Iterations(100'000);

void BareLoopOverTheirCapsules(benchmark::State& state) {
    struct Capsule {
        Vec3 from, to;
        float radius;
    };
    std::vector<Capsule> capsules;
    for (const Ref<ZombieBase> zombie : LineUpZombies()) {
        for (const Ref<FastCollider> shape : zombie->fastColliders) {
            for (const FastColliderNode& node : shape->colliderNodes)
                capsules.push_back({node.GetWorldFirstPt(), node.GetWorldLastPt(), node.GetWorldRadius()});
        }
    }
    Vec3 from = Muzzle, to = EndOfShot;
    for (auto _ : state) {
        benchmark::DoNotOptimize(from);
        benchmark::DoNotOptimize(to);
        int touched = 0;
        for (const Capsule& capsule : capsules) {
            Vec3 onShot, onAxis;
            touched += MathfEx::SqrDistanceSegmentToSegment(from, to, capsule.from, capsule.to, onShot, onAxis) <
                       capsule.radius * capsule.radius;
        }
        benchmark::DoNotOptimize(touched);
    }
    state.counters["capsules"] = static_cast<double>(capsules.size());
}
BENCHMARK(BareLoopOverTheirCapsules)->Iterations(100'000);

void BuildAndTakeDownRagdoll(benchmark::State& state) {
    const Ref<ZombieBase> zombie = LineUpZombies().front();
    for (auto _ : state) {
        ZombieRagdoll ragdoll(*zombie, RagdollBoneType::HumanBone);
        ragdoll.CreateRagdoll();
        ragdoll.Cleanup();
    }
}
BENCHMARK(BuildAndTakeDownRagdoll)->Iterations(1'000);

}  // namespace

}  // namespace game
