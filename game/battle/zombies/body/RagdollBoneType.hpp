#pragma once

namespace game {

/// The skeletons that a ragdoll can be built on.
enum class RagdollBoneType { HumanBone, FlyHead, Dog, Desmodus };

}  // namespace game
