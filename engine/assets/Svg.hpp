#pragma once

#include <cstddef>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// A drawing in SVG that is safe to rasterise, wherever it came from: it holds only shapes, text, paints and filters,
/// refers to nothing outside itself, and the work that it asks for is capped.
class Svg {
public:
    static constexpr std::size_t LargestFile = 512 << 10;
    static constexpr int LongestSide = 2048;
    /// Of elements within elements, where a reference counts as one more step inwards.
    static constexpr int DeepestNesting = 32;
    /// Counted with every repeat. Dashes count too, and a step of a filter as many shapes.
    static constexpr double MostShapes = 50'000;

    /// Checks the text and draws nothing. Throws, saying what is wrong.
    explicit Svg(std::string_view file);

    /// In pixels: the root's `width` and `height`.
    int Width() const { return width; }
    int Height() const { return height; }

    /// The pixels in the order of an `Image`, from the `PictureCache` if it has them. Throws when drawing fails.
    std::vector<std::uint8_t> Pixels() const;

private:
    std::vector<std::uint8_t> Rasterise() const;

    std::string text;  ///< written anew from what was checked, so that the rasteriser sees nothing else
    int width = 0;
    int height = 0;
};

}  // namespace engine
