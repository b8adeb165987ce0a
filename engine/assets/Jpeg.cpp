/*
 * Turns a picture into a JPEG file in memory. Asking for its bytes decodes them if need be; the
 * rows are then reversed, and the library delivers the file in pieces that are joined in one
 * vector.
 */
#include "engine/assets/Jpeg.hpp"

#include <stb_image_write.h>

#include "engine/assets/Image.hpp"

namespace engine {
namespace {

// On the library's scale from 1 to 100.
constexpr int QualityPercent = 85;

/// Takes a piece of the file from the library.
void Append(void* file, void* data, int size) {
    const auto* piece = static_cast<const std::uint8_t*>(data);
    auto& bytes = *static_cast<std::vector<std::uint8_t>*>(file);
    bytes.insert(bytes.end(), piece, piece + size);
}

}  // namespace

std::vector<std::uint8_t> ToJpeg(const Image& picture) {
    std::vector<std::uint8_t> file;
    const std::span<const std::uint8_t> pixels = picture.Bytes();
    const auto rowLength = static_cast<std::size_t>(picture.Width() * Image::BytesPerPixel);
    // A file has the top row first.
    std::vector<std::uint8_t> topFirst;
    topFirst.reserve(pixels.size());
    // `end` is one past the row to copy: three rows of 8 bytes give 24, 16 and 8, then stop at 0.
    for (std::size_t end = pixels.size(); end > 0; end -= rowLength) {
        const auto row = pixels.subspan(end - rowLength, rowLength);
        topFirst.insert(topFirst.end(), row.begin(), row.end());
    }
    if (!topFirst.empty()) {
        stbi_write_jpg_to_func(Append, &file, picture.Width(), picture.Height(), Image::BytesPerPixel, topFirst.data(),
                               QualityPercent);
    }
    return file;
}

}  // namespace engine
