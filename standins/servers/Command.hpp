#pragma once

#include <optional>

#include "game/profile/FBDecode.hpp"
#include "game/profile/FBEncode.hpp"
#include "standins/Content.hpp"

namespace standins {

/// A command as the game server and the season server receive it. It points into the bytes of its request.
struct Command {
    int id = 0;
    FBDecode payload;

    /// None when the envelope is cut short, its hash is wrong or its payload is no record.
    static std::optional<Command> Open(ByteView envelope);
};

/// How every reply begins: whether the command was carried out.
FBEncode Outcome(bool isDone);

}  // namespace standins
