#pragma once

#include <string_view>

#include "engine/core/Value.hpp"

namespace engine {

/// What a stand-in remembers between runs: a file of the data folder, with a line of JSON below its check sum.
class StateFile {
public:
    static constexpr std::string_view DamagedEnding = ".damaged";

    constexpr explicit StateFile(std::string_view fileName) : name(fileName) {}

    /// None when there is no file. A damaged one counts as none: it is logged, and set aside under `DamagedEnding`.
    Value Read() const;
    /// Replaces the file whole or not at all, and answers which.
    bool Write(const Value& state) const;

private:
    std::string_view name;
};

}  // namespace engine
