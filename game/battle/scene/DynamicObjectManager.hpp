#pragma once

#include <string>
#include <vector>

#include "game/battle/scene/Elevator.hpp"
#include "game/framework/SingletonMono.hpp"

namespace game {

/// How one object of the scene stands once the cut-scene is over.
struct DynamicObjectBehavior {
    Ref<SceneObject> obj;
    bool isActive = false;
    bool isUpdatePosition = false;
    Vec3 Position;  ///< local
    bool isUpdateRotation = false;
    Vec3 Rotation;  ///< local, in degrees
    bool isEnableCollider = false;

    void Apply() const;

    static void Describe(ClassList<DynamicObjectBehavior>& it);
};

/// The objects of a battle scene that change with the battle.
class DynamicObjectManager : public SingletonMono<DynamicObjectManager> {
public:
    std::vector<DynamicObjectBehavior> dynamicObjects;
    Ref<Elevator> elevator;        ///< may be none
    Ref<SceneObject> ElevatorPos;  ///< the middle of the box in which the player is inside it
    Vec3 ElevatorSize;             ///< of that box, along the world's axes

    bool isPlayerInElevator() const;
    /// Puts the objects as they stand after the cut-scene.
    void UpdateObjectBehavior() const;

    static void Describe(ClassList<DynamicObjectManager>& it);
};

/// A scene's note on where loose objects could be scattered. No rule reads it.
class DynamicOBRandom : public Component {
public:
    std::string preFlix = "Pos";
    std::string path = "Prefab/ObjectDynamicOnScene";
    int count = 0;

    static void Describe(ClassList<DynamicOBRandom>& it);
};

}  // namespace game
