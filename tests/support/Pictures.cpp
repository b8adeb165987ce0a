#include "tests/support/Pictures.hpp"

#include <filesystem>
#include <fstream>

#include "engine/core/Numbers.hpp"
#include "engine/ui/UiRoot.hpp"
#include "engine/view/View.hpp"

// A program that draws in tests never unloads a library: what the graphics driver keeps in its own statics would
// count as leaked once it is gone. The leak check itself stays whole.
extern "C" int dlclose(void* /*library*/) { return 0; }

namespace engine {

Held<Image> DrawPicture(const std::string& name) {
    if (View::CurrentMode() == View::Mode::NoDrawing) View::Open(View::Mode::OffScreen);
    const Held<Image> picture = View::Capture();

    const std::vector<std::uint8_t> png = picture->ToPng();
    std::filesystem::create_directories("build/pictures");
    std::ofstream("build/pictures/" + name + ".png", std::ios::binary)
        .write(reinterpret_cast<const char*>(png.data()), std::ssize(png));
    return picture;
}

bool LooksLike(const Colour& seen, const Colour& expected, float tolerance) {
    return std::abs(seen.r - expected.r) <= tolerance && std::abs(seen.g - expected.g) <= tolerance &&
           std::abs(seen.b - expected.b) <= tolerance;
}

Colour ColourAt(const Image& picture, const Vec2& units) {
    const Vec2 pixel = UiRoot::UnitsToPixels(units);
    return picture.Pixel(Whole(pixel.x), Whole(pixel.y));
}

float ShareOfColour(const Image& picture, const Rect& units, const Colour& colour, float tolerance) {
    const glm::ivec2 low(UiRoot::UnitsToPixels(units.low));
    const glm::ivec2 high(UiRoot::UnitsToPixels(units.high));
    float alike = 0;
    for (int y = low.y; y < high.y; ++y) {
        for (int x = low.x; x < high.x; ++x) alike += LooksLike(picture.Pixel(x, y), colour, tolerance) ? 1.f : 0.f;
    }
    return alike / static_cast<float>((high.x - low.x) * (high.y - low.y));
}

}  // namespace engine
