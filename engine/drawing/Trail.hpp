#pragma once

#include <span>
#include <vector>

#include "engine/drawing/Drawable.hpp"

namespace engine {

/// A band along the way that its object has just come. Switching it off clears it.
class Trail : public Drawable {
public:
    /// A place that the object passed, and the game time since.
    struct Mark {
        Vec3 position;
        float age = 0;
    };

    float time = 0.5f;  ///< seconds of game time for which a place stays in it

    // The start is at the object. Widths are world units, whatever the scale.
    float startWidth = 0.1f;
    float endWidth = 0;
    Colour startColour;
    Colour endColour{1, 1, 1, 0};

    /// Forgets the way so far: call it after a jump.
    void Clear() { marks.clear(); }
    /// The oldest first.
    std::span<const Mark> Marks() const { return marks; }

    /// For the frame.
    static void StepAll();

    static void Describe(ClassList<Trail>& it);

private:
    void OnEnable() override;
    void OnDisable() override;
    void Step(float seconds);

    std::vector<Mark> marks;
};

}  // namespace engine
