#pragma once

#include <array>
#include <cstdint>
#include <deque>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/OrderedMap.hpp"
#include "engine/core/Row.hpp"
#include "game/Game.hpp"
#include "game/battle/player/BoostItems.hpp"
#include "game/battle/player/InfoArmor.hpp"
#include "game/battle/player/InfoGun.hpp"
#include "game/events/MiniEventStoreData.hpp"
#include "game/hub/ActionPoint.hpp"
#include "game/hub/enums/Country_Use_Lang.hpp"
#include "game/hub/enums/eBoostTrialReason.hpp"
#include "game/map/MisssionInfo.hpp"
#include "game/map/region/RegionStoreData.hpp"
#include "game/offers/RecommendGunInfo.hpp"
#include "game/offers/RecommendPackType.hpp"
#include "game/quests/AchievementType.hpp"
#include "game/quests/DailyQuestData.hpp"
#include "game/quests/EventQuestData.hpp"
#include "game/quests/QuestData.hpp"
#include "game/services/ads/ABTestingManager.hpp"
#include "game/services/ads/VideoAdsInfo.hpp"
#include "game/services/social/FacebookFriendList.hpp"
#include "game/shop/LootBoxData.hpp"
#include "game/shop/guns/GunPartType.hpp"
#include "game/shop/skins/SkinData.hpp"

namespace game {

/// The player's profile: everything owned and done. The live one is `Profile()`. Money, levels and whatever
/// else screens listen to are changed through `ZSystem`, which tells them; a new player's first values come from
/// `ZSystem::InitDataPlayerDefault`.
///
/// A member is saved only if it has a row in "game/profile/ProfileFields.hpp".
///
/// It is a value: a copy shares nothing. Records in its maps and deques keep their address while others are added, so
/// they can be held by `Row` until they are removed or the profile is assigned to. Times count steps of 100 ns, as
/// `Date` does, unless their line says otherwise.
class UserData {
public:
    /// Indexes of packs, by kind of offer and then by promotion.
    using PackIndexes = OrderedMap<RecommendPackType, OrderedMap<int, std::vector<int>>>;

    /// When each ordered part of a gun arrives, in UTC; 0 once it waits to be collected.
    using Deliveries = OrderedMap<GunPartType, std::int64_t>;

    /// The loot boxes in the player's slots; an empty slot holds none.
    using BoxSlots = std::array<std::optional<LootBoxData>, 3>;

    static constexpr std::string_view AliasKey = "woalias";  ///< the preference that holds `aliasName`

    // Out of line, so that the code for some 230 fields is compiled once.
    UserData();
    UserData(const UserData&);
    UserData(UserData&&);
    UserData& operator=(const UserData&);
    UserData& operator=(UserData&&);
    ~UserData();
    bool operator==(const UserData&) const;

    /// The game-services id followed by the build's suffix, so never empty on a test build.
    std::string ggid() const;
    void SetGgid(std::string id);

    /// Whether the stored id is empty, whatever the build's suffix.
    bool IsGGIDNull() const { return _ggid.empty(); }
    bool IsWOIDNull() const { return woid.empty(); }

    /// The owned guns by id. The first call reads them from the preference "gunstore", or gives the starting gun.
    OrderedMap<int, InfoGun>& guns();
    void SetGuns(OrderedMap<int, InfoGun> owned);
    static OrderedMap<int, InfoGun> StoredOrStartingGuns();

    /// None for a gun that is not owned.
    Row<InfoGun> GetInfoGunById(int gunId);

    /// The index of the current starter promotion, held to the table's last row; below 0 when the table is empty.
    int curPromo() const;
    void SetCurPromo(int index) { curPromo_ = index; }

    /// How often the promotion was repeated. Setting it, even to the same value, restarts the life time of every
    /// starter promotion.
    int curPromoRepeat() const { return curPromoRepeat_; }
    void SetCurPromoRepeat(int count);

    /// The gold in the live profile's piggy bank, whichever profile is asked.
    int piggyBank_CurGoldAmount() const;

    /// Which of the entries that older versions did not write a stored form had.
    struct Found {
        bool hasWoid;
        bool hasNewerEndlessGuns;
    };

