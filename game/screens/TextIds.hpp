#pragma once

/// The texts of this folder, by their ids in "content/Config/ConfigResourceString.txt".
namespace game::TextId {

constexpr int FriendsCannotBeChallenged = 5632;

}  // namespace game::TextId
