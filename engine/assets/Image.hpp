#pragma once

#include <cstdint>
#include <functional>
#include <span>
#include <string>
#include <vector>

#include "engine/assets/Asset.hpp"
#include "engine/core/Math.hpp"

namespace engine {

class ContentFile;

/// A picture in memory: four bytes a pixel (red, green, blue, alpha), the bottom row first.
/// One from a file knows its size at once, and its pixels are made when they are first asked for.
class Image : public Asset {
public:
    static constexpr int LongestSide = 4096;
    static constexpr int BytesPerPixel = 4;

    /// No pixels.
    Image() = default;
    /// Of one colour. Throws for a side below 0 or above `LongestSide`.
    Image(int width, int height, const Colour& colour = {});

    /// From a PNG or JPEG file's bytes; none, without a log line, when they are damaged or the picture is too large.
    static Held<Image> Decode(std::span<const std::uint8_t> file);
    /// The bytes of a PNG file; empty for a picture without pixels.
    std::vector<std::uint8_t> ToPng() const;

    int Width() const { return columns; }
    int Height() const { return rows; }

    /// From the lower left. Both throw for a place outside.
    Colour Pixel(int x, int y) const;
    void SetPixel(int x, int y, const Colour& colour);

    std::span<const std::uint8_t> Bytes() const;
    /// The same to write to, which counts as a change: ask anew for each one.
    std::span<std::uint8_t> BytesToChange();

    /// Frees the pixels of an unchanged file until they are asked for again. Any other picture keeps them.
    void Unload();
    bool IsLoaded() const { return !bytes.empty(); }

    /// Rises with each change, so that the view knows when to upload the picture again.
    std::uint64_t ChangeCount() const { return changeCount; }

    /// An SVG file that is damaged or not allowed is reported, and gives a crossed box. So do damaged pixels, once they
    /// are asked for.
    void Read(const ContentFile& file);

private:
    void TakeSizeOf(std::span<const std::uint8_t> photo);
    void TakeDrawing(const ContentFile& file);
    std::size_t OffsetOf(int x, int y) const;

    int columns = 0;
    int rows = 0;
    mutable std::vector<std::uint8_t> bytes;
    std::function<std::vector<std::uint8_t>()> makePixels;  ///< from the file; none once a pixel was changed
    std::string filePath;
    std::uint64_t changeCount = 0;
};

}  // namespace engine
