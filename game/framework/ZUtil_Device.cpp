#include "engine/core/Random.hpp"
#include "engine/core/Static.hpp"
#include "engine/input/Device.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/profile/EncodingExtensions.hpp"

namespace game {
namespace {

Static<std::string> idOfThisRun{[] { return ZUtil::UDID::GenUserID(); }};

}  // namespace

const std::string& ZUtil::UDID::deviceUniqueID() { return *idOfThisRun; }

std::string ZUtil::UDID::GenUserID() {
    std::array<std::uint8_t, 16> bytes{};
    Random::SecureBytes(bytes);
    return EncodingExtensions::ToBase36(bytes, false);
}

std::string_view ZUtil::CurrentPlatformToString() {
    return Device::Info().platform == Platform::Ios ? "IOS" : "ANDROID";
}

bool ZUtil::CheckPackageAppIsPresent(std::string_view package) { return Device::IsInstalled(package); }

}  // namespace game
