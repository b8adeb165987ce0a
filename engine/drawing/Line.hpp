#pragma once

#include <vector>

#include "engine/drawing/Drawable.hpp"

namespace engine {

/// A band through points that always faces the viewer. Without a material it is unlit and see-through.
class Line : public Drawable {
public:
    std::vector<Vec3> points;
    Space space = Space::Own;  ///< of the points
    bool isClosed = false;     ///< joins the last point to the first

    // Widths are world units, whatever the scale. Both change evenly from point to point.
    float startWidth = 0.1f;
    float endWidth = 0.1f;
    Colour startColour;
    Colour endColour;

    void SetWidth(float width) { startWidth = endWidth = width; }
    void SetColour(const Colour& all) { startColour = endColour = all; }
    /// Throws for an index past the end.
    Vec3 WorldPoint(std::size_t index) const;

    static void Describe(ClassList<Line>& it);
};

}  // namespace engine
