#pragma once

#include <string>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/ui/SecondWatch.hpp"

namespace engine {
class Image;
class Label;
class Picture;
}  // namespace engine

namespace game {

class EventController;

/// The item-drop event on the world map: its icon with the time that is left, which opens the event's screen.
class EventIconOnMapController : public Component {
public:
    /// Keeps an event's description in the profile, and installs the event if it runs.
    void SetData(const std::string& text);
    void SetSpriteIcon(Ref<Image> picture);
    /// Shows the icon while the event runs.
    void UpdateIcon();
    void EventIconOnClick();

    static void Describe(ClassList<EventIconOnMapController>& it);

private:
    void OnStart() override;
    void OnFrame() override;

    Ref<SceneObject> icon;  ///< off at rest
    Ref<Picture> spriteRenderer;
    Ref<Label> labTime;

    Ref<EventController> screen;  ///< none while no event was installed
    SecondWatch shownSecond;
};

}  // namespace game
