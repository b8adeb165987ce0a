#include "engine/input/Device.hpp"
#include "game/framework/ZUtil.hpp"

namespace game {

std::string_view ZUtil::CurrentPlatformToString() {
    return Device::Info().platform == Platform::Ios ? "IOS" : "ANDROID";
}

}  // namespace game
