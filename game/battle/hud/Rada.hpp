#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// The markers that point to zombies out of view.
class Rada : public Component {
public:
    /// Gives a zombie a marker, for so many seconds or, with 0, for its life.
    void CreateRadaEffect(Ref<SceneObject> /*zombie*/, float /*despawnTimer*/) { PENDING("marks a zombie"); }

    static void Describe(ClassList<Rada>&) {}
};

}  // namespace game
