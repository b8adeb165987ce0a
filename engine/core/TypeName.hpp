#pragma once

#include <string_view>

namespace engine {

/// The plain name of a type, without its namespaces: "Label". The type need not be complete.
template <class T>
constexpr std::string_view TypeName() {
    std::string_view name = __PRETTY_FUNCTION__;
    name.remove_prefix(name.find("T = ") + 4);
    name = name.substr(0, name.find_first_of(";]"));
    const std::size_t scope = name.rfind("::", name.find('<'));
    return scope == std::string_view::npos ? name : name.substr(scope + 2);
}

}  // namespace engine
