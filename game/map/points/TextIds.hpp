#pragma once

/// The texts of the map's points, by their ids in "content/Config/ConfigResourceString.txt".
namespace game::TextId {

constexpr int ShopPoint = 7;

}  // namespace game::TextId
