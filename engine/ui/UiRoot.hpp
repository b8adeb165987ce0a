#pragma once

#include "engine/scene/Component.hpp"
#include "engine/ui/Rect.hpp"

namespace engine {

/// Makes what stands below it part of the UI. It puts its object at the world's origin with scale 1/300, so that the
/// screen is 600 *units* high, with (0, 0) in its middle, and reaches from -1 to 1 in the world.
class UiRoot : public Component {
public:
    static constexpr float Height = 600;
    static constexpr float UnitsPerWorldUnit = Height / 2;

    int order = 0;  ///< all of a root with a higher one lies in front

    /// The screen, in units.
    static Rect Screen();
    static float PixelsPerUnit();

    // Pixels count from the lower left corner of the screen.
    static Vec2 PixelsToUnits(const Vec2& pixels);
    static Vec2 UnitsToPixels(const Vec2& units);
    static Vec2 WorldToUnits(const Vec3& world) { return Vec2(world) * UnitsPerWorldUnit; }
    static Vec3 UnitsToWorld(const Vec2& units) { return {units / UnitsPerWorldUnit, 0}; }

    static void Describe(ClassList<UiRoot>& it);

private:
    void OnCreate() override;
};

}  // namespace engine
