#pragma once

#include <string_view>

#include "engine/scene/SceneObject.hpp"
#include "game/Game.hpp"

namespace game {

enum class HighlightDirection { Top, Bottom, Left, Right };

/// A frame with an arrow and a text that points the player to one thing on the screen.
class HighlightNode {
public:
    static void Show(Ref<SceneObject> /*target*/, const Vec3& /*size*/, HighlightDirection /*dir*/,
                     std::string_view /*text*/) {
        PENDING("frames an object of a screen");
    }
};

}  // namespace game
