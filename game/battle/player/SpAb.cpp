#include "game/battle/player/SpAb.hpp"

#include <algorithm>

#include "engine/physics/Physics.hpp"
#include "engine/scene/Scenes.hpp"
#include "game/battle/effects/EffectPoolManager.hpp"
#include "game/battle/effects/EffectSkillOnLine.hpp"
#include "game/battle/hits/GlobalLayersMask.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/body/ZombieSbApEffControl.hpp"
#include "game/battle/zombies/pool/ZombiePoolManager.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/gear/ConfigSkillSpAb.hpp"
#include "game/config/gear/ConfigSkillSpAbEff.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/DeviceInfo.hpp"
#include "game/shop/skins/GunSkinManager.hpp"

namespace game {
namespace {

constexpr float ReachOnLargeDog = 1.25f;

const std::vector<Ref<ZombieBase>>& ZombiesInField() { return ZSystem::instance()->zombilePool->zombiesSpawned; }

bool IsTarget(Ref<ZombieBase> zombie) { return zombie && zombie->IsInitialized() && !zombie->isDead(); }

/// How many zombies of one burst may fall as ragdolls.
int RagdollAllowance() {
    switch (DeviceInfo::instance().performanceLevel) {
    case DeviceInfo::PerformanceLevel::High: return 3;
    case DeviceInfo::PerformanceLevel::Medium: return 1;
    default: return 0;
    }
}

bool IsLargeDog(const ZombieBase& zombie) {
    return zombie.GetZombieType() == ZombieModel::Dog && zombie.Object().LocalScale().x > 1;
}

Ref<SceneObject> HipsOf(const ZombieBase& zombie) {
    const Ref<SceneObject> hips = zombie.Object().Child("Bip001");
    return hips ? hips : zombie.Object();
}

void SortNearestFirst(RecycledVector<ZombieSkillAffect>& reached) {
    std::ranges::sort(reached, {}, &ZombieSkillAffect::distance);
}

/// On the floor, if the fire has burst near one.
void LeaveScorch(const Vec3& point) {
    constexpr float FarthestFloor = 3;
    if (const auto floor = Physics::CastRay(point + Axis::Up, -Axis::Up, FarthestFloor, GlobalLayersMask::GroundMask))
        EffectPoolManager::instance()->SpawnEff("Effects/Scorch", floor->point);
}

}  // namespace

// ---- What all abilities share. The number of a kind is that of its branch in the skill table.

SpAb::SpAb(Skill_Type kind)
    : skilltype(kind), fireSpABConfig(ZSystem::instance()->GetTotalSkillByBranch(NumberOf(kind))) {}

bool SpAb::IsReady() const { return fireSpABConfig->totalDam != 0 && status == SpAbStatus::Ready; }

void SpAb::OnUpdate(float seconds) {
    if (timeCooldown < 1) {
        status = SpAbStatus::Ready;
        return;
    }
    timeElapsed += seconds;
    if (timeElapsed < 1) return;
    --timeElapsed;
    --timeCooldown;
}

void SpAb::ShowBurst(const Vec3& point) const {
    const std::string& effect =
        ConfigManager::instance()->configSkillSpAbEff()->GetSkillSpAbEff(skilltype, StepSkill::Step3);
    if (!effect.empty()) EffectPoolManager::instance()->SpawnEff(effect, point);
}

void SpAb::Strike(Ref<ZombieBase> zombie, const Vec3& point, bool mayFallAsRagdoll, int freezeSeconds) const {
    if (!zombie || !zombie->zombieSbApEffControl) return;
    zombie->zombieSbApEffControl->InitializeSpAb(*fireSpABConfig, point, skilltype, mayFallAsRagdoll,
                                                 Saturated<std::uint8_t>(freezeSeconds));
}

// ---- Fire

void SpAbArea::FindZombies(Ref<SceneObject> zombieObject, const Vec3& point) {
    zombiesAffected.clear();
    const Ref<ZombieBase> struck = zombieObject ? zombieObject->Get<ZombieBase>() : nullptr;
    if (struck && !struck->isDead()) zombiesAffected.push_back({0, struck});

    for (const Ref<ZombieBase> zombie : ZombiesInField()) {
        if (zombie == struck || !IsTarget(zombie) || zombie->isDeadAlready) continue;
        const float reach =
            static_cast<float>(fireSpABConfig->areaOfEffect) * (IsLargeDog(*zombie) ? ReachOnLargeDog : 1);
        const float distance = glm::distance(zombie->FootPointNear(point), point);
        if (distance < reach) zombiesAffected.push_back({distance, zombie});
    }
    SortNearestFirst(zombiesAffected);
}

void SpAbArea::OnFirstHit(Ref<SceneObject> zombieObject, const Vec3& point) {
    FindZombies(zombieObject, point);
    int ragdollsLeft = RagdollAllowance();
    // A copy: a death can set off another burst, which fills the list anew.
    for (const ZombieSkillAffect& reached : std::vector(zombiesAffected))
        Strike(reached.zombie, point, ragdollsLeft-- > 0);
    ShowBurst(point);
    if (skilltype != Skill_Type::FireMiniGrenade) LeaveScorch(point);
}

void SpAbArea::OnFirstHit() { OnFirstHit(nullptr, Player().Object().Position()); }

// ---- Ice

void SpAbIce::OnFirstHit(Ref<SceneObject> /*zombieObject*/, const Vec3& point) {
    FindAllInReach(point);
    const int freezeSeconds = GunSkinManager::GetFreezeTime(Player().gun->gunID);
    for (const ZombieSkillAffect& reached : std::vector(zombiesAffected))
        Strike(reached.zombie, point, true, freezeSeconds);
}

void SpAbIce::OnFirstHit() {
    constexpr float StepsAhead = 5;
    const PlayerController& player = Player();
    OnFirstHit(nullptr, player.Object().Position());
    // The frost runs over the floor, wherever the player looks.
    const Vec3 view = player.Object().Forward();
    ShowBurst(player.getStandingPosition() + Vec3(view.x, 0, view.z) * StepsAhead);
}

void SpAb::FindAllInReach(const Vec3& centre) {
    zombiesAffected.clear();
    for (const Ref<ZombieBase> zombie : ZombiesInField()) {
        if (!IsTarget(zombie)) continue;
        const float distance = glm::distance(zombie->Object().Position(), centre);
        if (distance < fireSpABConfig->areaOfEffect) zombiesAffected.push_back({distance, zombie});
    }
}

// ---- Lightning

void SpAbLightning::OnFirstHit(Ref<SceneObject> /*zombieObject*/, const Vec3& /*point*/) {
    const Vec3 centre = Player().Object().Position();
    FindAllInReach(centre);
    SortNearestFirst(zombiesAffected);
    zombiesAffected.resize(std::min<std::size_t>(zombiesAffected.size(), fireSpABConfig->numChain));

    Ref<SceneObject> lastLink;
    for (const ZombieSkillAffect& reached : std::vector(zombiesAffected)) {
        const Ref<SceneObject> link = HipsOf(*reached.zombie);
        Strike(reached.zombie, centre, true);
        if (lastLink)
            Scenes::Make("Lightning")->Add<EffectSkillOnLine>()->PlayEffect(lastLink, link, fireSpABConfig->timeAlive);
        lastLink = link;
    }
}

void SpAbLightning::OnFirstHit() {
    OnFirstHit(nullptr, {});
    Player().PlayLightingShow();
}

}  // namespace game
