#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "game/Game.hpp"
#include "game/profile/FBType.hpp"

namespace game {

/// What this device remembers of the cloud copy. By that it tells another device's save from its own, and knows what
/// was bought that no copy holds: a loaded copy takes the profile's place, but not what was paid for.
class KnownCopy {
public:
    KnownCopy() = delete;

    /// Whether the cloud's record is one that the device has loaded or sent. Before the first of them any is. What was
    /// bought until then is safe with it, and no longer noted.
    static bool Recognise(ByteView record);

    /// A record on its way to the server. It is remembered already, as it may arrive although the answer is lost.
    static void Send(ByteView record);
    static void Arrived(ByteView record) { Recognise(record); }

    /// The record has taken the profile's place. What was bought since, and is not in it, is owed from now on.
    static void Load(ByteView record);

    /// Notes a product whose goods the profile has just received.
    static void AddPurchase(std::string_view productId);
    /// The products that are owed, the oldest first; and the end of that for one of them.
    static std::vector<std::string> OwedPurchases();
    static void SettlePurchase(std::string_view productId);
};

}  // namespace game
