/*
 * Runs one popup in two modes, chosen by pType: paying the final rank of an ended season, and
 * presenting the first prize of the next one. Show picks the mode; each mode looks up its row in
 * rankingRecord, fills the widgets from it and turns on either the content or the waiting panel.
 * OnFrame swaps the waiting panel for the content once the rank or the gun's data has come.
 * Collecting pays the row, then hides the popup, which settles the season, and then queues the
 * intro; that order has to stay.
 */
#include "game/seasons/ranking/GlobalRewardPopup.hpp"

#include <utility>

#include "engine/core/ClassList.hpp"
#include "engine/ui/Label.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/seasons/ConfigGlobalRankingReward.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/region/RegionMap.hpp"
#include "game/profile/UserData.hpp"
#include "game/seasons/Season.hpp"
#include "game/seasons/SeasonNames.hpp"
#include "game/seasons/TextIds.hpp"
#include "game/seasons/ranking/RankingReward.hpp"
#include "game/seasons/ranking/SeasonRewards.hpp"
#include "game/shop/guns/GunModel.hpp"
#include "game/shop/guns/GunPicture.hpp"
#include "game/ui/PopupController.hpp"

namespace game {
namespace {

// Null when the code holds no season id, so callers treat that case like a rank that earns
// nothing.
Row<ConfigGlobalRankingRewardRecord> RewardOf(const Season& season, std::string_view code, std::int64_t rank,
                                              std::int64_t total) {
    const std::optional<int> id = Season::IdIn(code);
    return id ? RankingRewardsOf(season.type, *id).GetConfigByRank(rank, total) : nullptr;
}

}  // namespace

void GlobalRewardPopup::Describe(ClassList<GlobalRewardPopup>& it) {
    FIELDS(Title, YourRank, Gun, GunImage, GunName, Items, MainContent, WaitingPopup, btnClaimRewards, btnClose,
           btnGoToWOps);
    METHODS(Collect_OnClick, OnClick_Close, OnClick_GoToWOps);
}

void GlobalRewardPopup::Show(RegionMissionType season) {
    regionMissionType = season;
    if (pType == POPUP_TYPE::CLAIM_REWARDS) return ShowClaim();
    ShowIntro();
}

// ---- The reward of the ended season

void GlobalRewardPopup::ShowClaim() {
    Title->SetText(ZUtil::GetString(SeasonNames::Of(regionMissionType).rewardTitle));
    ShowButtons(true);
    rankingRecord = nullptr;  // an intro's would be paid while the rank is awaited
    // Only the waiting panel goes up here. OnFrame calls ShowClaim again from the start once the
    // rank is no longer awaited.
    if (IsFinalRankAwaited()) {
        ShowContent(false);
        return Object().SetOn(true);
    }

    // The profile still holds the ended season's code.
    const Season& season = Season::Of(regionMissionType);
    rankingRecord = RewardOf(season, season.SettledCode(), season.lastEventRank, season.lastTotalRank);
    // A rank that earns nothing still has to be settled. Hide does that, so it comes before the
    // intro, which is queued only for a settled season.
    if (!rankingRecord) {
        Hide();
        return ActiveIntroAfterClaimRewards();
    }
    YourRank->SetText(ZUtil::ParseString(TextId::FinalRank, season.lastEventRank));
    ShowRow();
    if (const Row<ItemConfig> gun = GunOfRow()) GunImage->ShowOrFetch(gun->idItem);
    ShowContent(true);
    Object().SetOn(true);
}

void GlobalRewardPopup::Collect_OnClick() {
    // The exchange empties rankingRecord before anything is paid, so a second click returns below
    // instead of paying twice. While the rank is awaited the row is null as well, and a click does
    // nothing.
    const Row<ConfigGlobalRankingRewardRecord> record = std::exchange(rankingRecord, nullptr);
    if (!record) return;
    GetReward(*record);
    Hide();
    ActiveIntroAfterClaimRewards();
}

// The gun is given here and the two items by RankingReward. This method does not save; the call to
// Hide that follows it does, for a rank above 0.
void GlobalRewardPopup::GetReward(const ConfigGlobalRankingRewardRecord& record) const {
    ZSystem& hub = *ZSystem::instance();
    const Row<ItemConfig> gun = ConfigManager::instance()->configItem()->GetConfigByName(record.gunPicName);
    if (gun) hub.GiveGun(gun->idItem);
    RankingReward::GetReward(record);
}

void GlobalRewardPopup::ActiveIntroAfterClaimRewards() {
    if (!Season::Of(regionMissionType).IsSettled()) return;  // the place in it has not been told yet
    // pType changes only when the queue runs this, after Hide has finished with the claim. Set any
    // earlier, it would make Hide take the popup for an intro and skip the settling.
    const auto showIntro = [this] {
        pType = POPUP_TYPE::INTRODUCE_REWARDS;
        Show(regionMissionType);
    };
    // The leading :: names the queue's own POPUP_TYPE; within this class the bare name means the
    // nested enum.
    PopupController::Instance()->Push(On(this, showIntro), SeasonNames::Of(regionMissionType).reward,
                                      ::game::POPUP_TYPE::CONTROLLER, DISPLAY_TYPE::REGIONMAP);
}

// ---- The next season's first prize

void GlobalRewardPopup::ShowIntro() {
    const Season& season = Season::Of(regionMissionType);
    if (!season.IsIntroductionDue()) return Hide();
    // Rank 1 of 1 asks for the row of the top place, whatever the player's own rank.
    rankingRecord = RewardOf(season, season.curEventCode, 1, 1);
    if (!rankingRecord) return Hide();

    const Row<ItemConfig> gun = GunOfRow();
    // A row without a gun counts as ready. With a gun whose model is not found, the popup opens on
    // the waiting panel if there is a network or the model is on the device; with neither it
    // closes.
    const bool isGunAtHand = !gun || FindGunModel(*gun);
    if (!isGunAtHand && !ZSystem::instance()->isNetworkAvailable() && !IsGunModelOnDevice(*gun)) return Hide();

    const SeasonNames& names = SeasonNames::Of(regionMissionType);
    Title->SetText(ZUtil::GetString(names.introTitle));
    YourRank->SetText(ZUtil::GetString(names.introLine));
    ShowButtons(false);
    ShowRow();
    if (gun) GunImage->ShowOrFetch(gun->idItem);
    ShowContent(isGunAtHand);
    Object().SetOn(true);
    // Noted last, so an intro that returned early for want of a row or a model is not counted as
    // given.
    season.NoteIntroduction();
}

void GlobalRewardPopup::OnClick_GoToWOps() {
    Hide();
    const Ref<RegionMap> map = RegionMap::instance();
    if (regionMissionType == RegionMissionType::PvP) return map->CallOnClickPVP();
    map->CallOnClickWO();
}

// ---- Both

void GlobalRewardPopup::OnFrame() {
    // The waiting panel doubles as the state flag: once it is off, the checks below no longer run.
    if (!WaitingPopup->IsOn()) return;
    if (pType == POPUP_TYPE::CLAIM_REWARDS) {
        if (!IsFinalRankAwaited()) ShowClaim();
    } else if (const Row<ItemConfig> gun = GunOfRow(); !gun || ZSystem::IsGunAnimDataInCache(gun->animName)) {
        ShowContent(true);
    }
}

void GlobalRewardPopup::Hide() {
    // An intro leaves the rank alone: a reward may be due that has come in the meantime. And while no rank is known,
    // the server has still to be asked for it.
    Season& season = Season::Of(regionMissionType);
    // After a claim of rank 12 among 5000 both numbers go to 0 and the season is settled and
    // saved. A second Hide then finds rank 0 and skips this block.
    if (pType == POPUP_TYPE::CLAIM_REWARDS && season.lastEventRank > 0) {
        season.lastEventRank = season.lastTotalRank = 0;
        season.Settle();
        ZSystem::instance()->SaveChange();
    }
    PopupController::PopIfOfType(::game::POPUP_TYPE::CONTROLLER);
    MainContent->SetOn(false);
    WaitingPopup->SetOn(false);
    Object().SetOn(false);
}

void GlobalRewardPopup::ShowButtons(bool isClaim) const {
    btnClaimRewards->SetOn(isClaim);
    btnClose->SetOn(!isClaim);
    btnGoToWOps->SetOn(!isClaim);
}

void GlobalRewardPopup::ShowContent(bool isReady) const {
    MainContent->SetOn(isReady);
    WaitingPopup->SetOn(!isReady);
}

// Reads rankingRecord without a check, so a row must have been found before this is called.
void GlobalRewardPopup::ShowRow() {
    constexpr float BelowGun = -95;
    const Row<ItemConfig> gun = GunOfRow();
    Gun->SetOn(static_cast<bool>(gun));
    if (gun) GunName->SetText(ZUtil::GetString(gun->idName));
    const Vec3 place = Items->Object().LocalPosition();
    // The height is set in both cases because one popup shows rows with and without a gun: -95
    // below a gun, 0 without, with x and z kept.
    Items->Object().SetLocalPosition({place.x, gun ? BelowGun : 0, place.z});
    Items->SetReward(*rankingRecord);
}

bool GlobalRewardPopup::IsFinalRankAwaited() const { return Season::Of(regionMissionType).isRankAwaited; }

Row<ItemConfig> GlobalRewardPopup::GunOfRow() const {
    return rankingRecord ? ConfigManager::instance()->configItem()->GetConfigByName(rankingRecord->gunPicName)
                         : nullptr;
}

}  // namespace game
