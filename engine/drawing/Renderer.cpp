#include "engine/drawing/Renderer.hpp"

#include <algorithm>

namespace engine {

void Renderer::Describe(ClassList<Renderer>& it) { FIELDS(mesh, shape, subMeshes); }

const Mesh* Renderer::ShownMesh() const { return mesh ? mesh.Get() : MeshOf(shape).Get(); }

const Materials& Renderer::ShownMaterials() const { return materials.empty() && mesh ? mesh->materials : materials; }

bool Renderer::Shows(int subMesh) const {
    return subMeshes.empty() || std::ranges::find(subMeshes, subMesh) != subMeshes.end();
}

}  // namespace engine
