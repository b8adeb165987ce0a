#include "game/battle/scene/Flame.hpp"

#include "engine/core/Clock.hpp"
#include "engine/core/Random.hpp"
#include "game/battle/hits/FastCollider.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/UpgradeWeaponRecord.hpp"
#include "game/battle/shots/Gunfire.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/ZombieHits.hpp"
#include "game/battle/zombies/equipment/ZombieEquipment.hpp"

namespace game {
namespace {

AnimSkill DrawWayOfBurning() {
    constexpr std::array Ways{AnimSkill::OnFire1, AnimSkill::OnFire2, AnimSkill::OnFire3};
    const int roll = Random::Shared().Between(1, 100);
    for (std::size_t way = 0; way < Ways.size(); ++way)
        if (roll <= Flame::ONFIRE_ANIM_PERCENT[way]) return Ways[way];
    return Ways.front();
}

}  // namespace

void Flame::OnEnable() { ++*GunController::flameCounter; }

void Flame::OnDisable() { --*GunController::flameCounter; }

void Flame::Init(const Vec3& des, int rolled, bool isCritical, bool freezes) {
    Launch(des, rolled, isCritical, freezes);
    fromPoint = Object().Position();
    currentTime = lifeTime;
    Object().SetRotation(Facing(direction));
    Object().SetLocalScale(1);
}

void Flame::OnFrame() {
    Fly();
    if (currentTime <= 0) return Expire();
    currentTime -= Clock::FrameTime();
}

void Flame::HitZombie(ZombieBase& zombie, const Vec3& place) {
    const auto scorch = [&](ZombiePart part) {
        zombie.BeHit({.amount = damage,
                      .part = part,
                      .point = place,
                      .direction = direction,
                      .byFlameThrower = part != ZombiePart::Shield,
                      .freezeBySkin = freezeBySkin});
    };
    const Ref<ZombieEquipment> worn = zombie.zombieEquipment;
    if (worn && worn->hasShield) return scorch(ZombiePart::Shield);
    if (!IsAimedAtHead(zombie)) return Burn(zombie, place);
    if (worn && worn->hasHat) return scorch(ZombiePart::Hat);
    if (Random::Shared().Unit() < Gunfire::instance()->percentFlameHitHead) return scorch(ZombiePart::Head);
    Burn(zombie, place);
}

bool Flame::IsAimedAtHead(const ZombieBase& zombie) const {
    const Row<UpgradeWeaponRecord> gun = Gunfire::instance()->gunConfigCur;
    if (!zombie.headCollider || !gun) return false;
    Vec3 onLine, onHead;
    return zombie.headCollider->IsCylindricalIntersect(fromPoint, fromPoint + direction, gun->radius_Cast(), onLine,
                                                       onHead);
}

void Flame::Burn(ZombieBase& zombie, const Vec3& place) {
    const AnimSkill way = DrawWayOfBurning();
    zombie.BeHitSkill({.amount = damage,
                       .skill = zombie.CanEffectByFlame() ? way : AnimSkill::Fire,
                       .point = place,
                       .direction = zombie.Object().Position(),
                       .type = Skill_Type::FireEnvir,
                       .flame = this,
                       .freezeBySkin = freezeBySkin});
}

}  // namespace game
