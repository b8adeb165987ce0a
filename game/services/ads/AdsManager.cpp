#include "game/services/ads/AdsManager.hpp"

#include <algorithm>

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Numbers.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/DailyQuestManager.hpp"
#include "game/services/ads/HeyzapManager.hpp"
#include "game/services/ads/IronSourceManager.hpp"
#include "game/services/analytics/TrackingManager.hpp"
#include "game/tutorial/TutorialManager.hpp"

namespace game {
namespace {

/// High enough for the first win of a run to bring the offer to double its reward.
constexpr int WinsBeforeTheFirstOffer = 10'000;

constexpr int SocialAndAttribution = TrackingManager::LogDashboard::FACEBOOK | TrackingManager::LogDashboard::APPSFLYER;

}  // namespace

void AdsManager::Describe(ClassList<AdsManager>& it) { FIELDS(isUsingIRS, irsManager, hzManager); }

void AdsManager::Init() {
    mediationState = MEDIATION_STATE::NONE;
    mediationType = MEDIATION_TYPE::NONE;
    WinRowForDoubleCash = WinsBeforeTheFirstOffer;
    WinRowForItertisial = 0;
    Network()->Init();

    ResetTimeOfBannerAdsInterstitial();
    intersSessionTime = 0;
    amountOfSession = 0;
    amountOfDay = Profile().intersAmountOfDay;
    isStartBattle = false;
    ResetSession();
}

void AdsManager::OnFrame() { intersSessionTime = std::max(intersSessionTime - Clock::FrameTime(), 0.f); }

Ref<AdNetwork> AdsManager::Network() const {
    return isUsingIRS ? Ref<AdNetwork>(irsManager) : Ref<AdNetwork>(hzManager);
}

std::string_view AdsManager::MediationStateToTag(MEDIATION_STATE state) {
    using enum MEDIATION_STATE;
    switch (state) {
    case SPIN:
    case WORLDMAP: return TAG_POST_WORLDMAP;
    case RESPAWN: return TAG_POST_RESPAWN;
    case WINGAME: return TAG_POST_VICTORY;
    case FREEGOLD: return TAG_POST_FREEGOLD;
    case FREE_GRENADE:
    case FREE_AID: return TAG_POST_FREE_GRENADE_AID;
    default: return "";
    }
}

void AdsManager::Fetch(MEDIATION_TYPE mType, MEDIATION_STATE mState) {
    if (!ZSystem::instance()->isNetworkAvailable() || TutorialManager::IsFirstStoryPlaying()) return;
    Network()->Fetch(mType, MediationStateToTag(mState));
}

void AdsManager::FetchAll() {
    using enum MEDIATION_STATE;
    for (const MEDIATION_STATE placement :
         {WINGAME, INCREASE_AP, INCREASE_WORLDOPS_AP, WORLDMAP, FREEGOLD, LOOTBOX, REDUCE_LOOTBOX_WAITTIME})
        Fetch(MEDIATION_TYPE::REWARDED_VIDEO, placement);
    Fetch(MEDIATION_TYPE::INTERSTITIAL, WORLDMAP);
}

bool AdsManager::IsMediationAvaiable(MEDIATION_TYPE type, MEDIATION_STATE state) const {
    return Network()->IsAdsAvailable(type, state);
}

bool AdsManager::Show(std::string_view tag, MEDIATION_TYPE mType) {
    mediationType = mType;
    if (mType == MEDIATION_TYPE::NONE) return false;
    const bool hasStarted = Network()->Show(mType, tag);
    const Ref<ZSystem> hub = ZSystem::instance();

    if (mType == MEDIATION_TYPE::INTERSTITIAL) {
        hub->userData->intersAmountOfDay = amountOfDay = Add(amountOfDay, 1);
        amountOfSession = Add(amountOfSession, 1);
        intersSessionTime = static_cast<float>(GetLimitAds(LIMITADS::INTERS_ADS_TIME_PER_SESSION));
        return false;
    }
    if (!hasStarted) return false;
    DailyQuestManager::Counter(DailyQuestType::PlayVideo);
    hub->ShowGamePausedBox();
    return true;
}

void AdsManager::OnVideoFinished(MEDIATION_STATE state, MEDIATION_SERVICE service) {
    const Ref<ZSystem> hub = ZSystem::instance();
    hub->adsWatchedCounter = Add(hub->adsWatchedCounter, 1);
    // Whatever fails, the box must not stay.
    Guarded(Ref(this), "reward of a video", [&] { OnVideoFinishedState(state); });
    LogSend(state, service);
    hub->HideGamePausedBox();
}

void AdsManager::LogSend(MEDIATION_STATE state, MEDIATION_SERVICE service) const {
    const bool isOneThing = gainedResource.Count() == 1;
    const std::string name = isOneThing ? gainedResource.begin()->key : "NONE";
    TrackingManager::LogWatchAds(state, service, name, isOneThing ? gainedResource.begin()->value : 1,
                                 SocialAndAttribution);
}

}  // namespace game
