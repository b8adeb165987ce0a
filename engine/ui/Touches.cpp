#include "engine/ui/Touches.hpp"

#include <algorithm>
#include <optional>
#include <utility>
#include <vector>

#include "engine/core/Static.hpp"
#include "engine/input/Input.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/ui/DragHandle.hpp"
#include "engine/ui/Placement.hpp"
#include "engine/ui/ScrollView.hpp"
#include "engine/ui/TextInput.hpp"
#include "engine/ui/TouchArea.hpp"
#include "engine/ui/UiRoot.hpp"

namespace engine {
namespace {

/// A finger on the object that it pressed. Lengths are units.
struct Hold {
    int finger = 0;
    Ref<SceneObject> object;
    float way = 0;
    Vec2 owedDrag;
};

struct State {
    std::vector<Hold> holds;
    std::vector<Finger> fingers;  ///< a copy, since a handler may reset the input
    Ref<SceneObject> underMouse;
    Vec2 place;
};
Static<State> state;

Ref<SceneObject> ObjectAt(const Vec2& pixels) {
    const Ref<TouchArea> area = TouchArea::At(UiRoot::PixelsToUnits(pixels));
    return area ? &area->Object() : nullptr;
}

void TellControl(Ref<SceneObject> object, std::string_view method, const Value& argument = {}) {
    if (!object) return;
    const Input::Concerning concerning(object);
    Tell(object, method, argument);
}

void LetGo(Ref<SceneObject> object) {
    TellControl(object, "OnPress", false);
    TellControl(object, "OnRelease");
}

void LetGoOfForgottenFingers() {
    std::erase_if(state->holds, [](const Hold& hold) {
        const auto finger = std::ranges::find(state->fingers, hold.finger, &Finger::id);
        const bool isForgotten = finger == state->fingers.end() || finger->phase == Finger::Phase::Began;
        if (isForgotten) LetGo(hold.object);
        return isForgotten;
    });
}

void Press(const Finger& finger) {
    const Ref<SceneObject> object = ObjectAt(finger.place);
    TextInput::NotePress(object);
    if (!object) return;
    state->holds.push_back({.finger = finger.id, .object = object});
    TellControl(object, "OnPress", true);
}

void Drag(Hold& hold, const Finger& finger) {
    const Vec2 movement = finger.movement / UiRoot::PixelsPerUnit();
    hold.way += glm::length(movement);
    const Vec2 due = std::exchange(hold.owedDrag, movement) + (finger.IsLifted() ? movement : Vec2());
    if (due != Vec2()) TellControl(hold.object, "OnDrag", due);
}

void Release(const Hold& hold, const Finger& finger) {
    const bool mayClick = finger.phase == Finger::Phase::Ended && hold.way < Touches::ClickWay;
    // Asked before and after letting go, since a button is smaller while it is pressed.
    const bool wasOnObject = mayClick && ObjectAt(finger.place) == hold.object;
    LetGo(hold.object);
    if (wasOnObject || (mayClick && ObjectAt(finger.place) == hold.object)) TellControl(hold.object, "OnClick");
}

void Follow(const Finger& finger) {
    state->place = UiRoot::PixelsToUnits(finger.place);
    if (finger.phase == Finger::Phase::Began) return Press(finger);

    const auto hold = std::ranges::find(state->holds, finger.id, &Hold::finger);
    if (hold == state->holds.end()) return;
    Drag(*hold, finger);
    if (!finger.IsLifted()) return;
    Release(*hold, finger);
    state->holds.erase(hold);
}

void FindHovered() {
    const std::optional<Vec2> mouse = Input::Pointer();
    Ref<SceneObject> hovered = mouse ? ObjectAt(*mouse) : nullptr;
    if (const Ref<SceneObject> left = std::exchange(state->underMouse, hovered); left != hovered) {
        TellControl(left, "OnHover", false);
        TellControl(hovered, "OnHover", true);
    }
    for (const Finger& finger : state->fingers) {
        if (!hovered) hovered = ObjectAt(finger.place);
    }
    Input::SetHovered(hovered);
    Input::SetOverUi(static_cast<bool>(hovered));
}

/// Between two rows there is nothing to touch: there it is the topmost list that lies before what is under the mouse.
Ref<ScrollView> ListAt(const Vec2& place) {
    Ref<ScrollView> topmost;
    DrawOrder highest = state->underMouse ? Placement::Of(*state->underMouse).order : DrawOrder();
    for (const Ref<ScrollView> list : Scenes::All<ScrollView>(Which::Active)) {
        const Placement placement = Placement::Of(list->Object());
        const bool isUnderMouse = placement.alpha > 0 && placement.clip && placement.clip->Contains(place);
        if (!isUnderMouse || placement.order <= highest) continue;
        highest = placement.order;
        topmost = list;
    }
    return topmost;
}

void RollUnderMouse() {
    const std::optional<Vec2> mouse = Input::Pointer();
    if (Input::Wheel() == 0 || !mouse) return;
    Ref<ScrollView> view = state->underMouse ? DragHandle::ViewOf(*state->underMouse) : nullptr;
    if (!view) view = ListAt(UiRoot::PixelsToUnits(*mouse));
    if (view) view->Roll(Input::Wheel());
}

}  // namespace

Vec2 Touches::Place() { return state->place; }

void Touches::Dispatch() {
    state->fingers.assign(Input::Fingers().begin(), Input::Fingers().end());
    // First, since a click may close what it hit, and the game must still learn that the finger was on the UI.
    FindHovered();
    LetGoOfForgottenFingers();
    RollUnderMouse();
    TextInput::DeliverTyping();
    for (const Finger& finger : state->fingers) Follow(finger);
}

}  // namespace engine
