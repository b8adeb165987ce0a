#include "game/battle/hud/PlayerBehit.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Random.hpp"
#include "engine/drawing/Particles.hpp"
#include "game/battle/effects/ParticleActivatonController.hpp"
#include "game/battle/player/ePlayerBehit.hpp"
#include "game/battle/zombies/states/AnimTypes.hpp"

namespace game {

void PlayerBehit::Describe(ClassList<PlayerBehit>& it) {
    FIELDS(transBottom, transLeft, transRight, transTop, par1, par2, par3, ParSize, rot1, rot2, rot3, rot4);
}

void PlayerBehit::CreateBehitEffect(ePlayerBehit behit, AnimAttackType animAttack) {
    Vec3 pos = PlaceOf(behit);
    pos.x += static_cast<float>(Random::Shared().Below(-1, 1));
    pos.y += static_cast<float>(Random::Shared().Below(-1, 1));

    const Mark mark = MarkOf(animAttack);
    if (!mark.system) return;
    mark.system->Object().SetLocalPosition(pos);
    mark.system->size = ParSize;
    mark.system->rotation = mark.rotation;
    ParticleActivatonController::Active(*mark.system);
    mark.system->Play();
}

Vec3 PlayerBehit::PlaceOf(ePlayerBehit edge) const {
    switch (edge) {
    case ePlayerBehit::Bottom: return transBottom->LocalPosition();
    case ePlayerBehit::Left: return transLeft->LocalPosition();
    case ePlayerBehit::Right: return transRight->LocalPosition();
    case ePlayerBehit::Top: return transTop->LocalPosition();
    }
    return {};
}

PlayerBehit::Mark PlayerBehit::MarkOf(AnimAttackType attack) const {
    switch (attack) {
    case AnimAttackType::LeftHandDown: return {par1, rot1};
    case AnimAttackType::LeftHandUp: return {par1, rot2};
    case AnimAttackType::RightHandDown: return {par1, rot3};
    case AnimAttackType::RightHandUp: return {par1, rot4};
    case AnimAttackType::Head: return {par2};
    case AnimAttackType::None:
    case AnimAttackType::RightHandStick: return {par3};
    default: return {};
    }
}

}  // namespace game
