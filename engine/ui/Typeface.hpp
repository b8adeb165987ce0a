#pragma once

#include <array>
#include <cstdint>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Math.hpp"
#include "engine/core/Ref.hpp"

namespace engine {

/// One font file of the machine: HarfBuzz measures and shapes its glyphs, FreeType draws them. For the engine only.
/// Lengths are *em*: shares of the font size.
class Typeface : public Tracked {
public:
    struct ShapedGlyph {
        std::uint32_t id = 0;
        std::size_t cluster = 0;  ///< the index of the first character that it stands for
        float advance = 0;
        Vec2 offset;
    };

    /// One byte of coverage a pixel, the top row first. Valid until the next glyph is drawn.
    struct Bitmap {
        const std::uint8_t* coverage = nullptr;
        int pitch = 0;
        glm::ivec2 size;
        glm::ivec2 lowerLeft;  ///< from the pen
    };

    /// A glyph of a typeface of signs.
    struct Sign {
        std::string name;
        std::uint32_t id = 0;
        Vec2 middle;  ///< of its square, from the pen
    };

    /// The typeface in a file of this name below the machine's font folders; none when there is no such.
    static Ref<Typeface> Installed(std::string_view fileName);

    explicit Typeface(const std::string& path);
    ~Typeface() override;

    bool Has(char32_t character) const;

    /// The width of a text of printable ASCII without "[", read from a table; none for any other text.
    std::optional<float> PlainWidth(std::string_view text) const {
        std::uint64_t sum = 0;
        for (const char byte : text) sum += plainAdvances[static_cast<unsigned char>(byte)];
        if (sum >= NotPlain) return std::nullopt;
        return static_cast<float>(static_cast<std::int64_t>(sum)) * emPerFontUnit;
    }

    /// From left to right, without kerning or optional ligatures, so that `PlainWidth` agrees. The result is valid
    /// until the next call.
    std::span<const ShapedGlyph> Shape(std::span<const char32_t> characters);

    /// All glyphs that have a name.
    std::vector<Sign> Signs() const;

    /// Empty for a blank or a glyph that cannot be drawn.
    Bitmap Rasterise(std::uint32_t glyph, int pixelsPerEm);

private:
    struct Handles;

    /// Stands in the table for all other bytes, so that the summing loop needs no test.
    static constexpr std::uint64_t NotPlain = std::uint64_t{1} << 36;

    std::unique_ptr<Handles> handles;
    float emPerFontUnit = 0;
    std::array<std::uint64_t, 256> plainAdvances{};
    std::vector<ShapedGlyph> shaped;
};

}  // namespace engine
