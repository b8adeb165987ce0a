#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <utility>
#include <vector>

#include "engine/core/Date.hpp"

namespace app {

/// What the command line asks for; `Help` says what each means. A text that was not given is empty.
struct Options {
    std::optional<std::int64_t> frames;
    std::string picture;
    std::string script;
    std::string digest;
    std::optional<int> battle;
    bool window = false;
    bool fast = false;
    std::optional<std::pair<int, int>> size;

    std::optional<std::uint64_t> seed;
    std::optional<engine::Date> date;  ///< UTC
    std::string data;
    bool offline = false;
    std::vector<std::pair<std::string, std::string>> settings;

    std::vector<std::string> sheet;  ///< the subjects of a contact sheet
    bool checkContent = false;
    bool help = false;

    /// Throws for what it does not understand. The message never quotes a value, which may be a key.
    static Options Parse(std::span<char* const> arguments);
    static std::string Help();

    /// Whether the run needs no player. It then has simulated clocks and device, and keeps saves only in `data`.
    bool IsAutomatic() const { return frames || !picture.empty() || !script.empty(); }
    bool HasWindow() const { return window || !IsAutomatic(); }
};

}  // namespace app
