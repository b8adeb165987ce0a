#include "tests/support/Testing.hpp"

#include <utility>

#include "engine/core/Log.hpp"
#include "engine/core/Static.hpp"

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
        Statics::Clear();
        for (const std::string& line : TakeLog()) ADD_FAILURE() << "unexpected in the log: " << line;
    }
};

}  // namespace

std::vector<std::string> TakeLog() { return std::exchange(Complaints(), {}); }

int RunAllTests(int argumentCount, char** arguments) {
    ::testing::InitGoogleMock(&argumentCount, arguments);
    ::testing::UnitTest::GetInstance()->listeners().Append(new FreshStart);
    return RUN_ALL_TESTS();
}

}  // namespace engine
