#pragma once

/// The texts that the player's folder shows, by their ids in "content/Config/ConfigResourceString.txt".
namespace game::TextId {

constexpr int RepairGunTitle = 5178;

}  // namespace game::TextId
