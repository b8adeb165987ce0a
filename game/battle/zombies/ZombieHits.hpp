#pragma once

#include "engine/core/Ref.hpp"
#include "game/Game.hpp"
#include "game/battle/player/Skill_Type.hpp"
#include "game/battle/zombies/ZombiePart.hpp"
#include "game/battle/zombies/states/AnimTypes.hpp"

namespace game {

class Flame;
class ShockWave;

/// A gun's hit on one part of a zombie.
struct GunHit {
    int amount = 0;
    ZombiePart part = ZombiePart::None;
    Vec3 point, direction;
    bool isForcedDead = false;    ///< it kills, whatever its amount
    bool byFlameThrower = false;  ///< it sets the zombie on fire, which does not flinch
    bool freezeBySkin = false;
};

/// A hit on a zombie's whole body: by an ability, a blast, a flame or a shock wave.
struct SkillHit {
    int amount = 0;
    AnimSkill skill = AnimSkill::Fire;  ///< how the zombie answers it
    Vec3 point, direction;
    Skill_Type type = Skill_Type::None;
    bool isRagdoll = false;  ///< it may throw a body
    // What has brought it; none for most.
    Ref<ShockWave> shockWave;
    Ref<Flame> flame;
    bool freezeBySkin = false;
};

}  // namespace game
