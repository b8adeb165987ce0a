#pragma once

/// The texts of the PvP fight's screens, by their ids in "content/Config/ConfigResourceString.txt".
namespace game::TextId {

constexpr int RespawnCountdown = 10625;
constexpr int LookingForPlayers = 10629;
constexpr int FightBeginsIn = 10630;

}  // namespace game::TextId
