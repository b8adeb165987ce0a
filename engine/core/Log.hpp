#pragma once

#include <functional>
#include <string_view>

#include <fmt/core.h>

namespace engine {

/// The log: one line for each message, formatted only when its level is shown. Main thread only.
/// No line may hold a secret, a receipt or an account id; outside texts are values, never the format.
class Log {
public:
    enum class Level { Debug, Info, Warning, Error };
    using Sink = std::function<void(Level, std::string_view line)>;

    template <class... Args>
    static void Debug(fmt::format_string<Args...> format, Args&&... values) {
        if (Shows(Level::Debug)) Write(Level::Debug, format, fmt::make_format_args(values...));
    }

    template <class... Args>
    static void Info(fmt::format_string<Args...> format, Args&&... values) {
        Write(Level::Info, format, fmt::make_format_args(values...));
    }

    template <class... Args>
    static void Warning(fmt::format_string<Args...> format, Args&&... values) {
        Write(Level::Warning, format, fmt::make_format_args(values...));
    }

    template <class... Args>
    static void Error(fmt::format_string<Args...> format, Args&&... values) {
        Write(Level::Error, format, fmt::make_format_args(values...));
    }

    /// A warning that would repeat every frame: the same line is written only the first time.
    template <class... Args>
    static void Once(fmt::format_string<Args...> format, Args&&... values) {
        WriteOnce(Level::Warning, format, fmt::make_format_args(values...));
    }

    /// Whether lines of this level are written. At rest all but `Debug` are.
    static bool Shows(Level level);
    static void ShowFrom(Level lowest);

    /// Sends the lines somewhere else than to the standard error stream; none goes back to that.
    static void SetSink(Sink sink);
    /// Writes a line to that stream, for a sink that only listens in.
    static void Print(Level level, std::string_view line);

private:
    static void Write(Level level, fmt::string_view format, fmt::format_args values);
    static void WriteOnce(Level level, fmt::string_view format, fmt::format_args values);
};

}  // namespace engine
