/*
 * Keeps the list of active drawables and settles which material each sub-mesh gets, reading
 * through ShownMaterials but writing only to the drawable's own list.
 */
#include "engine/drawing/Drawable.hpp"

#include <algorithm>

#include "engine/core/Static.hpp"

namespace engine {
namespace {

Static<StepList<Drawable>> activeDrawables;

}  // namespace

void Drawable::Describe(ClassList<Drawable>& it) { FIELDS(materials, colour, sortLayer, sortOrder); }

StepList<Drawable>& Drawable::All() { return *activeDrawables; }

Ref<Material> Drawable::SharedMaterial() const {
    return ShownMaterials().empty() ? nullptr : ShownMaterials().front().Get();
}

Ref<Material> Drawable::OwnMaterial() {
    const Material* present = MaterialOf(0);
    // The copy is reused only while it is still the first material; after a replacement a new one
    // is made. Testing `present` keeps two nulls from matching.
    if (present && ownMaterial == present) return ownMaterial;
    SetMaterial(present ? present->Copy() : Held<Material>::Make());
    return ownMaterial = SharedMaterial();
}

void Drawable::SetMaterial(Held<Material> material) {
    if (materials.empty()) materials.emplace_back();
    materials.front() = std::move(material);
}

const Material* Drawable::MaterialOf(std::size_t subMesh) const {
    const Materials& shown = ShownMaterials();
    // With two materials, sub-mesh 5 uses index 1.
    return shown.empty() ? nullptr : shown[std::min(subMesh, shown.size() - 1)].Get();
}

}  // namespace engine
