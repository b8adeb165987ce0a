#pragma once

#include <map>
#include <string>
#include <utility>

#include "engine/scene/Template.hpp"
#include "game/battle/zombies/ZombieModel.hpp"
#include "game/battle/zombies/body/Zombie5Part.hpp"
#include "game/framework/Singleton.hpp"

namespace game {

class ZombieBase;

/// Whether it is one of the three common walkers, which are seen to lose their heads and limbs.
constexpr bool LosesLimbs(ZombieModel model) {
    return model == ZombieModel::Homeless || model == ZombieModel::Machinist || model == ZombieModel::Policeman;
}

/// The templates of the heads and limbs that fly off them.
class ZombiePartModelData : public Singleton<ZombiePartModelData> {
public:
    // Each loads the five pieces of one model.
    void InitHomeless();
    void InitMachinist();
    void InitPoliceman();

    /// None for any other model.
    Ref<Template> GetMesh(ZombieModel zombieModel, Zombie5Part piece) const;
    /// A loose piece from the effect pool, just where the zombie has it now. None when there is no such piece or no
    /// zombie.
    Ref<SceneObject> LoadModel(ZombieModel zombieModel, Zombie5Part piece, Ref<ZombieBase> zombie) const;

private:
    void LoadPieces(ZombieModel zombieModel, std::string_view pathStart);

    std::map<std::pair<ZombieModel, Zombie5Part>, std::string> modelData;  ///< the templates' paths
};

}  // namespace game
