#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
class Sprite;
}  // namespace engine

namespace game {

/// A gun or an achievement that a rank has unlocked, with its picture and name.
class UnlockItemUIInfo : public Component {
public:
    // Both leave the slot as it is for an id without a row, but for the name of a gun, which goes.
    void SetInfoGun(int id);
    void SetInfoAch(int id);

    static void Describe(ClassList<UnlockItemUIInfo>& it);

private:
    Ref<Sprite> picsp;
    Ref<Label> namelb;
};

}  // namespace game
