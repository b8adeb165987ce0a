#pragma once

#include <cstdint>

namespace game {

/// A mission as a point on the world map. It is copied, never shared.
struct MisssionInfo {
    int battleInfoID = 0;
    std::uint8_t iconID = 0;  ///< 255 once the mission was started
    std::uint8_t idPosition = 0;

    MisssionInfo() = default;

    /// Ends with `RecheckID`: the given position counts only for a battle without a record.
    explicit MisssionInfo(int battle, std::uint8_t icon = 0, std::uint8_t position = 0);

    /// Takes the position from the battle's record for the current kind of mission, when there is one.
    void RecheckID();

    bool operator==(const MisssionInfo&) const = default;
};

}  // namespace game
