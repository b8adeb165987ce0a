#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// The base of a component that makes itself `T::instance()` when it is created, unless another one already is.
/// A class that overrides `OnCreate` calls this one's too.
template <class T>
class ManualSingletonMono : public Component {
public:
    /// None before the first was created, and after it is gone. Never searches and never makes one.
    static Ref<T> instance() { return *registered; }
    static void SetInstance(Ref<T> chosen) { *registered = chosen; }

protected:
    void OnCreate() override {
        if (!instance()) SetInstance(static_cast<T*>(this));
    }

private:
    static inline Static<Ref<T>> registered;
};

}  // namespace game
