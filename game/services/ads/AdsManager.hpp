#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/core/OrderedMap.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

class AdNetwork;
class HeyzapManager;
class IronSourceManager;

/// The game's one way to video adverts. It stands beside the hub: `hub->adsManager`.
///
/// Who offers a reward for a video asks `IsVideoAdsAvailable` for its placement, then calls `Show`, and only when that
/// answers true `SetState` with its placement: the reward comes later, when the network reports the end of the video.
class AdsManager : public Component {
public:
    enum class MEDIATION_TYPE { NONE, INTERSTITIAL, VIDEO, REWARDED_VIDEO };

    /// Where an advert is offered, which decides its reward.
    enum class MEDIATION_STATE {
        NONE,
        SPIN,
        RESPAWN,
        WINGAME,
        DOUBLE_CASH_PVP,
        WORLDMAP,
        FREEGOLD,
        INCREASE_AP,
        INCREASE_WORLDOPS_AP,
        INTERSTITIAL_VIDEOS,
        FREE_GRENADE,
        FREE_AID,
        LOOTBOX,
        REDUCE_LOOTBOX_WAITTIME,
        INCREASE_PVP_AP,
    };

    /// The network that served a video. The mediation never tells which.
    enum class MEDIATION_SERVICE { UNKNOWN };

    /// The rows of the table of limits. FREE and PAY are for players who never paid and for the others; a SESSION row
    /// above 0 has that day's count begin anew at each start of the game.
    enum class LIMITADS {
        INTERS_ADS_TIME_PER_SESSION = 1,  ///< seconds without another interstitial
        INTERS_ADS_AMOUNT_PER_DAY,        ///< developers see it, no rule reads it
        INTERS_ADS_AMOUNT_PER_SESSION,    ///< as the one before
        INTERS_ADS_AMOUNT_BATTLE_WIN,     ///< wins in a row before an interstitial
        INTERS_ADS_AMOUNT_BATTLE_WIN_INTIME,
        DOUBECASH_ADS_AMOUNT_BATTLE_WIN,  ///< wins in a row before the offer to double a reward
        UNUSED,
        REWARD_ADS_FREE_SPIN,
        REWARD_ADS_PAY_SPIN,
        REWARD_ADS_SESSION_SPIN,
        REWARD_ADS_FREE_WORLDMAP,
        REWARD_ADS_PAY_WORLDMAP,
        REWARD_ADS_SESSION_WORLDMAP,
        REWARD_ADS_FREE_DOUBLE,
        REWARD_ADS_PAY_DOUBLE,
        REWARD_ADS_SESSION_DOUBLE,
        REWARD_ADS_FREE_RESPAWN,
        REWARD_ADS_PAY_RESPAWN,
        REWARD_ADS_SESSION_RESPAWN,
        REWARD_ADS_FREE_FREEGOLD,
        REWARD_ADS_PAY_FREEGOLD,
        REWARD_ADS_SESSION_FREEGOLD,       ///< openings of `GuiWatchVideo` in one run
        NUM_BATTLE_NEED_TO_SHOW_FREEGOLD,  ///< missions between two of them
        REGION_DOUBLE_UNLOCK = 100,        ///< with the next: the main mission after which a reward can be doubled
        MISSION_DOUBLE_UNLOCK,
        REGION_FREEGOLD_UNLOCK,  ///< the same for `GuiWatchVideo`
        MISSION_FREEGOLD_UNLOCK,
        REGION_INTERS_UNLOCK,  ///< the same for interstitials
        MISSION_INTERS_UNLOCK,
    };

    // What requesters tell the network of their placement.
    static constexpr std::string_view TAG_POST_FREEGOLD = "POST-FREEGOLD";
    static constexpr std::string_view TAG_POST_WORLDMAP = "POST-WORLDMAP";
    static constexpr std::string_view TAG_POST_SPIN = "POST-SPIN";
    static constexpr std::string_view TAG_POST_RESPAWN = "POST-RESPAWN";
    static constexpr std::string_view TAG_POST_VICTORY = "POST-VICTORY";
    static constexpr std::string_view TAG_POST_INTERSTITIAL_WORLDMAP = "POST-INTERSTITIAL-WORLDMAP";
    static constexpr std::string_view TAG_POST_FREE_GRENADE_AID = "POST-FREEGRENADE-AID";
    static constexpr std::string_view TAG_POST_LOOTBOX = "POST-LOOTBOX";
    static constexpr std::string_view TAG_POST_REDUCE_LOOTBOX_WAITTIME = "POST-REDUCE-LOOTBOX-WAITTIME";

