#include "game/events/crossbow/EventGunTrialItem.hpp"

#include <algorithm>
#include <array>

#include "engine/core/ClassList.hpp"
#include "engine/ui/Grid.hpp"
#include "engine/ui/Label.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/events/ConfigEventGunTrialItemRequired.hpp"
#include "game/config/events/ConfigEventGunTrialReward.hpp"
#include "game/events/crossbow/EventGunTrial.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {
namespace {

using enum EventGunTrialRewardEnum;

/// In the order of the row's icons.
constexpr std::array KindsOfIcons{
    GOLD, CASH, ITEM_GRENADE, ITEM_AIDKIT, BOOST_50DAMAGE, BOOST_30FIRERATE, BOOST_X2CRITICAL, UNBREAKABLE, PIECE_SKIN};
constexpr std::size_t IconOfUnknown = 1;

int SumOfShares(int rank) {
    int sum = 0;
    for (const auto element :
         ConfigManager::instance()->configEventGunTrialReward()->GetRecordByRank(static_cast<std::uint16_t>(rank)))
        sum += element->percent;
    return sum;
}

}  // namespace

void EventGunTrialItem::Describe(ClassList<EventGunTrialItem>& it) {
    FIELDS(lbTokenRequest, rewards, rewardGrid, btnClaim, btnClaim_Dis, claimed);
    METHODS(OnClaimClick);
}

void EventGunTrialItem::SetData(int num, Row<ConfigEventGunTrialItemRequiredRecord> rank) {
    RankRecord = rank;
    curRewardIndex = num;
    lbTokenRequest->SetText(ZUtil::GetStringFormatNum(rank->ItemRequired));
    UpdateBtnClaim();
    UpdateReward();
}

void EventGunTrialItem::UpdateBtnClaim() {
    isClaimed = EventGunTrial::IsClaimRewardRank(EventGunTrial::instance()->curEventWeek, RankRecord->RandId);
    claimed->SetOn(isClaimed);
    btnClaim->SetOn(!isClaimed && IsRewardAvailable());
    btnClaim_Dis->SetOn(!isClaimed && !IsRewardAvailable());
}

void EventGunTrialItem::UpdateReward() {
    for (const Ref<SceneObject> icon : rewards) icon->SetOn(false);
    if (SumOfShares(RankRecord->RandId) != 100)
        return Log::Warning("EventGunTrialItem::UpdateReward ERROR PERCENT ITEM REWARD::{}", RankRecord->RandId);
    for (const auto prize : EventGunTrial::PrizesOf(EventGunTrial::instance()->curEventWeek, RankRecord->RandId))
        ShowElement(*prize);
    rewardGrid->LayOut();
}

void EventGunTrialItem::ShowElement(const ConfigEventGunTrialRewardsRecord& reward) {
    const Ref<SceneObject> icon = rewards.at(GetRewardIndex(EventGunTrialRewardEnum{reward.RewardId}));
    icon->SetOn(true);
    icon->Child("Number")->Get<Label>()->SetText("x" + GetRewardNumber(reward));
}

std::size_t EventGunTrialItem::GetRewardIndex(EventGunTrialRewardEnum kind) {
    const auto found = std::ranges::find(KindsOfIcons, kind);
    return found == KindsOfIcons.end() ? IconOfUnknown : static_cast<std::size_t>(found - KindsOfIcons.begin());
}

std::string EventGunTrialItem::GetRewardNumber(const ConfigEventGunTrialRewardsRecord& reward) {
    const EventGunTrialRewardEnum kind{reward.RewardId};
    return kind == UNBREAKABLE || std::ranges::count(KindsOfIcons, kind) == 0
               ? ""
               : ZUtil::GetStringFormatNum(reward.Number);
}

// ---- Claiming

bool EventGunTrialItem::IsRewardAvailable() const {
    return EventGunTrial::instance()->GetTokenData() >= RankRecord->ItemRequired;
}

void EventGunTrialItem::OnClaimClick() {
    if (!IsRewardAvailable()) return EventGunTrial::GotoStoreForToken();
    const Ref<EventGunTrial> screen = EventGunTrial::instance();
    EventGunTrial::Claim(screen->curEventWeek, *RankRecord);
    ZSystem::instance()->SaveChange();
    screen->UpdateData();
}

}  // namespace game
