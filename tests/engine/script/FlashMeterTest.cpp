#include "engine/assets/Image.hpp"
#include "engine/script/FlashMeter.hpp"
#include "tests/support/Testing.hpp"

namespace engine {
namespace {

TEST(FlashMeter, CountsWhatChangesByATenthMoreThanThreeTimes) {
    struct Case {
        std::string name;
        float brightest;  ///< of the picture's left quarter, which is at 0.3 in between
        int frames;       ///< of each
        float share;
    };
    const Case cases[] = {{"automatic fire", 0.45f, 4, 0.25f},
                          {"a flicker too weak to matter", 0.38f, 4, 0},
                          {"three changes a second", 0.9f, 15, 0},
                          {"five", 0.9f, 10, 0.25f}};
    for (const Case& film : cases) {
        FlashMeter meter;
        Image picture(64, 36, {0.6f, 0.6f, 0.6f});
        for (int frame = 0; frame < 60; ++frame) {
            const float grey = frame / film.frames % 2 == 0 ? 0.3f : film.brightest;
            for (int x = 0; x < picture.Width() / 4; ++x) {
                for (int y = 0; y < picture.Height(); ++y) picture.SetPixel(x, y, {grey, grey, grey});
            }
            meter.Add(picture);
        }
        EXPECT_EQ(meter.FlashingShare(), film.share) << film.name;
    }
}

}  // namespace
}  // namespace engine