    /// After either load: holds values to their ranges, and converts what older versions stored.
    void RepairAfterLoad(Found found);

    // UserData_Texts.cpp

    /// "2:1:5:3:1|3:0:2:1:1|"; regions that are just started are left out. Reading throws on a damaged text.
    static std::string RegionDataToString(const std::deque<RegionStoreData>& regions);
    static std::deque<RegionStoreData> RegionDataFromString(std::string_view text);

    /// `crossbowminieventdata` as text, "null" when it is empty. Reading replaces the list.
    std::string MiniEventDataToString() const;
    void MiniEventDataFromString(std::string_view text);

    /// Any list of mini-event records as such a text; an empty list is the empty text.
    static std::string MiniEventsToText(const std::deque<MiniEventStoreData>& weeks);
    static std::deque<MiniEventStoreData> MiniEventsFromText(std::string_view text);

    // UserData_CloudWrite.cpp and UserData_CloudRead.cpp: for the live profile only. ProfileFields.hpp lists the
    // fields.

    /// The cloud record of this profile.
    std::vector<std::uint8_t> ToBinayData() const;

    /// Takes over a cloud record and runs what follows from it. False, and no change, when the record is damaged.
    bool ToThisByBinaryData(std::span<const std::uint8_t> data);

    // Identity and account

    std::string _ggid;              ///< the game-services id as stored; see `ggid`
    std::string woid;               ///< the account on the season server
    std::string udid;               ///< the device's id
    std::string fbid;               ///< the player's id at the social network
    std::string twid;               ///< the player's id at a second social network
    std::string aliasName;          ///< the name shown in World Ops and PvP
    std::string worldOpsEventCode;  ///< the season that the World Ops progress belongs to
    std::string pvpEventCode;       ///< the season that the PvP progress belongs to
    int userType = 0;               ///< selects the offer tables: 0 a free player, 1 a paying one
    bool isLoginGoogle = false;     ///< signed in to the game services
    bool isReqLoginFacebook = false;
    bool isSynchonized = false;  ///< a cloud load or save has succeeded
    Country_Use_Lang langUse = Country_Use_Lang::US;
    std::string countryCode;          ///< the name of `langUse`, or the country that was looked up
    int sessionId = 0;                ///< counted up by each local load
    int newUserVersion = 0;           ///< of the build that made the profile; some rules depend on it
    std::int64_t firstStartTime = 0;  ///< local clock

    // Currencies and purchases

    float purchasedMoney = 0;  ///< real money spent, in US dollars
    int gameMoney = 0;         ///< cash
    int payMoney = 0;          ///< gold
    int pvpMedal = 0;
    int tapjoyMoney = 0;            ///< the offer wall's currency
    bool isFirstPurchase = false;   ///< the player has bought something
    bool isFirstIAPSession = true;  ///< nothing was bought yet in this session. Only stored.
    int numberOf100Pack = 0;
    int numberOf50Pack = 0;
    int lifeIAPCounter = 0;  ///< purchases ever made
    int moneyGameRewardLimit = 0;

    // Level and experience

    int level = 0;
    int XP = 0;  ///< towards the next level
    int level_pvp = 0;
    int XP_pvp = 0;

    // Consumables and inventories

    int grenadesCount = 0;
    int aidKitCount = 0;
    OrderedMap<int, int> inventory;                  ///< owned guns: id to level
    OrderedMap<int, std::string> inventoryOverHeat;  ///< gun to when it is cold again: seconds since 2011, as text
    OrderedMap<int, int> unlockinventory;            ///< gun to the player level that unlocked it
    OrderedMap<int, int> ammoInventory;              ///< gun to bullets
    OrderedMap<int, int> equipedItems;               ///< slot to gun; -1 is empty
    OrderedMap<int, int> equipedPVPItems;            ///< slot to gun, in PvP
    OrderedMap<BoostItems, int> inventoryBoostItem;  ///< the stock
    OrderedMap<BoostItems, std::int64_t> inventoryBoostItemTrialTime;  ///< when a timed trial ends; local clock
    OrderedMap<BoostItems, eBoostTrialReason> inventoryBoostItemTrialReason;
    OrderedMap<BoostItems, int> inventoryBoostItemTimeOfPlay;  ///< trial battles left
    OrderedMap<std::string, int> eventItems;                   ///< name to amount
    OrderedMap<int, int> gearInventory;                        ///< gear to amount
    OrderedMap<int, int> gearEquiped;                          ///< slot to gear

