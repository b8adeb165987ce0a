#pragma once

#include <cstdint>

#include "engine/ui/Rect.hpp"

namespace engine {

class Image;
class Typeface;

/// A white shape on one of the pages that all widgets share.
struct Stamp {
    const Image* page = nullptr;  ///< null for a blank
    Rect texture;                 ///< shares of the page
    Rect pixels;                  ///< its extent; of a glyph, from the pen
};

/// Draws glyphs and rounded boxes at the size at which they are shown, once each. For the engine only.
class Stamps {
public:
    /// The largest font size and corner, in pixels. What is larger is stretched.
    static constexpr int Largest = 192;

    static const Stamp& Glyph(Typeface& face, std::uint32_t glyph, int pixelsPerEm);
    /// A square whose middle can be stretched: filled for an `outline` of 0, else a frame of that width.
    static const Stamp& Box(int cornerRadius, int outline);

    /// Starts anew when too many pages are full, which voids all stamps.
    static void DropSurplus();
};

}  // namespace engine
