#include "game/loading/DisableSystemUI.hpp"

#include <string_view>

#include "engine/core/Text.hpp"
#include "engine/input/Device.hpp"

namespace game {
namespace {

constexpr int FirstLevelWithHiddenBars = 19;
constexpr int UnknownLevel = -1;

}  // namespace

int DisableSystemUI::GetSDKLevel() {
    constexpr std::string_view Mark = "API-";
    const std::string_view system = Device::Info().operatingSystem;
    const std::size_t mark = system.find(Mark);
    if (Device::Info().platform != Platform::Android || mark == system.npos) return UnknownLevel;

    const std::string_view rest = system.substr(mark + Mark.size());
    return ParseWhole<int>(rest.substr(0, rest.find_first_not_of("0123456789"))).value_or(UnknownLevel);
}

void DisableSystemUI::HideNavUI() {
    if (GetSDKLevel() >= FirstLevelWithHiddenBars) Device::Info().showsSystemBars = false;
}

}  // namespace game
