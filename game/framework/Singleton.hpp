#pragma once

#include "engine/core/Ref.hpp"
#include "game/Game.hpp"

namespace game {

/// The base of a plain object of which the program has one. It survives scene loads and the game's restart.
template <class T>
class Singleton : public Tracked {
public:
    /// Never none: the first call makes it, so its constructor must not ask for it.
    static Ref<T> instance() { return *singleton; }

    Singleton(const Singleton&) = delete;

protected:
    Singleton() = default;

private:
    static inline Static<T> singleton;
};

}  // namespace game