    // Guns, armour, skins and mods

    std::optional<OrderedMap<int, InfoGun>> _guns;    ///< none until `guns` is first read
    OrderedMap<int, Deliveries> upgradeDeliveryTime;  ///< by gun
    int curArmor = 0;                                 ///< the id of the armour that is worn
    OrderedMap<int, InfoArmor> armor;
    OrderedMap<std::string, int> gunSkinInfo;       ///< an older record of owned skins; only its keys count
    OrderedMap<std::string, SkinData> gunSkinData;  ///< by gun picture name
    std::vector<int> listHandSkin;                  ///< owned gloves
    int curHandSkin = 0;
    int modTradePoint = 0;
    int droneinbattle = 0;
    std::optional<RecommendGunInfo> recommendGunInfo;  ///< the pending one-time offer
    OrderedMap<std::string, int> recommendGunStatus;   ///< offer to the decision taken
    std::vector<int> getDroneFromLootBox;              ///< boxes whose sure drone was given
    OrderedMap<int, int> getGunFromLootBox;            ///< box to the openings counted towards its sure gun

    // Campaign progress

    int curLevelBossMission = 0;
    int curIndexMission = 0;
    int countBattleInit = 0;
    std::vector<int> listBattleWaitInit;
    OrderedMap<int, MisssionInfo> dicMission;  ///< the world map's mission points, by position
    std::deque<RegionStoreData> regionStoreDatas;
    int CurMissionSniper = 1;  ///< the next sniper mission, from 1
    int dayHaveBonusMission = 0;
    std::vector<int> CutSceneMapPlayed;
    std::vector<int> curStepStories{0, 0, 0, 0};  ///< one for each tutorial story; -1 once it ended
    std::int64_t curDataUnlockObj = 0;            ///< one bit for each unlocked control
    int playBatleTime = 0;                        ///< battles played
    std::string dataPreviewZombie;                ///< the zombie kinds that the player was introduced to
    std::string dataPreviewZombieTemp;            ///< the zombie kinds met in the current mission
    bool isPlayedSpecOps1 = false;
    bool isPlayedMainMission5 = false;

    // Tutorials and first-time flags

    int tutorialStep = 1;
    int tutorialStep2 = 1;
    int tutorialStep3 = 1;
    bool tutorialStep2Active = false;  ///< the second tutorial is running. Only stored.
    bool tutorialStep3Active = false;
    bool FirstTimeGunTrial = true;        ///< no gun trial was shown yet. Only stored.
    bool TrialAK47 = true;                ///< gun trials are offered only while it is set
    bool FirstTimeEndlessMission = true;  ///< endless mode was not entered yet
    bool FirstTimeChallengeMission = true;
    bool FirstTimeShowUnlockEndless = true;  ///< the notice that endless mode is open is still to be shown
    bool FirstTimeShowUnlockGunTrial = true;
    bool FirstTimeLootBox = true;       ///< no loot box was opened yet
    bool firstTimeDailyReward = false;  ///< the first daily reward was taken

    // Trial guns and sales

    int idGunSale = 0;             ///< 0 for none
    int idBoostSale = -1;          ///< -1 for none
    std::int64_t timeSaleEnd = 0;  ///< seconds since 2011, local clock
    std::int64_t timeSaleBoostEnd = 0;
    int HaveTrialMissionInDay = 0;  ///< the day for which a trial mission was given
    std::vector<int> MissionTriggerTrial;
    int MissionTrialId = 0;
    int GunTrialSkin = 0;  ///< lent with the gun
    std::int64_t DateTriggerMission = 0;

    // Endless mode

