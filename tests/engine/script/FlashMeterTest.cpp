#include "engine/assets/Image.hpp"
#include "engine/script/FlashMeter.hpp"
#include "tests/support/Testing.hpp"

namespace engine {
namespace {

constexpr Colour Grey(float brightness) { return {brightness, brightness, brightness}; }

/// A spot's colours, which take turns for so many pictures each, and its size in fields of the meter.
struct Spot {
    Colour dark;
    Colour lit;
    int pictures;
    int columns;
    int rows;
};

/// Two seconds of a spot that lies a little beside the middle.
FlashMeter Watch(const Spot& spot) {
    FlashMeter meter;
    Image picture(33, 18, Grey(0.6f));
    for (int number = 0; number < 120; ++number) {
        const Colour& colour = number / spot.pictures % 2 == 0 ? spot.dark : spot.lit;
        for (int x = 0; x < spot.columns; ++x) {
            for (int y = 0; y < spot.rows; ++y) picture.SetPixel(13 + x, 5 + y, colour);
        }
        meter.Add(picture);
    }
    return meter;
}

TEST(FlashMeter, CountsWhatChangesByATenthOrToSaturatedRedMoreThanThreeTimes) {
    struct Case {
        std::string name;
        Spot spot;
        bool flashes;
    };
    const Case cases[] = {{"automatic fire", {Grey(0.3f), Grey(0.45f), 4, 11, 9}, true},
                          {"a flicker too weak to matter", {Grey(0.3f), Grey(0.38f), 4, 11, 9}, false},
                          {"three changes a second", {Grey(0.3f), Grey(0.9f), 20, 11, 9}, false},
                          {"five", {Grey(0.3f), Grey(0.9f), 12, 11, 9}, true},
                          {"an alarm's red, no brighter than the wall", {Grey(0.13f), {0.6f, 0, 0}, 10, 11, 9}, true},
                          {"brown, no brighter than the wall", {Grey(0.25f), {0.45f, 0.2f, 0.2f}, 10, 11, 9}, false}};
    for (const auto& [name, spot, flashes] : cases)
        EXPECT_FLOAT_EQ(Watch(spot).OfScreen().share, flashes ? 1 / 6.f : 0) << name;
}

TEST(FlashMeter, FindsWhatFlashesMoreThanThreeTimesOnAQuarterOfTenDegreesOfSight) {
    struct Case {
        std::string name;
        Spot spot;
        bool isTooMuch;
    };
    const Colour red{0.6f, 0, 0};
    const Case cases[] = {{"a quarter", {Grey(0.3f), Grey(0.6f), 9, 6, 3}, true},
                          {"a little less", {Grey(0.3f), Grey(0.6f), 9, 4, 4}, false},
                          {"three times a second", {Grey(0.3f), Grey(0.6f), 10, 6, 3}, false},
                          {"by less than a tenth of the light", {Grey(0.3f), Grey(0.4f), 9, 6, 3}, false},
                          {"red", {Grey(0.25f), red, 9, 6, 3}, true}};
    for (const auto& [name, spot, isTooMuch] : cases)
        EXPECT_EQ(Watch(spot).OfSight().share >= FlashMeter::TooMuchOfSight, isTooMuch) << name;
}

TEST(FlashMeter, CountsAFlashThatTheFirstPictureShowsHalfFaded) {
    FlashMeter meter;
    meter.Add(Image(33, 18, Grey(0.5f)));
    for (int number = 0; number < 30; ++number) meter.Add(Image(33, 18, Grey(number / 4 % 2 == 0 ? 0.42f : 0.57f)));
    EXPECT_EQ(meter.OfScreen().share, 1);
}

TEST(FlashMeter, TakesTheLightOfFineSparksForWhatTheyAddToTheDark) {
    FlashMeter meter;
    for (int number = 0; number < 60; ++number) {
        Image picture(66, 18, Grey(0));
        for (int x = 0; x < (number / 6 % 2) * 66; x += 2) {
            for (int y = 0; y < 18; ++y) picture.SetPixel(x, y, Grey(0.6f));
        }
        meter.Add(picture);
    }
    EXPECT_EQ(meter.OfSight().share, 1);
}

}  // namespace
}  // namespace engine
