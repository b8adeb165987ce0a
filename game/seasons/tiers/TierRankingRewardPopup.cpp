#include "game/seasons/tiers/TierRankingRewardPopup.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/ui/Label.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/seasons/TextIds.hpp"
#include "game/seasons/tiers/PersonalTierRankingUI.hpp"
#include "game/seasons/tiers/TierLadder.hpp"
#include "game/seasons/tiers/TierRewardRow.hpp"
#include "game/ui/PopupController.hpp"

namespace game {

void TierRankingRewardPopup::Describe(ClassList<TierRankingRewardPopup>& it) {
    FIELDS(rewards, lbInfo, ladderPanel);
    METHODS(OnClaimReward);
}

void TierRankingRewardPopup::CheckHaveNewTierReach(RegionMissionType season) {
    if (!TierLadder(season).CanClaim()) return;
    PopupController::Instance()->Push(On(this, [this, season] { Open(season); }), POPUP_NAME::PERSONALREWARD,
                                      POPUP_TYPE::CONTROLLER, DISPLAY_TYPE::ANYWHERE);
}

/// Since the popup was queued, the tier may have been claimed, or the season's screen closed.
void TierRankingRewardPopup::Open(RegionMissionType season) {
    const TierLadder ladder(season);
    const Ref<SceneObject> screen = Object().Parent();
    if (!ladder.CanClaim() || !screen->IsActive()) return PopupController::Instance()->Pop();
    Object().SetOn(true);
    ShowTierReward(*ladder.NextTier(), season);
}

void TierRankingRewardPopup::ShowTierReward(const PersonalTier& tier, RegionMissionType season) {
    regionMissionType = season;
    lbInfo->SetText(ZUtil::ParseString(TextId::TierReached, tier.tier));
    rewards->Show(tier);
}

void TierRankingRewardPopup::OnClaimReward() {
    if (TierLadder(regionMissionType).Claim()) {
        if (ladderPanel) ladderPanel->UpdateCurTierInfo();
        CheckHaveNewTierReach(regionMissionType);
    }
    Object().SetOn(false);
}

void TierRankingRewardPopup::OnDisable() { PopupController::PopIfOfType(POPUP_TYPE::CONTROLLER); }

}  // namespace game