    bool isUsingIRS = false;  ///< whether `irsManager` is the network in use, or else `hzManager`
    Ref<IronSourceManager> irsManager;
    Ref<HeyzapManager> hzManager;

    bool isStartBattle = false;   ///< a mission was started since the last interstitial
    int amountOfSession = 0;      ///< interstitials of this run
    int amountOfDay = 0;          ///< interstitials of today
    float intersSessionTime = 0;  ///< seconds until the next one may come

    // Wins towards the next interstitial, and towards the next offer to double a reward.
    int WinRowForItertisial = 0;
    int WinRowForDoubleCash = 0;

    OrderedMap<std::string, int> gainedResource;  ///< what the last finished video gave

    void Init();

    // ---- Adverts

    /// Preloads an advert, unless the game is offline or the first tutorial runs.
    void Fetch(MEDIATION_TYPE mType, MEDIATION_STATE mState);
    void FetchAll();
    /// Whether the network has such an advert, whatever the limits.
    bool IsMediationAvaiable(MEDIATION_TYPE type, MEDIATION_STATE state) const;
    /// Answers whether a video has started. Of an interstitial it only counts that one was due, and answers false.
    bool Show(std::string_view tag, MEDIATION_TYPE mType);
    /// Shows one advert of each network. No network offers that.
    void ShowAll() {}

    /// Names the placement that the next finished video rewards.
    void SetState(MEDIATION_STATE state) { mediationState = state; }
    MEDIATION_STATE GetState() const { return mediationState; }
    void SetType(MEDIATION_TYPE type) { mediationType = type; }
    MEDIATION_TYPE GetType() const { return mediationType; }
    static std::string_view MediationStateToTag(MEDIATION_STATE state);

    /// From the network: a video was watched to its end. Pays and reports it.
    void OnVideoFinished(MEDIATION_STATE state, MEDIATION_SERVICE service = MEDIATION_SERVICE::UNKNOWN);

    // ---- AdsManager_Limits.cpp: how often videos may be offered, and from when on

    /// The value of a row. What needs a row that the table lacks is never on offer.
    static std::optional<int> FindLimit(LIMITADS id);
    /// The same, and 0 without a row.
    static int GetLimitAds(LIMITADS id) { return FindLimit(id).value_or(0); }
    static bool IsFreeUser();
    /// Whether the placement is still *under* its limit of the day. For `DOUBLE_CASH_PVP` it also counts the question,
    /// of which every third is answered with yes.
    bool IsLimitAds(MEDIATION_STATE state);
    /// Whether a video is loaded, under its limit, and the player past the first mission.
    bool IsVideoAdsAvailable(MEDIATION_TYPE type, MEDIATION_STATE state);
    static bool IsPassMission();
    /// Whether the player is past that main mission.
    static bool IsCompletedMission(int region, int id);
    /// Whether the last battle was that main mission, played for the first time.
    static bool IsUnlockAdsMission(int region, int id);
    static bool IsDoubleCashUnlock();
    /// Whether the result screen may offer to double its reward.
    bool HaveVideoForDoubelReward();

    void ReSetNewDay();

    // ---- AdsManager_Interstitials.cpp: full-screen adverts on the region map, for players who never paid

    bool IsAvaiInterstitialAds() const;
    /// Has one shown after the wait, if it is then still allowed. Answers false when none is allowed now.
    bool RequestShowStaticInterstitialBannerAds(float waitTime);
    /// Shows one at once, whatever the rules. Answers as `Show` does.
    bool ShowStaticInterstitialAd(std::string_view triggerType);
    /// Holds a due interstitial back until the next win.
    void DelayInterstitialAds();

    static void Describe(ClassList<AdsManager>& it);

private:
    void OnFrame() override;

    Ref<AdNetwork> Network() const;
    /// Gives and counts what the placement pays. In AdsManager_Rewards.cpp.
    void OnVideoFinishedState(MEDIATION_STATE state);
    void LogSend(MEDIATION_STATE state, MEDIATION_SERVICE service) const;

    // Both say no where the table lacks a row.
    static bool IsReached(int wins, LIMITADS id);
    static bool IsUnlocked(LIMITADS region, LIMITADS mission);

    static void ResetSession();
    static void ResetTimeOfBannerAdsInterstitial();
    Routine TryShowingInterstitialAds(float waitTime, std::string triggerType);

    MEDIATION_STATE mediationState = MEDIATION_STATE::NONE;
    MEDIATION_TYPE mediationType = MEDIATION_TYPE::NONE;
};

}  // namespace game
