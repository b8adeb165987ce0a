#pragma once

#include <string_view>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// The streak of an ordinary shot.
class Eff_BulletTrail : public Component {
public:
    void Emit(const Vec3& /*target*/, float /*routeLength*/, float /*bulletSpeed*/, float /*trailSize*/,
              bool /*isMinigun*/, bool /*isPvP*/) {
        PENDING("sends a streak");
    }
    void StopBulletTrail() { PENDING("stops the streaks"); }
    void SetColor(std::string_view /*colour*/) { PENDING("tints the streaks"); }
    void SetDefaultColor() { SetColor({}); }
};

}  // namespace game
