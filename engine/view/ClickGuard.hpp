#pragma once

#include "engine/core/Math.hpp"
#include "engine/core/Ref.hpp"

namespace engine {

class Panel;

/// Keeps the mouse from pressing what the player has not seen. Whoever still fires when a dialog comes up, or clicks one
/// screen away and so brings up the next, means nothing that lies there under the mouse.
///
/// Such a screen answers once there has been time to react to it, and the clicks have paused. One answers at once that
/// a key of the player's has brought up, and one that was there before the mouse came to it.
class ClickGuard {
public:
    /// For each frame, when it has shown its screens.
    void Follow();
    /// Answers whether a press of the free mouse, or of a finger, is meant for what lies there.
    bool LetsPress();

private:
    void NotePress();

    Vec2 mouse;         ///< in pixels; the last place that is known
    Ref<Panel> screen;  ///< there; none while the mouse is captured
    bool isSeen = true;
    double answersAt = 0;  ///< as `Clock::RealTime`, like the next two
    double lastPress = -1;
    double askedAt = -1;  ///< when a key was pressed that brings up or closes screens; -1 once there was a click
};

}  // namespace engine
