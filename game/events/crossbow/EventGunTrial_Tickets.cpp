#include <algorithm>

#include "game/events/EventStatics.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/events/crossbow/EventGunTrial.hpp"
#include "game/events/crossbow/TextIds.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/TextIds.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/offers/DialogNotEnough.hpp"
#include "game/payments/PriceType.hpp"
#include "game/profile/UserData.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {
namespace {

void BeginDay(const MiniEventInfo& week, MiniEventStoreData& progress) {
    switch (week.form) {
    case MiniEventForm::Form1:
    case MiniEventForm::Form2:
        progress.buytime = 0;
        progress.ticket = std::max(progress.ticket, week.ticketperday);
        break;
    case MiniEventForm::Form3:
        for (int& packed : progress.rankclaimed) {
            GachaCounter counter = GachaCounter::From(packed);
            counter.openedToday = 0;
            packed = counter.Packed();
        }
        break;
    case MiniEventForm::Form4:
        if (LazyEventController::GetMiniEventStatus(MiniEventWeek::Week4) == MiniEventStatus::Active)
            progress.ticket = Add(progress.ticket, week.ticketperday);
        break;
    }
}

}  // namespace

const MiniEventInfo* EventGunTrial::curminieventinfo() const {
    return LazyEventController::GetMiniEventInfo(curEventWeek);
}

MiniEventStoreData* EventGunTrial::curuserData() const {
    return LazyEventController::GetMiniEventUserData(curEventWeek);
}

void EventGunTrial::initMiniEventUserData() {
    std::deque<MiniEventStoreData>& weeks = Profile().crossbowminieventdata;
    if (!weeks.empty()) return;
    for (const MiniEventInfo& week : *EventStatics::miniEventInfos) weeks.emplace_back().ticket = week.ticketperday;
}

void EventGunTrial::MonkeyEventResetDaily() {
    ZSystem& hub = *ZSystem::instance();
    auto week = EventStatics::miniEventInfos->begin();
    for (MiniEventStoreData& progress : hub.userData->crossbowminieventdata) {
        if (week == EventStatics::miniEventInfos->end()) break;
        BeginDay(*week++, progress);
    }
    hub.MarkChanged();
}

/// The tickets that the record began with are for plays, which this form has none of; bought ones stay.
void EventGunTrial::CorrectInforForm3() {
    MiniEventStoreData* progress = curuserData();
    if (!progress || std::exchange(progress->haveplayminievent, true)) return;
    progress->ticket = std::max(progress->ticket - curminieventinfo()->ticketperday, 0);
}

// ---- The open week's numbers

int EventGunTrial::GetTokenData() const {
    const MiniEventStoreData* progress = curuserData();
    return progress ? progress->token : 0;
}

void EventGunTrial::SetTokenData(int token) {
    if (MiniEventStoreData* progress = curuserData()) progress->token = token;
    ZSystem::instance()->MarkChanged();
}

int EventGunTrial::GetTicketData() const {
    const MiniEventStoreData* progress = curuserData();
    return progress ? progress->ticket : 0;
}

void EventGunTrial::SetTicketData(int ticket) {
    if (MiniEventStoreData* progress = curuserData()) progress->ticket = ticket;
    ZSystem::instance()->MarkChanged();
}

EventGunTrial::ticketInfo EventGunTrial::GetTicketInfo() const {
    const MiniEventInfo* week = curminieventinfo();
    const MiniEventStoreData* progress = curuserData();
    if (!week || !progress) return ticketInfo::EMPTY_OUTOFTIME;
    if (progress->ticket < 1)
        return progress->buytime < week->maxtimebuy ? ticketInfo::EMPTY_GET : ticketInfo::EMPTY_OUTOFTIME;
    return progress->ticket == week->ticketperday ? ticketInfo::FULL : ticketInfo::NORMAL;
}

// ---- Buying tickets

void EventGunTrial::ByTicketOnClick() {
    const MiniEventInfo* week = curminieventinfo();
    const MiniEventStoreData* progress = curuserData();
    if (!week || !progress || LeaveEndedWeek()) return;
    if (week->form == MiniEventForm::Form4)
        return GuiManager::instance()->Open(ScreenId::dialogNotEnoughController,
                                            {DialogNotEnough::eTypeMoney::BullseyeTicket, 0});
    if (progress->buytime >= week->maxtimebuy)
        return ShowOkBox(ZUtil::ParseString(TextId::NoMorePurchasesToday, week->maxtimebuy));

    const auto buy = [this, price = week->price, tickets = week->ticketonetimebuy] { BuyTicket(price, tickets); };
    ZMessageBox::instance()->Show({.type = ZMessageType::QuestionBuyWithPrice_Simple,
                                   .title = ZUtil::GetString(TextId::ConfirmTitle),
                                   .caption = ZUtil::ParseString(TextId::BuyTicketsQuestion, week->ticketonetimebuy),
                                   .yesAction = CloseBoxThen(On(this, buy)),
                                   .noAction = ZMessageBox::Closing(),
                                   .priceQuestion = -week->price,
                                   .priceTypeQuestion = PriceType::PriceTypePay});
}

void EventGunTrial::BuyTicket(int price, int playtime) {
    MiniEventStoreData* progress = curuserData();
    // The week may have ended behind the question.
    if (!progress || LeaveEndedWeek() || !ZSystem::instance()->AddPayMoney(-price)) return;
    progress->ticket = Add(progress->ticket, playtime);
    ++progress->buytime;
    ZSystem::instance()->SaveChange();
    UpdateTicketButton();
}

}  // namespace game
