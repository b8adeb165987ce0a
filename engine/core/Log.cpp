#include "engine/core/Log.hpp"

#include <algorithm>
#include <array>
#include <cstdio>
#include <string>
#include <unordered_set>

#include "engine/core/Static.hpp"

namespace engine {
namespace {

constexpr std::array LevelNames{"debug", "info", "warning", "error"};

/// Lines may hold values from outside, so the memory of what was said must have an end.
constexpr std::size_t MostRememberedLines = 4096;

struct Logging {
    Log::Level lowest = Log::Level::Info;
    Log::Sink sink;
    std::unordered_set<std::string> said;
};
Static<Logging> logging;

void Emit(Log::Level level, std::string line) {
    std::ranges::replace_if(
        line, [](char letter) { return letter == '\n' || letter == '\r' || letter == '\x1b'; }, ' ');
    if (logging->sink) return logging->sink(level, line);
    Log::Print(level, line);
}

}  // namespace

// Not fmt::print, which throws when the terminal is gone: the last save must not fail for want of a log.
void Log::Print(Level level, std::string_view line) {
    std::fputs(fmt::format("{}: {}\n", LevelNames.at(static_cast<std::size_t>(level)), line).c_str(), stderr);
}

bool Log::Shows(Level level) { return level >= logging->lowest; }

void Log::ShowFrom(Level lowest) { logging->lowest = lowest; }

void Log::SetSink(Sink sink) { logging->sink = std::move(sink); }

void Log::Write(Level level, fmt::string_view format, fmt::format_args values) {
    if (Shows(level)) Emit(level, fmt::vformat(format, values));
}

void Log::WriteOnce(Level level, fmt::string_view format, fmt::format_args values) {
    if (!Shows(level)) return;
    if (logging->said.size() >= MostRememberedLines) logging->said.clear();
    const auto [line, isNew] = logging->said.insert(fmt::vformat(format, values));
    if (isNew) Emit(level, *line);
}

}  // namespace engine
