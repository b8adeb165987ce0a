/*
 * Turns an image's bytes into the packed pixels of a notice's picture, reading the last stored row
 * first.
 */
#include "engine/services/Notifications.hpp"

#include "engine/assets/Image.hpp"

namespace engine {

Notifications::Picture Notifications::Picture::Of(const Image& image) {
    Picture picture{image.Width(), image.Height(), {}};
    const std::span<const std::uint8_t> bytes = image.Bytes();
    picture.pixels.reserve(bytes.size() / Image::BytesPerPixel);
    // The unsigned row is tested before it is lowered, so height 2 gives rows 1 and 0 and then
    // stops without wrapping.
    for (std::size_t row = static_cast<std::size_t>(picture.height); row-- > 0;) {
        for (std::size_t column = 0; column < static_cast<std::size_t>(picture.width); ++column) {
            const std::size_t pixel = (row * static_cast<std::size_t>(picture.width) + column) * Image::BytesPerPixel;
            const auto channel = [&](std::size_t index) { return std::uint32_t{bytes[pixel + index]}; };
            // Red 0x11, green 0x22, blue 0x33 and alpha 0xFF pack to 0xFF112233.
            picture.pixels.push_back(channel(3) << 24 | channel(0) << 16 | channel(1) << 8 | channel(2));
        }
    }
    return picture;
}

}  // namespace engine
