#pragma once

/// The texts of offer cards, by their ids in "content/Config/ConfigResourceString.txt".
namespace game::TextId {

constexpr int AmountEachDay = 5164;
constexpr int RifleOfRegion = 10206;
constexpr int GunsUpToRegion = 10207;
constexpr int ShotgunOfRegion = 10208;
constexpr int OpenChestQuestion = 10529;

}  // namespace game::TextId
