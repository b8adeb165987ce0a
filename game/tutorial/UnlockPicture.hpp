#pragma once

#include <string_view>

#include "engine/ui/Sprite.hpp"
#include "game/framework/ZUtil.hpp"

namespace game {

/// Shows a picture in its natural size, from whichever atlas has it.
inline void ShowUnlockPicture(Ref<Sprite> sprite, std::string_view picture) {
    sprite->SetSpriteName(picture);
    if (ZUtil::CheckAtlatHaveSprite(sprite)) sprite->NaturalSize();
}

}  // namespace game
