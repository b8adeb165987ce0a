#pragma once

#include <cstdint>
#include <string>

namespace engine {

class Image;

/// The state between two frames, in a form that can be kept and compared.
class Snapshot {
public:
    /// Writes what the view shows as a PNG file, or as a JPEG where the name ends in ".jpg". Throws when it cannot.
    static void WritePicture(const std::string& path);
    /// The same for any picture.
    static void WritePicture(const std::string& path, const Image& picture);

    /// One number for the clocks, the shared source of chance, the named values, and every object with its place and
    /// the listed fields of its components. Two runs whose digests agree frame by frame went the same way. Slow.
    static std::uint64_t Digest();
};

}  // namespace engine
