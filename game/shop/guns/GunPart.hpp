#pragma once

#include "engine/core/Class.hpp"
#include "game/Game.hpp"

namespace game {

/// One level of one part of a gun: what reaching it adds to the gun, and what that costs.
struct GunPart {
    int gun_id = 0;
    int type = 0;   ///< a `GunPartType`
    int level = 0;  ///< 0 is the part as the gun comes
    int damage = 0, damage_pvp = 0;
    float max_radius = 0, max_radius_pvp = 0;  ///< spread; less is better
    int mag_size = 0, mag_size_pvp = 0;
    float fire_rate = 0, fire_rate_pvp = 0;  ///< milliseconds between shots; less is better
    int stability = 0, stability_pvp = 0;
    int cash = 0;           ///< price in game money
    int gold = 0;           ///< price in pay money
    int delivery_time = 0;  ///< seconds that a part bought for cash takes; 0 = at once
    int skip_cost = 0;      ///< gold that skips the whole delivery
    int medal = 0;          ///< price in medals; the shop offers that way only above 0, the hub takes any

    int skip_cost_by_time_ = 0;  ///< no column: the price of skipping, as last worked out

    /// The gold that ends this part's delivery now; it falls every five minutes. Without one, the last such price.
    int skip_cost_by_time();

    static void Describe(ClassList<GunPart>& it);
};

}  // namespace game
