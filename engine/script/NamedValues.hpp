#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Value.hpp"

namespace engine {

/// What scripts can check by name. The engine gives "frame" and "scene"; the game adds its own when it starts.
class NamedValues {
public:
    /// Replaces one of the same name. `read` gives a number, a flag or a text, or none while there is no such thing;
    /// it must change nothing.
    static void Add(std::string name, std::function<Value()> read);

    /// No answer for a name that nobody added.
    static std::optional<Value> Read(std::string_view name);
    /// Sorted.
    static std::vector<std::string> Names();
};

}  // namespace engine
