#include "game/battle/effects/EffectPoolManager.hpp"

#include "engine/scene/ObjectPool.hpp"
#include "game/battle/effects/HoleBulletEff.hpp"
#include "game/battle/scene/HealthBar.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/gear/ConfigSkillSpAbEff.hpp"
#include "game/config/values/ConfigEff.hpp"
#include "game/online/bundles/BundleUtil.hpp"

namespace game {
namespace {

constexpr std::string_view HealthBarPath = "Prefab/UI/HPBarZB";
constexpr std::string_view BulletHolePath = "Prefab/UI/HoleBulletEff";

struct Preload {
    std::string_view path;
    int copies;
};

constexpr Preload FixedEffects[] = {
    {"Effects/sacredGround", 1},
    {"Prefab/UI/BigShop/EffTextChange", 5},
    {HealthBarPath, 5},
    {BulletHolePath, 5},
    {"Effects/FX Explosion Fireball Upward Small Ver 2", 1},
    {"Effects/EF_ExplosionStone_01", 1},
    {"Effects/EF_ZombiePortal", 1},
};

constexpr int CopiesOfSkillStep = 5;

}  // namespace

void EffectPoolManager::Describe(ClassList<EffectPoolManager>&) {}

void EffectPoolManager::OnCreate() {
    Scenes::Keep(Object());
    pool = Object().GetOrAdd<ObjectPool>();
    pool->poolName = PoolName;
}

// Making copies ahead of time

void EffectPoolManager::InitAllResource() {
    for (const Preload& effect : FixedEffects) InitEff(effect.path, effect.copies);
    InitsEff(ConfigManager::instance()->configEff()->GetAllConfig());
    InitsEff(ConfigManager::instance()->configSkillSpAbEff()->GetAllConfig());
    pool->ReturnAll();
}

void EffectPoolManager::InitsEff(const std::vector<Row<EffConfig>>& effects) {
    for (const Row<EffConfig> effect : effects) {
        if (effect->type == "eff") InitEff(effect->path, effect->num);
    }
}

void EffectPoolManager::InitsEff(const std::vector<Row<SkillSpAbEffConfig>>& skills) {
    for (const Row<SkillSpAbEffConfig> skill : skills) {
        for (const std::string& path : skill->paths)
            if (!path.empty()) InitEff(path, CopiesOfSkillStep);
    }
}

void EffectPoolManager::InitEff(std::string_view path, int num) {
    if (const Ref<Template> original = Register(path)) pool->Prepare(original, num);
}

void EffectPoolManager::InitOneTime(std::string_view path, int num) {
    if (!poolPathResource.contains(path)) InitEff(path, num);
}

Ref<Template> EffectPoolManager::Register(std::string_view path) {
    const auto known = poolPathResource.find(path);
    if (known != poolPathResource.end() && known->second) return known->second;
    if (path.empty()) return nullptr;

    const Ref<Template> original = BundleUtil::LoadTemplate(path);
    if (original) poolPathResource.insert_or_assign(std::string(path), original);
    return original;
}

// Handing out and taking back

Ref<SceneObject> EffectPoolManager::SpawnEff(std::string_view effPath) { return SpawnEff(effPath, {}); }

Ref<SceneObject> EffectPoolManager::SpawnEff(std::string_view effPath, const Vec3& position, const Quat& rotation) {
    if (!poolPathResource.contains(effPath)) Log::Debug("Loading template : {}", effPath);
    const Ref<Template> original = Register(effPath);
    return original ? pool->Spawn(original, position, rotation) : nullptr;
}

void EffectPoolManager::DeSpawnEff(Ref<SceneObject> effect) {
    if (!effect) return;
    if (pool->IsOut(effect)) {
        pool->Return(effect);
        return;
    }
    const bool isIdle = !effect->IsOn() && effect->Parent() == &Object();
    if (isIdle) return;
    Log::Debug("Destroyed at once {}", effect->name);
    effect->DestroyNow();
}

void EffectPoolManager::DeSpawnEffByTime(Ref<SceneObject> effect, float time) {
    if (pool->IsOut(effect)) {
        pool->ReturnAfter(effect, time);
    } else if (effect && effect->IsActive()) {
        effect->DestroyAfter(time);
    }
}

// Health bars

void EffectPoolManager::ShowHPBarZB(Ref<SceneObject> go, float valueSlider, ShowHPType type) {
    if (valueSlider < 0) return;
    const Ref<SceneObject> barObject = GetHPBarFree(go);
    if (!barObject) return;
    const Ref<HealthBar> bar = barObject->Get<HealthBar>();
    switch (type) {
    case ShowHPType::Total: return bar->SetHPZB(valueSlider);
    case ShowHPType::Hat: return bar->SetHPHat(valueSlider);
    case ShowHPType::Shield: return bar->SetHPShield(valueSlider);
    case ShowHPType::Victim: return bar->SetHPVictim(valueSlider);
    }
}

Ref<SceneObject> EffectPoolManager::GetHPBarFree(Ref<SceneObject> go) {
    std::erase_if(healthBars, [](Ref<HealthBar> bar) { return !bar || !bar->IsActive(); });
    for (const Ref<HealthBar> bar : healthBars) {
        if (bar->goStick == go) return bar->Object();
    }

    const Ref<SceneObject> barObject = SpawnEff(HealthBarPath);
    if (!barObject) return nullptr;
    const Ref<HealthBar> bar = barObject->Get<HealthBar>();
    bar->goStick = go;
    if (std::ranges::find(healthBars, bar) == healthBars.end()) healthBars.push_back(bar);
    return barObject;
}

// Bullet holes

void EffectPoolManager::ShowHoldBullet(const Vec3& pos, float r, float destroyTime, Ref<SceneObject> holeGO) {
    if (holeGO) holeGO->Get<HoleBulletEff>()->ShowMe(pos, r, destroyTime);
}

Ref<SceneObject> EffectPoolManager::ShowHoldBullet(const Vec3& pos, float r, float destroyTime, float delay) {
    const Ref<SceneObject> hole = SpawnEff(BulletHolePath);
    if (hole) Run(ShowHoldBulletDelay(pos, r, destroyTime, delay, hole));
    return hole;
}

Routine EffectPoolManager::ShowHoldBulletDelay(Vec3 pos, float r, float destroyTime, float delay,
                                               Ref<SceneObject> hole) {
    if (delay > 0) co_await Seconds(delay);
    ShowHoldBullet(pos, r, destroyTime, hole);
}

}  // namespace game
