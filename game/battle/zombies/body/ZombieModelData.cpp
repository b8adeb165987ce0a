#include "game/battle/zombies/body/ZombieModelData.hpp"

#include <algorithm>
#include <array>
#include <iterator>

#include <fmt/format.h>

#include "engine/assets/Resources.hpp"
#include "engine/drawing/DetailLevels.hpp"
#include "engine/drawing/Renderer.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/ZombieKinds.hpp"
#include "game/battle/zombies/body/SkinnedMeshPart.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {
namespace {

// By `ModelLOD`.
constexpr std::array<std::string_view, 3> ZOMBIE_QUALITY{"H", "M", "L"};
constexpr std::array<std::string_view, 3> FolderEndings{"", "_M", "_L"};

/// The share of the screen's height down to which the first, second and third of a model's levels is drawn.
constexpr std::array LOD_SIZE{0.18f, 0.15f, 0.f};

void HideMeshes(ZombieBase& zombie) {
    for (const Ref<SceneObject> mesh : zombie.skinnedMesh) {
        if (mesh) mesh->SetOn(false);
    }
    zombie.skinnedMesh.clear();
}

void ShowMesh(ZombieBase& zombie, SceneObject& mesh) {
    mesh.SetLocalPosition({});
    if (const Ref<SkinnedMeshPart> binding = mesh.Get<SkinnedMeshPart>())
        binding->MapMeshToParentBones(zombie.Object());
    mesh.SetOn(true);
    zombie.skinnedMesh.emplace_back(mesh);
}

/// Lets the view choose among the meshes on show. The last one is drawn however far away it is.
void ArrangeLevels(ZombieBase& zombie) {
    if (zombie.skinnedMesh.size() < 2) {
        if (const Ref<DetailLevels> group = zombie.Get<DetailLevels>()) group->DestroyNow();
        return;
    }
    DetailLevels& group = *zombie.Object().GetOrAdd<DetailLevels>();
    group.levels.resize(zombie.skinnedMesh.size());
    for (std::size_t index = 0; index < group.levels.size(); ++index) {
        group.levels[index].leastShare = LOD_SIZE.at(index);
        group.levels[index].renderers.assign(1, zombie.skinnedMesh[index]->Get<Renderer>());
    }
    group.levels.back().leastShare = LOD_SIZE.back();

    // The mesh at rest is measure enough, and far quicker than posing each vertex.
    const Mesh* finest = group.levels.front().renderers.front()->ShownMesh();
    const Vec3 sides = finest ? finest->GetBounds().size * zombie.Object().Scale() : Vec3();
    group.size = std::max({sides.x, sides.y, sides.z});
}

}  // namespace

void ZombieModelData::InitMaterial() { matDissolve = Resources::Get<Material>("Materials/Dissolve_TexturCoords"); }

Ref<Material> ZombieModelData::_materialDissolve() {
    if (!matDissolve) InitMaterial();
    return matDissolve;
}

void ZombieModelData::InitZombieModel(ZombieModel zombieModel) {
    if (availableLODs.contains(zombieModel)) return;
    Log::Debug("InitZombieModel {}", NameOf(zombieModel));
    availableLODs[zombieModel] = CheckAvailableLODs(zombieModel);
}

std::vector<ModelLOD> ZombieModelData::CheckAvailableLODs(ZombieModel zombieModel) {
    const std::string_view folder = ZombieKind::Of(zombieModel).meshFolder;
    const auto isInContent = [folder](ModelLOD lod) {
        return Resources::Has(
            fmt::format("Zombies/ZombieAsset/{}{}", folder, FolderEndings.at(static_cast<std::size_t>(lod))));
    };
    const std::vector<ModelLOD>& wanted = *ZSystem::supportedLODs;
    if (!folder.empty() && !wanted.empty() && std::ranges::all_of(wanted, isInContent)) return wanted;
    return {ZSystem::defaultLODs.begin(), ZSystem::defaultLODs.end()};
}

bool ZombieModelData::SupportLOD(ZombieModel model, ModelLOD lod) const {
    const auto levels = availableLODs.find(model);
    return levels != availableLODs.end() && std::ranges::count(levels->second, lod) > 0;
}

RecycledText ZombieModelData::GetMeshName(ZombieModel zombieModel, ModelLOD lod, ModelStatus modelStatus) {
    RecycledText name;
    fmt::format_to(std::back_inserter(name), "{}_{:04}_{}", ZombieKind::Of(zombieModel).meshes, NumberOf(modelStatus),
                   ZOMBIE_QUALITY.at(static_cast<std::size_t>(lod)));
    return name;
}

void ZombieModelData::ActivateModel(ZombieModel zombieModel, ModelStatus modelStatus, Ref<ZombieBase> zombie) {
    if (!zombie) return;
    InitZombieModel(zombieModel);
    HideMeshes(*zombie);
    for (const ModelLOD lod : availableLODs.at(zombieModel)) {
        const RecycledText name = GetMeshName(zombieModel, lod, modelStatus);
        Ref<SceneObject> mesh = zombie->Object().Child(name);
        if (!mesh) mesh = zombie->GenerateMissingMesh(NumberOf(modelStatus), lod);
        if (mesh) ShowMesh(*zombie, *mesh);
    }
    if (!zombie->skinnedMesh.empty()) ArrangeLevels(*zombie);
}

}  // namespace game
