#include <algorithm>

#include "engine/core/At.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Random.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/ui/Anchor.hpp"
#include "engine/ui/Grid.hpp"
#include "engine/ui/Panel.hpp"
#include "engine/ui/ScrollView.hpp"
#include "engine/ui/Widget.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/events/ConfigEventGunTrialItemRequired.hpp"
#include "game/config/events/ConfigEventGunTrialReward.hpp"
#include "game/events/EventStatics.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/events/crossbow/EventGunTrial.hpp"
#include "game/events/crossbow/EventGunTrialItem.hpp"
#include "game/events/crossbow/EventGunTrialRewardEnum.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/payments/bank/GuiPayment.hpp"
#include "game/profile/UserData.hpp"

namespace game {
namespace {

constexpr int FirstRankOfForm2 = 100;
constexpr int RowsInView = 5;
constexpr float RowHeight = 76;

using Elements = Rows<ConfigEventGunTrialRewardsRecord>;
using Milestones = Rows<ConfigEventGunTrialItemRequiredRecord>;

/// The lowest comes first.
Milestones MilestonesOf(MiniEventForm form) {
    Milestones found = ConfigManager::instance()->configEventGunTrialItemRequired()->GetListRank();
    std::erase_if(found, [form](const auto& milestone) {
        return (milestone->RandId >= FirstRankOfForm2) != (form == MiniEventForm::Form2);
    });
    return found;
}

bool IsToClaim(MiniEventWeek week, const ConfigEventGunTrialItemRequiredRecord& milestone) {
    const MiniEventStoreData* progress = LazyEventController::GetMiniEventUserData(week);
    return progress && progress->token >= milestone.ItemRequired &&
           !EventGunTrial::IsClaimRewardRank(week, milestone.RandId);
}

Elements ElementsOf(int rank) {
    return ConfigManager::instance()->configEventGunTrialReward()->GetRecordByRank(static_cast<std::uint16_t>(rank));
}

int DrawElement(const Elements& elements) {
    int draw = Random::Shared().Below(100);
    for (int place = 0; place < std::ssize(elements); ++place) {
        const int share = At(elements, place)->percent;
        if (share >= draw) return place;
        draw -= share;
    }
    return 0;
}

}  // namespace

std::optional<std::size_t> EventGunTrial::GetRewardForm(MiniEventForm form) {
    if (form == MiniEventForm::Form1) return 0;
    if (form == MiniEventForm::Form2) return 1;
    return std::nullopt;
}

// ---- Claiming

bool EventGunTrial::IsClaimRewardRank(MiniEventWeek week, int rank) {
    const MiniEventStoreData* progress = LazyEventController::GetMiniEventUserData(week);
    return progress && std::ranges::count(progress->rankclaimed, rank) > 0;
}

Elements EventGunTrial::PrizesOf(MiniEventWeek week, int rank) {
    const Elements all = ElementsOf(rank);
    const MiniEventInfo* rules = LazyEventController::GetMiniEventInfo(week);
    if (!rules || rules->form != MiniEventForm::Form2) return all;
    // A record from before the draws were kept lacks them.
    const std::int64_t* drawn = LazyEventController::GetMiniEventUserData(week)->timenextfree.Find(rank);
    const std::int64_t place = drawn && 0 <= *drawn && *drawn < std::ssize(all) ? *drawn : 0;
    return all.empty() ? all : Elements{At(all, place)};
}

void EventGunTrial::Claim(MiniEventWeek week, const ConfigEventGunTrialItemRequiredRecord& milestone) {
    if (!IsToClaim(week, milestone)) return;
    LazyEventController::GetMiniEventUserData(week)->rankclaimed.push_back(milestone.RandId);
    for (const auto prize : PrizesOf(week, milestone.RandId)) GiveRewardEventElem(*prize);
}

void EventGunTrial::ClaimReached(MiniEventWeek week) {
    const MiniEventInfo* rules = LazyEventController::GetMiniEventInfo(week);
    if (rules && rules->form == MiniEventForm::Form3) return OpenEarnedBoxes(week);
    if (!rules || !GetRewardForm(rules->form)) return;
    for (const auto milestone : MilestonesOf(rules->form)) Claim(week, *milestone);
}

void EventGunTrial::ClaimPastWeeks() {
    for (const MiniEventInfo& rules : *EventStatics::miniEventInfos)
        if (LazyEventController::GetMiniEventStatus(rules.week) == MiniEventStatus::Finished) ClaimReached(rules.week);
}

void EventGunTrial::GiveRewardEventElem(const ConfigEventGunTrialRewardsRecord& reward) {
    using enum EventGunTrialRewardEnum;
    ZSystem& hub = *ZSystem::instance();
    const int amount = reward.Number;
    switch (EventGunTrialRewardEnum{reward.RewardId}) {
    case CASH: hub.AddGameMoney(amount); break;
    case GOLD: hub.AddPayMoney(amount); break;
    case BOOST_50DAMAGE: hub.AddBoostItems(BoostItems::IncreaseDamage50, amount, false); break;
    case BOOST_30FIRERATE: hub.AddBoostItems(BoostItems::IncreaseFireSpeed30, amount, false); break;
    case BOOST_X2CRITICAL: hub.AddBoostItems(BoostItems::DoubleFatalRate, amount, false); break;
    case ITEM_GRENADE: hub.UpdateGrenades(amount, false); break;
    case ITEM_AIDKIT: hub.UpdateAidKit(amount, false); break;
    case UNBREAKABLE: hub.AddBoostItems(BoostItems::NeverRepair, amount, false); break;
    case PIECE_SKIN: hub.AddSkinPart(GUNID_CROSSBOW_HARDCODE, 0, amount, false); break;
    }
}

void EventGunTrial::AutoClaimReward(MiniEventForm form) {
    if (form == MiniEventForm::Form2) ClaimReached(curEventWeek);
}

void EventGunTrial::GotoStoreForToken() { GuiPayment::ShowPayment(BankShopTab::Pack); }

// ---- The prizes of a round

/// A prize stays until it is paid. Once all that a round has reached is claimed, others take the place of what it won.
void EventGunTrial::DrawPrizesIfDue() {
    const MiniEventInfo* week = curminieventinfo();
    MiniEventStoreData* progress = curuserData();
    if (!week || !progress || week->form != MiniEventForm::Form2) return;
    Milestones due = MilestonesOf(week->form);
    if (std::ranges::any_of(due, [this](const auto& milestone) { return IsToClaim(curEventWeek, *milestone); })) return;
    std::erase_if(due, [&](const auto& milestone) {
        return progress->timenextfree.Has(milestone->RandId) && !IsClaimRewardRank(curEventWeek, milestone->RandId);
    });
    if (due.empty()) return;

    for (const auto milestone : due)
        progress->timenextfree.Set(milestone->RandId, DrawElement(ElementsOf(milestone->RandId)));
    // The old claims would tick off the new prizes.
    if (!std::exchange(progress->rankclaimed, {}).empty()) progress->token = 0;
    RemoveElemReward(week->form, false);
    ZSystem::instance()->SaveChange();
}

// ---- The rows

void EventGunTrial::InitRankReward() {
    const MiniEventInfo* week = curminieventinfo();
    if (!week) return;
    if (const auto form = GetRewardForm(week->form); form && isInitReward[*form]) {
        for (const Ref<EventGunTrialItem> row : lsEventGunTrialItem[*form]) row->UpdateRewardData();
    } else if (form) {
        MakeRewardRows(week->form);
    }
    ShowRewardList(week->form);
}

/// The highest milestone stands first.
void EventGunTrial::MakeRewardRows(MiniEventForm form) {
    const std::size_t list = *GetRewardForm(form);
    const Milestones milestones = MilestonesOf(form);
    std::vector<Ref<EventGunTrialItem>>& rows = lsEventGunTrialItem[list];
    for (auto place = std::ssize(milestones); place > 0; --place) {
        const Row<ConfigEventGunTrialItemRequiredRecord> milestone = At(milestones, place - 1);
        const Ref<SceneObject> row = Scenes::Copy(objRewardItem, rankGrid[list]->Object());
        row->name = "Milestone" + ToText(milestone->RandId);
        row->Get<Anchor>()->target = rankGrid[list]->Get<Widget>();
        rows.emplace_back(row->Get<EventGunTrialItem>());
        const auto number = form == MiniEventForm::Form1 ? place : std::ssize(rows);
        rows.back()->SetData(static_cast<int>(number), milestone);
    }
    isInitReward[list] = true;
    rankGrid[list]->LayOut();
    rankPanel[list]->Reset();
    rankPanel[list]->canDrag = std::ssize(rows) > RowsInView;
}

void EventGunTrial::ShowRewardList(MiniEventForm form) {
    const auto shown = GetRewardForm(form);
    for (std::size_t list = 0; list < rankPanel.size(); ++list) rankPanel[list]->Object().SetOn(list == shown);
    if (shown) rankGrid[*shown]->LayOut();
}

void EventGunTrial::RemoveElemReward(MiniEventForm form, bool isClearToken) {
    if (const auto list = GetRewardForm(form)) {
        for (const Ref<EventGunTrialItem> row : std::exchange(lsEventGunTrialItem[*list], {})) row->Object().Destroy();
        isInitReward[*list] = false;
    }
    if (MiniEventStoreData* progress = curuserData(); progress && form == MiniEventForm::Form2 && isClearToken)
        progress->rankclaimed.clear();
}

// ---- Scrolling to what can be claimed

int EventGunTrial::GetMaxRewardIndexUnClaim(std::size_t form) const {
    int highest = 0;
    for (const Ref<EventGunTrialItem> row : lsEventGunTrialItem[form])
        if (row->IsRewardAvailable() && !row->isClaimed) highest = std::max(highest, row->curRewardIndex);
    return highest;
}

Routine EventGunTrial::AutoScrollReward(std::size_t form) {
    co_await Seconds(1);
    const int highest = GetMaxRewardIndexUnClaim(form);
    const int place = static_cast<int>(std::ssize(lsEventGunTrialItem[form])) - highest;
    const Ref<ScrollView> view = rankPanel[form];
    float target = 0;
    if (highest > 0 && place > RowsInView)
        target = static_cast<float>(highest > 1 ? place : place - 1) * RowHeight - 3 * RowHeight;
    float way = target + view->Get<Panel>()->clipOffset.y;  // the list may stand further down since the last visit
    while (way > 0) {
        const float step = std::min(way, SPEED_REWARD_SCROLL * Clock::FrameTime());
        view->MoveBy({0, step});
        way -= step;
        co_await NextFrame();
    }
    view->KeepWithinEnds();
    view->canDrag = true;
}

}  // namespace game
