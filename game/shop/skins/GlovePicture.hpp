#pragma once

#include <string>

#include "engine/core/Ref.hpp"
#include "game/Game.hpp"

namespace engine {
class Sprite;
}

namespace game {

/// Shows a glove at this share of its picture's size. Bare hands stand in until one that has to be fetched arrives.
void ShowGlovePicture(Ref<Sprite> icon, const std::string& glove, float scale);

}  // namespace game
