#include <atomic>
#include <chrono>
#include <filesystem>
#include <string>
#include <vector>

#include <benchmark/benchmark.h>
#include <sys/syscall.h>
#include <unistd.h>

#include "engine/assets/Files.hpp"
#include "engine/assets/Preferences.hpp"
#include "engine/core/Static.hpp"
#include "engine/core/Text.hpp"

namespace {

std::atomic<int> flushes;

int CountFlush(long call, int descriptor) {
    ++flushes;
    return static_cast<int>(syscall(call, descriptor));
}

}  // namespace

// These take the place of the C library's.
extern "C" int fsync(int descriptor) { return CountFlush(SYS_fsync, descriptor); }
extern "C" int fdatasync(int descriptor) { return CountFlush(SYS_fdatasync, descriptor); }

namespace engine {
namespace {

constexpr int EntryCount = 300;

/// In the working folder, since the temporary one is often not on a disk.
constexpr const char* Folder = "preferences-bench";

class Profile {
public:
    Profile() {
        Files::SetFolder(Folder);
        for (int entry = 0; entry < EntryCount; ++entry) keys.push_back("profileField" + ToText(entry));
        ChangeAll();
        Preferences::Flush();
    }

    ~Profile() {
        Statics::Clear();
        std::filesystem::remove_all(Folder);
    }

    void ChangeAll() {
        text = "12|7|0|33|1|250|" + ToText(++round);
        SetAll();
    }

    /// Two thirds are numbers, one third lists.
    void SetAll() const {
        for (std::size_t entry = 0; entry < keys.size(); ++entry)
            entry % 3 ? Preferences::Set(keys[entry], round) : Preferences::Set(keys[entry], text);
    }

    std::string AsOneText() const { return Join(keys, "=" + text + "\n"); }

private:
    std::vector<std::string> keys;
    std::string text;
    int round = 0;
};

double SecondsOf(const auto& work) {
    const auto start = std::chrono::steady_clock::now();
    work();
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

/// The peer writes the same entries to a file aside, flushes it, renames it and flushes the folder. The two take
/// turns, so that both meet the same disk.
void DurableWrite(benchmark::State& state) {
    Profile profile;
    double ownSeconds = 0;
    double peerSeconds = 0;
    int ownFlushes = 0;
    for (auto _ : state) {
        profile.ChangeAll();
        flushes = 0;
        const double seconds = SecondsOf(Preferences::Flush);
        state.SetIterationTime(seconds);
        ownSeconds += seconds;
        ownFlushes += flushes;
        peerSeconds += SecondsOf([&] { Files::Write("peer", profile.AsOneText()); });
    }
    state.counters["toFileAside"] = ownSeconds / peerSeconds;
    state.counters["flushes"] = benchmark::Counter(ownFlushes, benchmark::Counter::kAvgIterations);
}
BENCHMARK(DurableWrite)->UseManualTime()->Unit(benchmark::kMicrosecond);

/// What the frame's own thread pays for setting all entries and saving them.
void FrameWithASave(benchmark::State& state, bool changesAll) {
    Profile profile;
    for (auto _ : state) {
        changesAll ? profile.ChangeAll() : profile.SetAll();
        Preferences::Save();
        Preferences::EndFrame();
        state.PauseTiming();
        Preferences::Flush();
        state.ResumeTiming();
    }
}
BENCHMARK_CAPTURE(FrameWithASave, AllChanged, true)->Iterations(500)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(FrameWithASave, NoneChanged, false)->Iterations(500)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace engine
