#pragma once

namespace game {

#define SCREEN(property, Class, ...) class Class;
#define CONTROLLER SCREEN
#include "game/ui/ScreenList.inc"
#undef SCREEN

/// A screen or controller of the registry, by the name of its property.
enum class ScreenId {
#define SCREEN(property, ...) property,
#include "game/ui/ScreenList.inc"
#undef SCREEN
#undef CONTROLLER
    Count
};

}  // namespace game
