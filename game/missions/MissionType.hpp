#pragma once

namespace game {

/// The kind of battle that is chosen or being played.
enum class MissionType {
    None = -1,
    Normal,
    Trial,
    Endless,
    Challenge,
    Sniper,
    AR,
    Frankenstein,  ///< an event's boss challenge
    CrossbowEventTrialTarget,
    CrossbowEventTrialZombie,
    CrossbowEventTrialBullseye,
    RegionMission,
};

}  // namespace game
