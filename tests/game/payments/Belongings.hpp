#pragma once

#include <deque>
#include <string>

#include "game/profile/UserData.hpp"
#include "game/shop/mods/ModManager.hpp"

namespace game {

/// All that a player has, to be compared as a whole:
///
///     const Belongings before = Belongings::OfThePlayer();
///     hub->GiveGun(ShopGun::Jackal);
///     Belongings::OfThePlayer().GainsSince(before);  // "gun Jackal"
///     before.Restore();
struct Belongings {
    static Belongings OfThePlayer();
    void Restore() const;

    /// "+100 gold, -2 grenades, gun Jackal". Any other field that has changed is told by its name.
    std::string GainsSince(const Belongings& before) const;

    UserData profile;
    std::deque<ModSlot> modSlots;
    std::deque<ModInventory> mods;
};

}  // namespace game
