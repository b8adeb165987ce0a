#pragma once

#include <string>
#include <vector>

#include "engine/drawing/Material.hpp"
#include "engine/scene/StepList.hpp"

namespace engine {

/// The base of all that the view draws with materials: renderers, particles, lines and trails.
class Drawable : public Component {
public:
    /// One for each sub-mesh; the last serves those that follow. A gap, or none at all, is plain white, and see-through
    /// by the alpha of `colour`. A renderer without any takes those of its model.
    Materials materials;
    /// Multiplies the materials' colour: a plain look needs no material. For particles, the colour of new ones.
    Colour colour;
    /// Take the place of the materials' values of the same name.
    MaterialValues ownValues;

    // Among see-through things, and among widgets under the UI root, the higher is drawn later.
    std::string sortLayer;  ///< any named layer comes after the nameless one
    int sortOrder = 0;      ///< within the layer

    /// The first material as it is, or none: a write to it reaches everything that uses it.
    Ref<Material> SharedMaterial() const;
    /// The first material, copied at first use so that a write reaches only this one.
    Ref<Material> OwnMaterial();
    /// Replaces the first material.
    void SetMaterial(Held<Material> material);
    /// The material that a sub-mesh is drawn with, or null.
    const Material* MaterialOf(std::size_t subMesh) const;

    /// All that are active.
    static StepList<Drawable>& All();

    static void Describe(ClassList<Drawable>& it);

protected:
    /// `materials`, or what stands in for them while there are none.
    virtual const Materials& ShownMaterials() const { return materials; }

    void OnEnable() override { All().Add(*this); }
    void OnDisable() override { All().Remove(*this); }

private:
    Ref<Material> ownMaterial;
};

}  // namespace engine
