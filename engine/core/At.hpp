#pragma once

#include <cstddef>

namespace engine {

/// `list[index]` for an index with a sign, such as a drawn one. Here as there, the tests' build checks the range.
template <class List>
constexpr decltype(auto) At(List&& list, std::ptrdiff_t index) {
    return list[static_cast<std::size_t>(index)];
}

}  // namespace engine
