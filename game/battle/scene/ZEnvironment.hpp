#pragma once

#include <cstdint>
#include <vector>

#include "game/battle/scene/eEnvironment.hpp"
#include "game/battle/scene/eTypeDynamicObject.hpp"
#include "game/framework/SingletonMono.hpp"

namespace engine {
class ObjectPool;
class Template;
}  // namespace engine

namespace game {

class FastCollider;

/// Places the fuel tanks, nitrogen canisters and event objects of a battle, and applies their bursts. One that was made
/// on demand has no pool, and does nothing.
class ZEnvironment : public SingletonMono<ZEnvironment> {
public:
    Ref<ObjectPool> environmentPool;
    std::vector<Ref<Template>> itemPrefabs;              ///< by `eEnvironment`; each carries a `ControlDynamicObject`
    std::vector<Ref<FastCollider>> fastColliderSpawned;  ///< the shapes of those that are out

    /// At one of the scene's positions, each in its turn; at the position of an id; at any place.
    void CreateEnvironment();
    void CreateEnvironment(std::uint16_t id);
    void CreateEnvironment(eEnvironment value, const Vec3& pos);
    /// Only while an event runs that has a quest to shoot it.
    void CreateEventObject();
    /// None for an index without a template.
    Ref<SceneObject> SpawnItem(int index, const Vec3& position, const Quat& rotation);

    /// An object has burst.
    void DestroyEnvironment(Ref<SceneObject> environment, eTypeDynamicObject typeDynamicObject);

    void Despawn(Ref<SceneObject> obj);
    Routine Despawn(Ref<SceneObject> obj, float time);
    void DespawnAll();
    bool StillHaveObjectOnMap() const;

    static void Describe(ClassList<ZEnvironment>& it);
};

}  // namespace game
