/*
 * Sets up and changes how a zombie looks: its shadow, meshes, textures, outline and the ragdoll it
 * turns into at death. InitMeshes readies the detail levels, and GenerateMissingMesh later cuts a
 * piece from one of the full meshes left from that. TakeBody and RandomTexture vary zombies of the
 * same kind. For the ragdoll, SetDeathPush has to come before ApplyRagdoll, which does nothing
 * without a push; RemoveRagdoll undoes both and turns animation back on.
 */
#include "engine/animation/Animator.hpp"
#include "engine/animation/ClipPlayer.hpp"
#include "engine/assets/Image.hpp"
#include "engine/core/Recycling.hpp"
#include "engine/drawing/Outline.hpp"
#include "engine/drawing/SkinnedRenderer.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/hits/RagdollEffect.hpp"
#include "game/battle/player/GunType.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/body/MeshDynamicCutting.hpp"
#include "game/battle/zombies/body/ZombieModelData.hpp"
#include "game/battle/zombies/body/ZombieRagdoll.hpp"
#include "game/events/EventStatics.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/DeviceInfo.hpp"

namespace game {
namespace {

constexpr float ShadowHeight = 0.013f;
constexpr float RagdollSeconds = 4;
constexpr float ARBatRagdollSeconds = 1;
constexpr float SlowedPushShare = 0.01f;
constexpr ModelLOD AllLevels[] = {ModelLOD::Hi, ModelLOD::Med, ModelLOD::Lo};

// Null both when event skins are off and when this model has none, so the mesh keeps its own
// picture.
Ref<Image> EventSkinOf(ZombieModel model) {
    if (!*EventStatics::EVENT_SKIN_FOR_ZOMBIE) return nullptr;
    const Ref<Image>* skin = ZSystem::instance()->zombieEventSkinTexture.Find(NumberOf(model));
    return skin ? *skin : nullptr;
}

void PrepareMesh(SceneObject& mesh, ZombieModel model) {
    const Ref<SkinnedRenderer> renderer = mesh.Get<SkinnedRenderer>();
    if (const Ref<Image> skin = EventSkinOf(model); skin && renderer) renderer->OwnMaterial()->picture = skin;

    // A mesh with a cutter is left to GenerateMeshes, so neither the simple shader nor the
    // switching off below applies to it.
    if (const Ref<MeshDynamicCutting> cutter = mesh.Get<MeshDynamicCutting>())
        return cutter->GenerateMeshes(static_cast<std::uint16_t>(model));
    if (renderer && DeviceInfo::instance().performanceLevel == DeviceInfo::PerformanceLevel::Low)
        renderer->OwnMaterial()->shader = "Simple/Diffuse";
    mesh.SetOn(false);
}

/// A full mesh that only serves for cutting since its variants were made.
Ref<SceneObject> MeshToCut(const SceneObject& zombie, std::string_view name) {
    // The suffix tells the source mesh from other children whose names start alike. If several
    // match, the last one is returned.
    Ref<SceneObject> found;
    zombie.ForEachChild([&](SceneObject& child) {
        if (child.name.starts_with(name) && child.name.ends_with(MeshDynamicCutting::UnusedSuffix)) found = child;
    });
    return found;
}

}  // namespace

// Its shadow

void ZombieBase::InitShadow() {
    const Ref<SceneObject> found = Object().Child("Shadow");
    if (!found) return;
    // In AR the shadow object is removed and both members stay unset, which is why later uses test
    // them.
    if (ZSystem::instance()->missiontype == MissionType::AR) return found->Destroy();
    shadow = found;
    shadowRenderer = found->Get<Renderer>();
}

void ZombieBase::KeepShadowOnGround() {
    if (!shadow) return;
    const Vec3 place = shadow->LocalPosition();
    // Only the local height is corrected, and only when it has changed; x and z stay as they are.
    if (place.y != ShadowHeight) shadow->SetLocalPosition({place.x, ShadowHeight, place.z});
}

// Its meshes

void ZombieBase::InitMeshes() {
    const ZombieModel model = ZOMBIE_TYPE();
    for (const ModelLOD level : AllLevels) {
        const Ref<SceneObject> mesh = Object().Child(ZombieModelData::GetMeshName(model, level, ModelStatus::Full));
        if (!mesh) continue;
        if (ZombieModelData::instance()->SupportLOD(model, level)) {
            PrepareMesh(*mesh, model);
        } else {
            // An unsupported level is removed, not hidden, so a zombie carries just the levels
            // that can be used.
            mesh->DestroyNow();
        }
    }
}

Ref<SceneObject> ZombieBase::GenerateMissingMesh(int index, ModelLOD lod) {
    const ZombieModel model = ZOMBIE_TYPE();
    // The wanted level comes first, then the others from fine to coarse. It turns up again in its
    // turn, which merely repeats a failed search. The first source with a cutter decides the
    // result, even if that is null.
    for (const ModelLOD level : {lod, ModelLOD::Hi, ModelLOD::Med, ModelLOD::Lo}) {
        const Ref<SceneObject> source =
            MeshToCut(Object(), ZombieModelData::GetMeshName(model, level, ModelStatus::Full));
        if (!source || !ZombieModelData::instance()->SupportLOD(model, level)) continue;
        if (const Ref<MeshDynamicCutting> cutter = source->Get<MeshDynamicCutting>())
            return cutter->GenerateMissingMesh(index);
    }
    return nullptr;
}

/// None for a kind with a single body.
Ref<Mesh> ZombieBase::BodyOfThisLife() const {
    const Ref<Gameplay> battle = Gameplay::instance();
    // Homeless zombies take the bodies of the battle's residents when there are some; otherwise
    // the kind's own customMeshes serve.
    const bool wasAtHome = battle && !battle->residents.empty() && ZOMBIE_TYPE() == ZombieModel::Homeless;
    const std::vector<Held<Mesh>>& bodies = wasAtHome ? battle->residents : customMeshes;
    if (bodies.empty()) return nullptr;
    // Steps of the golden ratio: lives that follow one another differ, whatever kinds come between them.
    constexpr std::uint32_t GoldenStep = 0x9E3779B9;
    // The 32-bit product wraps, which leaves a fraction of 2^32; times the number of bodies and
    // shifted by 32 it is an index from 0 to size - 1. With 4 bodies, uuids 1, 2, 3 and 4 give 2,
    // 0, 3 and 1. The same uuid gives the same body as long as the list is unchanged.
    const std::uint64_t share = static_cast<std::uint32_t>(uuid) * GoldenStep;
    return bodies[share * bodies.size() >> 32];
}

void ZombieBase::TakeBody() {
    const Ref<Mesh> body = BodyOfThisLife();
    // The Frankenstein mission puts its own skin meshes on, so no body is chosen there.
    if (!body || ZSystem::instance()->missiontype == MissionType::Frankenstein) return;
    Object().ForEachChild([&](SceneObject& child) {
        if (const Ref<SkinnedRenderer> renderer = child.Get<SkinnedRenderer>()) renderer->Wear(body, Object());
    });
}

void ZombieBase::RandomTexture() {
    if (customTextures.empty()) return;
    const int drawn = Random::Shared().Below(static_cast<int>(customTextures.size()));
    const Held<Image>& texture = customTextures[static_cast<std::size_t>(drawn)];
    // An empty entry in the list leaves the picture as it is.
    if (!texture) return;
    Object().ForEachChild([&](SceneObject& child) {
        if (const Ref<SkinnedRenderer> renderer = child.Get<SkinnedRenderer>())
            renderer->OwnMaterial()->picture = texture;
    });
}

// An empty colour removes the outline; any other adds one if needed and recolours it.
void ZombieBase::SetHighlightColor(std::string_view color) {
    if (!color.empty()) {
        Object().GetOrAdd<Outline>()->colour = ZUtil::HexToColor(color);
    } else if (const Ref<Outline> outline = Get<Outline>()) {
        outline->DestroyNow();
    }
}

// Its ragdoll

bool ZombieBase::ApplyRagdollForGun(GunType guntype) {
    using enum GunType;
    return guntype == Normal || guntype == ShotGun || guntype == AutoAim || guntype == MiniGun ||
           guntype == Lightning || guntype == Sniper || guntype == Crossbow;
}

bool ZombieBase::GoesLimp() const {
    return Allows(myRagdollState, RagdollState::DeadSpecialState) && isSpecicalState();
}

// The direction is normalised, so only force sets the strength. A slowed zombie gets a hundredth
// of it: 500 becomes 5.
Vec3 ZombieBase::PushAlong(const Vec3& way, float force) const {
    return Normalised(way) * force * (beingSlow ? SlowedPushShare : 1);
}

void ZombieBase::SetDeathPush(const Vec3& force, const Vec3& point) {
    myRagdollEff = MakeRecycled<RagdollEffect>();
    myRagdollEff->SetForceEffect(force, point);
}

void ZombieBase::ApplyRagdoll(RagdollBoneType boneType) {
    // Besides needing a push, this runs once per ragdoll: a second call finds myRagdoll set and
    // leaves the first fall and its timer alone.
    if (myRagdollState == RagdollState::None || !myRagdollEff || myRagdoll || isDespawned()) return;
    if (shadowRenderer) shadowRenderer->SetOn(false);
    myRagdoll = MakeRecycled<ZombieRagdoll>(*this, boneType);
    myRagdoll->CreateRagdoll();
    // The bodies must exist before the push can act on them, and animation stops afterwards so
    // that it no longer poses the bones.
    myRagdoll->ApplyRagdollEffect(*myRagdollEff);
    SetAnimated(false);

    const bool isARBat = ZOMBIE_TYPE() == ZombieModel::Desmodus && ZSystem::instance()->missiontype == MissionType::AR;
    timeDestroying = isARBat ? ARBatRagdollSeconds : RagdollSeconds;
    // The slow motion still left is added to the wait but not to timeDestroying: 4 seconds with
    // 1.5 left make 5.5.
    DestroyedMe(timeDestroying + SlowMotionLeft().value_or(0));
}

void ZombieBase::RemoveRagdoll() {
    myRagdollEff = nullptr;
    if (!myRagdoll) return;
    // The member is emptied before Cleanup runs, so code called from there already finds no
    // ragdoll.
    std::exchange(myRagdoll, nullptr)->Cleanup();
    SetAnimated(true);
}

// A zombie may have either kind of player, so both are looked up and a missing one is skipped.
void ZombieBase::SetAnimated(bool on) {
    if (const Ref<ClipPlayer> clips = Get<ClipPlayer>()) clips->SetOn(on);
    if (const Ref<Animator> animator = Get<Animator>()) animator->SetOn(on);
}

}  // namespace game
