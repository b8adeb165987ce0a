#pragma once

/// The texts of the world map, by their ids in "content/Config/ConfigResourceString.txt".
namespace game::TextId {

constexpr int FirstWallFailed = 5179;
constexpr int NoReloadTrial = 5224;
constexpr int SecondWallFailed = 5243;
constexpr int NoFreeGold = 5244;
constexpr int SignInToSync = 5246;
constexpr int ProposeSync = 5386;

}  // namespace game::TextId
