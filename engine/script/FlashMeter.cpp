#include "engine/script/FlashMeter.hpp"

#include <algorithm>
#include <cmath>

#include "engine/assets/Image.hpp"

namespace engine {
namespace {

constexpr float LeastChange = 0.1f;
constexpr int MostChanges = 3;

float BrightnessOf(const Colour& colour) { return 0.2126f * colour.r + 0.7152f * colour.g + 0.0722f * colour.b; }

}  // namespace

void FlashMeter::Add(const Image& picture) {
    struct {
        float sum = 0;
        float pixels = 0;
    } seen[Rows][Columns];
    for (int y = 0; y < picture.Height(); ++y) {
        for (int x = 0; x < picture.Width(); ++x) {
            auto& field = seen[y * Rows / picture.Height()][x * Columns / picture.Width()];
            field.sum += BrightnessOf(picture.Pixel(x, y));
            ++field.pixels;
        }
    }
    for (std::size_t index = 0; index < fields.size(); ++index) {
        const auto& field = seen[index / Columns][index % Columns];
        fields[index].Follow(field.sum / field.pixels);
    }
}

float FlashMeter::FlashingShare() const {
    const auto flashing = std::ranges::count_if(fields, [](const Field& field) { return field.changes > MostChanges; });
    return static_cast<float>(flashing) / static_cast<float>(fields.size());
}

void FlashMeter::Field::Follow(float next) {
    if (brightness < 0) brightness = next;
    const bool isBrighter = next > brightness;
    const bool hasTurned = changes == 0 || grows != isBrighter;
    if (hasTurned && std::abs(next - brightness) < LeastChange) return;
    changes += hasTurned;
    grows = isBrighter;
    brightness = next;
}

}  // namespace engine
