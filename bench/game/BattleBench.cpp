// The real game in the hospital's scene, HUD included, without a picture. Run it from the project's root.

#include <algorithm>
#include <chrono>

#include <malloc.h>

#include "bench/game/Boot.hpp"
#include "bench/support/Allocations.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/core/Clock.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/input/Input.hpp"
#include "engine/script/NamedValues.hpp"
#include "game/battle/BattleScripting.hpp"
#include "game/battle/GPWave.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/player/GunInfos.hpp"
#include "game/battle/player/PlayerController.hpp"

namespace game {
namespace {

constexpr int FirstBattle = 101;
constexpr int OneMinute = 3600;
constexpr int FramesBetweenGrenades = 600;

/// Replaces the first battle's waves by one that keeps so many zombies on the field for minutes.
void PutEndlessCrowd(int count) {
    // The columns are separated by tabs, and a row must have a field for each name in the header,
    // even an empty one. Six rows of 250 zombies, one for each position from 0 to 5, make 1500 in
    // a single wave; `count` goes into maxZombies.
    std::string rows =
        "ID\tMission\tWave\tAlert\tIDZombie\tNumber\tPosition\tSpeed\ttimeWaitingSpawn\tmaxZombies\ttimeDelay\t"
        "strAction\tspawnImmediately\thighlightColor\tbaseScore\tbonusForAR\n";
    for (int point = 0; point < 6; ++point)
        rows +=
            fmt::format("{}\t{}\t1\t0\t1\t250\t{}\t1\t0\t{}\t0\t\t0\t\t10\t0\n", point + 1, FirstBattle, point, count);
    Resources::Put("Config/Regions/ConfigMissionRegion_5.13.txt", rows);
}

void BootWithRifle() {
    BootToMap();
    Log::ShowFrom(Log::Level::Warning);
    const Ref<ZSystem> hub = ZSystem::instance();
    hub->InventoryUpdate(GunInfos::MP5, 0);
    hub->EquipedItems(0, GunInfos::MP5);
    // The player must outlast minutes among zombies, or the fight would end before the measurement
    // does.
    hub->isUseCheatPlayerImmortal = true;
}

void LoadFirstBattle() {
    EnterBattleById(FirstBattle);
    while (ZSystem::instance()->gameCurState() != GameState::GAME_STATE_ACTION_PHRASE) App::RunFrame();
}

void TouchUntilStarted() {
    // Both conditions have to be met: the mouse is captured and the clock is running. As long as
    // one of them fails, another touch follows, with a frame each for press and release.
    while (!Input::IsMouseCaptured() || Clock::Scale() == 0) {
        Input::Feed::Press(0, {640, 300});
        App::RunFrame();
        Input::Feed::Release(0, {640, 300});
        App::RunFrame();
    }
}

/// Aims at the nearest zombie with the fire button held.
void FightOneFrame() {
    const Ref<PlayerController> player = ZSystem::instance()->player;
    // With no target the value is none, and the player keeps the direction it had.
    if (const Value target = *NamedValues::Read("nearestChest"); !target.IsNone()) {
        const Vec3 way = glm::normalize(target.As<Vec3>() - player->mainCamera->Object().Position());
        // `way` has length 1, so the arc sine of its height is the pitch, negative for upwards,
        // and the yaw is counted from the z axis. A target straight along x gives a yaw of 90 and
        // a pitch of 0; one at 45 degrees above gives a pitch of -45.
        player->SetPlayerRotation(FromEuler(glm::degrees(Vec3(-std::asin(way.y), std::atan2(way.x, way.z), 0))));
    }
    // The key goes down only when it is not held yet, which also presses it again after
    // BattlesInARow has reset the input.
    if (!Input::IsHeld(Key::LeftMouse)) Input::Feed::KeyDown(Key::LeftMouse);
    App::RunFrame();
}

void ThrowGrenade() {
    // Both the hub and the player have a count of their own, and both are filled up before each
    // throw, so that the grenades do not run out.
    ZSystem::instance()->SetGrenadesCount(5);
    ZSystem::instance()->player->SetGrenadesCount(5);
    // Down and up are fed without a frame between them; the frame in which the game meets them is
    // that of the FightOneFrame that follows.
    Input::Feed::KeyDown(Key::G);
    Input::Feed::KeyUp(Key::G);
}

// Measures one minute of fighting against a crowd of a given size. The order matters: the table is
// replaced before the battle is loaded, the limit of the wave is raised once the loaded wave
// exists, and the crowd has to gather before the warm-up fight.
void FrameUnderFire(benchmark::State& state, int zombies, bool throwsGrenades) {
    BootWithRifle();
    PutEndlessCrowd(zombies);
    LoadFirstBattle();
    Gameplay::instance()->gamePlayWaves.front().maxZombies = zombies;  // a table can ask for 20 at most
    TouchUntilStarted();
    ZSystem::instance()->isUseCheat = true;  // only now, so that the HUD has no developer's panel
    // Waits until the field is as full as asked, but three minutes at most.
    for (int frame = 0; frame < 3 * OneMinute && Gameplay::instance()->currZombieActive < zombies; ++frame)
        App::RunFrame();
    // Warm are the zombies of the pool only when each has once fallen limp, which takes grenades.
    for (int frame = 0; frame < 4 * OneMinute; ++frame) {
        // Over four minutes this makes 24 grenades, thrown at frames 0, 600, 1200 and so on.
        if (throwsGrenades && frame % FramesBetweenGrenades == 0) ThrowGrenade();
        FightOneFrame();
    }

    std::vector<double> microseconds;
    microseconds.reserve(OneMinute);
    double onField = 0;
    const int killsBefore = Gameplay::instance()->currentZombieDestroyed;
    {
        const AllocationCounter allocations(state);
        for (auto _ : state) {
            // Thrown before the clock is read, so the call itself is missing from the median and
            // the worst time, though not from the benchmark's own. What the grenade sets off in
            // the frame is in both.
            if (throwsGrenades && microseconds.size() % FramesBetweenGrenades == 0) ThrowGrenade();
            const auto start = std::chrono::steady_clock::now();
            FightOneFrame();
            microseconds.push_back(
                std::chrono::duration<double, std::micro>(std::chrono::steady_clock::now() - start).count());
            // Summed over the frames and divided by OneMinute below, which gives the mean only as
            // long as the benchmark runs that many iterations.
            onField += Gameplay::instance()->currZombieActive;
        }
    }
    if (Gameplay::instance()->currentZombieDestroyed == killsBefore) state.SkipWithError("nobody was shot");
    std::ranges::sort(microseconds);
    state.counters["median us"] = microseconds[microseconds.size() / 2];
    state.counters["worst us"] = microseconds.back();
    state.counters["zombies"] = onField / OneMinute;
    state.counters["kills"] = Gameplay::instance()->currentZombieDestroyed - killsBefore;
}
// The first 5 is the name of the case, the second the number of zombies.
BENCHMARK_CAPTURE(FrameUnderFire, 5, 5, false)->Iterations(OneMinute)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(FrameUnderFire, 20, 20, false)->Iterations(OneMinute)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(FrameUnderFire, 80, 80, false)->Iterations(OneMinute)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(FrameUnderFire, 20 and grenades, 20, true)->Iterations(OneMinute)->Unit(benchmark::kMicrosecond);

void LoadOfTheFirstBattle(benchmark::State& state) {
    for (auto _ : state) {
        state.PauseTiming();
        // Each round boots the game anew with the timing paused, so that no load profits from the
        // one before it.
        BootWithRifle();
        state.ResumeTiming();
        LoadFirstBattle();
    }
}
BENCHMARK(LoadOfTheFirstBattle)->Iterations(5)->Unit(benchmark::kMillisecond);

/// Map, battle, map, again and again; the heap must not grow.
void BattlesInARow(benchmark::State& state) {
    BootWithRifle();
    const Ref<ZSystem> hub = ZSystem::instance();
    const auto heapMegabytes = [] {
        // The first number is the bytes in use within malloc's arenas, the second those of large
        // blocks mapped on their own. Both are needed, since neither includes the other; dividing
        // by 2^20 gives megabytes.
        return static_cast<double>(mallinfo2().uordblks + mallinfo2().hblkhd) / (1 << 20);
    };
    int battles = 0;
    for (auto _ : state) {
        LoadFirstBattle();
        TouchUntilStarted();
        // A battle lasts until it is over or for 3600 frames, whichever comes first.
        for (int frame = 0; frame < OneMinute && !Gameplay::instance()->IsOver(); ++frame) FightOneFrame();
        // FightOneFrame leaves the fire button held, and this lets go of it before the map opens.
        Input::Reset();
        hub->SwitchState(GameState::GAME_STATE_LOADING_MAP);
        while (hub->gameCurState() != GameState::GAME_STATE_MAP) App::RunFrame();
        // Sixty frames on the map let the change of state settle before the heap is looked at.
        for (int frame = 0; frame < 60; ++frame) App::RunFrame();
        // After ten battles, what is allocated once and kept should be there already, so this is
        // the value to hold against the one at the end, 190 battles later.
        if (++battles == 10) state.counters["MB after 10"] = heapMegabytes();
    }
    state.counters["MB at the end"] = heapMegabytes();
}
BENCHMARK(BattlesInARow)->Iterations(200)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace game
