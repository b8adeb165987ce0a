#pragma once

/// The texts of the not-enough dialog, by their ids in "content/Config/ConfigResourceString.txt".
namespace game::TextId {

constexpr int SuggestedPack = 5204;
constexpr int NextLargerPack = 5205;
constexpr int NoSupplyVideo = 10278;
constexpr int SupplyVideoReady = 10279;
constexpr int FreeAidKit = 10280;
constexpr int FreeGrenade = 10281;

}  // namespace game::TextId
