#pragma once

#include <string>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct ConfigLazyEventFrankensteinSkinRecord {
    int ZombieId = 0;
    std::string HeadMesh, HeadMaterial, SkinMaterial, SkinMesh;
    int SkinMeshNumOfMaterial = 0;
    std::string SkinMeshBone;            ///< the set of bones that the mesh is bound to
    float PosX = 0, PosY = 0, PosZ = 0;  ///< of the head
    float RotX = 0, RotY = 0, RotZ = 0;  ///< degrees
    float ScaleX = 0, ScaleY = 0, ScaleZ = 0;

    static void Describe(ClassList<ConfigLazyEventFrankensteinSkinRecord>& it);
};

/// The looks of the challenge's boss.
class ConfigLazyEventFrankensteinSkin : public KConfigDataTable<ConfigLazyEventFrankensteinSkinRecord> {
public:
    ConfigLazyEventFrankensteinSkin();

    /// May be none.
    Row<ConfigLazyEventFrankensteinSkinRecord> GetConfigById(int zombieid) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
