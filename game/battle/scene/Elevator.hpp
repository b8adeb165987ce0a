#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// A lift whose doors open and close with the waves.
class Elevator : public Component {
public:
    void OpenDoor() { PENDING("opens both doors"); }
    void CloseDoor() { PENDING("closes both doors"); }

    static void Describe(ClassList<Elevator>&) {}
};

}  // namespace game
