#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/events/MiniEventInfo.hpp"
#include "game/ui/SecondWatch.hpp"

namespace engine {
class Label;
class Sprite;
}  // namespace engine

namespace game {

/// The card of one week of the crossbow event. It counts down to the week's start or end, and opens a running week.
class EventGunTrialMiniItem : public Component {
public:
    /// Hides the card of a week that is not configured.
    void SetUp(MiniEventWeek week);
    void OnClick();

    static void Describe(ClassList<EventGunTrialMiniItem>& it);

private:
    void OnFrame() override;
    void InitStatus();

    MiniEventWeek eventWeek = MiniEventWeek::None;
    MiniEventStatus status = MiniEventStatus::Finished;  ///< as the card was last set up
    SecondWatch second;

    Ref<Sprite> eventIcon;
    Ref<Label> lbEventTitle, lbEventDes;
    Ref<Label> lbRemainingTime;  ///< of a running week
    Ref<Label> lbTimeToStart;    ///< of one to come
    Ref<SceneObject> goHighlight, goClose, goComing;
};

}  // namespace game
