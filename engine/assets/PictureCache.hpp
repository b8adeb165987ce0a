#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// Keeps the pixels of pictures that are slow to draw, from one run to the next. Its folder may be emptied at any
/// time, and several programs may share it.
class PictureCache {
public:
    static constexpr std::uintmax_t MostBytes = std::uintmax_t{256} << 20;

    /// Without a folder nothing is kept. It is made when the first picture is.
    static void SetFolder(std::string_view path, std::uintmax_t mostBytes = MostBytes);

    /// None unless exactly so many bytes are kept under this name.
    static std::optional<std::vector<std::uint8_t>> Find(const std::string& name, std::size_t byteCount);
    /// Makes room by dropping what has not been used for the longest time.
    static void Keep(const std::string& name, std::span<const std::uint8_t> pixels);
};

}  // namespace engine
