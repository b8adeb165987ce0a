/*
 * Gives a quad the primary camera's rotation in place of its object's own, keeping the object's
 * position and scale.
 */
#include "engine/drawing/Billboard.hpp"

#include <glm/gtc/matrix_transform.hpp>

#include "engine/drawing/Camera.hpp"

namespace engine {

void Billboard::Describe(ClassList<Billboard>& it) { FIELDS(roll); }

Mat4 Billboard::MeshToWorld() const {
    const Ref<Camera> camera = Camera::Primary();
    // Without a primary camera the object's own rotation is used. The roll applies first, about
    // the quad's own forward axis.
    const Quat facing = (camera ? camera->Object() : Object()).Rotation() * AroundAxis(roll, Axis::Forward);
    return glm::scale(glm::translate(Mat4(), Object().Position()) * glm::mat4_cast(facing), Object().Scale());
}

}  // namespace engine
