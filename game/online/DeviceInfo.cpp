/*
 * Judges screen and hardware when the shared instance is first used, and keeps the verdict in its
 * fields. The constructor also writes into the shared device facts: a weak device asks for the
 * lowest quality, and a low screen limits the textures, whether the device is weak or not.
 */
#include "game/online/DeviceInfo.hpp"

#include <algorithm>
#include <optional>

#include "engine/core/Text.hpp"
#include "engine/input/Device.hpp"
#include "game/Game.hpp"

namespace game {
namespace {

constexpr float UsualDpi = 300;
constexpr float SmallestTabletInches = 6;

// Screens, in pixels.
constexpr int HighresHeight = 500;
constexpr int NarrowWidth = 320;
constexpr int LargeHeight = 900;
constexpr int HalfTextureHeight = 480;

// So many cores are strong whatever else the device has; with fewer it needs all the rest.
constexpr int StrongCores = 4;
constexpr int LeastCores = 2;
constexpr int LeastRevision = 6;
constexpr int LeastMemoryMegabytes = 512;
constexpr int LeastGraphicsMegabytes = 250;

Static<DeviceInfo> judged;

DeviceInfo::FormFactor FormFactorOf(int screenHeight) {
    using enum DeviceInfo::FormFactor;
    // Inches come before pixels: 1280 by 800 at 160 dots per inch is about 9.4 inches, a tablet,
    // though its height alone would make it medium. The check is static and reads the device
    // directly, so it works while the instance is still being built.
    if (DeviceInfo::isTablet()) return tablet;
    if (screenHeight < HighresHeight) return small;
    return screenHeight >= LargeHeight ? large : medium;
}

/// The 10 of "ARMv7 Processor rev 10 (v7l)".
std::optional<int> RevisionOf(std::string_view processor) {
    constexpr std::string_view Mark = "rev";
    const std::size_t start = processor.find(Mark);
    if (start == processor.npos) return std::nullopt;
    // Leaves "10 (v7l)", of which the part before the blank is read. A number that ends the text,
    // with no blank after it, gives none.
    const std::string_view rest = Trimmed(processor.substr(start + Mark.size()));
    const std::size_t blank = rest.find(' ');
    return blank == rest.npos ? std::nullopt : ParseWhole(rest.substr(0, blank));
}

}  // namespace

DeviceInfo& DeviceInfo::instance() { return *judged; }

DeviceInfo::DeviceInfo() {
    DeviceFacts& device = Device::Info();
    // Must be set before isDeviceLowPerformance runs, which looks this field up in the list of
    // weak models.
    deviceModel = device.model;
    formFactor = FormFactorOf(device.screenHeight);
    isHighres = device.screenHeight >= HighresHeight && device.screenWidth > NarrowWidth;
    dpi = device.dotsPerInch > 0 ? device.dotsPerInch : UsualDpi;
    if (isDeviceLowPerformance()) {
        performanceLevel = PerformanceLevel::Low;
        device.wantsLowestQuality = true;
    }
    if (device.screenHeight <= HalfTextureHeight) device.textureLimit = 1;
}

bool DeviceInfo::isTablet() {
    const float dotsPerInch = Device::Info().dotsPerInch;
    return glm::length(Device::ScreenSize() / (dotsPerInch > 0 ? dotsPerInch : 1)) >= SmallestTabletInches;
}

bool DeviceInfo::isDeviceLowPerformance() const {
    const DeviceFacts& device = Device::Info();
    // The list goes first, so that a listed model stays weak even with four cores or more.
    if (std::ranges::count(lowDeviceList, deviceModel) > 0) return true;
    if (device.cores >= StrongCores) return false;
    // Reached with three cores or fewer. A processor text without a readable revision counts as
    // revision 0 and therefore as weak.
    return device.cores < LeastCores || RevisionOf(device.processor).value_or(0) < LeastRevision ||
           device.memoryMegabytes < LeastMemoryMegabytes || device.graphicsMemoryMegabytes < LeastGraphicsMegabytes;
}

}  // namespace game
