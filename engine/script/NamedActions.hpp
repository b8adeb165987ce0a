#pragma once

#include <functional>
#include <string>
#include <string_view>

namespace engine {

/// What scripts can have done by name, with `do NAME [ARGUMENT]`. The engine gives "logMemory"; the game adds its own
/// when it starts.
class NamedActions {
public:
    /// Replaces one of the same name. The argument is empty when the script gives none; a failure throws.
    static void Add(std::string name, std::function<void(const std::string& argument)> act);

    /// Throws for a name that nobody added.
    static void Do(std::string_view name, const std::string& argument);
};

}  // namespace engine
