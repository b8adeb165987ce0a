/*
 * Builds zombie variants that lack limbs out of one full skinned mesh. `GenerateMeshes` dresses
 * the full renderer, makes a sibling object for each `ModelStatus` whose config is marked `cache`,
 * then switches the full mesh off and renames it. A variant takes mesh, materials, colour and
 * bones from the full renderer and differs in its list of sub-meshes. `GenerateMissingMesh` also
 * works after the renaming, because `NameOfVariant` removes the suffix first.
 */
#include "game/zombies/body/MeshDynamicCutting.hpp"

#include <fmt/core.h>

#include "engine/assets/Image.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/drawing/SkinnedRenderer.hpp"
#include "engine/scene/Scenes.hpp"
#include "game/events/EventStatics.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/DeviceInfo.hpp"
#include "game/zombies/body/SkinnedMeshPart.hpp"
#include "game/zombies/body/ZombieMeshPartConfig.hpp"

namespace game {
namespace {

constexpr std::string_view NumberOfFullMesh = "0000";
constexpr std::string_view ShaderOfWeakDevices = "Simple/Diffuse";

}  // namespace

void MeshDynamicCutting::Describe(ClassList<MeshDynamicCutting>& it) {
    FIELDS(HeadIndex, BodyIndex, RightHandIndex, LeftHandIndex, RightFootIndex, LeftFootIndex);
}

void MeshDynamicCutting::GenerateMeshes(std::uint16_t zombietype) {
    // Has to come before the loop, since each variant copies the full renderer's `materials` as
    // they stand at that moment.
    DressForEventAndDevice(zombietype);
    for (int index = 0; index < NumberOf(ModelStatus::End); ++index) {
        if (ZombieMeshPartConfig::MechanicMeshPart(static_cast<ModelStatus>(index)).cache) GenerateMissingMesh(index);
    }
    Object().SetOn(false);
    Object().name += UnusedSuffix;
}

// The variants share the full mesh's material, so it is dressed once for all of them.
void MeshDynamicCutting::DressForEventAndDevice(std::uint16_t zombietype) {
    const Ref<SkinnedRenderer> full = Get<SkinnedRenderer>();
    if (*EventStatics::EVENT_SKIN_FOR_ZOMBIE) {
        // `Find` may give no entry, or an entry that holds no image; in both cases the zombie
        // keeps its usual picture.
        const Ref<Image>* skin = ZSystem::instance()->zombieEventSkinTexture.Find(zombietype);
        if (skin && *skin) full->OwnMaterial()->picture = *skin;
    }
    if (DeviceInfo::instance().performanceLevel == DeviceInfo::PerformanceLevel::Low)
        full->OwnMaterial()->shader = ShaderOfWeakDevices;
}

Ref<SceneObject> MeshDynamicCutting::GenerateMissingMesh(int index) {
    const Ref<SceneObject> variant = Scenes::Make(NameOfVariant(index), Object().Parent());
    variant->SetOn(false);
    variant->SetLayer(Object().Layer());

    const SkinnedRenderer& full = *Get<SkinnedRenderer>();
    SkinnedRenderer& cut = *variant->Add<SkinnedRenderer>();
    cut.mesh = full.mesh;
    cut.materials = full.materials;
    cut.colour = full.colour;
    cut.bones = full.bones;
    cut.subMeshes = initThisPart(ZombieMeshPartConfig::MechanicMeshPart(static_cast<ModelStatus>(index)));

    SkinnedMeshPart& binding = *variant->Add<SkinnedMeshPart>();
    binding.autoMapBones = true;
    if (const Ref<SkinnedMeshPart> paths = Get<SkinnedMeshPart>()) binding.bonesName = paths->bonesName;
    return variant;
}

std::string MeshDynamicCutting::NameOfVariant(int index) const {
    std::string name = Object().name;
    if (name.ends_with(UnusedSuffix)) name.resize(name.size() - UnusedSuffix.size());
    // "Zombie_0000_Unused" with index 3 becomes "Zombie_0003". The last "0000" is the one
    // replaced, and a name without it is returned with no number put in.
    const std::size_t number = name.rfind(NumberOfFullMesh);
    if (number != std::string::npos) name.replace(number, NumberOfFullMesh.size(), fmt::format("{:04}", index));
    return name;
}

std::vector<int> MeshDynamicCutting::initThisPart(const charactorPart& kept) const {
    // This order decides the order of the result. With the default indices it ascends, so a
    // variant without its head draws {0, 1, 2, 4, 5}.
    const std::pair<bool, int> pieces[] = {
        {kept.RightFoot, RightFootIndex}, {kept.Body, BodyIndex},         {kept.RightHand, RightHandIndex},
        {kept.Head, HeadIndex},           {kept.LeftFoot, LeftFootIndex}, {kept.LeftHand, LeftHandIndex},
    };
    std::vector<int> subMeshes;
    for (const auto& [isKept, subMesh] : pieces) {
        if (isKept) subMeshes.push_back(subMesh);
    }
    return subMeshes;
}

}  // namespace game
