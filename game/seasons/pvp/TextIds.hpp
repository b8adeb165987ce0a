#pragma once

/// The texts of the PvP screen, by their ids in "content/Config/ConfigResourceString.txt".
namespace game::TextId {

constexpr int BothGunsNeeded = 10624;

}  // namespace game::TextId
