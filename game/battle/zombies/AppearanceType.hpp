#pragma once

namespace game {

/// How a zombie enters the scene.
enum class AppearanceType {
    Normal,
    ClimbUp,
    Falldown,
    Jump,
    CreepOut,
    Jump_Window_1,
    Jump_Window_2,
    Jump_Window_3,
    Jump_Window_4,
    Angry,
    Jump_Tube,
    Jump_Container,
    Jump_Railing,
};

}  // namespace game
