#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

enum class AnimAttackType;
enum class ePlayerBehit;

/// The claw marks at the screen's edges when the player is hit.
class PlayerBehit : public Component {
public:
    void CreateBehitEffect(ePlayerBehit /*behit*/, AnimAttackType /*animAttack*/) { PENDING("shows a hit's mark"); }

    static void Describe(ClassList<PlayerBehit>&) {}
};

}  // namespace game
