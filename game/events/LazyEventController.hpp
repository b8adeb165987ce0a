#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/Date.hpp"
#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/events/EventReward.hpp"
#include "game/events/LazyEventReward.hpp"
#include "game/events/MiniEventInfo.hpp"

namespace game {

class ConfigBattle;
class ConfigEnvironmentPosition;
class ConfigLazyEvent2ItemRequired;
class ConfigLazyEvent2Reward;
class ConfigLazyEventBossChallengeBiasHealth;
class ConfigLazyEventBossChallengeReward;
class ConfigLazyEventCtrler;
class ConfigLazyEventFrankensteinSkin;
class ConfigLazyEventRewardTypePct;
class ConfigLazyEventRewardValuePct;
class ConfigLazyEventZombieEquip;
class ConfigLazyEventZombieEquipDetail;
class ConfigLazyEventZombieSkin;
class ConfigMission;
class ConfigZombie;
struct ConfigForm3GachaRewardRecord;
struct ConfigLazyEvent2ItemRequiredRecord;
struct ConfigLazyEvent2RewardsRecord;
struct ConfigLazyEventBossChallengeRewardRecord;
struct ConfigLazyEventZombieEquipDetailRecord;
struct ConfigLazyEventZombieEquipRecord;
struct ConfigLazyEventZombieSkinRecord;
struct MiniEventStoreData;

/// Runs the live event and the crossbow event: says whether they run, reads their tables, rolls and grants their
/// rewards. It stands in the hub's scene. `EventStatics` describes the events themselves.
class LazyEventController : public Component {
public:
    /// The names of the tables that the event's data bundle replaces.
    static inline Static<std::vector<std::string>> configList{[] {
        return std::vector<std::string>{"KlootBox_Event",
                                        "LootboxItemRate_Event",
                                        "LootboxModLevelRate_Event",
                                        "ConfigGeneralEvent",
                                        "ConfigEventBattleChest",
                                        "ConfigEventBattleChestPacks",
                                        "ConfigEventBattleChestPacksItems"};
    }};

    // ---- When an event runs: LazyEventController.cpp ----

    /// Reads the player's values of the events that `EventStatics` names by now. `EventSaveKeys` says where they are.
    static void ReInitAllStaticVariables();

    // To the end of each event by the server's clock; negative once it is over.
    Duration EventTimeLeft() const;
    Duration MonkeyEventTimeLeft() const;

    // By the server's clock; an event is over at the very instant of its end.
    bool isValidEventTime() const;
    bool isValidMonkeyEventTime() const;

    /// Answers true once when the live event, which an earlier call has seen running, is over.
    bool HasEndedMeanwhile();

    // Whether the event's bundle is there and in use.
    bool isValidEventConditionInCDNData() const;
    bool isValidMonkeyEventConditionInCDNData() const;

    // Both of the above: the event runs, and its own data can be read.
    bool isValidEventTimeAndDownloadDone() const;
    bool isValidMonkeyEventTimeAndDownloadDone() const;

    /// By the device's clock and the dates of `EventStatics`.
    bool isValidLocalEventTime() const;

    // ---- Its tables: LazyEventController_Tables.cpp ----
    // Each is read at its first use, and is none while the event's form or the build has no use for it.

    Row<ConfigLazyEventCtrler> dataEventController();
    Row<ConfigLazyEventRewardTypePct> dataEventNormalCrate_DropRewardPercent();
    Row<ConfigLazyEventRewardValuePct> dataEventNormalCrate_DropValuePercent();
    Row<ConfigLazyEventRewardTypePct> dataEventEpicCrate_DropRewardPercent();
    Row<ConfigLazyEventRewardValuePct> dataEventEpicCrate_DropValuePercent();
    Row<ConfigEnvironmentPosition> configEventObjectPos();  ///< where the event's object can stand in each place
    Row<ConfigLazyEvent2ItemRequired> dataEvent2Rank();
    Row<ConfigLazyEvent2Reward> dataEvent2Reward();
    Row<ConfigLazyEventZombieEquip> zombieEquip();
    Row<ConfigLazyEventZombieEquipDetail> zombieEquipDetail();
    Row<ConfigLazyEventZombieSkin> zombieSkin();
    Row<ConfigLazyEventBossChallengeReward> bossChallengeReward();
    Row<ConfigBattle> configBattleFrankenstein();
    Row<ConfigMission> configMissionFrankenstein();
    Row<ConfigZombie> configZombieFrankenstein();
    Row<ConfigLazyEventBossChallengeBiasHealth> configBattleFrankensteinBiasHealth();
    Row<ConfigLazyEventFrankensteinSkin> configFrankensteinSkin();

