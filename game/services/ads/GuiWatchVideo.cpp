#include "game/services/ads/GuiWatchVideo.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Numbers.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/SaveOnDevice.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/profile/UserData.hpp"
#include "game/services/ads/AdsManager.hpp"
#include "game/services/analytics/TrackingManager.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/PopupController.hpp"
#include "game/ui/TextIds.hpp"

namespace game {
namespace {

constexpr int GoldForAVideo = 2;

}  // namespace

void GuiWatchVideo::Describe(ClassList<GuiWatchVideo>& it) {
    FIELDS(_BaseDialog);
    METHODS(OnBtnYes, OnBtnNo);
}

void GuiWatchVideo::OnStart() {
    using enum AdsManager::LIMITADS;
    const std::pair<int&, AdsManager::LIMITADS> settings[] = {
        {NUM_BATTLE_SHOW_ADS, NUM_BATTLE_NEED_TO_SHOW_FREEGOLD},
        {MAX_TIME_SHOW_ADS_PER_SESSION, REWARD_ADS_SESSION_FREEGOLD},
        {MAX_TIME_SHOW_ADS_PER_DAY, AdsManager::IsFreeUser() ? REWARD_ADS_FREE_FREEGOLD : REWARD_ADS_PAY_FREEGOLD},
        {REGION_UNLOCK_ADS, REGION_FREEGOLD_UNLOCK},
        {MISSION_UNLOCK_ADS, MISSION_FREEGOLD_UNLOCK},
    };
    bool areAllThere = true;
    for (const auto& [setting, id] : settings) {
        const std::optional<int> limit = AdsManager::FindLimit(id);
        setting = limit.value_or(setting);
        areAllThere &= limit.has_value();
    }
    if (!areAllThere) MAX_TIME_SHOW_ADS_PER_DAY = 0;
}

void GuiWatchVideo::SetBattle() {
    numBattle = Add(numBattle, 1);
    isStartBattle = true;
    isFirstUnlockBattle = IsUnlocked();
}

bool GuiWatchVideo::IsUnlocked() const {
    return RegionManager::GetCurProgress(REGION_UNLOCK_ADS, RegionMissionType::Main) >= MISSION_UNLOCK_ADS;
}

bool GuiWatchVideo::IsPassMission() const {
    const RegionManager& regions = ZSystem::instance()->regionManager();
    return REGION_UNLOCK_ADS < regions.curActiveRegion ||
           regions.curRegion->storeData().curmainmisson >= MISSION_UNLOCK_ADS;
}

bool GuiWatchVideo::IsShow() {
    if (!isStartBattle) return false;
    // The mission that unlocks the popup brings the first one.
    if (!isFirstUnlockBattle && IsUnlocked()) numBattle = NUM_BATTLE_SHOW_ADS;
    if (numBattle < NUM_BATTLE_SHOW_ADS || sessionShowAds >= MAX_TIME_SHOW_ADS_PER_SESSION) return false;

    const Ref<ZSystem> hub = ZSystem::instance();
    return hub->userData->dicVideoAdsInfo.adsFreeGold < MAX_TIME_SHOW_ADS_PER_DAY && IsPassMission() &&
           !PopupController::Instance()->HavePopup(DISPLAY_TYPE::REGIONMAP, POPUP_NAME::WATCHVIDEOADS) &&
           hub->adsManager->IsMediationAvaiable(AdsManager::MEDIATION_TYPE::REWARDED_VIDEO,
                                                AdsManager::MEDIATION_STATE::FREEGOLD);
}

bool GuiWatchVideo::Show() {
    if (!IsShow()) return false;
    PopupController::Instance()->Push(On(this, &GuiWatchVideo::Open), POPUP_NAME::WATCHVIDEOADS, POPUP_TYPE::CONTROLLER,
                                      DISPLAY_TYPE::REGIONMAP);
    return true;
}

void GuiWatchVideo::Open() {
    const Ref<ZSystem> hub = ZSystem::instance();
    int& openedToday = hub->userData->dicVideoAdsInfo.adsFreeGold;
    openedToday = Add(openedToday, 1);
    sessionShowAds = Add(sessionShowAds, 1);
    numBattle = 0;
    isStartBattle = false;
    _BaseDialog->SetOn(true);
    SaveOnDevice(*hub);
}

void GuiWatchVideo::Hide() {
    _BaseDialog->SetOn(false);
    PopupController::Instance()->Pop();
}

void GuiWatchVideo::OnBtnYes() {
    using enum AdsManager::MEDIATION_STATE;
    const Ref<ZSystem> hub = ZSystem::instance();
    if (!hub->isNetworkAvailable()) return ShowOkBox(ZUtil::GetString(TextId::NoNetwork));
    if (!hub->adsManager->Show(AdsManager::MediationStateToTag(FREEGOLD), AdsManager::MEDIATION_TYPE::REWARDED_VIDEO))
        return;
    Hide();
    hub->adsManager->SetState(FREEGOLD);
}

void GuiWatchVideo::OnBtnNo() {
    TrackingManager::LogImpressedByAds(TrackingManager::IMPRESSADS_TYPE::FREE_GOLD,
                                       TrackingManager::IMPRESSADS_RESULT::ABORT, TrackingManager::LogDashboard::ALL);
    Hide();
}

OrderedMap<std::string, int> GuiWatchVideo::GiveGift() {
    Hide();
    ZSystem::instance()->AddPayMoney(GoldForAVideo);
    return {{"GOLD", GoldForAVideo}};
}

}  // namespace game
