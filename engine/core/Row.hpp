#pragma once

#include <cstddef>
#include <string_view>
#include <type_traits>

#include "engine/core/TypeName.hpp"

namespace engine {

[[noreturn]] void FailEmptyRow(std::string_view typeName);

/// Points to a record of a table or of the profile, which have stable addresses and are shared, not copied.
/// It may be none: test it with `if (row)`; using an empty one throws.
template <class T>
class Row {
public:
    Row() = default;
    Row(std::nullptr_t) {}
    Row(T* target) : record(target) {}
    Row(T& target) : record(&target) {}

    template <class Other, class = std::enable_if_t<std::is_convertible_v<Other*, T*>>>
    Row(const Row<Other>& other) : record(other.Get()) {}

    T* operator->() const {
        if (!record) [[unlikely]]
            FailEmptyRow(TypeName<T>());
        return record;
    }
    T& operator*() const { return *operator->(); }
    explicit operator bool() const { return record != nullptr; }

    /// The record, or null.
    T* Get() const { return record; }

    bool operator==(const Row&) const = default;

private:
    T* record = nullptr;
};

}  // namespace engine
