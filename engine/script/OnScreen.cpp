#include "engine/script/OnScreen.hpp"

#include "engine/core/Text.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/TouchArea.hpp"
#include "engine/ui/UiRoot.hpp"

namespace engine {
namespace {

using Names = std::vector<std::string>;

/// Units; a finger or a mouse has to meet it.
constexpr float NarrowestTarget = 20;
/// Shares of what shows of a control: the middle, where it is pressed, and places where a person may press instead.
constexpr Vec2 LikelyPlaces[] = {{0.5f, 0.5f}, {0.25f, 0.25f}, {0.75f, 0.25f}, {0.25f, 0.75f}, {0.75f, 0.75f}};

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

/// Whether it is the one that the path names, and not below that.
bool IsAt(SceneObject& object, const Names& path) { return IsNamed(object, path.back()) && IsAtOrBelow(object, path); }

template <class T>
Ref<T> FirstVisible(std::string_view path) {
    const Names names = Split(path, '/');
    for (const Ref<T> widget : Scenes::All<T>(Which::Active)) {
        if (IsAtOrBelow(widget->Object(), names) && widget->IsVisible()) return widget;
    }
    return nullptr;
}

PressPlace PressPlaceOf(const TouchArea& area) {
    const std::optional<Rect> shown = area.ShownOnScreen();
    if (!shown) return {.obstacle = "it is hidden"};
    if (const Vec2 size = shown->Size(); size.x < NarrowestTarget || size.y < NarrowestTarget)
        return {.obstacle = fmt::format("only {:.0f} by {:.0f} units of it show", size.x, size.y)};
    for (const Vec2& place : LikelyPlaces) {
        const Ref<TouchArea> topmost = TouchArea::At(shown->At(place));
        if (!topmost) return {.obstacle = "it is switched off"};
        if (&topmost->Object() != &area.Object())
            return {.obstacle = "the touch would go to " + topmost->Object().Path()};
    }
    return {.units = shown->Centre()};
}

}  // namespace

bool IsOnScreen(std::string_view path) { return static_cast<bool>(FirstVisible<Widget>(path)); }

std::optional<std::string> TextOnScreen(std::string_view path) {
    const Ref<Label> label = FirstVisible<Label>(path);
    return label ? std::optional(label->Text()) : std::nullopt;
}

std::optional<Vec3> NearestPlaceOf(std::string_view path, const Vec3& from) {
    const Names names = Split(path, '/');
    std::optional<Vec3> nearest;
    for (const Ref<Component> component : Scenes::All<Component>(Which::Active)) {
        SceneObject& object = component->Object();
        if (!IsAt(object, names)) continue;
        if (!nearest || glm::distance(object.Position(), from) < glm::distance(*nearest, from))
            nearest = object.Position();
    }
    return nearest;
}

PressPlace FindPressPlace(std::string_view path) {
    const Names names = Split(path, '/');
    PressPlace place{.obstacle = "no active object of that name takes touches"};
    for (const Ref<TouchArea> area : Scenes::All<TouchArea>(Which::Active)) {
        if (!IsAt(area->Object(), names)) continue;
        place = PressPlaceOf(*area);
        if (place.units) break;
    }
    return place;
}

std::optional<Rect> TouchAreaOnScreen(std::string_view path) {
    const Names names = Split(path, '/');
    for (const Ref<TouchArea> area : Scenes::All<TouchArea>(Which::Active)) {
        if (IsAt(area->Object(), names) && area->CanBePressed())
            return BoundsOnScreen(area->Object(), area->Area()).CutTo(UiRoot::Screen());
    }
    return std::nullopt;
}

}  // namespace engine
