#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

struct BulletHitEvent;

/// A shield in the scene off which shots glance, with sparks and a sound.
class BiolabShield : public Component {
public:
    static void Describe(ClassList<BiolabShield>& it);

private:
    void OnBulletHit(const BulletHitEvent& hit);
};

}  // namespace game
