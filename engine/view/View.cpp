#include "engine/view/View.hpp"

#include <memory>
#include <utility>

#include <SDL_events.h>
#include <malloc.h>

#include "engine/core/Error.hpp"
#include "engine/core/Log.hpp"
#include "engine/core/Static.hpp"
#include "engine/input/Device.hpp"
#include "engine/view/Composer.hpp"
#include "engine/view/Film.hpp"
#include "engine/view/Painter.hpp"
#include "engine/view/PanelLayer.hpp"
#include "engine/view/Window.hpp"
#include "engine/view/WindowEvents.hpp"

namespace engine {
namespace {

/// A software renderer takes and frees megabytes for each picture. When the heap hands them back to the system each
/// time, getting them again can cost several times as much as the drawing.
void KeepFreedMemory() {
    mallopt(M_TRIM_THRESHOLD, 128 << 20);
    mallopt(M_MMAP_THRESHOLD, 32 << 20);
}

/// The window stands first: all below it need its context to the end.
struct OpenView {
    OpenView(View::Mode openMode, std::string_view title) : mode(openMode), window(mode, title) {
        if (IsDrawnBySoftware()) KeepFreedMemory();
    }

    void PaintPicture() {
        film.Begin(Device::ScreenSize());
        composer.PaintScene();
        panels.Paint(painter);
        drawCalls = painter.EndPicture();
        if (const GLenum error = glGetError()) Log::Once("drawing failed with OpenGL error {:#x}", error);
    }

    View::Mode mode;
    Window window;
    Quality quality = Quality::For(mode);
    Film film{quality.samplesPerPixel};
    Painter painter{quality};
    Composer composer{film, painter, quality};
    PanelLayer panels;
    WindowEvents events;
    bool skipsDrawing = false;
    int drawCalls = 0;
};

Static<std::unique_ptr<OpenView>> openView;

}  // namespace

bool View::Open(Mode mode, std::string_view title) {
    Close();
    if (mode == Mode::NoDrawing) return true;
    try {
        *openView = std::make_unique<OpenView>(mode, title);
    } catch (const Error& error) {
        Log::Error("cannot {}: {}", mode == Mode::Window ? "open a window" : "draw", error.what());
    }
    return *openView != nullptr;
}

void View::Close() { openView->reset(); }

View::Mode View::CurrentMode() { return *openView ? (*openView)->mode : Mode::NoDrawing; }

void View::ReadEvents() {
    if (CurrentMode() != Mode::Window) return;
    OpenView& view = **openView;
    view.events.FollowFrame();
    for (SDL_Event event; SDL_PollEvent(&event);) {
        view.window.FitToScreen(event);
        if (view.panels.Take(event)) continue;
        view.events.Handle(event);
        // A click can bring up a screen, and the next press is judged by what lies there then. So each has its frame.
        const bool isOfClick = event.type == SDL_MOUSEBUTTONDOWN || event.type == SDL_MOUSEBUTTONUP;
        if (isOfClick && view.events.IsClicking() && SDL_HasEvents(SDL_MOUSEBUTTONDOWN, SDL_MOUSEBUTTONUP)) break;
    }
}

bool View::IsHidden() { return *openView && (*openView)->events.IsHidden(); }

void View::SkipNextDrawing() {
    if (*openView) (*openView)->skipsDrawing = true;
}

void View::Draw() {
    if (CurrentMode() != Mode::Window) return;
    OpenView& view = **openView;
    if (std::exchange(view.skipsDrawing, false) || IsHidden()) return;
    view.PaintPicture();
    view.film.CopyToWindow(view.window.Bars());
    view.window.Present();
}

void View::Rehearse() {
    if (CurrentMode() != Mode::Window) return;
    OpenView& view = **openView;
    view.film.Begin(Device::ScreenSize());
    view.composer.Rehearse();
    view.painter.EndPicture();
}

int View::DrawCalls() { return *openView ? (*openView)->drawCalls : 0; }

// Painted anew, so that it is right after a skipped drawing too.
Held<Image> View::Capture() {
    if (!*openView) return Held<Image>::Make(Device::Info().screenWidth, Device::Info().screenHeight, Colour{0, 0, 0});
    (*openView)->PaintPicture();
    return (*openView)->film.ToImage();
}

}  // namespace engine
