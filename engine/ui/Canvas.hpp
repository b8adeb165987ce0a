#pragma once

#include <cstdint>
#include <optional>

#include "engine/ui/DrawList.hpp"

namespace engine {

class Typeface;

/// One colour seen through another.
constexpr Colour Tinted(const Colour& colour, const Colour& tint) {
    return {colour.r * tint.r, colour.g * tint.g, colour.b * tint.b, colour.a * tint.a};
}

/// What one widget draws on, in its object's space and in units. It applies the widget's alpha itself.
class Canvas {
public:
    /// A rectangle with the middle part that stretches; what lies round that keeps its size.
    struct Sliced {
        Rect outer;
        Rect middle;
    };

    Canvas(DrawList& target, const SceneObject& object, const Placement& placement, const Colour& tint);

    /// From now on pictures and boxes are drawn only where they lie inside `area`.
    void CutTo(const Rect& area) { window = area; }
    /// From now on all is mirrored about `centre`, along each axis whose sign is -1.
    void Mirror(const Vec2& centre, const Vec2& signs);
    /// From now on all is turned about the origin, against the clock.
    void Turn(float degrees);

    void DrawPicture(const Image& image, const Rect& area, const Rect& texture, const Colour& colour);
    /// `texture` is the share of the image at each corner. `CutTo` does not apply to it.
    void DrawTriangle(const Image& image, const std::array<Vec2, 3>& corners, const std::array<Vec2, 3>& texture,
                      const Colour& colour);
    /// `border` is left, bottom, right and top; it shrinks where the area has no room for it.
    void DrawSliced(const Image& image, const Rect& area, const Vec4& border, const Sliced& texture,
                    const Colour& colour);
    /// Filled for an `outline` of 0, else a frame of that width.
    void DrawBox(const Rect& area, float cornerRadius, float outline, const Colour& colour);

    /// For the glyphs that follow.
    void ChooseLetters(float fontSize, bool isItalic);
    void DrawGlyph(Typeface& face, std::uint32_t glyph, const Vec2& pen, const Colour& colour);

private:
    /// `lean` moves the upper corners to the right.
    void AddQuad(const Image& image, const Rect& area, float lean, const Rect& texture, const Colour& colour);
    void Add(const Image& image, const DrawList::Quad& quad);
    Vec3 ToWorld(const Vec2& point) const { return origin + right * point.x + up * point.y; }
    Vec2 NearestPixel(const Vec2& point) const;

    DrawList& list;
    DrawList::Batch style;
    Colour shade;
    Vec3 origin, right, up;
    std::optional<Rect> window;

    float pixelsPerUnit = 0;   ///< at which stamps are made
    bool meetsPixels = false;  ///< upright and unscaled: glyphs can lie exactly on the screen's pixels

    int pixelsPerEm = 0;
    float unitsPerGlyphPixel = 0;
    float slant = 0;
};

}  // namespace engine
