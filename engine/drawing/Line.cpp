#include "engine/drawing/Line.hpp"

namespace engine {

void Line::Describe(ClassList<Line>& it) {
    FIELDS(points, space, isClosed, startWidth, endWidth, startColour, endColour);
}

Vec3 Line::WorldPoint(std::size_t index) const {
    return space == Space::World ? points.at(index) : Object().ToWorld(points.at(index));
}

}  // namespace engine
