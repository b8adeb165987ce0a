#pragma once

#include <string_view>

#include "engine/core/Handler.hpp"
#include "game/Game.hpp"

namespace engine {
class Atlas;
class Image;
}  // namespace engine

// A region's pictures are built in, or come in a bundle of its own.

namespace game {

/// `ending` chooses a variant, such as "_lock". Both may give none.
Ref<Image> LoadRegionPicture(int regionId, std::string_view ending = "");
Ref<Atlas> LoadSpecOpsBadges(int regionId);

/// Asks for the bundle, and answers whether it can come: offline it can only from the cache.
bool FetchRegionPictures(int regionId, Handler<> arrived = {});

}  // namespace game
