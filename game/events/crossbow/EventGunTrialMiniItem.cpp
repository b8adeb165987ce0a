#include "game/events/crossbow/EventGunTrialMiniItem.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/events/crossbow/EventGunTrial.hpp"
#include "game/events/crossbow/TextIds.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {

void EventGunTrialMiniItem::Describe(ClassList<EventGunTrialMiniItem>& it) {
    FIELDS(eventIcon, lbEventTitle, lbEventDes, lbRemainingTime, lbTimeToStart, goHighlight, goClose, goComing);
    METHODS(OnClick);
}

void EventGunTrialMiniItem::SetUp(MiniEventWeek week) {
    const MiniEventInfo* info = LazyEventController::GetMiniEventInfo(week);
    Object().SetOn(info != nullptr);
    if (!info) return;
    eventWeek = week;
    status = LazyEventController::GetMiniEventStatus(week);
    second = {};
    eventIcon->SetAtlas(GuiManager::instance()->uiAtlasMonkeyEventStatics);
    eventIcon->SetSpriteName(LazyEventController::GetMiniEventSpriteName(info->gameplay));
    lbEventTitle->SetText(LazyEventController::GetMiniGameName(info->gameplay));
    lbEventDes->SetText(LazyEventController::GetMiniGameDes(info->gameplay));
    InitStatus();
}

void EventGunTrialMiniItem::InitStatus() {
    const bool isComing = status == MiniEventStatus::Incoming;
    lbEventTitle->Object().SetOn(!isComing);
    lbEventDes->Object().SetOn(!isComing);
    goHighlight->SetOn(status == MiniEventStatus::Active);
    goComing->SetOn(isComing);
    goClose->SetOn(status == MiniEventStatus::Finished);
}

void EventGunTrialMiniItem::OnFrame() {
    if (status == MiniEventStatus::Finished) return;
    const ServerConfigManager& server = *ServerConfigManager::instance();
    const ServerConfigManager::MiniGame& times = ServerConfigManager::MiniGames[NumberOf(eventWeek) - 1];
    const bool isActive = status == MiniEventStatus::Active;
    const Duration left = server.*(isActive ? times.end : times.start) - server.ServerNow();
    if (left < Duration{}) return EventGunTrial::instance()->UpdateMiniEvent();
    if (!second.HasChanged(left)) return;
    if (isActive)
        lbRemainingTime->SetText(ZUtil::ParseString(TextId::WeekEndsIn, ZUtil::TimeToStringFull(left)));
    else
        lbTimeToStart->SetText(ZUtil::ParseString(TextId::WeekBeginsIn, "\n" + ZUtil::TimeToStringFull(left)));
}

void EventGunTrialMiniItem::OnClick() {
    if (status == MiniEventStatus::Active) EventGunTrial::instance()->MiniGameClick(eventWeek);
}

}  // namespace game
