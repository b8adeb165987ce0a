#include "engine/script/FlashMeter.hpp"

#include <algorithm>
#include <cmath>

#include "engine/assets/Image.hpp"

namespace engine {
namespace {

constexpr float LeastChange = 0.1f;
constexpr int MostChanges = 3;

// Red goes by linear light, as in the international rules.
constexpr float Gamma = 2.2f;
constexpr float LeastChangeOfRed = 20 / 320.f;
constexpr float SaturatedRed = 4;  ///< times as much as green and blue together

}  // namespace

void FlashMeter::Add(const Image& picture) {
    struct {
        Vec3 sum{0};
        float pixels = 0;
    } seen[Rows][Columns];
    for (int y = 0; y < picture.Height(); ++y) {
        for (int x = 0; x < picture.Width(); ++x) {
            auto& field = seen[y * Rows / picture.Height()][x * Columns / picture.Width()];
            const Colour pixel = picture.Pixel(x, y);
            field.sum += Vec3(pixel.r, pixel.g, pixel.b);
            ++field.pixels;
        }
    }
    for (std::size_t index = 0; index < fields.size(); ++index) {
        const auto& field = seen[index / Columns][index % Columns];
        const Vec3 colour = field.sum / field.pixels;
        fields[index].brightness.Follow(glm::dot(colour, Vec3(0.2126f, 0.7152f, 0.0722f)), true, LeastChange);

        const Vec3 light = glm::pow(colour, Vec3(Gamma));
        const float others = light.g + light.b;
        fields[index].redness.Follow(std::max(0.f, light.r - others), light.r > SaturatedRed * others,
                                     LeastChangeOfRed);
    }
}

float FlashMeter::FlashingShare() const {
    const auto flashing = std::ranges::count_if(fields, [](const Field& field) {
        return std::max(field.brightness.changes, field.redness.changes) > MostChanges;
    });
    return static_cast<float>(flashing) / static_cast<float>(fields.size());
}

void FlashMeter::Trace::Follow(float next, bool nextMatters, float leastChange) {
    if (value < 0) {
        value = next;
        matters = nextMatters;
    }
    const bool isMore = next > value;
    const bool hasTurned = changes == 0 || grows != isMore;
    if (hasTurned && (std::abs(next - value) < leastChange || !(matters || nextMatters))) return;
    changes += hasTurned;
    grows = isMore;
    value = next;
    matters = nextMatters;
}

}  // namespace engine
