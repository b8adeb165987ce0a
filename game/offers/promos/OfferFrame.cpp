#include "game/offers/promos/OfferFrame.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/scene/Template.hpp"
#include "engine/tween/WidgetTweenKinds.hpp"
#include "game/config/offers/RecommendRecord.hpp"
#include "game/framework/Utils.hpp"
#include "game/offers/cards/CardLayout.hpp"
#include "game/offers/cards/PromoPackObject.hpp"
#include "game/offers/promos/TextIds.hpp"
#include "game/payments/PaymentController.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/ManualScale.hpp"

namespace game {
namespace {

constexpr double LongestWaitForPrices = 1.5;

// Seconds of the entrance.
constexpr float FirstEntranceDelay = 0.3f;
constexpr float EntranceGap = 0.2f;

/// Answers the delay for what follows it.
float Enter(Ref<WidgetTween> tween, float delay) { return Utils::UpdateTweenerDelay(tween, delay, EntranceGap, true); }

float EnterCard(const SceneObject& card, float delay) {
    Enter(card.Get<TweenScale>(), delay);
    return Enter(card.Get<TweenRotation>(), delay);
}

void ShowTitle(Label& label, const std::string& text, float x, float y, std::string_view colour, int size) {
    label.Object().SetOn(!text.empty());
    if (text.empty()) return;
    label.SetText(text);
    CardLayout::PlaceAndStyle(label, x, y, colour, size);
}

}  // namespace

void OfferFrame::Describe(ClassList<OfferFrame>& it) {
    FIELDS(goScale, tweenscale, lblTile1, lblTile2, lblTile3, lblTile4, countDownTimeLbl, packsPos, prefabPack,
           promostitletween, timeendtween, btnlatertween);
}

void OfferFrame::OnCreate() {
    if (GuiManager::instance()->manualScale->isScale) AutoScale34();
}

void OfferFrame::AutoScale34() {
    constexpr Vec3 SmallerCards{0.85f, 0.85f, 1}, SmallerTexts{0.8f, 0.8f, 1};
    packsPos->SetLocalScale(SmallerCards);
    CardLayout::MoveToX(btnlatertween->Object(), -100);
    for (const Ref<Label> title : {lblTile1, lblTile2, lblTile3, lblTile4}) title->Object().SetLocalScale(SmallerTexts);
    countDownTimeLbl->SetSize({570, 50});
    timeendtween->to = SmallerTexts;
}

void OfferFrame::Open(const RecommendRecord& offer) {
    // The queue opens its next popup before the closing of the last one has ended.
    tweenscale->Kill();
    RemoveCards();
    isOpen = true;
    Object().SetLocalPosition({});
    goScale->SetLocalScale(1);
    btnlatertween->Object().SetOn(true);
    shownSecond = {};
    ShowTimeLeft({});
    ShowTitles(offer);
    DialogPromoEffect();
    delayInitPackCounter = Clock::GameTime() + LongestWaitForPrices;
}

bool OfferFrame::Close() {
    if (!std::exchange(isOpen, false)) return false;
    delayInitPackCounter.reset();
    // The registry has shrunk a screen that it hides at once.
    Object().SetLocalScale(1);
    btnlatertween->Object().SetOn(false);
    tweenscale->Restart();
    return true;
}

void OfferFrame::ShowTitles(const RecommendRecord& offer) {
    ShowTitle(*lblTile1, offer.title1, offer.posX1, offer.posY1, offer.color1, offer.size1);
    ShowTitle(*lblTile2, offer.title2, offer.posX2, offer.posY2, offer.color2, offer.size2);
    ShowTitle(*lblTile3, offer.title3, offer.posX3, offer.posY3, offer.color3, offer.size3);
    ShowTitle(*lblTile4, offer.title4, offer.posX4, offer.posY4, offer.color4, offer.size4);
}

void OfferFrame::DialogPromoEffect() {
    const auto cards = packsPos->Children();
    float delay = Enter(promostitletween, FirstEntranceDelay);
    for (const Ref<SceneObject> card : cards) delay = EnterCard(*card, delay);
    for (const Ref<SceneObject> card : cards)
        delay = card->Get<PromoPackObject>()->UpdateTweenDelay(delay, EntranceGap);
    Enter(btnlatertween, Enter(timeendtween, delay));
}

bool OfferFrame::AreCardsDue() {
    if (!delayInitPackCounter) return false;
    if (!PaymentController::IsInitialized() && Clock::GameTime() < *delayInitPackCounter) return false;
    delayInitPackCounter.reset();
    return true;
}

Ref<PromoPackObject> OfferFrame::AddCard(const Vec2& place) {
    const Ref<PromoPackObject> card = PromoPackObject::Make(prefabPack, packsPos, place);
    EnterCard(card->Object(), 0);
    return card;
}

void OfferFrame::RemoveCards() {
    for (const Ref<SceneObject> card : packsPos->Children()) card->DestroyNow();
}

bool OfferFrame::ShowTimeLeft(Duration left) {
    const bool isNewSecond = shownSecond.HasChanged(left);
    if (left <= Duration{}) {
        countDownTimeLbl->SetText("");
    } else if (isNewSecond) {
        countDownTimeLbl->SetText(ZUtil::GetString(TextId::OfferEndsIn) + " " + ZUtil::TimeToString(left));
    }
    return isNewSecond;
}

}  // namespace game
