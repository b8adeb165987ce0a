#pragma once

namespace engine {

/// Keeps the list of all `Static` values that were made.
class Statics {
public:
    /// Destroys every value, the youngest first. Each is made anew at its next use.
    static void Clear();

protected:
    /// Has `Clear` call `destroy(*this)`.
    void Enlist(void (*destroy)(Statics&));

private:
    void (*destroyValue)(Statics&) = nullptr;
    Statics* older = nullptr;
};

/// A process-wide value, made at first use. It survives scene loads and the game's own restart; only `App::Reset`
/// clears it. It has no constructor to run, so it is safe as a global or a static member:
///
///     static inline Static<int> killCount;
///     static inline Static<float> spread{[] { return 1.5f; }};
template <class T>
class Static : Statics {
public:
    constexpr Static() : make([] { return T(); }) {}
    constexpr explicit Static(T (*firstValue)()) : make(firstValue) {}
    Static(const Static&) = delete;

    T& operator*() { return value ? *value : Make(); }
    T* operator->() { return &**this; }

    /// Whether the value was used since the start or the last reset.
    bool Exists() const { return value != nullptr; }

private:
    [[gnu::noinline]] T& Make() {
        value = new T(make());
        Enlist([](Statics& entry) {
            auto& self = static_cast<Static&>(entry);
            delete self.value;
            self.value = nullptr;
        });
        return *value;
    }

    T (*make)();
    T* value = nullptr;
};

}  // namespace engine
