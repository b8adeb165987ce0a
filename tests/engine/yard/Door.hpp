#pragma once

#include "tests/engine/yard/Yard.hpp"

namespace yard {

/// Swings open about its object's origin after a while, and opens the way behind it.
class Door : public Component {
public:
    float shutSeconds = 8;
    float swingSeconds = 0.6f;
    Vec3 openAngles{0, -170, 0};

    static void Describe(ClassList<Door>& it);

private:
    void OnStart() override { Run(OpenInTime()); }

    Routine OpenInTime();
};

}  // namespace yard
