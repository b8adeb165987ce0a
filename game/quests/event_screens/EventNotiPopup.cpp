#include "game/quests/event_screens/EventNotiPopup.hpp"

#include <algorithm>
#include <utility>

#include "engine/assets/Image.hpp"
#include "engine/assets/Preferences.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/tween/WidgetTweenKinds.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Picture.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/event_screens/TextIds.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/ManualScale.hpp"
#include "game/ui/QueuedScreens.hpp"
#include "game/ui/widgets/UICheckBox.hpp"

namespace game {
namespace {

constexpr float EffectSeconds = 0.25f;
constexpr float NarrowScale = 0.85f;

}  // namespace

void EventNotiPopup::Describe(ClassList<EventNotiPopup>& it) {
    FIELDS(goContent, Banner, TimeEnd, skip);
    METHODS(Hide);
}

void EventNotiPopup::Show() {
    const Ref<Image> picture = ServerConfigManager::instance()->popupImage;
    if (!picture) return;
    // The one before may still be shrinking.
    StopRoutines();
    isHide = false;
    SetBanner(picture);
    Object().SetLocalPosition({});
    // Once a day is enough for whoever does not ask for more.
    skip->Check(true);
    goContent->SetOn(true);
    EffectShow();
    shownSecond = {};
    UpdateRemainTime();
    if (GuiManager::instance()->manualScale->isScale) Object().SetLocalScale(NarrowScale);
}

void EventNotiPopup::SetBanner(Ref<Image> picture) {
    if (room == Vec2()) room = Banner->Size();
    Banner->SetImage(picture);
    const Vec2 size(std::max(picture->Width(), 1), std::max(picture->Height(), 1));
    Banner->SetSize(size * std::min(room.x / size.x, room.y / size.y));
}

void EventNotiPopup::EffectShow() {
    tweenScale = WidgetTween::Of<TweenScale>(goContent, EffectSeconds);
    tweenScale->from = Vec3(0);
    tweenScale->to = Vec3(1);
    tweenScale->Restart();
}

void EventNotiPopup::EffectHide() {
    tweenScale->from = Vec3(1);
    tweenScale->to = Vec3(0);
    tweenScale->Restart();
}

void EventNotiPopup::OnFrame() {
    if (!isHide) UpdateRemainTime();
}

void EventNotiPopup::UpdateRemainTime() {
    const Duration left{ServerConfigManager::instance()->GetRemainTicksOfCurrentSpecialPopup()};
    if (shownSecond.HasChanged(left))
        TimeEnd->SetText(ZUtil::GetString(TextId::EventEndsIn) + "  " + ZUtil::TimeToStringFull(left));
    if (left < Duration{}) Hide();
}

void EventNotiPopup::Hide() {
    // A second tap would free the queue for a second time, under the next popup.
    if (std::exchange(isHide, true)) return;
    EffectHide();
    Run(HideMe(EffectSeconds));
}

Routine EventNotiPopup::HideMe(float seconds) {
    co_await Seconds(seconds);
    goContent->SetOn(false);

    bool& isSkipped = Profile().skipEventPopupToday;
    isSkipped = skip->IsCheck();
    Preferences::Set("skipEventPopupToday", int{isSkipped});
    Preferences::Save();
    ReleasePopupQueue();
}

}  // namespace game
