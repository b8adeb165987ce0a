#include "engine/assets/Resources.hpp"
#include "engine/scene/Scenes.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/ZombieKinds.hpp"
#include "game/battle/zombies/body/ZombieModelData.hpp"
#include "game/battle/zombies/pool/ZombiePoolManager.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/bundles/BundleUtil.hpp"

namespace game {
namespace {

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

void ZombiePoolManager::LoadZombiePrefabs(bool checkAvailable) {
    const MissionType mission = ZSystem::instance()->missiontype;
    const bool isEndless = mission == MissionType::Endless || mission == MissionType::AR;
    for (const ZombieKind& kind : ZombieKind::All()) {
        if (kind.bundle.empty()) {
            LoadZombiePrefab(kind.model, kind.prefab, checkAvailable, isEndless && kind.isInEveryEndless);
        } else {
            LoadZombiePrefabCDN(kind.model, kind.bundle, kind.prefab, checkAvailable, false);
        }
    }
}

void ZombiePoolManager::LoadZombiePrefab(ZombieModel zombieType, std::string_view resourcePath, bool checkAvailable,
                                         bool isEndless) {
    if (!NeedsLoading(zombieType, checkAvailable, isEndless)) return;
    const Ref<SceneObject> copy = CopyOfZombie(zombieType, Resources::Get<Template>(resourcePath), resourcePath);
    if (!copy) return;
    // A model whose levels are not settled would lose all its meshes.
    ZombieModelData::instance()->InitZombieModel(zombieType);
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
    return !HasTemplate(zombieType) && (!checkAvailable || isEndless || IsSpawnedInBattle(zombieType));
}

bool ZombiePoolManager::IsSpawnedInBattle(ZombieModel model) {
    const Ref<Gameplay> battle = Gameplay::instance();
    return battle && battle->MaxZombieSpawnInBattle(model) > 0;
}

Ref<Template> ZombiePoolManager::OriginalOf(ZombieModel model) {
    const ZombieKind& kind = ZombieKind::Of(model);
    if (kind.prefab.empty()) return nullptr;
    const Ref<Template> original = kind.bundle.empty() ? Resources::Get<Template>(kind.prefab)
                                                       : BundleUtil::LoadRegionZombie(kind.bundle, kind.prefab);
    return original && original->Get<ZombieBase>() ? original : nullptr;
}

bool ZombiePoolManager::HasTemplate(ZombieModel zombieType) const {
    const auto slot = static_cast<std::size_t>(zombieType);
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
