#pragma once

#include "engine/assets/Image.hpp"
#include "engine/view/Triangles.hpp"

struct ImDrawList;
union SDL_Event;

namespace engine {

class Painter;

/// Feeds Dear ImGui with the window's events, and paints the developer panels that it lays out.
class PanelLayer {
public:
    PanelLayer();
    PanelLayer(const PanelLayer&) = delete;
    ~PanelLayer();

    /// Answers whether the event was meant for a panel, and so not for the game.
    bool Take(const SDL_Event& event);
    void Paint(Painter& painter);

private:
    void Paint(const ImDrawList& list, Painter& painter);

    Image glyphs;
    Triangles triangles;
    bool isMouseDown = false;
    bool wasMousePressed = false;  ///< since the last picture: a click may be shorter than a frame
};

}  // namespace engine
