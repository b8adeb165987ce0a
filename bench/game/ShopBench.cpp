// The gun shop with sixty guns, without drawing. Run it from the project's root.
// Goals: the first opening below 30 ms; an idle frame below 0.05 ms, with no allocation but once a countdown's second.

#include <benchmark/benchmark.h>

#include "bench/game/Boot.hpp"
#include "bench/support/Allocations.hpp"
#include "engine/core/Clock.hpp"
#include "game/battle/player/GunInfos.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/profile/UserData.hpp"
#include "game/shop/guns/ControlShop.hpp"

namespace game {
namespace {

constexpr int GunsInLargeShop = 60;

/// Throws the shop away, so that the next opening makes it anew.
void ForgetShop() {
    ControlShop::instance()->HideShop();
    ControlShop::instance()->Object().DestroyNow();
    App::RunFrame();
}

void BootWithLargeShop() {
    BootToMap();
    ForgetShop();
    const Row<ConfigWeapon> guns = ConfigManager::instance()->configItem();
    std::string rows = "header\n";
    for (auto number = static_cast<int>(guns->count()); number < GunsInLargeShop; ++number) {
        rows += fmt::format(
            "{0}\t20012\t{1}\tGun{0}\t{2}\t1|1|1|1|1\t0\t0\t0\t0\t0\tfalse\t4000\t2\t28\t0\t20013\t40\t1\t"
            "1700\t1000\tJackal\tMaterials/Metal\tGuns/Arsenal/Jackal\n",
            100 + number, 1 + number % 6, number % 3);
    }
    guns->BeginLoadAppend();
    guns->LoadFromString(rows);
    guns->EndLoadAppend();
}

/// With making the screen and its cards, which the game does while it first loads.
void ShopFirstOpening(benchmark::State& state) {
    BootWithLargeShop();
    for (auto _ : state) {
        ControlShop::ShowShop(GunInfos::MP5, false, false);
        App::RunFrame();
        state.PauseTiming();
        ForgetShop();
        state.ResumeTiming();
    }
}
BENCHMARK(ShopFirstOpening)->Unit(benchmark::kMillisecond)->Iterations(20);

void ShopIdleFrame(benchmark::State& state, bool countsDeliveryDown) {
    BootWithLargeShop();
    ZSystem& hub = *ZSystem::instance();
    hub.InventoryUpdate(GunInfos::MP5, 0);
    ControlShop::ShowShop(GunInfos::MP5, false, false);
    if (countsDeliveryDown) {
        const Date arrival = Clock::Utc() + Duration::FromSeconds(3600);
        hub.userData->upgradeDeliveryTime[GunInfos::MP5].Set(GunPartType::Ammo, arrival.steps);
        ControlShop::instance()->ShowUpgradePart(false, std::nullopt, GunPartType::Ammo);
    }
    for (int frame = 0; frame < 300; ++frame) App::RunFrame();

    const AllocationCounter allocations(state);
    for (auto _ : state) App::RunFrame();
}
BENCHMARK_CAPTURE(ShopIdleFrame, guns, false)->Unit(benchmark::kMillisecond)->Iterations(6000);
BENCHMARK_CAPTURE(ShopIdleFrame, delivery, true)->Unit(benchmark::kMillisecond)->Iterations(6000);

}  // namespace
}  // namespace game
