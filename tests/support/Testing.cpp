/*
 * Gives each test a closed-off program and the means to run it frame by frame. `CutOffFromOutside`
 * seeds chance, collects warnings and errors, and makes requests fail; it runs at the start of
 * each test and again in `StartProgramAgain`, after the reset. `TakeLog` empties the collected
 * lines, and what is left at a test's end fails it.
 */
#include "tests/support/Testing.hpp"

#include <cstdlib>
#include <utility>

#include "engine/app/App.hpp"
#include "engine/app/SanitizerOptions.hpp"
#include "engine/assets/Files.hpp"
#include "engine/assets/Preferences.hpp"
#include "engine/core/Log.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/core/Random.hpp"
#include "engine/core/Text.hpp"
#include "engine/net/Net.hpp"
#include "engine/services/local/EventRecord.hpp"

namespace engine {
namespace {

std::vector<std::string>& Complaints() {
    static std::vector<std::string> lines;
    return lines;
}

void CutOffFromOutside() {
    const char* seed = std::getenv("TEST_SEED");
    // A seed that is missing or not a whole number becomes 1.
    Random::SeedRun(ParseWhole<std::uint64_t>(seed ? seed : "").value_or(1));
    Log::SetSink([](Log::Level level, std::string_view line) {
        if (level >= Log::Level::Warning) Complaints().emplace_back(line);
    });
    Net::SetStandIn([](const HttpRequest&) { return Net::Reply{.status = 0}; });
}

class FreshStart : public ::testing::EmptyTestEventListener {
    void OnTestStart(const ::testing::TestInfo&) override { CutOffFromOutside(); }

    void OnTestEnd(const ::testing::TestInfo&) override {
        // The reset comes before the log is read, so that complaints made while closing down count
        // too.
        App::Reset();
        for (const std::string& line : TakeLog()) ADD_FAILURE() << "unexpected in the log: " << line;
    }
};

}  // namespace

std::vector<std::string> TakeLog() { return std::exchange(Complaints(), {}); }

void RunFrames(int count) {
    for (int frame = 0; frame < count; ++frame) App::RunFrame();
}

void RunSeconds(double seconds) { RunFrames(Whole<int>(seconds * 60 + 0.5)); }

bool RunUntil(const std::function<bool()>& condition, int mostFrames) {
    // A condition that already holds costs no frame. It is asked once more after the loop, so
    // asking must not change its answer.
    for (int frame = 0; frame < mostFrames && !condition(); ++frame) App::RunFrame();
    return condition();
}

void StartProgramAgain() {
    const std::string folder = Files::AreKept() ? Files::Folder() : "";
    // Without a data folder the saved preferences have to be taken before the reset, and are
    // handed back after it.
    const std::vector<Preference> saved = folder.empty() ? Preferences::Saved() : std::vector<Preference>();
    App::Reset();
    CutOffFromOutside();
    if (folder.empty()) return Preferences::StartFrom(saved);
    Files::SetFolder(folder);
}

int RunAllTests(int argumentCount, char** arguments) {
    ListEngineClasses();
    EventRecord::isKept = true;
    ::testing::InitGoogleMock(&argumentCount, arguments);
    ::testing::UnitTest::GetInstance()->listeners().Append(new FreshStart);
    return RUN_ALL_TESTS();
}

}  // namespace engine
