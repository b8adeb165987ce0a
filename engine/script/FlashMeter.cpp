#include "engine/script/FlashMeter.hpp"

#include <algorithm>
#include <cmath>

#include "engine/assets/Image.hpp"

namespace engine {
namespace {

constexpr int PicturesOfSecond = 60;
constexpr Vec3 Luminance{0.2126f, 0.7152f, 0.0722f};
constexpr float LeastChange = 0.1f;
constexpr int MostChanges = 3;

// The international rules go by linear light.
constexpr float Gamma = 2.2f;
constexpr int ChangesOfThreeFlashes = 6;
constexpr float DazzlingLight = 0.8f;  ///< a change between two such lights is none
constexpr float LeastChangeOfRed = 20 / 320.f;
constexpr float SaturatedRed = 4;  ///< times as much as green and blue together

}  // namespace

void FlashMeter::Add(const Image& picture) {
    struct {
        Vec3 colour{0};
        Vec3 light{0};
        float pixels = 0;
    } seen[Rows][Columns];
    for (int y = 0; y < picture.Height(); ++y) {
        for (int x = 0; x < picture.Width(); ++x) {
            auto& field = seen[y * Rows / picture.Height()][x * Columns / picture.Width()];
            const Colour pixel = picture.Pixel(x, y);
            const Vec3 colour(pixel.r, pixel.g, pixel.b);
            field.colour += colour;
            field.light += glm::pow(colour, Vec3(Gamma));
            ++field.pixels;
        }
    }

    ++pictures;
    for (std::size_t index = 0; index < fields.size(); ++index) {
        const auto& field = seen[index / Columns][index % Columns];
        const float brightness = glm::dot(field.colour, Luminance) / field.pixels;
        fields[index].brightness.Follow({brightness, true}, LeastChange, pictures);

        const Vec3 light = field.light / field.pixels;
        const float luminance = glm::dot(light, Luminance);
        fields[index].light.Follow({luminance, luminance < DazzlingLight}, LeastChange, pictures);

        const float others = light.g + light.b;
        fields[index].redness.Follow({std::max(0.f, light.r - others), light.r > SaturatedRed * others},
                                     LeastChangeOfRed, pictures);
    }
    Measure(ofScreen, Columns, Rows, &Field::brightness, MostChanges);
    Measure(ofSight, Columns / 3, Rows / 3, &Field::light, ChangesOfThreeFlashes);
}

void FlashMeter::Measure(Peak& peak, int columns, int rows, Trace Field::*trace, int mostChanges) const {
    for (int top = 0; top + rows <= Rows; ++top) {
        for (int left = 0; left + columns <= Columns; ++left) {
            int flashing = 0;
            for (int index = 0; index < columns * rows; ++index) {
                const Field& field = fields[(top + index / columns) * Columns + left + index % columns];
                flashing += (field.*trace).ChangedMoreThan(mostChanges, pictures) ||
                            field.redness.ChangedMoreThan(mostChanges, pictures);
            }
            const float share = static_cast<float>(flashing) / static_cast<float>(columns * rows);
            if (share > peak.share) peak = {share, pictures};
        }
    }
}

bool FlashMeter::Trace::ChangedMoreThan(int times, int picture) const {
    return changes[times] > std::max(0, picture - PicturesOfSecond);
}

void FlashMeter::Trace::Follow(const Level& next, float leastChange, int picture) {
    if (next.value < lowest.value) lowest = next;
    if (next.value > highest.value) highest = next;

    const auto hasLeft = [&](const Level& last) {
        return std::abs(next.value - last.value) >= leastChange && (next.matters || last.matters);
    };
    const bool isFirst = changes.front() == 0;
    const bool hasRisen = (isFirst || !grows) && hasLeft(lowest);
    const bool hasFallen = (isFirst || grows) && hasLeft(highest);
    if (!hasRisen && !hasFallen) return;
    std::shift_right(changes.begin(), changes.end(), 1);
    changes.front() = picture;
    grows = hasRisen;
    lowest = highest = next;
}

}  // namespace engine
