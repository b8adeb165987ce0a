#pragma once

#include <algorithm>

namespace game {

/// Whether some element of the list equals `value`.
template <class Value, class List>
bool IsAmong(const Value& value, const List& list) {
    return std::find(list.begin(), list.end(), value) != list.end();
}

}  // namespace game
