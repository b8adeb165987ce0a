#include "engine/script/OnScreen.hpp"

#include "engine/core/Text.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/TouchArea.hpp"
#include "engine/ui/UiRoot.hpp"

namespace engine {
namespace {

using Names = std::vector<std::string>;

bool IsNamed(const SceneObject& object, std::string_view name) {
    const std::string_view own = object.name;
    return own == name || (own.starts_with(name) && own.substr(name.size()) == CopySuffix);
}

/// Whether the object and those above it have all these names, in order.
bool IsAtOrBelow(Ref<SceneObject> object, const Names& path) {
    auto wanted = path.rbegin();
    for (; object && wanted != path.rend(); object = object->Parent()) {
        if (IsNamed(*object, *wanted)) ++wanted;
    }
    return wanted == path.rend();
}

template <class T>
Ref<T> FirstVisible(std::string_view path) {
    const Names names = Split(path, '/');
    for (const Ref<T> widget : Scenes::All<T>(Which::Active)) {
        if (IsAtOrBelow(widget->Object(), names) && widget->IsVisible()) return widget;
    }
    return nullptr;
}

PressPlace PressPlaceOf(const TouchArea& area) {
    const SceneObject& object = area.Object();
    const Placement placement = Placement::Of(object);
    if (!placement.Shows(object, area.Area())) return {.obstacle = "it is hidden"};

    const Rect screen = UiRoot::Screen();
    const Vec2 middle =
        BoundsOnScreen(object, area.Area()).CutTo(screen).CutTo(placement.clip.value_or(screen)).Centre();
    const Ref<TouchArea> topmost = TouchArea::At(middle);
    if (!topmost) return {.obstacle = "it is switched off"};
    if (&topmost->Object() != &object) return {.obstacle = "the touch would go to " + topmost->Object().Path()};
    return {.units = middle};
}

}  // namespace

bool IsOnScreen(std::string_view path) { return static_cast<bool>(FirstVisible<Widget>(path)); }

std::optional<std::string> TextOnScreen(std::string_view path) {
    const Ref<Label> label = FirstVisible<Label>(path);
    return label ? std::optional(label->Text()) : std::nullopt;
}

PressPlace FindPressPlace(std::string_view path) {
    const Names names = Split(path, '/');
    PressPlace place{.obstacle = "no active object of that name takes touches"};
    for (const Ref<TouchArea> area : Scenes::All<TouchArea>(Which::Active)) {
        if (!IsNamed(area->Object(), names.back()) || !IsAtOrBelow(area->Object(), names)) continue;
        place = PressPlaceOf(*area);
        if (place.units) break;
    }
    return place;
}

}  // namespace engine
