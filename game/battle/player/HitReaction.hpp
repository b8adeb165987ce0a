#pragma once

#include <optional>

#include "game/battle/player/CameraAnim.hpp"
#include "game/battle/player/ePlayerBehit.hpp"
#include "game/battle/zombies/ZombieModel.hpp"
#include "game/battle/zombies/states/AnimTypes.hpp"

namespace game {

/// A zombie's attack, as the player gets it.
struct Blow {
    ZombieModel kind = ZombieModel::None;
    AnimAttackType attack = AnimAttackType::None;
    bool isFromLeft = false;
    bool isCrawling = false;
    bool isThrown = false;
};

/// How screen and camera answer a hit on the player.
struct HitReaction {
    enum class Splash { None, Venom, VenomOrange, Toad };

    std::optional<ePlayerBehit> edge{};          ///< where the mark shows
    AnimAttackType mark = AnimAttackType::None;  ///< the attack that it is drawn as
    std::optional<CameraAnim::PosCamAnim> camera{};
    Splash splash = Splash::None;

    bool operator==(const HitReaction&) const = default;
};

HitReaction ReactionTo(const Blow& blow);
/// For a hit without a living attacker, such as the blast of a death.
HitReaction ReactionToBlast(ZombieModel kind);

}  // namespace game
