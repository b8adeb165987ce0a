/*
 * Makes identifying texts, either from the clock and a random number or from the device's Ethernet
 * address.
 */
#include "game/framework/UDID.hpp"

#include <fmt/core.h>

#include "engine/core/Clock.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/core/Random.hpp"
#include "engine/input/EthernetAddress.hpp"
#include "game/Game.hpp"
#include "game/profile/EncodingExtensions.hpp"

namespace game::UDID {

// Both numbers are written in hexadecimal: 255 seconds and a draw of 16 give "-FF-10".
std::string GetUniqueID() {
    const Duration age = Clock::Utc() - Date::Of(1970, 1, 1, 8);
    return fmt::format("-{:X}-{:X}", Nearest<std::int64_t>(age.TotalSeconds()),
                       Random::FromClock().Below(1'000'000'000));
}

// Empty when no address is found.
std::string GetMacAddress() {
    const std::vector<std::uint8_t> address = EthernetAddress();
    return address.empty() ? "" : EncodingExtensions::ToBase62(address);
}

}  // namespace game::UDID
