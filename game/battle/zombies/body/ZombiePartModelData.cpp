#include "game/battle/zombies/body/ZombiePartModelData.hpp"

#include "engine/assets/Resources.hpp"
#include "game/battle/scene/EffectPoolManager.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/body/DropPart.hpp"

namespace game {
namespace {

/// As many heads as a grenade tears off, with those of the last one still about.
constexpr int PiecesMadeAhead = 10;

}  // namespace

void ZombiePartModelData::InitHomeless() { LoadPieces(ZombieModel::Homeless, "Homeless/Zombie_0001_"); }

void ZombiePartModelData::InitMachinist() { LoadPieces(ZombieModel::Machinist, "Machinist/Zombie_0002_"); }

void ZombiePartModelData::InitPoliceman() { LoadPieces(ZombieModel::Policeman, "Policeman/Zombie_0002_"); }

void ZombiePartModelData::LoadPieces(ZombieModel zombieModel, std::string_view pathStart) {
    using enum Zombie5Part;
    for (const Zombie5Part piece : {Head, HandL, HandR, LegL, LegR}) {
        const std::string path = "Zombies/ZombiePartAsset/" + std::string(pathStart) + NameOf(piece) + "_Mesh_01";
        if (!Resources::Get<Template>(path)) continue;
        modelData[{zombieModel, piece}] = path;
        EffectPoolManager::instance()->InitEff(path, PiecesMadeAhead);
    }
}

Ref<Template> ZombiePartModelData::GetMesh(ZombieModel zombieModel, Zombie5Part piece) const {
    const auto found = modelData.find({zombieModel, piece});
    return found == modelData.end() ? nullptr : Ref<Template>(Resources::Get<Template>(found->second));
}

Ref<SceneObject> ZombiePartModelData::LoadModel(ZombieModel zombieModel, Zombie5Part piece,
                                                Ref<ZombieBase> zombie) const {
    const auto path = modelData.find({zombieModel, piece});
    if (path == modelData.end()) Log::Debug("Mesh null");
    if (path == modelData.end() || !zombie) return nullptr;

    const SceneObject& body = zombie->Object();
    const Ref<SceneObject> loose =
        EffectPoolManager::instance()->SpawnEff(path->second, body.Position(), body.Rotation());
    loose->SetLocalScale(body.Scale());
    loose->SetTreeLayer(Layer::Debris);
    loose->Get<DropPart>()->MapToParentBones(body);
    return loose;
}

}  // namespace game
