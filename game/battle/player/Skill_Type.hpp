#pragma once

namespace game {

/// What a hit on the whole body comes from, and whose effects it shows.
enum class Skill_Type {
    None,
    Fire,  ///< the fire ability, or a grenade
    Ice,
    Lightning,
    FireEnvir,        ///< a flame, a fuel tank or a body that blows up; who lives through it burns on
    FireMiniGrenade,  ///< the grenade launcher
    FireSpecal,       ///< a boss's last blast
    // Nothing hits with these. The ways of burning are `AnimSkill`s.
    OnFire1,
    OnFire2,
    OnFire3,
};

}  // namespace game
