#include "game/battle/zombies/body/SkinnedMeshPart.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/drawing/SkinnedRenderer.hpp"

namespace game {

void SkinnedMeshPart::Describe(ClassList<SkinnedMeshPart>& it) { FIELDS(bonesName, autoMapBones); }

void SkinnedMeshPart::OnStart() {
    if (autoMapBones) MapMeshToParentBones(Object().Parent());
}

void SkinnedMeshPart::MapMeshToParentBones(Ref<SceneObject> root) {
    const Ref<SkinnedRenderer> renderer = Get<SkinnedRenderer>();
    if (!renderer || bonesName.empty() || !root) return;
    renderer->bones.clear();
    for (const std::string& path : bonesName) renderer->bones.push_back(root->Child(path));
}

}  // namespace game
