/*
 * Keeps the templates of severed zombie pieces in `modelData`, keyed by model and piece, and makes
 * loose objects from them. A model's Init method has to run before `GetMesh` can find its pieces.
 * `LoadModel` copies a piece at the zombie's place and scale and maps it to the zombie's bones.
 */
#include "game/zombies/body/ZombiePartModelData.hpp"

#include "engine/assets/Resources.hpp"
#include "engine/scene/Scenes.hpp"
#include "game/zombies/ZombieBase.hpp"
#include "game/zombies/body/DropPart.hpp"

namespace game {

void ZombiePartModelData::InitHomeless() { LoadPieces(ZombieModel::Homeless, "Homeless/Zombie_0001_"); }

void ZombiePartModelData::InitMachinist() { LoadPieces(ZombieModel::Machinist, "Machinist/Zombie_0002_"); }

void ZombiePartModelData::InitPoliceman() { LoadPieces(ZombieModel::Policeman, "Policeman/Zombie_0002_"); }

void ZombiePartModelData::LoadPieces(ZombieModel zombieModel, std::string_view pathStart) {
    using enum Zombie5Part;
    for (const Zombie5Part piece : {Head, HandL, HandR, LegL, LegR}) {
        // For the homeless model this gives "Zombies/ZombiePartAsset/Homeless/Zombie_0001_", then
        // the piece's name and "_Mesh_01".
        const std::string path = "Zombies/ZombiePartAsset/" + std::string(pathStart) + NameOf(piece) + "_Mesh_01";
        modelData[{zombieModel, piece}] = Resources::Get<Template>(path);
    }
}

Ref<Template> ZombiePartModelData::GetMesh(ZombieModel zombieModel, Zombie5Part piece) const {
    const auto found = modelData.find({zombieModel, piece});
    return found == modelData.end() ? nullptr : found->second;
}

Ref<SceneObject> ZombiePartModelData::LoadModel(ZombieModel zombieModel, Zombie5Part piece,
                                                Ref<ZombieBase> zombie) const {
    const Ref<Template> original = GetMesh(zombieModel, piece);
    if (!original) Log::Debug("Mesh null");
    // Callers have to expect null, either for a piece with no template or for a missing zombie.
    if (!original || !zombie) return nullptr;

    const SceneObject& body = zombie->Object();
    const Ref<SceneObject> loose = Scenes::CopyAt(original, body.Position(), body.Rotation());
    loose->SetLocalScale(body.Scale());
    loose->SetTreeLayer(Layer::Debris);
    loose->Get<DropPart>()->MapToParentBones(body);
    return loose;
}

}  // namespace game
