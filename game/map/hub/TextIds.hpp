#pragma once

/// The texts of the world map, by their ids in "content/Config/ConfigResourceString.txt".
namespace game::TextId {

constexpr int FirstWallFailed = 5179;
constexpr int NoReloadTrial = 5224;
constexpr int SecondWallFailed = 5243;
constexpr int NoFreeGold = 5244;
constexpr int SignInToSync = 5246;
constexpr int EventDataNotReady = 5302;
constexpr int EventNotAvailable = 5303;
constexpr int ProposeSync = 5386;
constexpr int EventBannerText = 100149;

}  // namespace game::TextId
