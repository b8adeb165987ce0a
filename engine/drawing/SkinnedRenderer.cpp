/*
 * Ties the vertices of a mesh to scene objects by bone name and works out where they stand. BindTo
 * fills the list of bones, on creation or for Wear; BoneMatrix and PosedVertex then read it by the
 * indices in the mesh's skins.
 */
#include "engine/drawing/SkinnedRenderer.hpp"

#include <algorithm>
#include <utility>

namespace engine {

void SkinnedRenderer::Describe(ClassList<SkinnedRenderer>& it) { FIELDS(bones); }

void SkinnedRenderer::OnCreate() {
    if (bones.empty()) BindTo(Object().Parent() ? *Object().Parent() : Object());
}

void SkinnedRenderer::BindTo(SceneObject& root) {
    const std::size_t namedCount = mesh ? mesh->boneNames.size() : 0;
    bones.resize(std::max(bones.size(), namedCount));
    for (std::size_t index = 0; index < bones.size(); ++index) {
        // A bone that is set is sought by its own name, even if the mesh names another at this
        // index.
        if (bones[index]) {
            bones[index] = root.Descendant(bones[index]->name);
        } else if (index < namedCount) {
            bones[index] = root.Descendant(mesh->boneNames[index]);
        }
    }
}

void SkinnedRenderer::Wear(Held<Mesh> other, SceneObject& root) {
    // Must be compared before the mesh is replaced. With equal names in equal order the present
    // bones stay and `root` is not searched.
    const bool isBound = mesh && mesh->boneNames == other->boneNames;
    mesh = std::move(other);
    if (isBound) return;
    bones.clear();
    BindTo(root);
}

Mat4 SkinnedRenderer::BoneMatrix(std::size_t bone) const {
    if (bone >= bones.size() || !bones[bone]) return Object().WorldMatrix();
    const Mat4& world = bones[bone]->WorldMatrix();
    return mesh && bone < mesh->bindPoses.size() ? world * mesh->bindPoses[bone] : world;
}

Vec3 SkinnedRenderer::PosedVertex(std::size_t vertex) const {
    const Vec3& position = mesh->positions.at(vertex);
    if (mesh->skins.empty()) return Object().ToWorld(position);

    const Mesh::Skin& skin = mesh->skins.at(vertex);
    Vec4 posed;
    int slot = 0;
    for (const std::uint8_t bone : skin.bones) posed += BoneMatrix(bone) * Vec4(position, 1) * skin.weights[slot++];
    return posed;
}

}  // namespace engine
