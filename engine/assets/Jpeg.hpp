#pragma once

#include <cstdint>
#include <vector>

namespace engine {

class Image;

/// The bytes of a JPEG file, far smaller than a PNG, but neither exact nor transparent. Empty without pixels.
std::vector<std::uint8_t> ToJpeg(const Image& picture);

}  // namespace engine
