#pragma once

#include <string_view>

#include "engine/assets/Asset.hpp"

namespace engine {

class Image;

/// The picture on the screen. It reads the scene and changes nothing but input; the game runs the same without it.
///
/// Drawn in this order: the cameras below `Camera::OverUi`; the widgets, with the models between them; the other
/// cameras; the widgets of the loading layer; the developer panels.
class View {
public:
    enum class Mode {
        NoDrawing,  ///< at rest
        OffScreen,  ///< draws for `Capture` only, and needs no display
        Window
    };

    /// Starts to draw at the device's screen size. Logs why and answers false when the machine cannot.
    static bool Open(Mode mode, std::string_view title = {});
    /// Back to no drawing.
    static void Close();
    static Mode CurrentMode();

    /// Hands what happened to the window to `Input`, `Device` and `App`. The program calls it between frames.
    static void ReadEvents();
    /// While the window is hidden the game is paused: the program reads events, but runs no frames.
    static bool IsHidden();

    /// Leaves out the next frame's picture, so that a slow machine can catch up.
    static void SkipNextDrawing();

    /// The frame as a picture, best asked for after `EndOfFrame()`. Without drawing, a blank one of the screen's size.
    static Held<Image> Capture();

    /// Paints, unseen, all that stands in the scene, switched on or not, so that no picture has to be rasterised and no
    /// program compiled in the middle of play. It takes long: call it behind a loading screen. Only a window needs it.
    static void Rehearse();

    /// How many the last picture took.
    static int DrawCalls();

    // For the frame.

    static void Draw();
};

}  // namespace engine
