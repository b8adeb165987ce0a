#pragma once

#include "engine/scene/Component.hpp"
#include "engine/scene/Template.hpp"
#include "game/Game.hpp"

namespace engine {
class ObjectPool;
}

namespace game {

class RadaObjectController;

/// Hands out the arrows that point to zombies out of view.
class Rada : public Component {
public:
    Ref<ObjectPool> radaPool;
    Held<Template> itemPrefab;  ///< of one marker

    /// Gives a target a marker, for so many seconds or, with 0, for its life.
    Ref<RadaObjectController> CreateRadaEffect(Ref<SceneObject> zombie, float despawnTimer);
    void Despawn(Ref<SceneObject> marker);

    static void Describe(ClassList<Rada>& it);

private:
    void OnStart() override;
};

}  // namespace game
