#pragma once

#include <optional>
#include <span>
#include <string_view>

#include "game/battle/zombies/body/ZombieRagdoll.hpp"

/// The tables of each kind of ragdoll: where its bones are, and how they are joined. Parents come before children.
namespace game::RagdollLayout {

using Anchor = ZombieRagdoll::Anchor;

struct BonePath {
    Anchor anchor;
    std::optional<Anchor> from;  ///< none: the zombie's own object
    std::string_view path;
    bool mayEndEarly = false;  ///< where the last bone of the path is missing, its parent will do
};

struct BoneInfo {
    Anchor anchor;
    std::optional<Anchor> parent;  ///< none for the root, which has no joint
    float density;                 ///< its part of the mass
    float radiusScale = 0;         ///< of its capsule, as a share of that one's length; 0 for none
    // Its joint: the axes of twist and swing, along those of the root, and the limits in degrees.
    Vec3 axis{};
    Vec3 normalAxis{};
    float minLimit = 0, maxLimit = 0, swingLimit = 0;
};

std::span<const BonePath> PathsOf(RagdollBoneType boneType);
std::span<const BoneInfo> BonesOf(RagdollBoneType boneType);

}  // namespace game::RagdollLayout
