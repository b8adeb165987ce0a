#include "game/events/HalloweenEvent.hpp"

#include <algorithm>
#include <utility>

#include "engine/core/ClassList.hpp"
#include "engine/core/Text.hpp"
#include "engine/ui/Atlas.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/events/EventStatics.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/events/TextIds.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/screens/GuiQuestEvent.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {

void CrateView::Describe(ClassList<CrateView>& it) {
    FIELDS(panel, picture, name, price, hint, tokenIcon, progress, lbprogress);
}

void HalloweenEvent::Describe(ClassList<HalloweenEvent>& it) {
    FIELDS(goInfo, goGetReward, lbEventItem, lbEventTime, lbEventName, lbEventNameInfo, lbInfo, eventItemIcon, silver,
           golden, rewardItems);
    METHODS(Init, AutoScale34, Hide, BuySilverBox, BuyGoldenBox, ShowInfo, HideInfo, GotoHalloweenQuest);
}

void HalloweenBox::Describe(ClassList<HalloweenBox>& it) { FIELDS(halloweenEvent); }

void HalloweenEvent::ShowSprite(Sprite& sprite, std::string_view name) {
    const Ref<Atlas> ofEvent = GuiManager::instance()->uiAtlasEventCDN;
    if (ofEvent && ofEvent->Find(name)) sprite.SetAtlas(ofEvent);
    sprite.SetSpriteName(name);
}

void HalloweenEvent::Init() { ZSystem::instance()->LazyEventTokensChange.Add(this, &HalloweenEvent::UpdatePumpkin); }

void HalloweenEvent::ShowEvent() {
    state = State::ExChange;
    GuiManager::instance()->ShowShow(Object());
    goInfo->SetOn(false);
    goGetReward->SetOn(false);
    UpdatePumpkin();
    UpdateInfo();
    ShowCrate(LazyEventCrate::CHEAP);
    ShowCrate(LazyEventCrate::EPIC);
}

void HalloweenEvent::UpdatePumpkin() { lbEventItem->SetText(ToText(ZSystem::instance()->lazyEventTokens())); }

void HalloweenEvent::UpdateInfo() {
    const std::string& title = ZUtil::GetString(TextId::EventTitle);
    lbEventName->SetText(Upper(title));
    lbEventNameInfo->SetText(title);
    if (*EventStatics::FULL_UI) ShowSprite(*eventItemIcon, "EventToken");

    const auto line = [](int id) { return ZUtil::GetString(id) + "\n"; };
    lbInfo->SetText(line(TextId::HowToGetTokensForCrates) + line(TextId::AboutCrates) +
                    line(TextId::TokensEndWithEvent) + "\n" + line(TextId::AboutBigWins) +
                    line(TextId::AboutEventSkins));
}

void HalloweenEvent::ShowCrate(LazyEventCrate crate) {
    LazyEventController& event = *ZSystem::instance()->lazyEventController;
    const bool isSilver = crate == LazyEventCrate::CHEAP;
    CrateView& view = ViewOf(crate);
    view.name->SetText(ZUtil::GetString(isSilver ? TextId::SilverCrate : TextId::GoldCrate));
    view.price->SetText(event.IsOnSale(crate) ? ToText(event.GetTokensCost(crate)) : "-");

    view.runLength = std::max(event.GetMaxTimeOpenToGetBigWin(crate), 0);
    view.willReset = false;
    view.ShowProgress(OpeningsOf(crate));
    const std::string bigWin = (isSilver ? "[29EB73]" : "[FAFA77]") + ZUtil::GetString(TextId::BigWin) + "[-]";
    view.hint->SetText(view.runLength > 0 ? ZUtil::ParseString(TextId::BigWinHint, view.runLength, bigWin) : "");

    ShowSprite(*view.panel, isSilver ? "SilverTrunkPanel" : "GoldTrunkPanel");
    ShowSprite(*view.picture, isSilver ? SILVER_BOX_CLOSED_SPRITE_NAME : GOLDEN_BOX_CLOSED_SPRITE_NAME);
    if (*EventStatics::FULL_UI) ShowSprite(*view.tokenIcon, "EventToken");
}

int& HalloweenEvent::OpeningsOf(LazyEventCrate crate) {
    UserData& profile = Profile();
    return crate == LazyEventCrate::CHEAP ? profile.SilverBoxOpened : profile.GoldenBoxOpened;
}

bool HalloweenEvent::IsPlayEffect() const { return opening || silver.willReset || golden.willReset; }

void HalloweenEvent::ShowInfo() {
    if (IsIdle()) goInfo->SetOn(true);
}

void HalloweenEvent::GotoHalloweenQuest() {
    if (!IsIdle()) return;
    Hide();
    GuiQuestEvent::ShowQuest(QuestSubTab::Event);
}

void HalloweenEvent::Hide() {
    if (!IsIdle()) return;
    GuiManager::instance()->HideHide(Object());
    ZSystem& hub = *ZSystem::instance();
    // From a skin in the shop it may have been opened over the region map.
    if (hub.subMapState() == SubMapState::MAP_STATE_EVENT) hub.SetSubMapState(SubMapState::MAP_STATE_NONE);
    hub.CheckForShowingAd();
    if (std::exchange(hub.isShowRate, false)) hub.ShowRatingGame();
    if (std::exchange(hub.isAskToSyncCloud, false)) ControlMap2D::OpenPopupToRemindSyncData();
}

void HalloweenEvent::OnFrame() {
    if (std::exchange(willShowOpenBox, false)) ShowOpenedBox();
    BoxOpening::OnFrame();
    if (state == State::ExChange) {
        if (opening) UpdateOpenBoxProgress();
        UpdateResetBox();
    }
    timeLine.Show(*lbEventTime);
}

/// Another dialog can take the screen away in the middle of a show. All that was to be given has been given.
void HalloweenEvent::OnDisable() {
    BoxOpening::OnDisable();
    state = State::ExChange;
    opening.reset();
    silver.willReset = golden.willReset = willShowOpenBox = false;
}

}  // namespace game
