#pragma once

namespace game {

/// The constants of promotion packs.
struct ZPPConst {
    static constexpr int playTimeToShow = 4;
    static constexpr int missionShowPromoPack = 3;
    static constexpr int extraGold = 200;
    static constexpr int numOfBullet = 1000;  ///< what each gun of a special offer comes with
};

}  // namespace game