    int RemainTimeOfPlayEndless = 1;  ///< plays left
    int CurrentEndlessWave = 0;       ///< from 0
    int CurrentEndlessZombieKilled = 0;
    int CurrentBonusEndlessWave = 0;                        ///< the highest wave whose bonus was paid today
    int CurrentBoxBonusEndlessWave = 0;                     ///< the highest wave whose box was given today
    std::int64_t TimeRefreshRewardEndless = 0;              ///< the rewards' next reset; local clock
    std::int64_t TimeServerRefreshRewardEndless = 0;        ///< the next reset; server clock, 0 when not set
    OrderedMap<int, int> EndlessGunUsed;                    ///< an older form, which loading converts and empties
    OrderedMap<int, std::array<int, 2>> EndlessGunUsed_v2;  ///< by gun; the first number is that of the older form

    // Challenge mode

    int challengeMode_playableCounter = -1;             ///< -1 until the free plays are granted
    std::int64_t challengeMode_timeRechargeMarker = 0;  ///< local clock
    OrderedMap<int, int> challengeMode_missions;        ///< gun to its current challenge
    int challengeMode_curbattleCounter = 0;
    std::string challengeMode_curGunName;

    // World Ops and PvP

    int curTierRanking = 0;  ///< of World Ops
    bool isFinishPersonalTierRanking = false;
    int curWorldOpsDiff = 0;
    int curTierRanking_PvP = 0;
    bool isFinishPersonalTierRanking_PvP = false;
    int pvpPainPoint = 100;  ///< -100..100

    // Quests and achievements

    std::vector<int> listAchievedId;  ///< the achievements that were claimed
    OrderedMap<AchievementType, int> currAchievementData;
    OrderedMap<AchievementType, bool> currAchievementActive;  ///< counted since the last result screen
    OrderedMap<int, int> achievementLoopCount;                ///< achievement to times repeated
    int levelQuestMission = 0;
    int currSkull = 0;                                           ///< towards the next quest level
    std::optional<OrderedMap<int, QuestData>> questMissionData;  ///< the active set, by id; none for a new player
    std::vector<int> skippedQuest;
    OrderedMap<int, bool> questReceivedStatus;
    OrderedMap<int, int> questLoopCount;  ///< quest to times repeated
    std::deque<DailyQuestData> dailyQuestData;
    int dailyQuestDay = 0;  ///< on which they were drawn, in days since 2011-01-01; 0 in older saves
    bool dailyQuestClaimedBigReward = false;
    bool dailyQuestNewFeature = true;  ///< still new to the player
    std::deque<EventQuestData> eventQuestData;
    bool eventQuestClaimedBigReward = false;
    bool eventQuestNewFeature = true;

    // Timed events and mini-events: these belong to the running event

    std::string dataEvent;
    int lazyEventTokens = 0;
    int SilverBoxOpened = 0;
    int GoldenBoxOpened = 0;
    bool isLazyEventPaidUser = false;
    bool havex2Token = false;
    bool hadGetLoginReward = false;
    std::vector<int> skinPackListPurchased;
    std::vector<int> claimRankRewardEvent2;  ///< in events of form 2
    int lazyEventFrankensteinScore = 0;      ///< in the boss challenge
    std::vector<int> claimRewardFrankensteinEvent;
    int frankensteinBattelId = 0;
    std::optional<std::string> lazyEventCDNSuffix;  ///< the player's segment; none until chosen, and may be empty then
    bool wasDownloadedEventData = false;
    bool skipEventPopupToday = false;
    std::deque<MiniEventStoreData> crossbowminieventdata;  ///< one for each week

    // Lucky spin: one entry for each of the three wheels

    std::array<int, 3> numOfFreeSpin{2, 2, 2};
    std::array<std::int64_t, 3> lastTimeFreeSpin{};  ///< UTC at which the wait was last counted down
    std::array<float, 3> remainFreeSpinTime{};       ///< seconds until the next free spin
    int playFreeSpinTime = 0;                        ///< spins played on all wheels
    int playGoldSpinTime = 0;
    std::array<int, 3> playFreeSpinCounter{};
    std::array<int, 3> playGoldSpinCounter{};

    // Offers and promotions

