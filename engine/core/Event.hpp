#pragma once

#include <array>
#include <cstring>

#include "engine/core/Handler.hpp"
#include "engine/core/Recycling.hpp"

namespace engine {

/// The list of handlers of an `Event`, whatever its arguments.
class EventBase {
public:
    EventBase() = default;
    /// Handlers belong to the event that they were added to: a copy starts without any.
    EventBase(const EventBase&) {}
    EventBase& operator=(const EventBase&) { return *this; }

    void Clear();
    /// Whether a raise would call nobody.
    bool IsEmpty() const;

protected:
    struct Entry {
        AnyRef owner;
        bool isOwned = false;
        void (*thunk)() = nullptr;                 ///< knows the types of owner and function; null when removed
        std::array<std::uintptr_t, 2> function{};  ///< the bytes of a pointer to a method or function

        bool IsLive() const { return thunk && (!isOwned || owner); }
    };

    void Append(const Entry& entry);
    void RemoveLast(const Entry& entry);
    void ForgetDead();

    RecycledVector<Entry> entries;
    int raising = 0;  ///< how many raises are under way; entries keep their places until the last one ends
};

/// Tells any number of handlers that something happened: `hub->levelChanged.Add(this, &Hud::ShowLevel)`.
///
/// A handler is a method of a `Tracked` owner, or a static function; lambdas cannot be compared, so events take
/// none. It may take fewer arguments than the event has. Owners that are gone are forgotten, so nobody has to
/// unsubscribe; inactive ones are called. An exception ends only the handler that it happened in.
template <class... Args>
class Event : public EventBase {
public:
    /// Added twice means called twice.
    template <class... Who>
    void Add(Who... handler) {
        Append(EntryOf(handler...));
    }

    /// Leaves one copy of the handler, at the end: an equal one goes first.
    template <class... Who>
    void AddSingle(Who... handler) {
        Remove(handler...);
        Add(handler...);
    }

    /// Takes off the last equal handler; an absent one is no error.
    template <class... Who>
    void Remove(Who... handler) {
        RemoveLast(EntryOf(handler...));
    }

    /// Calls the handlers in order of adding. One added meanwhile is called next time; one removed is not called.
    void Raise(Args... arguments) {
        ++raising;
        bool metDead = false;
        for (std::size_t index = 0, count = entries.size(); index < count; ++index) {
            const Entry& entry = entries[index];
            if (!entry.IsLive()) {
                metDead = true;
                continue;
            }
            Guarded(entry.owner, "event handler", [&] { reinterpret_cast<Thunk>(entry.thunk)(entry, arguments...); });
        }
        --raising;
        if (metDead) ForgetDead();
    }

private:
    using Thunk = void (*)(const Entry&, Args&...);

    template <class Function>
    static Entry Pack(Function function, Thunk thunk) {
        static_assert(std::is_member_function_pointer_v<Function> || std::is_pointer_v<Function>,
                      "an event takes a method or a static function");
        Entry entry{.thunk = reinterpret_cast<void (*)()>(thunk)};
        std::memcpy(entry.function.data(), &function, sizeof function);
        return entry;
    }

    template <class Function>
    static Function Unpack(const Entry& entry) {
        Function function;
        std::memcpy(&function, entry.function.data(), sizeof function);
        return function;
    }

    template <class Function>
    static Entry EntryOf(Function function) {
        return Pack(function, [](const Entry& entry, Args&... arguments) {
            const auto called = Unpack<Function>(entry);
            CallWithLeading(called, arguments...);
        });
    }

    template <class Owner, class Holder, class Signature>
    static Entry EntryOf(Owner owner, Signature Holder::*method) {
        Entry packed = Pack(method, [](const Entry& entry, Args&... arguments) {
            const auto called = Unpack<Signature Holder::*>(entry);
            auto* self = static_cast<Holder*>(entry.owner.Target());
            CallWithLeading(called, self, arguments...);
        });
        packed.owner = Ref<Holder>(OwnerRef(owner));
        packed.isOwned = true;
        return packed;
    }
};

}  // namespace engine
