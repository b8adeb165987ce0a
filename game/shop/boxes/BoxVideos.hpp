#pragma once

#include "game/Game.hpp"

/// The two rewarded videos of loot boxes: one gives a free box, the other shortens the wait of a slot.
namespace game::BoxVideos {

// Each starts its video, or tells the player why there is none.
void WatchForFreeBox();
void WatchToShortenWait(int slot);

// The rewards, for `AdsManager` when the video has been watched.
void GiveFreeBox();
void ShortenWait();

}  // namespace game::BoxVideos
