/*
 * Decides which zombie templates are needed, prepares them and drops them again. The table says
 * for each model whether its asset is built in or comes from a bundle, and `LoadZombiePrefabs`
 * sends each row to the matching loader. Both loaders ask `NeedsLoading`, copy the asset switched
 * off and store a template made from that copy in `zombiePrefabs`, indexed by the model's number.
 * `ClearZombiePrefabs` drops what the current battle does not spawn.
 */
#include <algorithm>

#include "engine/assets/Resources.hpp"
#include "engine/scene/Scenes.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/zombies/ZombieBase.hpp"
#include "game/zombies/body/ZombieModelData.hpp"
#include "game/zombies/pool/TemplateSources.hpp"
#include "game/zombies/pool/ZombiePoolManager.hpp"

namespace game {
namespace {

struct TemplateSource {
    ZombieModel model;
    std::string_view bundle;  ///< empty for a built-in template
    std::string_view name;
    bool isInEveryEndless = false;  ///< endless and AR missions draw their waves as they go
};

// Only built-in rows carry the endless flag. Setting it on a bundle row would change nothing,
// because `LoadZombiePrefabs` passes false for those.
constexpr TemplateSource TemplateSources[] = {
    {ZombieModel::Homeless, "", "Prefab/Zombie/MaleZombieHigh_NoAnimator", true},
    {ZombieModel::Machinist, "", "Prefab/Zombie/MaleZombieMachinist_NoAnimator", true},
    {ZombieModel::Venom, "", "Prefab/Zombie/MaleZombieVenom_NoAnimator", true},
    {ZombieModel::Policeman, "", "Prefab/Zombie/ZombiePoliceman_NoAnimator", true},
    {ZombieModel::Dog, "", "Prefab/Zombie/MaleZombieDog_NoAnimator", true},
    {ZombieModel::Boomer, "", "Prefab/Zombie/Z_Bombmer", true},
    {ZombieModel::Desmodus, "", "Prefab/Zombie/Z_Desmodus", true},
    {ZombieModel::CrawlCeiling, "", "Prefab/Zombie/MaleZombieCrawl_NoAnimator"},
    {ZombieModel::Toad, "", "Prefab/Zombie/Z_Toad", true},
    {ZombieModel::Scientist, "", "Prefab/Zombie/Z_Scientist_NoAnimator", true},
    {ZombieModel::Rocky, "Slum_V1_zombies", "MaleZombieBoss1_NoAnimator"},
    {ZombieModel::Troll, "Zombie_boss_troll", "Z_Troll"},
    {ZombieModel::Chief, "", "Prefab/Zombie/Zombie_Chief"},
    {ZombieModel::Queen, "", "Prefab/Zombie/Zombie_Queen"},
    {ZombieModel::Singer, "Harbour_zombies", "Z_Singer"},
    {ZombieModel::Sailor, "Harbour_zombies", "Z_Sailor"},
    {ZombieModel::GiantSnake, "Railroad_zombies", "Giant_Snake"},
    {ZombieModel::Butcher, "EVR_TrainStation_001_zombies", "Z_Boss_Butcher_NoAnimator"},
};

/// A copy that has had no call yet; none when the asset is missing or is no zombie, which is logged if a wave needs it.
Ref<SceneObject> CopyOfZombie(ZombieModel model, Ref<Template> asset, std::string_view name) {
    if (!asset || !asset->Get<ZombieBase>()) {
        if (ZombiePoolManager::IsSpawnedInBattle(model)) Log::Warning("there is no zombie template {}", name);
        return nullptr;
    }
    const Ref<SceneObject> copy = Scenes::CopySwitchedOff(asset);
    copy->name = asset->Root().name;
    return copy;
}

}  // namespace

// Looks at the table alone and loads nothing, so true does not promise that the asset can be
// found.
bool HasTemplateSource(ZombieModel model) {
    return std::ranges::any_of(TemplateSources, [=](const TemplateSource& source) { return source.model == model; });
}

void ZombiePoolManager::LoadZombiePrefabs(bool checkAvailable) {
    const MissionType mission = ZSystem::instance()->missiontype;
    const bool isEndless = mission == MissionType::Endless || mission == MissionType::AR;
    for (const TemplateSource& source : TemplateSources) {
        if (source.bundle.empty()) {
            // In an endless mission Desmodus is loaded even if the battle plans none, while
            // CrawlCeiling has no flag and still depends on the battle's count.
            LoadZombiePrefab(source.model, source.name, checkAvailable, isEndless && source.isInEveryEndless);
        } else {
            LoadZombiePrefabCDN(source.model, source.bundle, source.name, checkAvailable, false);
        }
    }
}

void ZombiePoolManager::LoadZombiePrefab(ZombieModel zombieType, std::string_view resourcePath, bool checkAvailable,
                                         bool isEndless) {
    if (!NeedsLoading(zombieType, checkAvailable, isEndless)) return;
    const Ref<SceneObject> copy = CopyOfZombie(zombieType, Resources::Get<Template>(resourcePath), resourcePath);
    // The slot stays empty after a failure, so a later call tries again.
    if (!copy) return;
    // A model whose levels are not settled would lose all its meshes.
    ZombieModelData::instance()->InitZombieModel(zombieType);
    // Done on the copy before it becomes the template, so the meshes are set up once and not for
    // each zombie made from it.
    copy->Get<ZombieBase>()->InitMeshes();
    zombiePrefabs.at(static_cast<std::size_t>(zombieType)) = Scenes::MakeTemplate(copy);
}

void ZombiePoolManager::LoadZombiePrefabCDN(ZombieModel zombieType, std::string_view bundleName,
                                            std::string_view assetName, bool checkAvailable, bool isEndless) {
    if (!NeedsLoading(zombieType, checkAvailable, isEndless)) return;
    if (const Ref<SceneObject> copy =
            CopyOfZombie(zombieType, BundleUtil::LoadRegionZombie(bundleName, assetName), assetName))
        zombiePrefabs.at(static_cast<std::size_t>(zombieType)) = Scenes::MakeTemplate(copy);
}

bool ZombiePoolManager::NeedsLoading(ZombieModel zombieType, bool checkAvailable, bool isEndless) const {
    // A model that has its template is not loaded twice. Otherwise `checkAvailable` false loads it
    // at once, and true asks for the endless flag or a place in the battle.
    return !HasTemplate(zombieType) && (!checkAvailable || isEndless || IsSpawnedInBattle(zombieType));
}

// Without a battle the answer is false for every model, so `ClearZombiePrefabs` then drops all the
// templates.
bool ZombiePoolManager::IsSpawnedInBattle(ZombieModel model) {
    const Ref<Gameplay> battle = Gameplay::instance();
    return battle && battle->MaxZombieSpawnInBattle(model) > 0;
}

// Returns the asset itself and not the prepared copy, and leaves `zombiePrefabs` alone. An asset
// without a `ZombieBase` counts as missing, and the result is null if no row yields one.
Ref<Template> ZombiePoolManager::OriginalOf(ZombieModel model) {
    for (const TemplateSource& source : TemplateSources) {
        if (source.model != model) continue;
        const Ref<Template> original = source.bundle.empty() ? Resources::Get<Template>(source.name)
                                                             : BundleUtil::LoadRegionZombie(source.bundle, source.name);
        if (original && original->Get<ZombieBase>()) return original;
    }
    return nullptr;
}

bool ZombiePoolManager::HasTemplate(ZombieModel zombieType) const {
    const auto slot = static_cast<std::size_t>(zombieType);
    // The range check comes before the indexing. A negative model would turn into a huge slot
    // number and fail it too.
    return slot < zombiePrefabs.size() && zombiePrefabs[slot];
}

void ZombiePoolManager::ClearZombiePrefabs() {
    for (std::size_t slot = 0; slot < zombiePrefabs.size(); ++slot) {
        if (zombiePrefabs[slot] && !IsSpawnedInBattle(static_cast<ZombieModel>(slot)))
            Scenes::DropTemplate(zombiePrefabs[slot]);
    }
}

void ZombiePoolManager::OnDestroy() {
    for (const Ref<Template> prepared : zombiePrefabs) {
        if (prepared) Scenes::DropTemplate(prepared);
    }
}

}  // namespace game
