#pragma once

#include <optional>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Tween;
}

namespace game {

/// Lifts a zombie smoothly onto raised ground and lets it down again. `heightPlus` is that ground's height in the
/// world.
class ZombieHieghtController : public Component {
public:
    void ObjEnter(float heightPlus) { MoveTo(heightPlus); }
    void ObjStay(float heightPlus);
    void ObjExit() { MoveTo(0); }

    static void Describe(ClassList<ZombieHieghtController>&) {}

private:
    void MoveTo(float height);
    void SetHeight(float height);

    Ref<Tween> tweener;
    float wantedHeight = 0;
};

}  // namespace game
