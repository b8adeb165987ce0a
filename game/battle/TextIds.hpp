#pragma once

/// The texts of a battle, by their ids in "content/Config/ConfigResourceString.txt".
namespace game::TextId {

constexpr int EndlessBriefing = 5195;

}  // namespace game::TextId
