#include "engine/view/PanelLayer.hpp"

#include <algorithm>
#include <utility>

#include <SDL.h>
#include <glm/gtc/matrix_transform.hpp>
#include <imgui.h>

#include "engine/input/Device.hpp"
#include "engine/view/DeveloperPanel.hpp"
#include "engine/view/Eye.hpp"
#include "engine/view/Painter.hpp"
#include "engine/view/Surface.hpp"

namespace engine {
namespace {

constexpr std::pair<ImGuiKey, SDL_Scancode> EditingKeys[] = {
    {ImGuiKey_Tab, SDL_SCANCODE_TAB},          {ImGuiKey_LeftArrow, SDL_SCANCODE_LEFT},
    {ImGuiKey_RightArrow, SDL_SCANCODE_RIGHT}, {ImGuiKey_Home, SDL_SCANCODE_HOME},
    {ImGuiKey_End, SDL_SCANCODE_END},          {ImGuiKey_Delete, SDL_SCANCODE_DELETE},
    {ImGuiKey_Enter, SDL_SCANCODE_RETURN},     {ImGuiKey_Backspace, SDL_SCANCODE_BACKSPACE},
    {ImGuiKey_Escape, SDL_SCANCODE_ESCAPE}};

Triangles::Vertex VertexOf(const ImDrawVert& vertex) {
    const ImVec4 colour = ImGui::ColorConvertU32ToFloat4(vertex.col);
    return {{vertex.pos.x, vertex.pos.y, 0}, {vertex.uv.x, vertex.uv.y}, {colour.x, colour.y, colour.z, colour.w}};
}

}  // namespace

PanelLayer::PanelLayer() {
    ImGui::CreateContext();
    ImGuiIO& io = ImGui::GetIO();
    io.IniFilename = nullptr;
    for (const auto& [key, code] : EditingKeys) io.KeyMap[key] = code;

    unsigned char* pixels = nullptr;
    int width = 0;
    int height = 0;
    io.Fonts->GetTexDataAsRGBA32(&pixels, &width, &height);
    glyphs = Image(width, height);
    std::copy_n(pixels, glyphs.Bytes().size(), glyphs.BytesToChange().begin());
}

PanelLayer::~PanelLayer() { ImGui::DestroyContext(); }

// Releases always go on to the game, which may have seen the press.
bool PanelLayer::Take(const SDL_Event& event) {
    ImGuiIO& io = ImGui::GetIO();
    const bool isShown = DeveloperPanel::IsAnyShown();
    switch (event.type) {
    case SDL_MOUSEMOTION:
        io.MousePos = {static_cast<float>(event.motion.x), static_cast<float>(event.motion.y)};
        return false;
    case SDL_MOUSEWHEEL:
        io.MouseWheel = isShown ? io.MouseWheel + event.wheel.preciseY : 0;
        return isShown && io.WantCaptureMouse;
    case SDL_MOUSEBUTTONDOWN:
        if (event.button.button == SDL_BUTTON_LEFT) wasMousePressed = isMouseDown = isShown;
        return isShown && io.WantCaptureMouse;
    case SDL_MOUSEBUTTONUP:
        if (event.button.button == SDL_BUTTON_LEFT) isMouseDown = false;
        return false;
    case SDL_KEYDOWN: io.KeysDown[event.key.keysym.scancode] = true; return isShown && io.WantTextInput;
    case SDL_KEYUP: io.KeysDown[event.key.keysym.scancode] = false; return false;
    case SDL_TEXTINPUT:
        if (!isShown || !io.WantTextInput) return false;
        io.AddInputCharactersUTF8(event.text.text);
        return true;
    default: return false;
    }
}

void PanelLayer::Paint(Painter& painter) {
    if (!DeveloperPanel::IsAnyShown()) return;
    const Vec2 screen = Device::ScreenSize();
    ImGuiIO& io = ImGui::GetIO();
    io.DisplaySize = {screen.x, screen.y};
    io.MouseDown[0] = std::exchange(wasMousePressed, false) || isMouseDown;
    ImGui::NewFrame();
    DeveloperPanel::FillAll();
    ImGui::Render();

    painter.Begin({.worldToClip = glm::ortho(0.f, screen.x, screen.y, 0.f)});
    const ImDrawData& data = *ImGui::GetDrawData();
    for (int index = 0; index < data.CmdListsCount; ++index) Paint(*data.CmdLists[index], painter);
}

void PanelLayer::Paint(const ImDrawList& list, Painter& painter) {
    const float top = Device::ScreenSize().y;
    for (const ImDrawCmd& command : list.CmdBuffer) {
        triangles.vertices.clear();
        for (const ImDrawIdx index : std::span(list.IdxBuffer.Data + command.IdxOffset, command.ElemCount))
            triangles.vertices.push_back(VertexOf(list.VtxBuffer[index]));
        const ImVec4& clip = command.ClipRect;
        Painter::Clip(Rect{{clip.x, top - clip.w}, {clip.z, top - clip.y}});
        painter.Paint(triangles, {.picture = &glyphs});
    }
}

}  // namespace engine
