#pragma once

#include "engine/tween/WidgetTweenKinds.hpp"
#include "game/battle/zombies/obstacles/SwayingObject.hpp"

namespace game {

/// A wagon's doors, which rattle until the scene opens them.
class ObjTrainDoor : public SwayingObject {
public:
    Ref<TweenPosition> TweenDoor1, TweenDoor2;  ///< of the two leaves, which stand outside its object

    void Open();

    static void Describe(ClassList<ObjTrainDoor>& it);

private:
    Vec3 SwayDirection() const override { return Object().Forward(); }
};

}  // namespace game