    /// For when the tables of the event's packs are read; nothing depends on them.
    void InitAllDataPackage() {}
    /// Drops the tables of crates, ranks and zombie equipment, so that they are read from the new bundle.
    void UnLoad();
    /// Reads the boss challenge's rewards, even where the event has no such challenge.
    void InitHalloweenFrankRewards();

    // What zombies wear during the event. A row may be none.
    int GetNumberOfZombieEquip();
    Row<ConfigLazyEventZombieEquipRecord> GetZombieEventEquipByIndex(int index);
    Row<ConfigLazyEventZombieEquipRecord> GetZombieEventEquipById(int id);
    Row<ConfigLazyEventZombieEquipDetailRecord> GetZombieEventEquipDetail(int equipid, int zombieid);
    int GetNumberOfZombieSkin();
    Row<ConfigLazyEventZombieSkinRecord> GetZombieEventSkinByIndex(int index);
    Row<ConfigLazyEventZombieSkinRecord> GetZombieEventSkinById(int id);

    /// Whether one of its quests asks to shoot its object.
    bool HaveQuestShotEventObject();

    // ---- Crates: LazyEventController_Crates.cpp ----

    /// Whether the tables have its price and what can be in it.
    bool IsOnSale(LazyEventCrate crate);
    /// The price in tokens. -1 for a crate that the tables do not have.
    int GetTokensCost(LazyEventCrate crate);
    /// Every so many openings are a big win. -1 for a crate that the tables do not have.
    int GetMaxTimeOpenToGetBigWin(LazyEventCrate crate);
    std::string GetCrateName(LazyEventCrate crate);

    /// Whether that opening, counted from 1, is a big win; and which big win it is, counted from 1, or 0.
    bool isRoundBigWin(LazyEventCrate crate, int historyOpenCrateCounter);
    int isRoundBigWin_WithCounter(LazyEventCrate crate, int historyOpenCrateCounter);

    /// Rolls a crate. None when no kind of reward came up.
    std::optional<std::vector<LazyEventReward>> GetRewards(LazyEventCrate crate, int userHistoryOpenCrateCounter,
                                                           bool isEventFreeUser, bool isOwnGunM4Event,
                                                           bool isOwnGunSonicGunEvent);
    static std::optional<std::vector<LazyEventReward>> GetRewardsByCrate(const ConfigLazyEventRewardTypePct& kinds,
                                                                         const ConfigLazyEventRewardValuePct& amounts,
                                                                         int isRoundBigWin_WithCounter,
                                                                         bool isEventFreeUser, bool isOwnFarmSkin,
                                                                         bool isOwnPaySkin);

    // ---- Rewards: LazyEventController_Rewards.cpp ----

    /// What a composite reward id (kind, item, skin) names.
    struct RewardDetail {
        LazyEventRewardEnum rewardtype{};
        int itemid = 0;
        int skinid = 0;
    };
    /// None for an id that names neither a skin, a glove nor pieces of a gun.
    static std::optional<RewardDetail> GetRewardDetail(int rewardid);
    static std::string GetSpriteNameByRewardId(LazyEventRewardEnum rewardid);

    /// Grants a rank's rewards, shows a box for each skin and glove, and reports them.
    void GiveRewardEvent(const std::vector<Row<ConfigLazyEvent2RewardsRecord>>& reward, int milestoneLevel);
    /// Grants the rewards of a gacha box, a mission or a tier. The caller shows them.
    void GiveEventReward(const std::vector<EventReward>& rewards);
    static std::vector<EventReward> GetGachaRewardFrom3(const std::vector<Row<ConfigForm3GachaRewardRecord>>& records);

    // ---- Ranks of an event without crates: LazyEventController_Ranks.cpp ----

