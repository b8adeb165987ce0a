#pragma once

/// The texts that the player's folder shows, by their ids in "content/Config/ConfigResourceString.txt".
namespace game::TextId {}  // namespace game::TextId
