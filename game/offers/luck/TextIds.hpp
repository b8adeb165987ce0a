#pragma once

/// The texts of the lucky spin, the video gift and the piggy bank, by their ids in
/// "content/Config/ConfigResourceString.txt".
namespace game::TextId {

constexpr int VideoSpin = 5063;
constexpr int NoVideo = 5064;
constexpr int NoVideoNow = 5065;
constexpr int WatchVideo = 5475;
constexpr int VideoGiftTitle = 5476;
constexpr int VideoGiftOffer = 5477;
constexpr int PickABox = 5478;
constexpr int WatchAgain = 5479;
constexpr int PiggyBankStory = 5480;

}  // namespace game::TextId
