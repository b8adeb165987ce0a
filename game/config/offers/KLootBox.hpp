#pragma once

#include <string>

#include "engine/core/Class.hpp"
#include "engine/core/Math.hpp"
#include "game/Game.hpp"

namespace game {

/// One kind of loot box.
struct KLootBox {
    int id = 0;
    std::string name;                    ///< text key, and the name of its model
    int numDropMin = 0, numDropMax = 0;  ///< how many rewards; the upper bound is not reached
    float waitTime = 0;                  ///< minutes to unlock
    int gold = 0;                        ///< its price in the shop; 0 or less = not for gold
    int paymentId = 0;                   ///< index of its store product; below 1 = not for money
    std::string defaultPrice;            ///< shown while the store gives no local price
    int instantOpenPrice = 0;            ///< gold, before any reduction
    float timePerReduceGoldStep = 0;     ///< seconds of waiting for each step of reduction
    float reduceTimePercent = 0;         ///< of the wait, taken off by a video
    int freePerDay = 0;                  ///< boxes for a video
    float freeWaitTime = 0;              ///< whole hours between two of those
    int loseDropRate = 0, smallWinDropRate = 0,
        bigWinDropRate = 0;  ///< weights; of an event's box, chances in a thousand
    std::string bgSpriteName, effectSpriteName, iconSpriteName;
    std::string nameColor;    ///< "red|green|blue", each 0 to 255
    std::string modRateText;  ///< shown as written
    std::string modRateColor;
    int forcedDroneId = 0;  ///< the mod that the first bought box gives; below 0 = none
    int forcedGunId = 0;    ///< the gun that bought box number `stepToForceGetGun` gives; below 0 = none
    int stepToForceGetGun = 0;
    std::string itemRateConfigName, modLevelRateConfigName;  ///< names of properties of `ConfigManager`
    float showItemTime = 0;     ///< seconds from the start of the opening to the first reward
    std::string followItemPos;  ///< "x;y;z|x;y;z"; read `GetFollowItemPos`

    /// How the battle ended for which a box is drawn.
    enum class Mode { Lose, WinSmall, WinBig };

    /// Where a won mod and a won gun stand on the stage.
    struct FollowItemPos {
        Vec3 modRoot{0};
        Vec3 gunRoot{0};
    };

    /// Whether the player has yet to get the box's sure drone, or its sure gun.
    bool canForceGetDrone() const;
    bool canForceGetGun() const;

    /// Grey when the text is not three numbers.
    Colour GetNameColor() const;
    Colour GetRateColor() const;

    /// Both are zero when the text is not twice three numbers.
    FollowItemPos GetFollowItemPos() const;

    /// For the log.
    std::string ToString() const;

    static void Describe(ClassList<KLootBox>& it);
};

}  // namespace game
