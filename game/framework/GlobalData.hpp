#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// Keeps its object across scene loads. Of the objects with one name only the first lives; a later one goes at once.
class GlobalData : public Component {
public:
    /// Forgets the names, so that the next object of each is kept again. Destroys nothing.
    static void Clear();

private:
    void OnCreate() override;
};

}  // namespace game
