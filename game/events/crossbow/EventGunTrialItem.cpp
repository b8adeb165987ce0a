#include "game/events/crossbow/EventGunTrialItem.hpp"

#include <algorithm>
#include <array>

#include "engine/core/At.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/core/Random.hpp"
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
using Elements = Rows<ConfigEventGunTrialRewardsRecord>;

/// In the order of the row's icons.
constexpr std::array KindsOfIcons{
    GOLD, CASH, ITEM_GRENADE, ITEM_AIDKIT, BOOST_50DAMAGE, BOOST_30FIRERATE, BOOST_X2CRITICAL, UNBREAKABLE, PIECE_SKIN};
constexpr std::size_t IconOfUnknown = 1;

int SumOfShares(const Elements& elements) {
    int sum = 0;
    for (const auto element : elements) sum += element->percent;
    return sum;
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

void EventGunTrialItem::Describe(ClassList<EventGunTrialItem>& it) {
    FIELDS(lbTokenRequest, rewards, rewardGrid, btnClaim, btnClaim_Dis, claimed);
    METHODS(OnClaimClick);
}

void EventGunTrialItem::SetData(int num, Row<ConfigEventGunTrialItemRequiredRecord> rank, MiniEventForm form) {
    RankRecord = rank;
    RankReward = ConfigManager::instance()->configEventGunTrialReward()->GetRecordByRank(rank->RandId);
    curRewardIndex = num;
    lbTokenRequest->SetText(ZUtil::GetStringFormatNum(rank->ItemRequired));
    UpdateBtnClaim();
    UpdateReward(form);
}

void EventGunTrialItem::UpdateBtnClaim() {
    isClaimed = EventGunTrial::instance()->IsClaimRewardRank(RankRecord->RandId);
    claimed->SetOn(isClaimed);
    btnClaim->SetOn(!isClaimed && IsRewardAvailable());
    btnClaim_Dis->SetOn(!isClaimed && !IsRewardAvailable());
}

void EventGunTrialItem::UpdateReward(MiniEventForm form) {
    for (const Ref<SceneObject> icon : rewards) icon->SetOn(false);
    if (SumOfShares(RankReward) != 100)
        return Log::Warning("EventGunTrialItem::UpdateReward ERROR PERCENT ITEM REWARD::{}", RankRecord->RandId);
    if (form == MiniEventForm::Form2) {
        elemRankRand = DrawElement(RankReward);
        ShowElement(*At(RankReward, elemRankRand));
    } else {
        for (const auto element : RankReward) ShowElement(*element);
    }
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
    OnAutoClaim();
}

void EventGunTrialItem::OnAutoClaim() {
    if (IsRewardAvailable() && !EventGunTrial::instance()->IsClaimRewardRank(RankRecord->RandId)) ClaimReward();
}

void EventGunTrialItem::ClaimReward() {
    const Ref<EventGunTrial> screen = EventGunTrial::instance();
    screen->SetClaimRewardRank(RankRecord->RandId);
    UpdateBtnClaim();
    screen->GiveRewardEvent(RankReward, elemRankRand);
    ZSystem::instance()->SaveChange();
}

}  // namespace game
