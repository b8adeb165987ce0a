#pragma once

#include <string_view>

#include "engine/scene/SceneObject.hpp"
#include "game/Game.hpp"
#include "game/battle/zombies/body/BonePartName.hpp"

/// Where the bones stand in a zombie's tree.
namespace game::ZombieBone {

/// The path from the zombie's own object; empty for a value that names no bone.
std::string_view GetNameByBonePartName(BonePartName name);
/// None when the zombie lacks that bone.
Ref<SceneObject> Find(const SceneObject& zombie, BonePartName name);

}  // namespace game::ZombieBone
