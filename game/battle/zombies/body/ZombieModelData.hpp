#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/assets/Asset.hpp"
#include "game/battle/zombies/ModelLOD.hpp"
#include "game/battle/zombies/ZombieModel.hpp"
#include "game/battle/zombies/body/ModelStatus.hpp"
#include "game/framework/Singleton.hpp"

namespace engine {
class Material;
}

namespace game {

class ZombieBase;

/// Knows which levels of detail each model has on this device, and shows a zombie in one of its model's variants.
class ZombieModelData : public Singleton<ZombieModelData> {
public:
    /// Forgets the levels of all models.
    void Init() { availableLODs.clear(); }
    void InitMaterial();
    /// Loaded at first need.
    Ref<Material> _materialDissolve();

    /// Settles the levels of a model, once.
    void InitZombieModel(ZombieModel zombieModel);
    /// The device's levels when the content has them all, else the highest alone.
    static std::vector<ModelLOD> CheckAvailableLODs(ZombieModel zombieModel);
    /// False for a model whose levels are not settled.
    bool SupportLOD(ZombieModel model, ModelLOD lod) const;

    /// The name of a mesh's object on the zombie, such as "ZM_Cutoff_0014_H".
    static RecycledText GetMeshName(ZombieModel zombieModel, ModelLOD lod, ModelStatus modelStatus);
    /// Hides the zombie's present meshes and shows this variant in all its levels, cutting what is missing.
    void ActivateModel(ZombieModel zombieModel, ModelStatus modelStatus, Ref<ZombieBase> zombie);

private:
    std::map<ZombieModel, std::vector<ModelLOD>> availableLODs;  ///< the highest first
    Held<Material> matDissolve;
};

}  // namespace game
