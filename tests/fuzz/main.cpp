// fuzz                             lists the targets
// fuzz NAME FOLDER [-OPTION...]    adds its seeds to the folder and searches from there, by libFuzzer's options
// fuzz NAME FILE                   plays one input again

#include <cstdlib>
#include <filesystem>
#include <fstream>

#include "engine/app/App.hpp"
#include "engine/core/Log.hpp"
#include "game/Game.hpp"
#include "tests/fuzz/Targets.hpp"

extern "C" {
int LLVMFuzzerRunDriver(int* argumentCount, char*** arguments, int (*take)(const std::uint8_t*, std::size_t));
int __sanitizer_install_malloc_and_free_hooks(void (*taken)(void*, std::size_t), void (*freed)(void*));
std::size_t __sanitizer_get_allocated_size(void* block);
}

namespace game {
namespace {

struct NamedTarget {
    std::string_view name;
    std::unique_ptr<FuzzTarget> (*make)();
};

constexpr NamedTarget Targets[] = {
    {"tagged-record", FuzzTaggedRecord},
    {"cloud-profile", FuzzCloudProfile},
    {"saved-texts", FuzzSavedTexts},
    {"bundle-list", FuzzBundleList},
    {"configuration-reply", FuzzConfigurationReply},
    {"gift-code-reply", FuzzGiftCodeReply},
    {"time-reply", FuzzTimeReply},
    {"season-reply", FuzzSeasonReply},
    {"event-texts", FuzzEventTexts},
    {"model", FuzzModel},
    {"pvp-bots", FuzzPvPBots},
};

FuzzTarget* target = nullptr;
/// None between inputs, when it is libFuzzer that allocates.
thread_local std::int64_t* bytesLeft = nullptr;

void CountTaken(void*, std::size_t size) {
    if (!bytesLeft || (*bytesLeft -= static_cast<std::int64_t>(size)) >= 0) return;
    bytesLeft = nullptr;
    Require(false, "memory stays within a fixed multiple of the input");
}

void CountFreed(void* block) {
    if (bytesLeft) *bytesLeft += static_cast<std::int64_t>(__sanitizer_get_allocated_size(block));
}

int TakeInput(const std::uint8_t* bytes, std::size_t size) {
    std::int64_t allowance = target->FreeBytes() + target->MemoryFactor() * static_cast<std::int64_t>(size);
    bytesLeft = &allowance;
    target->Take({reinterpret_cast<const char*>(bytes), size});
    bytesLeft = nullptr;
    return 0;
}

/// The engine logs an exception and goes on, which would hide it.
void FailOnErrorsInLog() {
    Log::SetSink([](Log::Level level, std::string_view line) {
        if (level == Log::Level::Error && !(target && target->IsRefusal(line)))
            Require(false, fmt::format("no error is logged, but: {}", line));
    });
}

/// Taking them also loads the tables and screens that are made at first use, which no input should be charged for.
void PlantSeeds(const std::filesystem::path& folder) {
    int number = 0;
    for (const std::string& seed : target->Seeds()) {
        target->Take(seed);
        if (std::filesystem::is_directory(folder))
            std::ofstream(folder / fmt::format("seed-{}", ++number), std::ios::binary) << seed;
    }
}

int Search(const NamedTarget& chosen, int argumentCount, char** arguments) {
    ListEngineClasses();
    ListGameClasses();
    FailOnErrorsInLog();
    target = chosen.make().release();  // libFuzzer ends the process itself
    PlantSeeds(arguments[1]);
    std::atexit(App::Reset);
    __sanitizer_install_malloc_and_free_hooks(CountTaken, CountFreed);
    return LLVMFuzzerRunDriver(&argumentCount, &arguments, TakeInput);
}

}  // namespace

void Require(bool isKept, std::string_view promise) {
    if (isKept) return;
    fmt::print(stderr, "Broken promise: {}\n", promise);
    std::abort();
}

}  // namespace game

int main(int argumentCount, char** arguments) {
    for (const game::NamedTarget& named : game::Targets) {
        if (argumentCount == 1) fmt::print("{}\n", named.name);
        if (argumentCount > 2 && named.name == arguments[1]) return Search(named, argumentCount - 1, arguments + 1);
    }
    if (argumentCount == 1) return EXIT_SUCCESS;
    fmt::print(stderr, "Usage: fuzz [NAME FOLDER|FILE [-OPTION...]]\n");
    return EXIT_FAILURE;
}
