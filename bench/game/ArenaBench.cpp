// The shipped arena with ten bots and the player, HUD included, without a picture. Run it from the project's root.

#include <algorithm>
#include <chrono>

#include "bench/game/Boot.hpp"
#include "bench/support/Allocations.hpp"
#include "engine/assets/Bundle.hpp"
#include "engine/input/Input.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/loading/LoadingManager.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/seasons/arena/ArenaScripting.hpp"
#include "game/seasons/arena/BattlePlayer.hpp"
#include "game/seasons/fight/PVPRespawnUI.hpp"
#include "game/ui/GuiManager.hpp"
#include "standins/servers/Cdn.hpp"

namespace game {
namespace {

constexpr int OneMinute = 3600;

Ref<Bundle> ShippedBundle(const std::string& file) {
    standins::Cdn cdn;
    const std::string bytes = cdn.File(file, {}).value();
    return Bundle::Open(file, {bytes.begin(), bytes.end()});
}

// Goes from the map into a made-up fight. Both bundles are put in their places before the fight
// begins; then frames run until the action phase is reached, and touches follow until the game
// counts as started.
void BootToArena() {
    BootToMap();
    Log::ShowFrom(Log::Level::Warning);
    *BundleUtil::pvpBundles = ShippedBundle("PVP_Bundles.qmobj");
    *BundleUtil::pvpScene = ShippedBundle("Harbour.qmobj");
    BeginMadeUpFight(10);
    while (ZSystem::instance()->gameCurState() != GameState::GAME_STATE_ACTION_PHRASE) App::RunFrame();
    while (!ZSystem::instance()->isGameStarted) {
        // Press and release get a frame each, so that the game can see the finger down before it
        // is up again.
        Input::Feed::Press(0, {640, 300});
        App::RunFrame();
        Input::Feed::Release(0, {640, 300});
        App::RunFrame();
    }
}

// Adds up the kills of all fighters since the fight began. ArenaFrame uses only the difference
// between two calls, so those of the warm-up drop out.
int Kills() {
    int kills = 0;
    for (const Ref<BattlePlayer> fighter : Gameplay::instance()->GetBattlePlayers()) kills += fighter->killCount;
    return kills;
}

/// Keeps the score board on show, which closes by itself after ten seconds.
void RunFrame(int frame) {
    // A call every 300 frames comes well before the ten seconds are over, at 60 frames a second
    // after five.
    if (frame % 300 == 0) GuiManager::instance()->pvpRespawnUI()->Show();
    App::RunFrame();
}

/// A frame of the fight, with the score board over it.
void ArenaFrame(benchmark::State& state) {
    BootToArena();
    for (int frame = 0; frame < OneMinute; ++frame) RunFrame(frame);

    std::vector<double> microseconds;
    // Room for as many entries as the benchmark has iterations, so that push_back does not
    // allocate while allocations are being counted. The two numbers must change together.
    microseconds.reserve(OneMinute);
    const int killsBefore = Kills();
    {
        const AllocationCounter allocations(state);
        for (auto _ : state) {
            const auto start = std::chrono::steady_clock::now();
            // The number of frames measured so far serves as the frame's number, so the score
            // board is shown again in the first measured frame.
            RunFrame(static_cast<int>(microseconds.size()));
            microseconds.push_back(
                std::chrono::duration<double, std::micro>(std::chrono::steady_clock::now() - start).count());
        }
    }
    // A fight without a kill would give times for something other than the fight meant here, so it
    // counts as an error.
    if (Kills() == killsBefore) state.SkipWithError("nobody was shot");
    std::ranges::sort(microseconds);
    // Of 3600 sorted times this is the one at index 1800, the upper of the two in the middle.
    state.counters["median us"] = microseconds[microseconds.size() / 2];
    state.counters["worst us"] = microseconds.back();
    state.counters["kills"] = Kills() - killsBefore;
}
BENCHMARK(ArenaFrame)->Iterations(OneMinute)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace game
