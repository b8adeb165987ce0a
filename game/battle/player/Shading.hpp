#pragma once

#include <vector>

#include "engine/drawing/Renderer.hpp"
#include "game/Game.hpp"
#include "game/online/DeviceInfo.hpp"

// What hands and guns share in how they are drawn. Objects may be none, or have no renderer.

namespace game {

inline Ref<Renderer> RendererOn(Ref<SceneObject> object) { return object ? object->Get<Renderer>() : nullptr; }

inline void SimplifyShaderOnWeakDevice(Ref<SceneObject> mesh) {
    if (DeviceInfo::instance().performanceLevel != DeviceInfo::PerformanceLevel::Low) return;
    if (const Ref<Renderer> renderer = RendererOn(mesh); renderer && renderer->SharedMaterial())
        renderer->OwnMaterial()->shader = "Simple/Diffuse";
}

/// Without a material the meshes keep theirs.
inline void Dress(Ref<SceneObject> mesh, std::vector<Ref<SceneObject>> otherMeshes, Ref<Material> material) {
    if (!material) return;
    otherMeshes.push_back(mesh);
    for (const Ref<SceneObject> object : otherMeshes)
        if (const Ref<Renderer> renderer = RendererOn(object)) renderer->SetMaterial(material);
}

}  // namespace game
