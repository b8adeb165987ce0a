#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// A bolt of lightning.
class LighttingEffect : public Component {
public:
    void StartAction(const Vec3& /*begin*/, const Vec3& /*end*/) { PENDING("draws a bolt"); }
};

}  // namespace game
