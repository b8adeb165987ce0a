#include "tests/support/Testing.hpp"

#include <utility>

#include "engine/app/App.hpp"
#include "engine/core/Log.hpp"
#include "engine/core/Numbers.hpp"

namespace engine {
namespace {

std::vector<std::string>& Complaints() {
    static std::vector<std::string> lines;
    return lines;
}

class FreshStart : public ::testing::EmptyTestEventListener {
    void OnTestStart(const ::testing::TestInfo&) override {
        Log::SetSink([](Log::Level level, std::string_view line) {
            if (level >= Log::Level::Warning) Complaints().emplace_back(line);
        });
    }

    void OnTestEnd(const ::testing::TestInfo&) override {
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
    for (int frame = 0; frame < mostFrames && !condition(); ++frame) App::RunFrame();
    return condition();
}

int RunAllTests(int argumentCount, char** arguments) {
    ListEngineClasses();
    ::testing::InitGoogleMock(&argumentCount, arguments);
    ::testing::UnitTest::GetInstance()->listeners().Append(new FreshStart);
    return RUN_ALL_TESTS();
}

}  // namespace engine
