#pragma once

#include "engine/scene/Scenes.hpp"
#include "game/Game.hpp"

namespace game {

/// The base of a manager in the scene that is reached by `T::instance()`. It does not keep the object across scene
/// loads: a manager that must survive them says so in its own `OnCreate`.
template <class T>
class SingletonMono : public Component {
public:
    /// A class that only a scene may supply declares this anew as false.
    static constexpr bool IsMadeOnDemand = true;

    /// The one found before, else the first on an active object, else a new one on an object "[@ClassName]".
    /// None when it would have to be made and may not be, or while a scene is closing.
    static Ref<T> instance() {
        if (!*singleton) *singleton = T::IsMadeOnDemand ? Scenes::Single<T>() : Scenes::Existing<T>();
        return *singleton;
    }

    /// Whether `instance` has found one that still lives. Never searches and never makes one.
    static bool IsInstanceValid() { return static_cast<bool>(*singleton); }

private:
    static inline Static<Ref<T>> singleton;
};

}  // namespace game
