#pragma once

#include <string_view>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// The streak of an ordinary shot.
class Eff_BulletTrail : public Component {
public:
    void SetColor(std::string_view /*colour*/) { PENDING("tints the streaks"); }
    void SetDefaultColor() { SetColor({}); }
};

}  // namespace game
