#include "game/battle/zombies/body/ZombieEffect.hpp"

#include <algorithm>
#include <array>
#include <span>

#include "game/battle/effects/EffectPoolManager.hpp"
#include "game/battle/effects/ParticleEffects.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/body/ZombiePartDetectOnHit.hpp"
#include "game/battle/zombies/equipment/ZombieEquipment.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/values/ConfigEff.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/hub/sound/EffectID.hpp"
#include "game/online/DeviceInfo.hpp"

namespace game {
namespace {

constexpr std::string_view OrdinaryBlood = "EF_BeShoot_0001";
constexpr float ReachOfNearBlood = 15;
constexpr std::array WoodenShields{401, 1020, 1140, 1260};

bool CarriesWoodenShield(Ref<ZombieBase> zombie) {
    if (!zombie || !zombie->zombieEquipment) return false;
    return std::ranges::count(WoodenShields, zombie->zombieEquipment->ShieldId) > 0;
}

/// None in a scene that has no such emitter.
Ref<EnvHitEff> BloodEmitterFor(const Vec3& point) {
    const Ref<ParticleEffects> emitters = ParticleEffects::instance();
    const Ref<PlayerController> player = ZSystem::instance()->player;
    if (!emitters || !player) return nullptr;
    const bool isNear = glm::distance(point, player->Object().Position()) < ReachOfNearBlood;
    return isNear ? emitters->effBeShot_01 : emitters->effBeShot_02;
}

void PlayEffDelay(const Vec3& point, std::string_view path) {
    const Ref<EnvHitEff> blood = path.ends_with(OrdinaryBlood) ? BloodEmitterFor(point) : nullptr;
    if (!blood) {
        EffectPoolManager::instance()->SpawnEff(path, point);
        return;
    }
    blood->Object().SetPosition(point);
    blood->Object().SetLocalRotation({});
    blood->Emit();
}

}  // namespace

void ZombieEffect::PlayEffect(const Vec3& point, std::string_view path) {
    const std::span waiting(dicPointPlay.data(), queued);
    const auto place = static_cast<std::size_t>(std::ranges::find(waiting, point, &Request::point) - waiting.begin());
    if (place == queued) ++queued;
    if (place == dicPointPlay.size()) dicPointPlay.emplace_back();
    dicPointPlay[place].point = point;
    dicPointPlay[place].path = path;
}

void ZombieEffect::PlayEffect(const Vec3& point, EffectID effect) {
    PlayEffect(point, ConfigManager::instance()->configEff()->GetPathByName(effect));
}

void ZombieEffect::PlayBeHitEffect(const Vec3& point) { PlayEffect(point, EffectID::BeShoot); }

void ZombieEffect::PlayEffectByPart(const Vec3& point, ZombiePart part) {
    PlayEffect(point, part == ZombiePart::Shield ? EffectID::GunHitWoodShield : EffectID::BeShoot);
}

void ZombieEffect::PlayEffectByPart(const Vec3& point, ZombiePart part, Ref<ZombiePartDetectOnHit> partCollider) {
    if (part != ZombiePart::Shield || CarriesWoodenShield(partCollider->Zombie())) return PlayEffectByPart(point, part);
    PlayEffect(point, EffectID::GunHitIronShield);
}

void ZombieEffect::PlayEffectZombiePartDead(const Vec3& point) { PlayEffect(point, EffectID::ZombiePartDead); }

void ZombieEffect::PlayEffectExplosionZombie(const Vec3& point) { PlayEffect(point, EffectID::BodyExplosion); }

void ZombieEffect::PlayEffectIceExplosionZombie(const Vec3& point) {
    PlayEffect(point, EffectID::ZombieIceExplosionDead);
}

void ZombieEffect::PlayEffectZombiePumpkin(const Vec3& point) {
    const bool isStrongDevice = DeviceInfo::instance().performanceLevel == DeviceInfo::PerformanceLevel::High;
    PlayEffect(point, isStrongDevice ? EffectID::Pumpkin_HeadShot_High : EffectID::Pumpkin_HeadShot);
}

void ZombieEffect::PlayEffectSnowHeadShot(const Vec3& point) { PlayEffect(point, EffectID::Snow_HeadShot); }

void ZombieEffect::Update() {
    for (const Request& request : std::span(dicPointPlay.data(), std::exchange(queued, 0)))
        PlayEffDelay(request.point, request.path);
}

}  // namespace game
