/*
 * Feeds touch and key events to Input::Feed, then runs frames so the engine can react before the
 * test goes on.
 */
#include "tests/support/Touch.hpp"

#include "engine/ui/TouchArea.hpp"
#include "engine/ui/UiRoot.hpp"
#include "tests/support/Testing.hpp"

namespace engine {

Vec2 PixelsOf(Ref<SceneObject> object) {
    const Ref<TouchArea> area = object->Get<TouchArea>();
    return UiRoot::UnitsToPixels(BoundsOnScreen(*object, area ? area->Area() : Rect()).Centre());
}

void Tap(Ref<SceneObject> object) { TapAt(PixelsOf(object)); }

void TapAt(const Vec2& pixels) {
    Input::Feed::Press(0, pixels);
    Input::Feed::Release(0, pixels);
    RunFrames(2);
}

void Drag(Ref<SceneObject> object, const Vec2& units, int frames) {
    // Read once, so the finger keeps its own path even if the object moves meanwhile.
    Vec2 place = PixelsOf(object);
    Input::Feed::Press(0, place);
    RunFrames();
    for (int frame = 0; frame < frames; ++frame) {
        // 50 units over 10 frames add 5 units' worth of pixels per pass; zero frames skip the
        // loop, and with it the division.
        place += units * UiRoot::PixelsPerUnit() / static_cast<float>(frames);
        Input::Feed::Move(0, place);
        RunFrames();
    }
    Input::Feed::Release(0, place);
    RunFrames();
}

void PressKey(Key key) {
    Input::Feed::KeyDown(key);
    RunFrames();
    Input::Feed::KeyUp(key);
    RunFrames();
}

void TypeText(std::string_view text) {
    Input::Feed::Type(text);
    RunFrames();
}

}  // namespace engine
