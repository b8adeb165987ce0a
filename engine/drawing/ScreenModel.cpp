/*
 * Fits a turned mesh into a rectangle: its bounds are measured after the turn, kept until mesh or
 * view changes, and give the scale.
 */
#include "engine/drawing/ScreenModel.hpp"

#include <algorithm>

#include <glm/gtc/matrix_transform.hpp>

namespace engine {

void ScreenModel::Describe(ClassList<ScreenModel>& it) { FIELDS(width, height, view); }

Mat4 ScreenModel::MeshToWorld() const {
    constexpr float Thinnest = 1e-4f;
    const Mesh* shown = ShownMesh();
    if (!shown) return Object().WorldMatrix();

    const Mesh::Bounds& bounds = TurnedBounds(*shown);
    const Vec2 room = Vec2(width, height) / glm::max(Vec2(bounds.size), Thinnest);
    const Mat4 fitted = glm::scale(Object().WorldMatrix(), Vec3(std::min(room.x, room.y)));
    // Read from the right: a vertex is turned, moved so that the turned bounds centre on the
    // origin, then scaled and placed.
    return glm::translate(fitted, -bounds.centre) * glm::mat4_cast(FromEuler(view));
}

const Mesh::Bounds& ScreenModel::TurnedBounds(const Mesh& shown) const {
    if (measure.mesh != &shown || measure.view != view) measure = {shown, view, shown.BoundsAfter(FromEuler(view))};
    return measure.bounds;
}

}  // namespace engine
