#pragma once

/// The texts of the result screen, by their ids in "content/Config/ConfigResourceString.txt".
namespace game::TextId {

constexpr int DoubledCash = 5172;
constexpr int SniperMissionNumber = 5503;
constexpr int CrossbowTrial = 26513;
constexpr int CrossbowZombieHunt = 100127;

}  // namespace game::TextId
