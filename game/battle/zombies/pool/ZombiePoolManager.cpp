#include "game/battle/zombies/pool/ZombiePoolManager.hpp"

#include <algorithm>

#include "engine/scene/ObjectPool.hpp"
#include "game/battle/hits/FastCollider.hpp"
#include "game/battle/zombies/ZombieHits.hpp"
#include "game/battle/zombies/body/ZombieEffect.hpp"
#include "game/battle/zombies/body/ZombiePartDetectOnHit.hpp"
#include "game/battle/zombies/bosses/harbour/ZombieSinger.hpp"
#include "game/battle/zombies/obstacles/OBThrowByZombie.hpp"

namespace game {
namespace {

constexpr float SpeedOfAngryZombies = 1.5f;
constexpr int DamageThatKillsAnything = 10'000'000;

bool IsLiving(Ref<ZombieBase> zombie) { return zombie && zombie->IsLiving(); }

/// A bat only until it starts.
bool CanBeKilled(Ref<ZombieBase> zombie) {
    const bool isBat = zombie && zombie->GetZombieType() == ZombieModel::Desmodus;
    return isBat ? zombie->GetLivingState() == ZombieLivingState::ZOMBIE_INITIALIZED : IsLiving(zombie);
}

}  // namespace

void ZombiePoolManager::OnStart() {
    pool = ObjectPool::Named("Zombie");
    if (!pool) Log::Warning("ZombiePools not found");
}

// ---- Handing out and taking back

Ref<SceneObject> ZombiePoolManager::SpawnZombieType(ZombieModel zombieType, int zombieId, const Vec3& position,
                                                    bool needInit, float biasHealth) {
    if (!HasTemplate(zombieType)) return nullptr;
    const Ref<SceneObject> spawned = pool->Spawn(zombiePrefabs[static_cast<std::size_t>(zombieType)], position);
    if (needInit) {
        const Ref<ZombieBase> zombie = spawned->Get<ZombieBase>();
        zombie->Init(zombieId, biasHealth);
        zombiesSpawned.push_back(zombie);
    }
    return spawned;
}

void ZombiePoolManager::DeSpawnZombie(Ref<SceneObject> zombie) {
    if (!pool->IsOut(zombie)) return;
    pool->Return(zombie, ObjectPool::Rest::KeepOn);
    std::erase(zombiesSpawned, zombie->Get<ZombieBase>());
}

void ZombiePoolManager::DeSpawnAll() {
    zombiesSpawned.clear();
    for (const Ref<SceneObject> zombie : pool->Out()) {
        if (zombie) zombie->DestroyNow();
    }
}

void ZombiePoolManager::ClearPool() {
    zombiesSpawned.clear();
    if (pool) pool->Clear();
    ClearOther();
    ZombieEffect::instance()->Clear();
}

void ZombiePoolManager::ClearOther() {
    for (const Ref<SceneObject> child : Object().Children()) {
        if (!child || child->name.find("Poison") == std::string::npos) continue;
        if (const Ref<OBThrowByZombie> poison = child->Get<OBThrowByZombie>()) poison->DestroyMe();
    }
}

// ---- The zombies in the field

const std::vector<Ref<ZombieBase>>& ZombiePoolManager::Zombies() {
    listZombies.clear();
    pool->ForEachOut([this](const SceneObject& spawned) {
        if (const Ref<ZombieBase> zombie = spawned.Get<ZombieBase>()) listZombies.push_back(zombie);
    });
    return listZombies;
}

int ZombiePoolManager::NumOfActiveZombie() const {
    return static_cast<int>(std::ranges::count_if(zombiesSpawned, IsLiving));
}

bool ZombiePoolManager::IsZombieNearThisPos(const Vec3& pos, float distance) const {
    return std::ranges::any_of(zombiesSpawned, [&](Ref<ZombieBase> zombie) {
        return IsLiving(zombie) && glm::distance(zombie->Object().Position(), pos) < distance;
    });
}

void ZombiePoolManager::ZombieHearShot() {
    for (const Ref<ZombieBase> zombie : zombiesSpawned) {
        if (IsLiving(zombie)) zombie->HearShot();
    }
}

void ZombiePoolManager::AllZombiesAngry() {
    for (const Ref<ZombieBase> zombie : zombiesSpawned) {
        if (!IsLiving(zombie)) continue;
        if (const Ref<ZombieSinger> singer = zombie.As<ZombieSinger>()) {
            singer->Angry();
        } else {
            zombie->SetMoveSpeedFactor(SpeedOfAngryZombies);
        }
    }
}

void ZombiePoolManager::SlowAll(float pace) {
    for (const Ref<ZombieBase> zombie : Zombies()) zombie->SetSlowMotion(pace);
}

void ZombiePoolManager::ResumeAll() {
    for (const Ref<ZombieBase> zombie : Zombies()) zombie->ResumeSlowMotion();
}

void ZombiePoolManager::KillAllActiveZombies() {
    // A copy: a death can take zombies off the list and bring new ones on.
    for (const Ref<ZombieBase> zombie : std::vector(zombiesSpawned)) {
        if (!CanBeKilled(zombie)) continue;
        const Vec3 place = zombie->Object().Position();
        zombie->BeHitSkill({.amount = DamageThatKillsAnything, .point = place, .direction = place});
    }
}

const std::vector<Ref<ZombiePartDetectOnHit>>& ZombiePoolManager::GetListColliderLighting(
    Ref<ZombiePartDetectOnHit> firstHit, int numberHit, float distance) {
    hitLighting.clear();
    for (const Ref<ZombieBase> zombie : zombiesSpawned) {
        if (zombie) zombie->lighting = false;
    }

    if (HasAny(firstHit->part, ZombiePart::Enviroment | ZombiePart::Stone)) {
        hitLighting.push_back(firstHit);
    } else if (const Ref<ZombieBase> struck = firstHit->Zombie()) {
        struck->lighting = true;
        hitLighting.push_back(firstHit);
    }

    Vec3 lastLink = firstHit->Object().Position();
    for (int link = 1; link < numberHit; ++link) {
        const Ref<ZombieBase> next = NearestUnlit(lastLink, distance);
        if (!next) break;
        next->lighting = true;
        hitLighting.push_back(next->bodyPart);
        lastLink = next->Object().Position();
    }
    return hitLighting;
}

Ref<ZombieBase> ZombiePoolManager::NearestUnlit(const Vec3& point, float distance) const {
    Ref<ZombieBase> nearest;
    for (const Ref<ZombieBase> zombie : zombiesSpawned) {
        if (!zombie || zombie->lighting || !zombie->bodyPart) continue;
        const float way = glm::distance(zombie->Object().Position(), point);
        if (way >= distance) continue;
        distance = way;
        nearest = zombie;
    }
    return nearest;
}

const std::vector<Ref<FastCollider>>& ZombiePoolManager::GetActiveFastColliders() {
    activeColliders.clear();
    FastCollider::All().Walk("GetActiveFastColliders", [this](FastCollider& shape) {
        if (!shape.Object().IsAtOrBelow(Object())) return;
        const Ref<ZombieBase> zombie = shape.Object().InParents<ZombieBase>();
        if (!zombie || !zombie->isDead()) activeColliders.emplace_back(shape);
    });
    return activeColliders;
}

}  // namespace game
