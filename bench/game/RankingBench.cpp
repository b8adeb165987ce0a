// A season's leaderboard with 500 entries, without drawing. Run it from the project's root.
// Goals: built within 20 ms; an idle frame with 30 badges below 5 µs more than without, and no allocation.

#include <benchmark/benchmark.h>

#include "bench/game/Boot.hpp"
#include "bench/support/Allocations.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/scene/Scenes.hpp"
#include "game/seasons/Season.hpp"
#include "game/seasons/badges/PvPRankInfo.hpp"
#include "game/seasons/ranking/GlobalRankingUI.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

// Copying the template and filling in the entries happen once, ahead of the loop, so only the
// building of the list is timed.
void LeaderboardIsBuilt(benchmark::State& state) {
    constexpr int Entries = 500;
    BootToMap();
    Season::Of(RegionMissionType::WorldOps).id = 1;
    const Ref<SceneObject> object = Scenes::Copy(Resources::Get<Template>("Prefab/UI/Seasons/GlobalRanking"),
                                                 GuiManager::instance()->_UIcamera->Object());
    const Ref<GlobalRankingUI> list = object->Get<GlobalRankingUI>();
    list->regionMissionType = RegionMissionType::WorldOps;
    list->RankingData_User = KRankingData::OfPlayer("Me", "DE", 700, 1234);
    // Scores fall from 59,999 at rank 1 to 59,500 at rank 500, so the entries arrive in order and
    // without ties.
    for (int rank = 1; rank <= Entries; ++rank)
        list->RankingData_Group.push_back({fmt::format("Rival {}", rank), "DE", "", rank, 60'000 - rank});
    for (auto _ : state) {
        // Comes before each `Init`, the first included, so that all rounds go through the same
        // steps.
        list->RequestReInit();
        list->Init();
    }
}
BENCHMARK(LeaderboardIsBuilt)->Unit(benchmark::kMillisecond);

// The two runs differ only in the call of `Show`, so the price of the badges is the difference of
// their times.
void IdleFrame(benchmark::State& state, bool hasBadges) {
    BootToMap();
    if (hasBadges) GuiManager::instance()->pvpRankInfo()->Show();
    // Lets the work of booting and showing pass before times and allocations are counted.
    for (int frame = 0; frame < 120; ++frame) App::RunFrame();
    const AllocationCounter allocations(state);
    for (auto _ : state) App::RunFrame();
}
BENCHMARK_CAPTURE(IdleFrame, WithoutBadges, false)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(IdleFrame, WithBadges, true)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace game
