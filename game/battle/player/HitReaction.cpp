#include "game/battle/player/HitReaction.hpp"

namespace game {
namespace {

using Splash = HitReaction::Splash;
using Shake = CameraAnim::PosCamAnim;

std::optional<Shake> ShakeOfTroll(AnimAttackType attack) {
    if (attack == AnimAttackType::RightHandDown) return Shake::TrollPowAttack;
    if (attack == AnimAttackType::Knife1 || attack == AnimAttackType::RightHandUp) return Shake::TrollAttack;
    return std::nullopt;
}

}  // namespace

HitReaction ReactionTo(const Blow& blow) {
    using enum ePlayerBehit;
    const ePlayerBehit side = blow.isCrawling ? Bottom : blow.isFromLeft ? Left : Right;
    const Shake bySide = blow.isFromLeft ? Shake::BossLeft : Shake::BossRight;
    const HitReaction slash{Top, AnimAttackType::RightHandStick, bySide};
    const HitReaction spit{.camera = bySide, .splash = Splash::Venom};

    using enum ZombieModel;
    switch (blow.kind) {
    case CrawlCeiling:
    case FlyHead: return {Top, blow.attack};
    case Dog: return {Bottom, blow.attack};
    case Rocky:
    case Chief:
    case Queen:
    case Singer:
    case Sailor: return {side, blow.attack, bySide};
    case Venom:
    case Boomer:
    case Scientist:
    case Toad: return ReactionToBlast(blow.kind);
    case Troll: return {.edge = Top, .camera = ShakeOfTroll(blow.attack)};
    case Butcher: return blow.attack == AnimAttackType::Knife1 ? slash : spit;
    case GiantSnake: return blow.isThrown ? spit : slash;
    default:
        if (blow.attack == AnimAttackType::RightHandStick) return {side, blow.attack, bySide};
        return {side, blow.attack};
    }
}

HitReaction ReactionToBlast(ZombieModel kind) {
    using enum ZombieModel;
    switch (kind) {
    case Rocky:
    case Troll:
    case Chief:
    case Queen:
    case GiantSnake:
    case Singer:
    case Sailor: return {.edge = ePlayerBehit::Top, .camera = Shake::BossCenter};
    case Venom: return {.splash = Splash::VenomOrange};
    case Boomer:
    case Butcher:
    case Scientist: return {.splash = Splash::Venom};
    case Toad: return {.splash = Splash::Toad};
    default:
        if (kind >= Homeless && kind <= HomelessFastAppear) return {.edge = ePlayerBehit::Top};
        return {};
    }
}

}  // namespace game
