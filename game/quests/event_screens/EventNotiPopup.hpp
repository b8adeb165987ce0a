#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/ui/SecondWatch.hpp"

namespace engine {
class Image;
class Label;
class Picture;
class TweenScale;
}  // namespace engine

namespace game {

class UICheckBox;

/// The picture with which the server announces an event, with the time that is left of it. It comes up through the
/// popup queue, closes by its button or when the time is over, and frees the queue.
class EventNotiPopup : public Component {
public:
    /// Does nothing while the picture has not come.
    void Show();
    /// Shrinks it, and keeps the player's wish not to see it again today.
    void Hide();

    static void Describe(ClassList<EventNotiPopup>& it);

private:
    void OnFrame() override;
    void SetBanner(Ref<Image> picture);
    void EffectShow();
    void EffectHide();
    void UpdateRemainTime();
    Routine HideMe(float seconds);

    Ref<SceneObject> goContent;
    Ref<Picture> Banner;  ///< its template's size is the room for the picture
    Ref<Label> TimeEnd;
    Ref<UICheckBox> skip;

    Ref<TweenScale> tweenScale;
    Vec2 room;           ///< none before the first picture
    bool isHide = true;  ///< it is closing or closed
    SecondWatch shownSecond;
};

}  // namespace game
