#include "engine/drawing/Outline.hpp"

namespace engine {

void Outline::Describe(ClassList<Outline>& it) { FIELDS(colour, width, isSeenThroughWalls); }

Ref<Outline> Outline::Around(const SceneObject& object) {
    for (const SceneObject* step = &object; step; step = step->Parent().Get()) {
        if (const Ref<Outline> outline = step->Get<Outline>(); outline && outline->IsOn()) return outline;
    }
    return nullptr;
}

}  // namespace engine
