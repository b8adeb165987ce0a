#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// A light thing that whoever comes by knocks over and leaves behind. Physics alone would let a zombie, whose shape is
/// an upright box, push it along as it stands.
class TopplingObject : public Component {
public:
    Vec3 top;  ///< where it is pushed, in its own axes

    static void Describe(ClassList<TopplingObject>& it);

private:
    void OnCollision(const Contact& contact) override;
};

}  // namespace game
