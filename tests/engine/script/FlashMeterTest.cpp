#include "engine/assets/Image.hpp"
#include "engine/script/FlashMeter.hpp"
#include "tests/support/Testing.hpp"

namespace engine {
namespace {

constexpr Colour Grey(float brightness) { return {brightness, brightness, brightness}; }

TEST(FlashMeter, CountsWhatChangesByATenthOrToSaturatedRedMoreThanThreeTimes) {
    struct Case {
        std::string name;
        Colour dark;  ///< of the picture's left quarter, in turn with the other
        Colour lit;
        int frames;  ///< of each
        float share;
    };
    const Case cases[] = {{"automatic fire", Grey(0.3f), Grey(0.45f), 4, 0.25f},
                          {"a flicker too weak to matter", Grey(0.3f), Grey(0.38f), 4, 0},
                          {"three changes a second", Grey(0.3f), Grey(0.9f), 15, 0},
                          {"five", Grey(0.3f), Grey(0.9f), 10, 0.25f},
                          {"an alarm's red, no brighter than the wall", Grey(0.13f), {0.6f, 0, 0}, 10, 0.25f},
                          {"brown, no brighter than the wall", Grey(0.25f), {0.45f, 0.2f, 0.2f}, 10, 0}};
    for (const Case& film : cases) {
        FlashMeter meter;
        Image picture(64, 36, Grey(0.6f));
        for (int frame = 0; frame < 60; ++frame) {
            const Colour& colour = frame / film.frames % 2 == 0 ? film.dark : film.lit;
            for (int x = 0; x < picture.Width() / 4; ++x) {
                for (int y = 0; y < picture.Height(); ++y) picture.SetPixel(x, y, colour);
            }
            meter.Add(picture);
        }
        EXPECT_EQ(meter.FlashingShare(), film.share) << film.name;
    }
}

}  // namespace
}  // namespace engine
