// The two stored forms of a profile far into the game; the cloud record beside protobuf, where that is installed.
// Run it from the project's root: it reads the tables.

#include <filesystem>

#include <benchmark/benchmark.h>

#include "engine/app/App.hpp"
#include "engine/assets/Files.hpp"
#include "engine/assets/Preferences.hpp"
#include "tests/game/support/BareHub.hpp"
#include "tests/game/support/FullProfile.hpp"

#ifdef HAS_PROTOBUF
#include "bench/game/ProfilePeer.hpp"
#endif

namespace game {
namespace {

constexpr int ElementsPerCollection = 8;

/// Without a folder the preferences stay in memory.
ZSystem& FullHub(const char* folder = nullptr) {
    App::Reset();
    if (folder) Files::SetFolder(folder);
    ListEngineClasses();
    ListGameClasses();
    Log::ShowFrom(Log::Level::Warning);
    ZSystem& hub = *BareHub();
    ProfileFiller(1, ElementsPerCollection).FillLive(hub);
    hub.isDataLoadOK = true;
    return hub;
}

void LocalSave(benchmark::State& state) {
    ZSystem& hub = FullHub();
    for (auto _ : state) {
        ++hub.userData->gameMoney;
        hub.SaveGameLocal();
    }
}
BENCHMARK(LocalSave);

/// What a save in mid-battle, as when an event's quest is done, takes out of its frame. Another thread writes the file.
void FrameWithALocalSave(benchmark::State& state) {
    constexpr const char* Folder = "profile-bench";
    ZSystem& hub = FullHub(Folder);
    hub.SaveGameLocal();
    Preferences::Flush();
    for (auto _ : state) {
        ++hub.userData->gameMoney;
        hub.SaveGameLocal();
        Preferences::EndFrame();
        state.PauseTiming();
        Preferences::Flush();
        state.ResumeTiming();
    }
    App::Reset();
    std::filesystem::remove_all(Folder);
}
BENCHMARK(FrameWithALocalSave)->Iterations(500)->Unit(benchmark::kMicrosecond);

void CloudWrite(benchmark::State& state) {
    const UserData& profile = *FullHub().userData;
    for (auto _ : state) benchmark::DoNotOptimize(profile.ToBinayData());
    state.counters["bytes"] = static_cast<double>(profile.ToBinayData().size());
}
BENCHMARK(CloudWrite);

void CloudRead(benchmark::State& state) {
    UserData& profile = *FullHub().userData;
    const std::vector<std::uint8_t> record = profile.ToBinayData();
    for (auto _ : state) benchmark::DoNotOptimize(profile.ToThisByBinaryData(record));
}
BENCHMARK(CloudRead);

#ifdef HAS_PROTOBUF
void CloudWrite_Protobuf(benchmark::State& state) {
    const UserData& profile = *FullHub().userData;
    for (auto _ : state) benchmark::DoNotOptimize(peers::Write(profile));
    state.counters["bytes"] = static_cast<double>(peers::Write(profile).size());
}
BENCHMARK(CloudWrite_Protobuf);

/// The steps of `ToThisByBinaryData` that any format would need, in its order.
void TakeOver(ZSystem& hub, UserData& loaded, const BesideProfile& beside, UserData& replaced) {
    UserData& profile = *hub.userData;
    for (auto& [position, mission] : loaded.dicMission) mission.RecheckID();
    beside.CheckMods();
    loaded.SetCurPromo(beside.curPromo);
    loaded.RepairAfterLoad({.hasWoid = true, .hasNewerEndlessGuns = true});
    replaced = std::move(profile);
    profile = std::move(loaded);

    hub.lastplayinglocaltime = beside.lastPlayingTime;
    beside.ApplyMods();
    hub.ApplyMissingTypeFromData();
    hub.SetLevel(profile.level);
    hub.SetLevel_pvp(profile.level_pvp);
    profile.SetCurPromoRepeat(profile.curPromoRepeat());
    profile.abTestingManager.LoadFromRawData(beside.abTests);
    hub.LoadBoostItemToTracker("Cloud");
}

// Into a copy, as the game must: a record that is refused may change nothing.
void CloudRead_Protobuf(benchmark::State& state) {
    ZSystem& hub = FullHub();
    const std::string record = peers::Write(*hub.userData);
    UserData replaced;
    for (auto _ : state) {
        UserData loaded = *hub.userData;
        BesideProfile beside;
        if (peers::Read(record, loaded, beside)) TakeOver(hub, loaded, beside, replaced);
    }
}
BENCHMARK(CloudRead_Protobuf);
#endif

}  // namespace
}  // namespace game
