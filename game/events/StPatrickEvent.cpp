#include "game/events/StPatrickEvent.hpp"

#include <algorithm>

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Text.hpp"
#include "engine/input/Device.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/ui/Grid.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Panel.hpp"
#include "engine/ui/ScrollView.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/config/events/ConfigLazyEvent2ItemRequired.hpp"
#include "game/events/EventStatics.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/events/TextIds.hpp"
#include "game/events/ranks/EventRankItem.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/payments/bank/GuiPayment.hpp"
#include "game/shop/skins/ItemGloveDetail.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

constexpr int RowsThatFit = 4;

LazyEventController& RankRules() { return *ZSystem::instance()->lazyEventController; }

}  // namespace

void StPatrickEvent::Describe(ClassList<StPatrickEvent>& it) {
    FIELDS(goContent, goInfo, goSkinDetail, glovedetail, lbEventName, lbEventNameInfo, lbEventItem, lbEventTime, lbInfo,
           rankGrid, rankPanel, background, goEventItemAlign, RankTemplate);
    METHODS(Hide, ShowInfo, HideInfo, ShowSkinDetail, HideSkinDetail, GotoStoreForToken);
}

void StPatrickEvent::OnStart() { ZSystem::instance()->LazyEventTokensChange.Add(this, &StPatrickEvent::UpdatePumpkin); }

void StPatrickEvent::OnFrame() {
    if (!goContent->IsActive()) return;
    timeLine.Show(*lbEventTime);
    if (isUpdateRoll) UpdateRollToReward();
}

// ---- Opening and closing

void StPatrickEvent::ShowEvent() { GuiManager::instance()->stpatrickEvent->Open(); }

void StPatrickEvent::Open() {
    GuiManager::instance()->ShowShow(goContent);
    for (const Ref<SceneObject> page : {goInfo, goSkinDetail}) page->SetOn(false);
    glovedetail->Hide();
    AlignEventItem();
    UpdateInfo();
    // Another event, or the arrival of its bundle, brings another table.
    if (shownRanks && shownRanks == RankRules().dataEvent2Rank()) {
        UpdateRankReward();
    } else {
        InitRankReward();
    }
    CheckRollToReward();
}

void StPatrickEvent::Hide() {
    const Ref<ZSystem> hub = ZSystem::instance();
    hub->SaveGame();
    if (hub->subMapState() == SubMapState::MAP_STATE_EVENT) hub->SetSubMapState(SubMapState::MAP_STATE_NONE);
    GuiManager::instance()->HideHide(goContent);
}

void StPatrickEvent::GotoStoreForToken() { GuiPayment::ShowPayment(BankShopTab::Pack); }

void StPatrickEvent::UpdateInfo() {
    const std::string& title = ZUtil::GetString(TextId::EventTitle);
    lbEventName->SetText(Upper(title));
    lbEventNameInfo->SetText(title);
    lbInfo->SetText(Fill("{0}\n{1}\n\n{2}\n{3}\n", ZUtil::GetString(TextId::HowToGetTokens),
                         ZUtil::GetString(TextId::AboutRanks), ZUtil::GetString(TextId::AboutTopRanks),
                         ZUtil::GetString(TextId::AboutEventsEnd)));
}

// ---- Tokens

void StPatrickEvent::UpdatePumpkin() {
    if (!goContent->IsActive()) return;
    AlignEventItem();
    for (const Ref<EventRankItem> row : rows) row->UpdateBtnClaim();
}

void StPatrickEvent::ShowTokenIcon(Sprite& icon) {
    const Ref<Atlas> eventArt = GuiManager::instance()->uiAtlasEventCDN;
    if (!*EventStatics::FULL_UI || !eventArt) return;
    icon.SetAtlas(eventArt);
    icon.SetSpriteName("EventToken");
}

/// Number and icon stay centred together.
void StPatrickEvent::AlignEventItem() {
    constexpr int IconWidth = 42;
    lbEventItem->SetText(ToText(ZSystem::instance()->lazyEventTokens()));
    goEventItemAlign->SetLocalPosition({(static_cast<int>(lbEventItem->PrintedSize().x) - IconWidth) / 2, 0, 0});
}

// ---- The rows

void StPatrickEvent::InitRankReward() {
    shownRanks = RankRules().dataEvent2Rank();
    for (const Ref<EventRankItem> row : std::exchange(rows, {})) row->Object().DestroyNow();
    for (const auto rank : RankRules().GetListRank()) {
        const Ref<SceneObject> row = Scenes::Copy(RankTemplate, rankGrid->Object());
        row->name = Fill("Rank{0}", rank->RandId);
        rows.emplace_back(row->Get<EventRankItem>())->SetData(rank);
    }
    SwitchTopRanks(AreTopRanksUnlocked());
    rankPanel->Reset();

    ShowTokenIcon(*goEventItemAlign->Child("Icon")->Get<Sprite>());
    ForScreen3x4();
}

