/*
 * Turns a widget's pictures, boxes, triangles and glyphs into world-space quads and appends them
 * to a draw list in batches. The constructor takes the object's axes, the clip and the resolution
 * for stamps; `Mirror` and `Turn` then change those axes for whatever is drawn afterwards. Boxes
 * and sliced pictures are broken down into plain pictures, and all shapes end in `Add`, which
 * decides whether a new batch starts. `ChooseLetters` has to come before `DrawGlyph`, which uses
 * the size it sets.
 */
#include "engine/ui/Canvas.hpp"

#include <algorithm>

#include "engine/core/Numbers.hpp"
#include "engine/ui/Stamps.hpp"
#include "engine/ui/UiRoot.hpp"

namespace engine {
namespace {

/// Outside the UI, so many of a widget's units make one of the scene's.
constexpr float UnitsPerSceneUnit = 100;
constexpr float PixelsPerUnitInScene = 2;
constexpr float ItalicSlant = 0.2f;

/// The next step of a coarse ladder: a widget that grows must not make stamps of every size on its way.
float CoarseScale(float scale) { return std::exp2(std::ceil(2 * std::log2(scale) - 0.01f) / 2); }

bool IsAbout(const Vec2& a, const Vec2& b) { return glm::distance(a, b) < 0.001f; }

bool CanJoin(const DrawList::Batch& a, const DrawList::Batch& b) {
    const auto sharesOrder = [&] {
        return a.order.root == b.order.root && a.order.panelDepth == b.order.panelDepth &&
               a.order.depth == b.order.depth;
    };
    return a.image == b.image && a.layer == b.layer && a.isInUi == b.isInUi && a.clip == b.clip && sharesOrder();
}

/// The four lines that cut one axis of a sliced rectangle.
std::array<float, 4> CutsOf(const Canvas::Sliced& sliced, int axis) {
    return {sliced.outer.low[axis], sliced.middle.low[axis], sliced.middle.high[axis], sliced.outer.high[axis]};
}

Rect CellOf(const Canvas::Sliced& sliced, std::size_t column, std::size_t row) {
    const auto xs = CutsOf(sliced, 0);
    const auto ys = CutsOf(sliced, 1);
    return {{xs[column], ys[row]}, {xs[column + 1], ys[row + 1]}};
}

}  // namespace

Canvas::Canvas(DrawList& target, const SceneObject& object, const Placement& placement, const Colour& tint)
    : list(target),
      style{.layer = object.Layer(), .isInUi = placement.isInUi, .order = placement.order},
      shade(tint.WithAlpha(tint.a * placement.alpha)),
      origin(object.WorldMatrix()[3]),
      right(object.WorldMatrix()[0]),
      up(object.WorldMatrix()[1]) {
    if (!placement.isInUi) {
        right /= UnitsPerSceneUnit;
        up /= UnitsPerSceneUnit;
        pixelsPerUnit = PixelsPerUnitInScene;
        return;
    }
    if (const auto& clip = placement.clip)
        style.clip = {UiRoot::UnitsToPixels(clip->low), UiRoot::UnitsToPixels(clip->high)};
    const Vec2 x = UiRoot::WorldToUnits(right);
    const Vec2 y = UiRoot::WorldToUnits(up);
    meetsPixels = IsAbout(x, {1, 0}) && IsAbout(y, {0, 1});
    // A scale of 1.2 goes up to the next half power of two, about 1.41, while the small
    // subtraction in `CoarseScale` keeps 1 at 1.
    pixelsPerUnit = UiRoot::PixelsPerUnit() * CoarseScale(std::max(glm::length(x), glm::length(y)));
}

void Canvas::Mirror(const Vec2& centre, const Vec2& signs) {
    // Needs the axes as they are before they flip. With centre x = 50 and sign -1 the origin moves
    // to 100, so a point at 20 lands at 80.
    origin = ToWorld(centre - centre * signs);
    right *= signs.x;
    up *= signs.y;
}

void Canvas::Turn(float degrees) {
    const float cosine = std::cos(glm::radians(degrees)), sine = std::sin(glm::radians(degrees));
    // Kept apart because the next line still needs the old `right`.
    const Vec3 turnedRight = right * cosine + up * sine;
    up = up * cosine - right * sine;
    right = turnedRight;
    meetsPixels = false;
}

void Canvas::DrawPicture(const Image& image, const Rect& area, const Rect& texture, const Colour& colour) {
    const Rect shown = window ? area.CutTo(*window) : area;
    if (shown.IsEmpty()) return;
    // Measured against the whole `area`, not the part shown, so a cut picture loses its edge
    // instead of being squeezed.
    const auto textureAt = [&](const Vec2& point) { return texture.At((point - area.low) / area.Size()); };
    AddQuad(image, shown, 0, {textureAt(shown.low), textureAt(shown.high)}, colour);
}

void Canvas::DrawTriangle(const Image& image, const std::array<Vec2, 3>& corners, const std::array<Vec2, 3>& texture,
                          const Colour& colour) {
    // A quad has four corners, so the third is given twice and the second half has no area.
    Add(image, {{ToWorld(corners[0]), ToWorld(corners[1]), ToWorld(corners[2]), ToWorld(corners[2])},
                {texture[0], texture[1], texture[2], texture[2]},
                Tinted(colour, shade)});
}

void Canvas::DrawSliced(const Image& image, const Rect& area, const Vec4& border, const Sliced& texture,
                        const Colour& colour) {
    const Vec2 low(border.x, border.y);
    const Vec2 high(border.z, border.w);
    // Borders of 30 + 30 in a width of 40 shrink by 40 / 60 to 20 each; in a width of 100 the
    // factor is 1.
    const Vec2 fit = area.Size() / glm::max(low + high, area.Size());
    const Sliced places{area, {area.low + low * fit, area.high - high * fit}};
    for (std::size_t row = 0; row < 3; ++row) {
        for (std::size_t column = 0; column < 3; ++column) {
            DrawPicture(image, CellOf(places, column, row), CellOf(texture, column, row), colour);
        }
    }
}

void Canvas::DrawBox(const Rect& area, float cornerRadius, float outline, const Colour& colour) {
    const float halfSide = std::min(area.Size().x, area.Size().y) / 2;
    const float radius = std::clamp(cornerRadius, 0.f, halfSide);
    const float frame = std::clamp(outline, 0.f, halfSide);
    const float resolution = std::min(pixelsPerUnit, Stamps::Largest / std::max({radius, frame, 1.f}));
    const int radiusPixels = Nearest(radius * resolution);
    // A thin frame keeps at least one pixel, since 0 asks for a filled box.
    const int framePixels = frame > 0 ? std::max(Nearest(frame * resolution), 1) : 0;

    const Stamp& stamp = Stamps::Box(radiusPixels, framePixels);
    const Rect middle{stamp.texture.Centre(), stamp.texture.Centre()};
    if (radiusPixels == 0 && framePixels == 0) return DrawPicture(*stamp.page, area, middle, colour);
    // Each border is half the stamp, turned back into units, and the middle is a single point of
    // the texture, so the corners keep their shape at any size of the box.
    DrawSliced(*stamp.page, area, Vec4(stamp.pixels.Size().x / 2 / resolution), {stamp.texture, middle}, colour);
}

void Canvas::ChooseLetters(float fontSize, bool isItalic) {
    const int wanted = Nearest(fontSize * pixelsPerUnit);
    pixelsPerEm = std::clamp(wanted, 1, Stamps::Largest);
    // Exact letters map one stamp pixel to one screen pixel: at 1.5 pixels per unit a size of 20.2
    // wants 30 pixels, and each covers 1 / 1.5 units, not 20.2 / 30.
    const bool isExact = meetsPixels && pixelsPerEm == wanted;
    unitsPerGlyphPixel = isExact ? 1 / pixelsPerUnit : fontSize / static_cast<float>(pixelsPerEm);
    slant = isItalic ? ItalicSlant : 0;
}

void Canvas::DrawGlyph(Typeface& face, std::uint32_t glyph, const Vec2& pen, const Colour& colour) {
    const Stamp& stamp = Stamps::Glyph(face, glyph, pixelsPerEm);
    if (!stamp.page) return;
    const Vec2 offset = stamp.pixels.low * unitsPerGlyphPixel;
    const Vec2 size = stamp.pixels.Size() * unitsPerGlyphPixel;
    // The slant pivots at the pen's height: at 0.2, a glyph that starts 5 units below the pen has
    // its foot moved 1 unit to the left.
    const Vec2 low = (meetsPixels ? NearestPixel(pen) : pen) + offset + Vec2(offset.y * slant, 0);
    AddQuad(*stamp.page, {low, low + size}, size.y * slant, stamp.texture, colour);
}

Vec2 Canvas::NearestPixel(const Vec2& point) const {
    const Vec2 pixels = UiRoot::UnitsToPixels(UiRoot::WorldToUnits(origin) + point);
    // Holds only for upright, unscaled axes, hence the test of `meetsPixels` in `DrawGlyph`.
    return point + (glm::round(pixels) - pixels) / pixelsPerUnit;
}

void Canvas::AddQuad(const Image& image, const Rect& area, float lean, const Rect& texture, const Colour& colour) {
    Add(image, {{ToWorld(area.low), ToWorld({area.high.x, area.low.y}), ToWorld({area.high.x + lean, area.high.y}),
                 ToWorld({area.low.x + lean, area.high.y})},
                {texture.low, {texture.high.x, texture.low.y}, texture.high, {texture.low.x, texture.high.y}},
                Tinted(colour, shade)});
}

void Canvas::Add(const Image& image, const DrawList::Quad& quad) {
    style.image = &image;
    // Only the last batch is considered, so quads keep the order in which they were drawn.
    if (list.batches.empty() || !CanJoin(list.batches.back(), style)) {
        style.firstQuad = list.quads.size();
        list.batches.push_back(style);
    }
    ++list.batches.back().quadCount;
    list.quads.push_back(quad);
}

}  // namespace engine
