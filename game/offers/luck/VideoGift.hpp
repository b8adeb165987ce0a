#pragma once

namespace game {

/// What the world map gives for a video.
struct VideoGift {
    /// In the order of the popup's icons.
    enum class Kind { GOLD, CASH, AID, GRENADE, FIRE, DMG, CRITICAL };

    Kind kind = Kind::GOLD;
    int amount = 0;

    /// The day's first two videos have better gifts; cash grows with the square of the player's level.
    static VideoGift GetWorldMapGift(int videosWatched, int level);

    /// Gives it, and saves.
    void Grant() const;

    bool operator==(const VideoGift&) const = default;
};

}  // namespace game
