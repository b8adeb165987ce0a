#include "game/battle/zombies/body/DropPart.hpp"

#include "engine/core/ClassList.hpp"
#include "game/framework/Utils.hpp"

namespace game {
namespace {

void PoseLike(SceneObject& bone, Ref<SceneObject> model) {
    if (!model || !bone.IsActive()) return;
    bone.SetLocalPose(model->LocalPosition(), model->LocalRotation());
    bone.SetLocalScale(model->LocalScale());
    bone.ForEachChild([model](SceneObject& child) { PoseLike(child, model->Child(child.name)); });
}

}  // namespace

void DropPart::Describe(ClassList<DropPart>& it) { FIELDS(root); }

void DropPart::OnCreate() { pathOfRoot = Utils::GetObjectRelativeName(*root, Object()); }

void DropPart::MapToParentBones(const SceneObject& parent) { PoseLike(*root, parent.Child(pathOfRoot)); }

}  // namespace game
