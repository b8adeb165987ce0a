#pragma once

#include <optional>

#include "game/profile/FBDecode.hpp"

namespace game {

/// The record of a reply that came and is whole; it points into `bytes`. `code` is the result code of `HttpClient`,
/// which is `NoReply` for all that is none.
std::optional<FBDecode> WholeReply(int code, ByteView bytes);

/// The same, when the game server also says that it carried the command out.
std::optional<FBDecode> SuccessfulReply(int code, ByteView bytes);

}  // namespace game
