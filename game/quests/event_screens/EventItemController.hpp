#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/quests/event_screens/EventItemData.hpp"

namespace engine {
class Button;
class Image;
class Label;
class Picture;
class Sprite;
}  // namespace engine

namespace game {

class EventController;

/// A row of the item-drop event's screen: one exchange.
class EventItemController : public Component {
public:
    /// Without a picture the row keeps the one that it has.
    void UpdateValue(Ref<EventController> screen, const EventItemData& offer, Ref<Image> itemPicture);
    /// Makes the exchange, once.
    void BtnChangeClick();

    static void Describe(ClassList<EventItemController>& it);

private:
    int Owned() const;
    bool WasExchanged() const;
    bool CanExchange() const { return Owned() > 0 && Owned() >= data.numberEventItem && !WasExchanged(); }
    void ShowState();

    Ref<Sprite> iconReward;
    Ref<Label> numberReward, numberEventItem;
    Ref<Picture> iconEventItem;
    Ref<Sprite> progressBar;  ///< its fill
    Ref<Button> buttonChange;
    Ref<Label> buttonText;

    EventItemData data;
    Ref<EventController> eventController;
};

}  // namespace game
