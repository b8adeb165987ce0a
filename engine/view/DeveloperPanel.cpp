#include "engine/view/DeveloperPanel.hpp"

#include <algorithm>
#include <vector>

#include <imgui.h>

#include "engine/core/Static.hpp"

namespace engine {
namespace {

constexpr std::size_t RoomForTyping = 256;

struct Shown {
    std::string title;
    Handler<DeveloperPanel&> fill;
};

Static<std::vector<Shown>> panels;

}  // namespace

void DeveloperPanel::Show(std::string title, Handler<DeveloperPanel&> fill) {
    Hide(title);
    panels->push_back({title.empty() ? " " : std::move(title), std::move(fill)});
}

void DeveloperPanel::Hide(std::string_view title) {
    std::erase_if(*panels, [title](const Shown& shown) { return shown.title == title || !shown.fill; });
}

void DeveloperPanel::Text(std::string_view text) { ImGui::TextWrapped("%s", std::string(text).c_str()); }

bool DeveloperPanel::Button(const std::string& caption) { return ImGui::Button(caption.c_str()); }

void DeveloperPanel::CheckBox(const std::string& caption, bool& isSet) { ImGui::Checkbox(caption.c_str(), &isSet); }

void DeveloperPanel::Slider(const std::string& caption, float& value) {
    ImGui::SliderFloat(caption.c_str(), &value, 0, 1);
}

bool DeveloperPanel::TextField(const std::string& caption, std::string& text) {
    std::string buffer = text + std::string(RoomForTyping, '\0');
    const bool isEntered =
        ImGui::InputText(caption.c_str(), buffer.data(), buffer.size(), ImGuiInputTextFlags_EnterReturnsTrue);
    text = buffer.c_str();
    return isEntered;
}

bool DeveloperPanel::IsAnyShown() {
    return std::ranges::any_of(*panels, [](const Shown& shown) { return static_cast<bool>(shown.fill); });
}

void DeveloperPanel::FillAll() {
    DeveloperPanel panel;
    ImVec2 corner(20, 20);
    // A copy: a handler may show and hide panels.
    for (const Shown& shown : std::vector(*panels)) {
        if (!shown.fill) continue;
        ImGui::SetNextWindowPos(corner, ImGuiCond_FirstUseEver);
        ImGui::SetNextWindowSize({360, 280}, ImGuiCond_FirstUseEver);
        if (ImGui::Begin(shown.title.c_str())) shown.fill(panel);
        ImGui::End();
        corner = {corner.x + 40, corner.y + 40};
    }
}

}  // namespace engine
