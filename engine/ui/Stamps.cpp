#include "engine/ui/Stamps.hpp"

#include <algorithm>
#include <unordered_map>
#include <vector>

#include "engine/assets/Image.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/core/Static.hpp"
#include "engine/ui/Typeface.hpp"

namespace engine {
namespace {

constexpr int PageSide = 1024;
constexpr std::size_t MostPages = 8;
/// Clear pixels round each stamp, so that filtering does not reach its neighbours.
constexpr int Gap = 2;

struct StampKey {
    const Typeface* face;  ///< null for a box
    std::uint32_t shape;
    int size;

    bool operator==(const StampKey&) const = default;
};

struct StampKeyHash {
    std::size_t operator()(const StampKey& key) const {
        return (std::hash<const Typeface*>()(key.face) + key.shape) * 251 + static_cast<std::size_t>(key.size);
    }
};

/// Pages are filled row by row, from the bottom.
struct Pages {
    std::vector<Held<Image>> images;
    std::unordered_map<StampKey, Stamp, StampKeyHash> stamps;
    glm::ivec2 next;
    int rowHeight = 0;

    /// Finds room on the last page, or on a new one.
    glm::ivec2 Reserve(const glm::ivec2& size) {
        if (next.x + size.x + Gap > PageSide) next = {Gap, next.y + std::exchange(rowHeight, 0) + Gap};
        if (images.empty() || next.y + size.y + Gap > PageSide) {
            images.push_back(Held<Image>::Make(PageSide, PageSide, Colour().WithAlpha(0)));
            next = {Gap, Gap};
            rowHeight = 0;
        }
        const glm::ivec2 place = next;
        next.x += size.x + Gap;
        rowHeight = std::max(rowHeight, size.y);
        return place;
    }
};
Static<Pages> pages;

/// `coverage(x, y)` gives the alpha of each pixel, from the lower left.
template <class Coverage>
Stamp Paint(const glm::ivec2& lowerLeft, const glm::ivec2& size, Coverage coverage) {
    if (std::min(size.x, size.y) <= 0 || std::max(size.x, size.y) > PageSide - 2 * Gap) return {};
    const glm::ivec2 place = pages->Reserve(size);
    Image& page = *pages->images.back();
    const std::span<std::uint8_t> bytes = page.BytesToChange();
    for (int y = 0; y < size.y; ++y) {
        for (int x = 0; x < size.x; ++x) {
            const int pixel = (place.y + y) * PageSide + place.x + x;
            bytes[static_cast<std::size_t>(pixel * Image::BytesPerPixel + 3)] = coverage(x, y);
        }
    }
    const Vec2 side(PageSide);
    return {&page, {Vec2(place) / side, Vec2(place + size) / side}, {Vec2(lowerLeft), Vec2(lowerLeft + size)}};
}

/// How far a point, given from the middle of a rounded square, lies inside its edge.
float DepthInSquare(const Vec2& point, float halfSide, float radius) {
    const Vec2 beyond = glm::abs(point) - (halfSide - radius);
    return radius - glm::length(glm::max(beyond, 0.f)) - std::min(std::max(beyond.x, beyond.y), 0.f);
}

}  // namespace

const Stamp& Stamps::Glyph(Typeface& face, std::uint32_t glyph, int pixelsPerEm) {
    const auto [entry, isNew] = pages->stamps.try_emplace({&face, glyph, pixelsPerEm});
    if (!isNew) return entry->second;

    const Typeface::Bitmap bitmap = face.Rasterise(glyph, pixelsPerEm);
    const auto coverage = [&](int x, int y) { return bitmap.coverage[(bitmap.size.y - 1 - y) * bitmap.pitch + x]; };
    return entry->second = Paint(bitmap.lowerLeft, bitmap.size, coverage);
}

const Stamp& Stamps::Box(int cornerRadius, int outline) {
    const auto [entry, isNew] = pages->stamps.try_emplace({nullptr, static_cast<std::uint32_t>(outline), cornerRadius});
    if (!isNew) return entry->second;

    const int halfSide = std::max(cornerRadius, outline) + 1;
    const auto coverage = [&](int x, int y) {
        const Vec2 point = Vec2(x - halfSide, y - halfSide) + 0.5f;
        const float depth = DepthInSquare(point, static_cast<float>(halfSide), static_cast<float>(cornerRadius));
        const float hole = outline > 0 ? Clamp01(depth - static_cast<float>(outline) + 0.5f) : 0;
        return Nearest<std::uint8_t>((Clamp01(depth + 0.5f) - hole) * 255);
    };
    return entry->second = Paint({}, glm::ivec2(2 * halfSide), coverage);
}

void Stamps::DropSurplus() {
    if (pages->images.size() > MostPages) *pages = {};
}

}  // namespace engine
