#include "game/offers/guns/SaleoffEventController.hpp"

#include <algorithm>

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/tween/WidgetTweenKinds.hpp"
#include "engine/ui/Label.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/offers/guns/TextIds.hpp"
#include "game/quests/event_screens/EventPackObject.hpp"

namespace game {
namespace {

constexpr float GrowSeconds = 0.3f, ShrinkSeconds = 0.5f;
/// From the opening until each part comes in, and from the closing until all is off.
constexpr float PackDelay = 0.3f, TimerDelay = 0.8f, BackDelay = 0.9f, OffDelay = 0.4f;

void ScaleOver(Ref<SceneObject> object, float from, float to, float seconds) {
    const Ref<TweenScale> tween = WidgetTween::Of<TweenScale>(object, seconds);
    tween->from = Vec3{from};
    tween->to = Vec3{to};
    tween->Restart();
}

void GrowIn(Ref<SceneObject> object) {
    object->SetOn(true);
    ScaleOver(object, 0, 1, GrowSeconds);
}

}  // namespace

void SaleoffEventController::Describe(ClassList<SaleoffEventController>& it) {
    FIELDS(frame, eventTitle, eventDesc, eventEndDesc, packageInfo, btnBack);
    METHODS(InitDataEvent, OnBtnBack);
}

bool SaleoffEventController::isValidCountries() {
    return std::ranges::count(effectCountries, ZSystem::instance()->countryAutoDetect) > 0;
}

bool SaleoffEventController::IsValidEventTime() {
    return *m_dStartEventTime <= Clock::Local() && Clock::Local() < *m_dEndEventTime;
}

void SaleoffEventController::InitDataEvent() {
    SwitchPartsOff();
    isPrepared = Clock::Local() <= *m_dEndEventTime;
    if (!isPrepared) return;

    eventTitle->SetText(Upper(ZUtil::GetString(TextId::SaleEventTitle)));
    eventDesc->SetText(ZUtil::GetString(TextId::SaleEventDescription));
    const auto discount = [](int percent) { return ZUtil::ParseString(TextId::SaleEventDiscount, percent); };
    if (ZSystem::instance()->isPaidUser()) {
        packageInfo->InitPackage(itemPaidUser, m_fPriceForPaidUser, m_iAmountForPaidUser,
                                 discount(m_iSaleOffPaidUserPercent));
    } else {
        packageInfo->InitPackage(itemFreeUser, m_fPriceForFreeUser, m_iAmountForFreeUser,
                                 discount(m_iSaleOffFreeUserPercent));
    }
}

void SaleoffEventController::Show() {
    if (!isPrepared) return;
    Object().SetOn(true);
    GrowIn(frame);
    isShowed = true;
    ControlMap2D::instance()->mainMenu->SetOn(false);
    Stop(transition);
    transition = Run(BringInParts());
}

Routine SaleoffEventController::BringInParts() {
    co_await Seconds(PackDelay);
    packageInfo->Object().SetOn(true);
    packageInfo->Show();
    co_await Seconds(TimerDelay - PackDelay);
    GrowIn(eventEndDesc->Object());
    co_await Seconds(BackDelay - TimerDelay);
    GrowIn(btnBack);
}

void SaleoffEventController::OnFrame() {
    const Duration left = *m_dEndEventTime - Clock::Local();
    if (isShowed && shownSecond.HasChanged(left))
        eventEndDesc->SetText(ZUtil::ParseString(TextId::SaleEventTimeLeft, ZUtil::TimeToString(left)));
}

void SaleoffEventController::Hide() {
    if (!isPrepared) return;
    ControlMap2D::instance()->mainMenu->SetOn(true);
    if (!IsActive()) return;
    ScaleOver(frame, 1, 0, ShrinkSeconds);
    Stop(transition);
    transition = Run(SwitchOffAfterShrinking());
}

Routine SaleoffEventController::SwitchOffAfterShrinking() {
    co_await Seconds(OffDelay);
    SwitchPartsOff();
}

void SaleoffEventController::SwitchPartsOff() {
    isShowed = false;
    eventEndDesc->Object().SetOn(false);
    packageInfo->Object().SetOn(false);
    btnBack->SetOn(false);
    Object().SetOn(false);
}

}  // namespace game
