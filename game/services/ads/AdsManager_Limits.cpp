#include <algorithm>

#include "engine/assets/Preferences.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Numbers.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/progress/ConfigLimitAds.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/profile/UserData.hpp"
#include "game/services/ads/AdsManager.hpp"

namespace game {
namespace {

using enum AdsManager::LIMITADS;
using enum AdsManager::MEDIATION_STATE;

constexpr std::string_view DateFormat = "MM/dd/yyyy HH:mm:ss";

/// A placement's count of the day, and the rows with its limits.
struct DayLimit {
    AdsManager::MEDIATION_STATE placement;
    int VideoAdsInfo::*counter;
    AdsManager::LIMITADS free, paying;
};

/// A placement that is not listed is never available.
constexpr DayLimit DayLimits[] = {
    {SPIN, &VideoAdsInfo::adsSpin, REWARD_ADS_FREE_SPIN, REWARD_ADS_PAY_SPIN},
    {RESPAWN, &VideoAdsInfo::adsReSpawn, REWARD_ADS_FREE_RESPAWN, REWARD_ADS_PAY_RESPAWN},
    {WINGAME, &VideoAdsInfo::adsDoubReward, REWARD_ADS_FREE_DOUBLE, REWARD_ADS_PAY_DOUBLE},
    {WORLDMAP, &VideoAdsInfo::adsWorldMap, REWARD_ADS_FREE_WORLDMAP, REWARD_ADS_PAY_WORLDMAP},
    {FREEGOLD, &VideoAdsInfo::adsWorldMap, REWARD_ADS_FREE_FREEGOLD, REWARD_ADS_PAY_FREEGOLD},
    {INTERSTITIAL_VIDEOS, &VideoAdsInfo::adsWorldMap, REWARD_ADS_FREE_FREEGOLD, REWARD_ADS_PAY_FREEGOLD},
    {FREE_GRENADE, &VideoAdsInfo::adsWorldMap, REWARD_ADS_FREE_FREEGOLD, REWARD_ADS_PAY_FREEGOLD},
    {FREE_AID, &VideoAdsInfo::adsWorldMap, REWARD_ADS_FREE_FREEGOLD, REWARD_ADS_PAY_FREEGOLD},
};

/// The counts that a start of the game may clear, each with the row that says so.
constexpr std::pair<AdsManager::LIMITADS, int VideoAdsInfo::*> SessionCounters[] = {
    {REWARD_ADS_SESSION_WORLDMAP, &VideoAdsInfo::adsWorldMap},
    {REWARD_ADS_SESSION_SPIN, &VideoAdsInfo::adsSpin},
    {REWARD_ADS_SESSION_DOUBLE, &VideoAdsInfo::adsDoubReward},
    {REWARD_ADS_SESSION_RESPAWN, &VideoAdsInfo::adsReSpawn},
};

VideoAdsInfo& Watched() { return Profile().dicVideoAdsInfo; }

int NextMainMission() { return ZSystem::instance()->regionManager().curRegion->storeData().curmainmisson; }

}  // namespace

std::optional<int> AdsManager::FindLimit(LIMITADS id) {
    const auto row = ConfigManager::instance()->configLimitAds()->GetIDAdsRecords(static_cast<int>(id));
    return row ? std::optional(row->adsLimitValue) : std::nullopt;
}

bool AdsManager::IsReached(int wins, LIMITADS id) {
    const std::optional<int> limit = FindLimit(id);
    return limit && wins >= *limit;
}

bool AdsManager::IsUnlocked(LIMITADS region, LIMITADS mission) {
    const std::optional<int> regionId = FindLimit(region), missionId = FindLimit(mission);
    return regionId && missionId && IsCompletedMission(*regionId, *missionId);
}

bool AdsManager::IsFreeUser() {
    const UserData& profile = Profile();
    return profile.purchasedMoney <= 0 && profile.userType == 0;
}

bool AdsManager::IsLimitAds(MEDIATION_STATE state) {
    if (state == DOUBLE_CASH_PVP) {
        const int earlierTests = std::exchange(Watched().adsDoubReward_PvP, Add(Watched().adsDoubReward_PvP, 1));
        return earlierTests % 3 == 0;
    }
    if (state == RESPAWN && !ServerConfigManager::instance()->IsShowReviveVideoAds) return false;
    const auto limit = std::ranges::find(DayLimits, state, &DayLimit::placement);
    if (limit == std::end(DayLimits)) return false;
    return Watched().*limit->counter < GetLimitAds(IsFreeUser() ? limit->free : limit->paying);
}

bool AdsManager::IsVideoAdsAvailable(MEDIATION_TYPE type, MEDIATION_STATE state) {
    // The limit comes after the network, since for PvP it counts the question.
    return IsMediationAvaiable(type, state) && IsLimitAds(state) && IsPassMission();
}

bool AdsManager::IsPassMission() {
    constexpr int SecondRegion = 2, SecondMission = 2;
    return ZSystem::instance()->regionManager().curActiveRegion >= SecondRegion || NextMainMission() >= SecondMission;
}

bool AdsManager::IsCompletedMission(int region, int id) {
    return ZSystem::instance()->regionManager().curActiveRegion > region || NextMainMission() > id;
}

bool AdsManager::IsUnlockAdsMission(int region, int id) {
    const RegionManager& regions = ZSystem::instance()->regionManager();
    return regions.last_region == region && regions.last_battle_id == id && !regions.is_mission_replayed;
}

bool AdsManager::IsDoubleCashUnlock() { return IsUnlocked(REGION_DOUBLE_UNLOCK, MISSION_DOUBLE_UNLOCK); }

bool AdsManager::HaveVideoForDoubelReward() {
    const RegionMissionType played = ZSystem::instance()->regionManager().last_battle_type;
    if (played == RegionMissionType::Special || played == RegionMissionType::Trial) return false;
    if (!IsVideoAdsAvailable(MEDIATION_TYPE::REWARDED_VIDEO, WINGAME) || !IsDoubleCashUnlock()) return false;
    return IsUnlockAdsMission(GetLimitAds(REGION_DOUBLE_UNLOCK), GetLimitAds(MISSION_DOUBLE_UNLOCK)) ||
           IsReached(WinRowForDoubleCash, DOUBECASH_ADS_AMOUNT_BATTLE_WIN);
}

void AdsManager::ReSetNewDay() {
    Watched() = {.adsFirstTimeShowFreeGold = Watched().adsFirstTimeShowFreeGold,
                 .viewAdsCount = Watched().viewAdsCount};
    amountOfDay = 0;
}

void AdsManager::ResetSession() {
    for (const auto& [row, counter] : SessionCounters)
        if (GetLimitAds(row) > 0) Watched().*counter = 0;
}

/// Its two counts are for a later build: this one shows no banners.
void AdsManager::ResetTimeOfBannerAdsInterstitial() {
    const Date now = Clock::Local();
    const std::optional<Date> last = ParseDate(Preferences::Get("AdsLoginRememberDay", ""), DateFormat);
    if (last && now <= *last) return;
    Preferences::Set("showBAdsFreeUserCounter", 0);
    Preferences::Set("showBAdsPaidUserCounter", 0);
    Preferences::Set("AdsLoginRememberDay", FormatDate(now, DateFormat));
}

}  // namespace game