    std::vector<Row<ConfigLazyEvent2ItemRequiredRecord>> GetListRank();
    std::vector<Row<ConfigLazyEvent2RewardsRecord>> GetRewardRank(int rank);
    bool IsClaimRewardRank(int rank) const;
    void SetClaimRewardRank(int rank);
    /// Marks the rank as claimed, and grants what it gives. The caller saves.
    void ClaimRank(int rank);
    void ClaimReachedRanks();
    /// The three best ranks are hidden until the player has bought something and claimed the fourth.
    bool IsUnlockTop3Rank() const;
    bool isReachButNotClaim(int rankid);
    int NumOfRewardAvailable();
    /// The tokens from which the three best ranks can show.
    int numberTokenToUnlockSecretMode();

    // ---- The crossbow event's weeks: LazyEventController_MiniEvents.cpp ----

    /// The first week that is active.
    static MiniEventWeek GetCurMainMiniGame();
    /// Weeks follow the server's clock by themselves, so nothing is left to do.
    static void ActiveNextMiniEvent() {}
    static MiniEventStatus GetMiniEventStatus(MiniEventWeek eventweek);
    /// Whether a week of this form, or without one any week, can be played now.
    static bool IsMiniEventActive(std::optional<MiniEventForm> form);
    /// The rules of the week, and the player's progress in it. Null for a week that is not configured.
    static const MiniEventInfo* GetMiniEventInfo(MiniEventWeek week);
    static MiniEventStoreData* GetMiniEventUserData(MiniEventWeek week);
    static std::string GetMiniEventSpriteName(MiniEventGameplay gameplay);
    static std::string GetMiniGameName(MiniEventGameplay gameplay);
    static std::string GetMiniGameDes(MiniEventGameplay gameplay);
    static std::string GetScoreDesByForm(MiniEventForm formEvent);

    // ---- The boss challenge: LazyEventController_BossChallenge.cpp ----

    int GetRandomBattleFrankenstein();
    // The neighbour of a battle in the table, whose ends meet. 0 for a battle that the table does not have.
    int GetNextBattleFrankenstein(int battleid);
    int GetPreBattleFrankenstein(int battleid);
    /// The factor of the zombies' health, by the better gun in hand. None when no table says it.
    std::optional<int> GetZombieBiasHealthBattleFrankenstein();
    /// The points of a kill.
    static int GetFrankensteinScoreByKillZombie(int zombieid);

    std::vector<Row<ConfigLazyEventBossChallengeRewardRecord>> GetFrankensteinRewardList();
    Row<ConfigLazyEventBossChallengeRewardRecord> GetFrankensteinRewardById(int rankid);
    int GetMaxRankRewardFrankensteinReward();
    int GetCurRankReachedFrankensteinEvent(int curScore);
    int GetIndexFrankensteinRewardId(LazyEventRewardEnum reward);
    bool IsClaimFrankensteinAtRank(int rank) const;
    void SetClaimFrankensteinRewardRank(int rankid);
    void GiveRewardFrankenstein(Row<ConfigLazyEventBossChallengeRewardRecord> record);
    void GetRewardFrankensteinEvent(int rankId);
    /// Grants the first reward of that kind, also outside the challenge.
    void ForceGetRewardFromFrankEvent(LazyEventRewardEnum reward);

    static void Describe(ClassList<LazyEventController>&) {}

private:
    bool wasSeenRunning = false;
    Row<ConfigLazyEventCtrler> crates;
    Row<ConfigLazyEventRewardTypePct> normalKinds, epicKinds;
    Row<ConfigLazyEventRewardValuePct> normalAmounts, epicAmounts;
    Row<ConfigEnvironmentPosition> objectPositions;
    Row<ConfigLazyEvent2ItemRequired> ranks;
    Row<ConfigLazyEvent2Reward> rankRewards;
    Row<ConfigLazyEventZombieEquip> equipment;
    Row<ConfigLazyEventZombieEquipDetail> equipmentDetails;
    Row<ConfigLazyEventZombieSkin> skins;
    Row<ConfigLazyEventBossChallengeReward> challengeRewards;
    Row<ConfigBattle> challengeBattles;
    Row<ConfigMission> challengeMissions;
    Row<ConfigZombie> challengeZombies;
    Row<ConfigLazyEventBossChallengeBiasHealth> challengeHealth;
    Row<ConfigLazyEventFrankensteinSkin> challengeLooks;
};

}  // namespace game
