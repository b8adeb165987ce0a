#pragma once

#include <string_view>

#include "game/profile/FBType.hpp"

namespace game {

/// The check sum in a command's envelope. The server works it out anew, so not a bit of it may change.
class Fhash {
public:
    Fhash() = delete;

    /// The seed that game and server share: the setting "commandHashKey", a 32-bit number; 0 at rest.
    static int HASH_KEY_COMMAND();

    static int hash(ByteView data);
    /// Characters outside ASCII count as "?".
    static int hashString(std::string_view text);
};

}  // namespace game
