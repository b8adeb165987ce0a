#pragma once

#include <string>
#include <vector>

#include "engine/assets/Asset.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/events/EventData.hpp"
#include "game/ui/SecondWatch.hpp"

namespace engine {
class Image;
class Label;
class Picture;
}  // namespace engine

namespace game {

class EventDialog;
class EventItemController;

/// The item-drop event and its screen: the items collected, and what they are good for.
class EventController : public Component {
public:
    /// Whether one runs; its items may no longer drop.
    bool isActive() const { return eventData.isActive; }
    void SetData(EventData data);
    /// Called when its last day is over.
    void EndEvent() { eventData.isActive = false; }
    const EventData& Data() const { return eventData; }

    /// One chance for a drop. True when the player got an item.
    bool DropEventItem();
    /// The same for a zombie that was killed; false while no event was installed.
    static bool DropFromKill() { return *installed && (*installed)->DropEventItem(); }

    /// Does nothing while no event runs.
    void ShowEvent();
    void HideEvent();
    void UpdateRequireList();
    /// Takes the picture of the event's item.
    void SetIconEvent(Ref<Image> picture);

    Ref<EventDialog> eventDialog;  ///< shows what an exchange gave
    std::string iconEventSprite;   ///< a token's sprite, where the event has no picture of its own
    Held<Image> iconEventTex;      ///< the picture of the event's item; may be none

    static void Describe(ClassList<EventController>& it);

private:
    void OnFrame() override;
    void ShowCollected();
    void ShowTimeLeft();

    std::vector<Ref<EventItemController>> listEventItems;
    Ref<Picture> iconItem;
    Ref<Label> numberItemsCollected, dropItemIn;
    int numberEventItemCollected = 0;  ///< a count to begin with; 0 keeps the player's

    static inline Static<Ref<EventController>> installed;
    EventData eventData;
    SecondWatch shownSecond;
};

}  // namespace game
