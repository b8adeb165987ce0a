#pragma once

/// The texts of the region map and the special-ops screens, by their ids in "content/Config/ConfigResourceString.txt".
namespace game::TextId {

constexpr int RegionHint = 5634;
constexpr int SceneNeededAgain = 5652;
constexpr int FarmMission = 5734;
constexpr int SpecOpsMission = 5746;
constexpr int GunDownloadFailed = 5769;
constexpr int FirstRegionHint = 10196;
constexpr int TrialBriefing = 10272;
constexpr int RegionComplete = 10313;
constexpr int LastRegionComplete = 10314;
constexpr int AliasIsNeeded = 10526;

}  // namespace game::TextId