void StPatrickEvent::ForScreen3x4() {
    constexpr float NarrowRatio = 41.f / 30;
    if (Device::ScreenSize().x / Device::ScreenSize().y >= NarrowRatio) return;
    background->Object().SetLocalPosition({-20, 0, 0});
    background->SetSize({1030, 600});
}

void StPatrickEvent::UpdateRankReward() {
    for (const Ref<EventRankItem> row : rows) {
        row->UpdateBtnClaim();
        row->UpdateReward();
    }
}

// ---- The top ranks

bool StPatrickEvent::AreTopRanksUnlocked() {
    return RankRules().IsUnlockTop3Rank() &&
           ZSystem::instance()->lazyEventTokens() >= RankRules().numberTokenToUnlockSecretMode();
}

void StPatrickEvent::OnContentEnable() {
    if (rows.empty()) return;
    AlignEventItem();
    if (AreTopRanksUnlocked()) {
        ShowTop3Rank();
    } else {
        HideTop3Rank();
        UpdateRankReward();
    }
}

void StPatrickEvent::ShowTop3Rank() {
    SwitchTopRanks(true);
    UpdateRankReward();
    ZSystem::instance()->CallLazyEventTokensChange();
}

void StPatrickEvent::HideTop3Rank() { SwitchTopRanks(false); }

void StPatrickEvent::SwitchTopRanks(bool isShown) {
    for (int row = 0; row < std::min(TopRanks, static_cast<int>(rows.size())); ++row)
        rows[row]->Object().SetOn(isShown);
    rankGrid->LayOut();
    if (rankPanel->IsActive()) rankPanel->KeepWithinEnds();
}

// ---- Scrolling to a reward

float StPatrickEvent::ListPosition() const { return -rankPanel->Get<Panel>()->clipOffset.y; }

std::vector<int> StPatrickEvent::CurIndexItemDisplay(int y, int hidden, int rows) {
    constexpr int MostCutAtTop = 30, LeastCutForFifth = 65;
    const int first = y / RowHeight + hidden;
    const int cut = y % RowHeight;
    std::vector<int> shown{first + 1, first + 2, first + 3};
    if (cut < MostCutAtTop) {
        shown.insert(shown.begin(), first);
    } else if (cut > LeastCutForFifth) {
        shown.push_back(first + 4);
    }
    std::erase_if(shown, [rows](int row) { return row < 0 || row >= rows; });
    return shown;
}

bool StPatrickEvent::CanClaim(int row) const { return RankRules().isReachButNotClaim(rows[row]->RankId()); }

int StPatrickEvent::NextClaimIndex(int hidden) const {
    for (int row = static_cast<int>(rows.size()) - 1; row >= hidden; --row)
        if (CanClaim(row)) return row - hidden;
    return -1;
}

void StPatrickEvent::CheckRollToReward() {
    const int hidden = AreTopRanksUnlocked() ? 0 : TopRanks;
    const std::vector<int> shown =
        CurIndexItemDisplay(static_cast<int>(ListPosition()), hidden, static_cast<int>(rows.size()));
    if (std::ranges::any_of(shown, [this](int row) { return CanClaim(row); })) return;
    if (const int next = NextClaimIndex(hidden); next >= 0) RollToIndex(next);
}

/// Each scroll lasts a quarter of a second.
void StPatrickEvent::RollToIndex(int index) {
    isUpdateRoll = true;
    RollToY = std::max(index - (RowsThatFit - 1), 0) * RowHeight;
    RollSpeed = (static_cast<float>(RollToY) - ListPosition()) * 4;
    rankPanel->StopMoving();
}

void StPatrickEvent::UpdateRollToReward() {
    if (rankPanel->IsDragged()) {
        isUpdateRoll = false;
        return;
    }
    const float left = static_cast<float>(RollToY) - ListPosition();
    const float step = RollSpeed * Clock::FrameTime();
    isUpdateRoll = std::abs(step) < std::abs(left);
    rankPanel->MoveBy({0, isUpdateRoll ? step : left});
}

void StPatrickEventContent::OnEnable() {
    if (const Ref<StPatrickEvent> screen = Object().InParents<StPatrickEvent>()) screen->OnContentEnable();
}

}  // namespace game
