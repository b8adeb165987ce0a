#pragma once

namespace game {

/// How many rewarded videos the player watched, by placement. Kept on the device only, never in the cloud.
struct VideoAdsInfo {
    int adsWorldMap = 0;
    int adsSpin = 0;
    int adsReSpawn = 0;
    int adsDoubReward = 0;
    int adsIncreateAP = 0;
    int adsIncreateWOAP = 0;                ///< also PvP energy, free grenades, aid kits and loot boxes
    int adsDoubReward_PvP = 0;              ///< counts the tests of its limit, not videos
    int adsFreeGold = 0;                    ///< counts the openings of the watch-video popup
    bool adsFirstTimeShowFreeGold = false;  ///< not saved
    int viewAdsCount = 0;                   ///< all of them; the only one that a new day does not reset

    /// Writes and reads the "AI_" preferences; a missing one leaves its counter as it is.
    void SaveData() const;
    void LoadData();

    bool operator==(const VideoAdsInfo&) const = default;
};

}  // namespace game
