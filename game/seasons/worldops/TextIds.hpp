#pragma once

/// The texts of the World Ops screen, by their ids in "content/Config/ConfigResourceString.txt".
namespace game::TextId {

constexpr int NoRoomForChest = 10528;

}  // namespace game::TextId
