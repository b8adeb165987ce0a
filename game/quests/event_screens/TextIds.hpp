#pragma once

/// The texts of the events' rows and popups, by their ids in "content/Config/ConfigResourceString.txt".
namespace game::TextId {

constexpr int EventEndsIn = 5385;

}  // namespace game::TextId
