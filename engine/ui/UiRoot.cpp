#include "engine/ui/UiRoot.hpp"

#include <algorithm>

#include "engine/input/Device.hpp"

namespace engine {

void UiRoot::Describe(ClassList<UiRoot>& it) { FIELDS(order); }

void UiRoot::OnCreate() {
    Object().SetPosition({});
    Object().SetScale(Vec3(1 / UnitsPerWorldUnit));
}

Rect UiRoot::Screen() { return Rect::Around({}, {Device::ScreenSize().x / PixelsPerUnit(), Height}); }

float UiRoot::PixelsPerUnit() { return std::max(Device::ScreenSize().y, 1.f) / Height; }

Vec2 UiRoot::PixelsToUnits(const Vec2& pixels) { return (pixels - Device::ScreenSize() / 2.f) / PixelsPerUnit(); }

Vec2 UiRoot::UnitsToPixels(const Vec2& units) { return units * PixelsPerUnit() + Device::ScreenSize() / 2.f; }

}  // namespace engine