    int curPromo_ = 0;                       ///< as stored; see `curPromo`
    int curPromoRepeat_ = 0;                 ///< as stored; see `SetCurPromoRepeat`
    std::int64_t lastTimeOpenPromoPack = 0;  ///< local clock
    std::int64_t lastTimeWaitPromoPack = 0;
    std::int64_t lastTimeOpenSpecialCashPack = 0;  ///< local clock; 0 for none
    int curIdSpecialCashPackByGun = -1;            ///< -1 for none
    bool isShowingPromoPack = false;
    bool isShowingPromoPackIntro = false;
    int watchedVideoCount = 0;  ///< today. Only stored.
    std::vector<int> boughtPromoPack;
    std::vector<int> boughtMoneyCount;  ///< one entry for each purchase
    PackIndexes boughtRecommendPack;
    PackIndexes ignoredRecommendPack;
    OrderedMap<int, int> boughtLimitedPacks;  ///< pack to times bought
    OrderedMap<int, std::int64_t> serverTimeStartDailyPacks;
    OrderedMap<int, std::int64_t> localTimeStartDailyPacks;
    OrderedMap<int, std::int64_t> localTimeLastDailyPacks;
    bool isBoughtCurrentSpeicalOfferPack1 = false;
    bool isBoughtCurrentSpeicalOfferPack2 = false;
    bool isBoughtCurrentSpeicalOfferForm2Pack1 = false;
    bool isBoughtCurrentSpeicalOfferForm2Pack2 = false;
    int piggyBank_PigLevel = 1;
    int piggyBank_CurStep = 0;
    std::int64_t piggyBank_BuyingTime = 0;
    bool boughtPocketOfGold = false;

    // Loot boxes

    BoxSlots LootBoxSlots;
    OrderedMap<int, LootBoxFreeTime> LootBoxSlots_NextFreeTime;  ///< by box

    // Energy pools

    std::deque<ActionPoint> AP;  ///< in the order of `ActionPointType`

    // Settings and notifications

    float sensitivity = 1;        ///< of aiming
    bool isEnableSoundBG = true;  ///< the music
    bool isEnableSoundEffect = true;
    bool isAutoBuyAmmo = true;
    int showDamageType = 0;
    bool isUseNotification = true;
    bool isNotifyGunRepaired = true;  ///< notify the player when a part upgrade arrives
    bool isNotifyPromoPack = true;
    bool isNotifyDailyQuest = true;  ///< of the daily gun trial
    bool isNotifyDaily = true;       ///< of the daily bonus
    bool isNotifyEvent = true;       ///< of full energy

    // Return rewards and gifts

    int DailyRecallRewardLevel = -1;  ///< -1 for none
    bool isGet3DayOffReward = false;
    bool isGet7DayOffReward = false;
    bool isGet14DayOffReward = false;
    std::int64_t lastLocalTimePlaying = 0;  ///< local clock; saves carry `ZSystem::lastplayinglocaltime` in its place
    int dayFirstGetGift = 0;
    int countLastDayGift = 0;               ///< daily gifts taken in a row
    std::vector<std::string> usedGiftCode;  ///< the last 100, oldest first
    bool isRate5OK = false;                 ///< the rating prompt was answered with yes

    // Social and friends

    FacebookFriendList friendlist;
    bool isReceiveGoldLiked = false;
    bool isFirstInvited = false;
    bool isReceiveGoldInvited = false;
    int numPeopleInvited = 0;
    int dayGetFreeFB = 0;
    bool IsGetRewards5FriendsFB = false;
    bool IsGetRewards10FriendsFB = false;
    std::array<int, 4> getRewardsFriendsInfo{};
    int numOfOtherFriend = 0;  ///< friends who joined by the player's invitation
    std::vector<std::string> otherInviterList;
    std::int64_t timePopupRemindFB = 0;

    // Ads, A/B tests and tracking

    VideoAdsInfo dicVideoAdsInfo;
    bool isNewAdsWordMap = true;
    int intersAmountOfDay = 0;  ///< interstitials shown today
    bool isTriggerBannerAdsStart = false;
    ABTestingManager abTestingManager;
    std::string abTesting_ddsdk_user_id;                 ///< at the analytics service
    OrderedMap<std::string, std::string> abTestingInfo;  ///< campaign to variant
    bool skipTracking = false;

    // Side modes

    bool isFeedBackSniper = false;
    float highScoreAR = 0;
    bool firstTimePlayAR = true;
    int countClickAR = 0;
};

/// The profile of the player who plays, which the hub owns.
UserData& Profile();

}  // namespace game
