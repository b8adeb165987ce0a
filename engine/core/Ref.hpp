#pragma once

#include <cstddef>
#include <cstdint>
#include <functional>
#include <string>
#include <string_view>
#include <type_traits>

#include "engine/core/TypeName.hpp"

namespace engine {

class Tracked;

/// A `Ref` of any type: the slot of its target, and which of that slot's tenants is meant.
class AnyRef {
public:
    /// The target, or null when it is gone.
    [[gnu::always_inline]] Tracked* Target() const { return IsAlive() ? slots[slot].tenant : nullptr; }
    [[gnu::always_inline]] explicit operator bool() const { return IsAlive(); }

    /// Tells targets apart, also after they are gone.
    std::uint64_t Id() const { return std::uint64_t{generation} << 32 | slot; }

protected:
    struct Slot {
        Tracked* tenant;
        std::uint32_t generation;
        std::uint32_t nextFree;
    };

    [[gnu::always_inline]] bool IsAlive() const { return slots[slot].generation == generation; }
    [[noreturn]] void FailEmpty(std::string_view typeName) const;

    // A fixed table needs no set-up or tear-down and saves a load in each check; untouched pages cost no memory.
    static constexpr std::uint32_t SlotCount = 1 << 20;
    static Slot slots[SlotCount];

    // Slot 0 is never let and stays at generation 0, so an empty reference fails the same test as a stale one.
    std::uint32_t slot = 0;
    std::uint32_t generation = 1;

    friend class Tracked;
};

/// The base of everything that a `Ref` can point to or that can own a handler. It must be the first base.
class Tracked {
public:
    Tracked();
    /// A copy is another thing: references to the original do not reach it.
    Tracked(const Tracked&) : Tracked() {}
    Tracked& operator=(const Tracked&) { return *this; }
    virtual ~Tracked() { Expire(); }

    /// How a log line names this thing.
    virtual std::string LogName() const;

protected:
    /// Makes every reference read none from now on, although the memory is still there.
    void Expire();

private:
    /// The name of this thing's listed field at `address`, or nothing.
    virtual std::string_view FieldAt(const void* /*address*/) const { return {}; }

    AnyRef self;

    friend class AnyRef;
    template <class>
    friend class Ref;
};

/// Points to an object, component, asset or other `Tracked` thing, and reads as none once that is gone.
/// Whatever outlives the current call holds one of these, never a bare pointer. Test it with `if (ref)`; using an
/// empty one throws. Eight bytes, trivially copyable, fit as a map key; `T` need be complete only where it is used.
template <class T>
class Ref : public AnyRef {
public:
    using Pointee = T;

    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* target) {
        if (target) AnyRef::operator=(static_cast<const Tracked*>(target)->self);
    }
    Ref(T& target) : Ref(&target) {}

    template <class Derived, class = std::enable_if_t<std::is_convertible_v<Derived*, T*>>>
    Ref(const Ref<Derived>& other) : AnyRef(other) {}

    [[gnu::always_inline]] T* operator->() const {
        if (!IsAlive()) [[unlikely]]
            FailEmpty(TypeName<T>());
        return static_cast<T*>(slots[slot].tenant);
    }
    [[gnu::always_inline]] T& operator*() const { return *operator->(); }

    /// The target for the length of the current call, or null.
    [[gnu::always_inline]] T* Get() const { return static_cast<T*>(Target()); }

    /// The same target as another class; none when it is not of that class.
    template <class Other>
    Ref<Other> As() const {
        return dynamic_cast<Other*>(Target());
    }

    /// Two references are equal when they were made for the same target. One that is gone equals `nullptr`.
    template <class Other>
    bool operator==(const Ref<Other>& other) const {
        return Id() == other.Id();
    }
    bool operator==(const T* target) const { return Get() == target; }
    bool operator<(const Ref& other) const { return Id() < other.Id(); }
};

}  // namespace engine

template <class T>
struct std::hash<engine::Ref<T>> {
    std::size_t operator()(const engine::Ref<T>& ref) const noexcept { return ref.Id(); }
};
