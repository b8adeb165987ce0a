#pragma once

namespace game {

/// The effects of the special abilities.
enum class Skill_Type {
    None,
    Fire,
    Ice,
    Lightning,
    FireEnvir,
    FireMiniGrenade,
    FireSpecal,
    OnFire1,
    OnFire2,
    OnFire3,
};

}  // namespace game
