#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// Stands on a zombie's full skinned mesh and makes the variants that lack limbs. A variant is an object beside this
/// one that draws some of the same mesh's sub-meshes, so cutting copies no vertex.
class MeshDynamicCutting : public Component {
public:
    /// Which pieces a variant keeps.
    struct charactorPart {
        bool Head = true, Body = true;
        bool RightHand = true, LeftHand = true;
        bool RightFoot = true, LeftFoot = true;
        bool cache = false;  ///< made with the template, not at first need
    };

    /// What the name of the full mesh ends in once it only serves for cutting.
    static constexpr std::string_view UnusedSuffix = "_Unused";

    // The sub-mesh of each piece.
    int HeadIndex = 3, BodyIndex = 1;
    int RightHandIndex = 2, LeftHandIndex = 5;
    int RightFootIndex = 0, LeftFootIndex = 4;

    /// Makes the variants marked `cache` and a spare one, switches the full mesh off and renames it.
    void GenerateMeshes(std::uint16_t zombietype);
    /// Cuts the spare variant to a `ModelStatus` that none was made for, and names it as the full mesh with `index` in
    /// place of "0000". A zombie shows one variant at a time, so a battle need not make any.
    Ref<SceneObject> GenerateMissingMesh(int index);

    static void Describe(ClassList<MeshDynamicCutting>& it);

private:
    Ref<SceneObject> MakeVariant(int index);
    void NameVariant(SceneObject& variant, int index) const;
    /// Lists the sub-meshes that a variant draws.
    void initThisPart(const charactorPart& kept, std::vector<int>& subMeshes) const;
    void DressForEventAndDevice(std::uint16_t zombietype);

    Ref<SceneObject> spare;  ///< none until the variants are made
};

}  // namespace game
