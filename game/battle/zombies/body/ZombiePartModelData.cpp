#include "game/battle/zombies/body/ZombiePartModelData.hpp"

#include "engine/assets/Image.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/drawing/SkinnedRenderer.hpp"
#include "game/battle/effects/EffectPoolManager.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/ZombieKinds.hpp"
#include "game/battle/zombies/body/DropPart.hpp"

namespace game::ZombiePartModelData {
namespace {

/// As many heads as a grenade tears off, with those of the last one still about.
constexpr int PiecesMadeAhead = 10;

/// Empty for a kind that keeps its limbs.
std::string PathOf(ZombieModel zombieModel, Zombie5Part piece) {
    const std::string_view pieces = ZombieKind::Of(zombieModel).pieces;
    return pieces.empty() ? "" : "Zombies/ZombiePartAsset/" + std::string(pieces) + NameOf(piece) + "_Mesh_01";
}

void MakeAhead(ZombieModel zombieModel) {
    using enum Zombie5Part;
    for (const Zombie5Part piece : {Head, HandL, HandR, LegL, LegR}) {
        if (GetMesh(zombieModel, piece))
            EffectPoolManager::instance()->InitEff(PathOf(zombieModel, piece), PiecesMadeAhead);
    }
}

void DressLike(SkinnedRenderer& body, SkinnedRenderer& piece) {
    piece.Wear(body.mesh, *piece.Object().Parent());
    piece.OwnMaterial()->picture = body.OwnMaterial()->picture;
}

}  // namespace

void InitHomeless() { MakeAhead(ZombieModel::Homeless); }

void InitMachinist() { MakeAhead(ZombieModel::Machinist); }

void InitPoliceman() { MakeAhead(ZombieModel::Policeman); }

Ref<Template> GetMesh(ZombieModel zombieModel, Zombie5Part piece) {
    const std::string path = PathOf(zombieModel, piece);
    return path.empty() ? nullptr : Ref<Template>(Resources::Get<Template>(path));
}

Ref<SceneObject> LoadModel(ZombieModel zombieModel, Zombie5Part piece, Ref<ZombieBase> zombie) {
    const bool exists{GetMesh(zombieModel, piece)};
    if (!exists) Log::Debug("Mesh null");
    if (!exists || !zombie) return nullptr;

    const SceneObject& body = zombie->Object();
    const Ref<SceneObject> loose =
        EffectPoolManager::instance()->SpawnEff(PathOf(zombieModel, piece), body.Position(), body.Rotation());
    loose->SetLocalScale(body.Scale());
    loose->SetTreeLayer(Layer::Debris);
    loose->Get<DropPart>()->MapToParentBones(body);
    if (!zombie->skinnedMesh.empty())
        DressLike(*zombie->skinnedMesh.front()->Get<SkinnedRenderer>(), *loose->Child("Mesh")->Get<SkinnedRenderer>());
    return loose;
}

}  // namespace game::ZombiePartModelData
