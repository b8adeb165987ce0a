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

    /// Makes the variants marked `cache`, switches the full mesh off and renames it.
    void GenerateMeshes(std::uint16_t zombietype);
    /// Makes the variant of a `ModelStatus`, switched off, and named as the full mesh with `index` in place of "0000".
    Ref<SceneObject> GenerateMissingMesh(int index);
    /// The sub-meshes that a variant draws.
    std::vector<int> initThisPart(const charactorPart& kept) const;

    static void Describe(ClassList<MeshDynamicCutting>& it);

private:
    std::string NameOfVariant(int index) const;
    void DressForEventAndDevice(std::uint16_t zombietype);
};

}  // namespace game
