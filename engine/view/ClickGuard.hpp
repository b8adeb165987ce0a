#pragma once

#include "engine/core/Math.hpp"
#include "engine/core/Ref.hpp"

namespace engine {

class Panel;

/// Keeps the mouse from pressing what the player has not seen. Whoever still fires when a dialog comes up, or clicks one
/// screen away and so brings up the next, means nothing that lies there under the resting mouse.
///
/// Such a screen answers after some time to notice it and a pause between two clicks. A short pause is enough when the
/// player has moved the mouse since the last click, and none when a key of theirs has brought the screen up.
class ClickGuard {
public:
    /// For each frame, when it has shown its screens.
    void Follow();
    /// Answers whether a press of the free mouse is meant for what lies there. The place is in pixels.
    bool LetsPress(const Vec2& place);

private:
    void Meet(Ref<Panel> other);
    void NotePress();

    bool wasCaptured = false;
    Vec2 wayBegins;     ///< where the mouse clicked last or was freed, in pixels
    Ref<Panel> screen;  ///< under the mouse
    bool isSeen = true;
    bool isAskedFor = false;  ///< since the last click a key was pressed that brings up or closes screens
    double cameAt = 0;        ///< as `Clock::RealTime`, like the next
    double lastPress = -1;
};

}  // namespace engine
