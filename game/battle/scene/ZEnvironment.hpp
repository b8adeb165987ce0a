#pragma once

#include <cstdint>
#include <vector>

#include "game/framework/SingletonMono.hpp"

namespace engine {
class ObjectPool;
}

namespace game {

class FastCollider;

/// Places the fuel tanks, nitrogen canisters and event objects of a battle.
class ZEnvironment : public SingletonMono<ZEnvironment> {
public:
    Ref<ObjectPool> environmentPool;                     ///< none in a scene that has no such objects
    std::vector<Ref<FastCollider>> fastColliderSpawned;  ///< the shapes of those that are out

    void CreateEnvironment() { PENDING("places an object at a random position of the scene"); }
    void CreateEnvironment(std::uint16_t /*id*/) { PENDING("places the object of that position"); }
    void CreateEventObject() { PENDING("places the event's object"); }
    void DespawnAll() { PENDING("returns all objects to their pool"); }
    bool StillHaveObjectOnMap() const {
        PENDING("asks whether an object is out");
        return false;
    }

    static void Describe(ClassList<ZEnvironment>&) {}
};

}  // namespace game
