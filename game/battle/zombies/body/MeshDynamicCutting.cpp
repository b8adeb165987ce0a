#include "game/battle/zombies/body/MeshDynamicCutting.hpp"

#include <fmt/core.h>

#include "engine/assets/Image.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/drawing/SkinnedRenderer.hpp"
#include "engine/scene/Scenes.hpp"
#include "game/battle/zombies/body/SkinnedMeshPart.hpp"
#include "game/battle/zombies/body/ZombieMeshPartConfig.hpp"
#include "game/events/EventStatics.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/DeviceInfo.hpp"

namespace game {
namespace {

constexpr std::string_view NumberOfFullMesh = "0000";
constexpr std::string_view ShaderOfWeakDevices = "Simple/Diffuse";

}  // namespace

void MeshDynamicCutting::Describe(ClassList<MeshDynamicCutting>& it) {
    FIELDS(HeadIndex, BodyIndex, RightHandIndex, LeftHandIndex, RightFootIndex, LeftFootIndex, spare);
}

void MeshDynamicCutting::GenerateMeshes(std::uint16_t zombietype) {
    DressForEventAndDevice(zombietype);
    // Or each variant of each copy would search the skeleton when it first shows.
    Get<SkinnedRenderer>()->BindTo(*Object().Parent());
    for (int index = 0; index < NumberOf(ModelStatus::End); ++index) {
        if (ZombieMeshPartConfig::MechanicMeshPart(static_cast<ModelStatus>(index)).cache) MakeVariant(index);
    }
    spare = MakeVariant(NumberOf(ModelStatus::Full));
    NameVariant(*spare, NumberOf(ModelStatus::End));
    Object().SetOn(false);
    Object().name += UnusedSuffix;
}

// The variants share the full mesh's material, so it is dressed once for all of them.
void MeshDynamicCutting::DressForEventAndDevice(std::uint16_t zombietype) {
    const Ref<SkinnedRenderer> full = Get<SkinnedRenderer>();
    if (*EventStatics::EVENT_SKIN_FOR_ZOMBIE) {
        const Ref<Image>* skin = ZSystem::instance()->zombieEventSkinTexture.Find(zombietype);
        if (skin && *skin) full->OwnMaterial()->picture = *skin;
    }
    if (DeviceInfo::instance().performanceLevel == DeviceInfo::PerformanceLevel::Low)
        full->OwnMaterial()->shader = ShaderOfWeakDevices;
}

Ref<SceneObject> MeshDynamicCutting::GenerateMissingMesh(int index) {
    if (!spare) spare = MakeVariant(index);
    NameVariant(*spare, index);
    initThisPart(ZombieMeshPartConfig::MechanicMeshPart(static_cast<ModelStatus>(index)),
                 spare->Get<SkinnedRenderer>()->subMeshes);
    return spare;
}

Ref<SceneObject> MeshDynamicCutting::MakeVariant(int index) {
    const Ref<SceneObject> variant = Scenes::Make("", Object().Parent());
    NameVariant(*variant, index);
    variant->SetOn(false);
    variant->SetLayer(Object().Layer());

    const SkinnedRenderer& full = *Get<SkinnedRenderer>();
    SkinnedRenderer& cut = *variant->Add<SkinnedRenderer>();
    cut.mesh = full.mesh;
    cut.materials = full.materials;
    cut.colour = full.colour;
    cut.bones = full.bones;
    initThisPart(ZombieMeshPartConfig::MechanicMeshPart(static_cast<ModelStatus>(index)), cut.subMeshes);

    SkinnedMeshPart& binding = *variant->Add<SkinnedMeshPart>();
    binding.autoMapBones = true;
    if (const Ref<SkinnedMeshPart> paths = Get<SkinnedMeshPart>()) binding.bonesName = paths->bonesName;
    return variant;
}

void MeshDynamicCutting::NameVariant(SceneObject& variant, int index) const {
    std::string_view fullName = Object().name;
    if (fullName.ends_with(UnusedSuffix)) fullName.remove_suffix(UnusedSuffix.size());
    variant.name = fullName;
    const std::size_t number = fullName.rfind(NumberOfFullMesh);
    if (number != std::string_view::npos)
        variant.name.replace(number, NumberOfFullMesh.size(), fmt::format("{:04}", index));
}

void MeshDynamicCutting::initThisPart(const charactorPart& kept, std::vector<int>& subMeshes) const {
    const std::pair<bool, int> pieces[] = {
        {kept.RightFoot, RightFootIndex}, {kept.Body, BodyIndex},         {kept.RightHand, RightHandIndex},
        {kept.Head, HeadIndex},           {kept.LeftFoot, LeftFootIndex}, {kept.LeftHand, LeftHandIndex},
    };
    subMeshes.clear();
    for (const auto& [isKept, subMesh] : pieces) {
        if (isKept) subMeshes.push_back(subMesh);
    }
}

}  // namespace game
