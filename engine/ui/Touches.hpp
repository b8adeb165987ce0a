#pragma once

#include "engine/core/Math.hpp"

namespace engine {

/// Brings the fingers of `Input` to the touch areas. Each finger holds the object that it pressed until it is lifted.
///
/// A click needs press and release on the same object and less than `ClickWay` between them. Drags are passed on one
/// frame late: swipes are judged on release, so the frame that reports it must still have a drag to deliver.
class Touches {
public:
    static constexpr float ClickWay = 20;  ///< units

    /// Where the finger is whose press, drag or click is being told, or was told last; units on the screen.
    static Vec2 Place();

    /// For the frame.
    static void Dispatch();
};

}  // namespace engine
