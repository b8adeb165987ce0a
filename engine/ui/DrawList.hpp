#pragma once

#include <array>
#include <cstddef>
#include <optional>
#include <vector>

#include "engine/ui/Placement.hpp"

namespace engine {

class Image;
class Widget;

/// The visible widgets of the scene as coloured, textured quads, from back to front. The view keeps one and calls
/// `Build` for each picture; once warm, that allocates nothing.
class DrawList {
public:
    /// Drawn from both sides, and blended by its alpha, which is not multiplied into the colours.
    /// A triangle is a quad whose last two corners are the same.
    struct Quad {
        std::array<Vec3, 4> corners;  ///< in the world: lower left, lower right, upper right, upper left
        std::array<Vec2, 4> texture;  ///< shares of the image at each corner; (0, 0) is its lower left
        Colour colour;                ///< multiplies the image
    };

    /// Quads that follow each other and are drawn alike.
    struct Batch {
        /// Never null, and valid until the scene changes. Pages of glyphs gain new ones during `Build`.
        const Image* image = nullptr;
        int layer = 0;
        bool isInUi = true;        ///< false outside any `UiRoot`: such widgets stand in the scene and come first
        DrawOrder order;           ///< of its widgets, for what is drawn between them
        std::optional<Rect> clip;  ///< in pixels from the lower left of the screen
        std::size_t firstQuad = 0;
        std::size_t quadCount = 0;
    };

    std::vector<Quad> quads;
    std::vector<Batch> batches;

    void Build();

private:
    struct Entry {
        Widget* widget;
        Placement placement;
    };

    void Consider(Widget& widget);

    std::vector<Entry> visible;
};

}  // namespace engine
