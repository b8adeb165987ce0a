#pragma once

/// The texts of loot boxes, by their ids in "content/Config/ConfigResourceString.txt".
namespace game::TextId {

constexpr int BoxIsNotOnSale = 28600;

}  // namespace game::TextId
