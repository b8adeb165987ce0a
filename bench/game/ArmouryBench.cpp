// What the hub's gun operations cost where they are asked every frame or every hit.

#include "bench/support/Allocations.hpp"
#include "engine/app/App.hpp"
#include "engine/core/Date.hpp"
#include "game/profile/UserData.hpp"
#include "game/shop/guns/GunPowerCalculator.hpp"
#include "tests/game/support/BareHub.hpp"

namespace game {
namespace {

constexpr int Pistol = 2;

// Starts each benchmark from the same state: a reset app, both sets of classes listed, default
// player data, and the pistol fully upgraded before it is equipped in slot 0.
Ref<ZSystem> PlayerWithUpgradedPistol() {
    App::Reset();
    ListEngineClasses();
    ListGameClasses();
    Log::ShowFrom(Log::Level::Warning);
    const Ref<ZSystem> hub = BareHub();
    hub->InitDataPlayerDefault();
    hub->userData->guns().At(Pistol).FullUpgrade();
    hub->EquipedItems(0, Pistol);
    return hub;
}

void EquippedGun(benchmark::State& state) {
    const Ref<ZSystem> hub = PlayerWithUpgradedPistol();
    // Asked once before the counter starts, so that work done only at the first call stays out of
    // the result.
    hub->GetCurEquipedGun(0);
    const AllocationCounter counter(state);
    for (auto _ : state) benchmark::DoNotOptimize(hub->GetCurEquipedGun(0));
}
BENCHMARK(EquippedGun);

void GunWorkedOutAnew(benchmark::State& state) {
    GunPowerCalculator calculator(Pistol, PlayerWithUpgradedPistol()->userData->guns().At(Pistol).part_levels);
    calculator.Calculate();
    const AllocationCounter counter(state);
    for (auto _ : state) {
        // The same calculator is used again each time, so its construction is not part of the
        // cost.
        calculator.Calculate();
        benchmark::DoNotOptimize(calculator.GetUpgradeRec());
    }
}
BENCHMARK(GunWorkedOutAnew);

/// The argument is the number of guns with a part on its way.
void DeliveriesOfAFrame(benchmark::State& state) {
    const Ref<ZSystem> hub = PlayerWithUpgradedPistol();
    // The delivery times are set to Date::Last, so no part arrives during the run and each call
    // finds the same number still on its way.
    for (int gun = 0; gun < state.range(0); ++gun)
        hub->userData->upgradeDeliveryTime[gun].Set(GunPartType::Muzzle, Date::Last.steps);
    hub->UpdateDeliveryTime();
    const AllocationCounter counter(state);
    for (auto _ : state) hub->UpdateDeliveryTime();
}
// The difference between 0 and 30 is what the waiting parts add to the call.
BENCHMARK(DeliveriesOfAFrame)->Arg(0)->Arg(30);

}  // namespace
}  // namespace game
