#pragma once

#include <string>
#include <vector>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/ui/SecondWatch.hpp"

namespace engine {
class Label;
class Sprite;
class TweenScale;
}  // namespace engine

namespace game {

/// The world map's button of one event. It offers the event's bundle to a player who does not have it, and shows the
/// download. Once the bundle is there, it leads to the event's screen and counts down to the event's end.
class HalloweenEventButton : public Component {
public:
    enum class CDNEvent { LAZYEVENT, MONKEYEVENT };
    enum class EventState { NeedDownload, Downloading, DownloadDone, Ready };

    CDNEvent eventType = CDNEvent::LAZYEVENT;
    bool allowActive = false;  ///< without it the button stands still
    EventState state = EventState::NeedDownload;

    void OnClick();

    static void Describe(ClassList<HalloweenEventButton>& it);

private:
    void OnFrame() override;

    bool IsCrossbowEvent() const { return eventType == CDNEvent::MONKEYEVENT; }
    /// Whether the event's bundle is in memory.
    bool HasContent() const;
    void ArrangeDownload();
    void NeedDownloadEvent();
    void DownloadEvent();
    void StartDownload(bool isOnline);
    void StopDownload();
    void UpdateDownloadData();
    void UpdateDownloadDone();
    void EventReady();
    void UpdateEventTime();

    Ref<Label> lbEventTime, lbEventName;
    Ref<Sprite> eventIcon;
    Ref<SceneObject> goDownload;  ///< shown until the button is ready
    Ref<Label> lbDownload, lbPercent;
    Ref<Sprite> downloadIcon;
    Ref<TweenScale> scale;

    bool isInit = false;
    bool reqShowTimer = false;
    std::vector<std::string> eventbundlename;
    int skipframe = 0;      ///< frames since all of it had come
    float timewaiting = 0;  ///< seconds without progress
    float lastpercent = 0;  ///< 0..1
    SecondWatch shownTime;
};

}  // namespace game
