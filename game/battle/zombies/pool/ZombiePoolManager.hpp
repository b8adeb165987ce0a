#pragma once

#include <array>
#include <string_view>
#include <vector>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/battle/zombies/ZombieModel.hpp"

namespace engine {
class ObjectPool;
class Template;
}  // namespace engine

namespace game {

class FastCollider;
class ZombieBase;
class ZombiePartDetectOnHit;

/// The battle's one source of zombies. It stands beside the hub for the whole run, on the object of the pool "Zombie",
/// so its templates last from battle to battle. A list that it hands out is overwritten by the next such call.
class ZombiePoolManager : public Component {
public:
    Ref<ObjectPool> pool;
    /// Those spawned with `needInit` and not yet taken back, in order of spawning. Kept corpses are among them.
    std::vector<Ref<ZombieBase>> zombiesSpawned;
    /// Game time at which one of them last got on, or did anything else than walk or stand.
    double lastHeadway = 0;

    // ---- Templates

    /// Loads what the battle spawns, and in an endless or AR mission the common kinds too; without `checkAvailable`,
    /// all. A template that cannot be had is left out.
    void LoadZombiePrefabs(bool checkAvailable);
    /// These two keep a template that is loaded already.
    void LoadZombiePrefab(ZombieModel zombieType, std::string_view resourcePath, bool checkAvailable, bool isEndless);
    void LoadZombiePrefabCDN(ZombieModel zombieType, std::string_view bundleName, std::string_view assetName,
                             bool checkAvailable, bool isEndless);
    /// Drops the templates of the models that the coming battle does not spawn.
    void ClearZombiePrefabs();
    /// Whether the waves of the loaded battle hold this model.
    static bool IsSpawnedInBattle(ZombieModel model);
    /// The template as the content or a region's bundle has it; none when it is missing or is no zombie.
    static Ref<Template> OriginalOf(ZombieModel model);
    /// Whether zombies of this model can be spawned.
    bool HasTemplate(ZombieModel zombieType) const;

    // ---- Handing out and taking back

    /// None when the model has no template. With `needInit` the zombie gets its `Init` and is listed.
    Ref<SceneObject> SpawnZombieType(ZombieModel zombieType, int zombieId, const Vec3& position, bool needInit,
                                     float biasHealth);
    /// The zombie stays active in the pool. One that is not out is ignored.
    void DeSpawnZombie(Ref<SceneObject> zombie);
    /// Destroys at once all that are out.
    void DeSpawnAll();
    /// Destroys all zombies, idle ones too, and what `ClearOther` does.
    void ClearPool();
    /// Removes the thrown poison that is still in the air.
    void ClearOther();

    // ---- The zombies in the field

    /// All that are out, also those spawned without `needInit`.
    const std::vector<Ref<ZombieBase>>& Zombies();
    /// How many are living.
    int NumOfActiveZombie() const;
    /// Whether a living one is less than `distance` from the point.
    bool IsZombieNearThisPos(const Vec3& pos, float distance) const;
    void ZombieHearShot();
    /// The singer's howl: all living ones move half as fast again.
    void AllZombiesAngry();
    /// Has all that are out move at a pace of `ZombiePace`, until `ResumeAll`.
    void SlowAll(float pace);
    void ResumeAll();
    /// For the developer commands of the endless mode.
    void KillAllActiveZombies();

    /// The way of chain lightning: `firstHit`, then each time the chest of the nearest zombie not yet struck that is
    /// less than `distance` from the last, `numberHit` in all.
    const std::vector<Ref<ZombiePartDetectOnHit>>& GetListColliderLighting(Ref<ZombiePartDetectOnHit> firstHit,
                                                                           int numberHit, float distance);
    /// The shapes on all active objects below the pool: zombies, what they throw, and the scene's walls. Those of the
    /// dead are left out, or a corpse would draw the fire ability's bullet to itself and swallow it.
    const std::vector<Ref<FastCollider>>& GetActiveFastColliders();
    /// Nothing need be done when a shape comes or goes: shapes keep their own list.
    void CacheActiveColliders() {}

    static void Describe(ClassList<ZombiePoolManager>&) {}

private:
    void OnStart() override;
    void OnDestroy() override;

    bool NeedsLoading(ZombieModel zombieType, bool checkAvailable, bool isEndless) const;
    Ref<ZombieBase> NearestUnlit(const Vec3& point, float distance) const;

    /// By model: a prepared copy of its asset, or none.
    std::array<Ref<Template>, static_cast<std::size_t>(ZombieModel::Count)> zombiePrefabs;
    std::vector<Ref<ZombieBase>> listZombies;
    std::vector<Ref<ZombiePartDetectOnHit>> hitLighting;
    std::vector<Ref<FastCollider>> activeColliders;
};

}  // namespace game
