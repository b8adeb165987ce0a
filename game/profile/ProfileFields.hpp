/*
 * Walks the stored fields of a player and calls `it` once for each, so that the same lists serve
 * both reading and writing. `LocalWriter` and `LocalReader` in `LocalStore.cpp` are two such
 * callbacks; they pick an overload by the type and form of the field. `ListProfileFields` is the
 * full walk and calls the smaller lists where their rows belong in the record, while `LocalStore`
 * also walks some of those alone. Keys and names of events and offers are worked out during the
 * walk, so `EventStatics` and `ServerConfigManager` must already describe the right ones when it
 * starts.
 */
#pragma once

#include <string>

#include "game/events/EventSaveKeys.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/profile/ProfileRow.hpp"
#include "game/profile/QMKeys.hpp"
#include "game/profile/UserData.hpp"

// Everything that is stored of a player: the one list that the writers and readers of both stored forms walk.
// A new field needs one row here, and its name in "tests/game/support/FullProfile.hpp":
//
//     it(field, key in the cloud record, preference, value when the cloud record lacks the key[, form])
//
// How a field is stored follows from its type. A missing preference leaves its field as it is. Rows stand in the order
// of the cloud record, and none depends on another: what follows from a value is done once all are read.
// Keys and names never change, also when a field is renamed.

namespace game::stored {

using namespace EventSaveKeys;
using namespace QMKeys;
using namespace form;

/// The saved text of the quests holds their two flags.
void ListEventQuests(auto& p, auto& it) {
    // Events of another form have no quest rows. A walk then neither writes nor reads them, and
    // quests that are still in the profile stay there unless the caller clears them, as
    // `LocalStore::ReadEvent` does.
    if (*EventStatics::Form != EventStatics::FormOfCrates) return;
    // The key is the first of a range that belongs to the quests: `OtherEventEntries` copies it
    // together with those up to 999 above it. No other row may take a key in that range.
    it(p.eventQuestData, QM_USERDATA_KEY_CURRENT_EVENT_QUEST_DATA_LENGTH, crtUserDataEventQuestData(), Empty);
    // The two flags have keys of their own in the cloud record. On the device `SaveEventQuestData`
    // gets the whole profile and puts them into the text of the row above, so a name here would
    // store them twice.
    it(p.eventQuestClaimedBigReward, crtUserDataEventQuestDataClaimBigRewardCodeNumber(), NoName, false);
    it(p.eventQuestNewFeature, crtUserDataEventQuestDataNewFeatureCodeNumber(), NoName, false);
}

void ListEventFields(auto& p, auto& it) {
    // Gives `NoKey` while the event has no boss challenge, which takes the row out of the cloud
    // record. The preference name does not pass through this function, so the device keeps the
    // value either way.
    const auto bossKey = [](int key) { return *EventStatics::EVENT_BOSS_CHALLENGE ? key : NoKey; };

    // The token count is stored as text on the device. If that text does not parse, the local
    // reader logs a warning and takes 0, so a damaged count does not stop the load of the whole
    // profile.
    it(p.lazyEventTokens, crtUserDataEventTokenCodeNumber(), crtUserDataEventTokenCode(), 0, SavedAsLenientText());
    it(p.isLazyEventPaidUser, crtUserDataEventIsPaidUserCodeNumber(), crtUserDataEventIsPaidUserCode(), false);
    it(p.hadGetLoginReward, crtUserDataEventHadGetLoginRewardCodeNumber(), crtUserDataEventHadGetLoginReward(), false);
    it(p.havex2Token, crtUserDataEventHaveX2TokenCodeNumber(), crtUserDataEventHaveX2TokenCode(), false);
    // The form of the event decides which reward rows exist. With crates there are the two box
    // counters and the skin packs, with ranks the claimed rank rewards, and with another form
    // neither; the fields without a row then keep what the reset before the load gave them.
    if (*EventStatics::Form == EventStatics::FormOfCrates) {
        it(p.SilverBoxOpened, crtUserDataEventSilverBoxOpenedCodeNumber(), crtUserDataEventSilverBoxOpenedCode(), 0);
        it(p.GoldenBoxOpened, crtUserDataEventGoldBoxOpenedCodeNumber(), crtUserDataEventGoldBoxOpenedCode(), 0);
        it(p.skinPackListPurchased, crtUserDataEventSkinPackListPurchasedCodeNumber(),
           crtUserDataEventSkinPackListPurchased(), Empty);
    } else if (*EventStatics::Form == EventStatics::FormOfRanks) {
        it(p.claimRankRewardEvent2, crtUserDataEventClaimedRankRewardCodeNumber(), crtUserDataEventClaimedRankReward(),
           Empty);
    }
    // `bossKey` wraps the key of this row and the next two. A new field of the boss challenge
    // needs the same wrapper, or its entry would also go into the records of events without a
    // boss.
    it(p.lazyEventFrankensteinScore, bossKey(crtUserDataEventFrankensteinScoreCodeNumber()),
       crtUserDataEventFrankensteinScore(), 0);
    it(p.claimRewardFrankensteinEvent, bossKey(crtUserDataEventClaimFrankensteinEventCodeNumber()),
       crtUserDataEventClaimFrankensteinReward(), Empty);
    it(p.frankensteinBattelId, bossKey(crtUserDataEventFrankensteinBattleIdCodeNumber()),
       crtUserDataEventFrankensteinBattleId(), 0);
    // `LocalStore::ReadEvent` resets this value before the walk. When it is absent at a save, the
    // local writer deletes its preference, so the suffix of an earlier save does not come back.
    it(p.lazyEventCDNSuffix, crtUserDataEventCDNSuffix(), crtUserDataEventSegmentSuffix(), Empty);
    // Key and name come from two functions, one for the server's record and one for the device.
    // Swapping them does not compile unnoticed: the key is a number and the name a text.
    it(p.wasDownloadedEventData, crtUserDataWasDownloadedData_Server(), crtUserDataWasDownloadedData_Local(), false);
}

void ListMiniEvents(auto& p, auto& it) {
    // An empty list deletes its preference, and the local reader leaves a field alone when the
    // entry is missing. `LocalStore::ReadEvent` therefore clears the list before this row is read;
    // otherwise the weeks in memory would remain.
    it(p.crossbowminieventdata, crtUserDataMiniEventStoreDataCodeNumber(), crtUserDataMiniEventStoreData(), Empty,
       DeletedWhenEmpty());
}

void ListOfferFlags(auto& p, auto& it) {
    // Without the server's configuration there are no offer codes to build keys and names from.
    // The flags are then passed over, and their existing preferences are neither changed nor
    // deleted.
    if (!ServerConfigManager::IsInstanceValid()) return;
    const ServerConfigManager& server = *ServerConfigManager::instance();
    // `NotLoaded` makes the local reader pass these flags over, while the local writer still sets
    // their preferences. A load from the device therefore leaves the flags in memory as they are.
    const auto flag = [&](auto& field, int key, const std::string& name) { it(field, key, name, false, NotLoaded()); };

    // The two kinds of offer are tested separately, so both, one or neither can add rows. Each
    // adds its two flags together.
    if (server.hasSpecialOfferFromServer) {
        // The code number of the offer goes into the key, with 1000 as the size of the range. The
        // second kind of offer below uses 500, so the two calls are not interchangeable.
        const auto key = [&](int first) { return KeyIn(first, server.currentSpecialOfferCodeNumber, 1000); };
        const std::string& code = server.currentSpecialOfferCode;
        // The code is part of the name: an offer "X7" is stored under "SpOffer1X7" and
        // "SpOffer2X7". Another code leads to other entries, which keeps the purchases of
        // different offers apart.
        flag(p.isBoughtCurrentSpeicalOfferPack1, key(QM_USERDATA_KEY_SPECIAL_OFFER_PACK1), "SpOffer1" + code);
        flag(p.isBoughtCurrentSpeicalOfferPack2, key(QM_USERDATA_KEY_SPECIAL_OFFER_PACK2), "SpOffer2" + code);
    }
    if (server.hasSpecialOfferForm2FromServer) {
        const auto key = [&](int first) { return KeyIn(first, server.currentSpecialOfferForm2CodeNumber, 500); };
        const std::string& code = server.currentSpecialOfferForm2Code;
        // The prefix "F2Offer" keeps these names apart from those of the first kind, even when
        // both offers have the same code: "X7" gives "F2Offer1X7" here.
        flag(p.isBoughtCurrentSpeicalOfferForm2Pack1, key(QM_USERDATA_KEY_SPECIAL_OFFER_FORM2_PACK1),
             "F2Offer1" + code);
        flag(p.isBoughtCurrentSpeicalOfferForm2Pack2, key(QM_USERDATA_KEY_SPECIAL_OFFER_FORM2_PACK2),
             "F2Offer2" + code);
    }
}

/// Each pool writes preferences of its own beside this list of their types.
void ListEnergyPools(auto& p, auto& it) { it(p.AP, QM_USERDATA_KEY_AP_LENGTH, "listAPTypes", Empty); }

/// `p` is a `UserData` and `beside` a `BesideProfile`; writers hand in const ones.
void ListProfileFields(auto& p, auto& beside, auto& it) {
    // clang-format off
    // Identity
    it(p.udid,      QM_USERDATA_KEY_UDID,  "udid", Kept);
    // The account ids use `Kept`: a cloud record that lacks one of these keys must not wipe an id
    // that the profile already has.
    it(p.fbid,      QM_USERDATA_KEY_FBID,  "fbid", Kept);
    it(p.twid,      QM_USERDATA_KEY_TWID,  "twid", Kept);
    it(p._ggid,     QM_USERDATA_KEY_GGID,  "ggid", Kept);
    // `LocalStore::Read` asks for "woid" by a literal of its own and tells `RepairAfterLoad`
    // whether the entry exists. The two spellings must stay the same.
    it(p.woid,      QM_USERDATA_KEY_WO_ID, "woid", Kept, UnlessEmpty());
    // The stored name differs from the field. A name that is changed to match would find no entry
    // on existing devices, and the alias would silently stay at its value from before the load.
    it(p.aliasName, QM_USERDATA_KEY_ALIAS, "woalias", Kept);

    // Money, levels and supplies
    it(p.purchasedMoney,      QM_USERDATA_KEY_PURCHASEMONEY,         "purchasedMoney", Kept);
    it(p.userType,            QM_USERDATA_KEY_USERTYPE_V2,           "userType_v2", Kept);
    // The balances are `Kept` and not 0, so a record without the key cannot empty them. The
    // counters further down, such as `grenadesCount`, do fall to 0 in that case.
    it(p.gameMoney,           QM_USERDATA_KEY_GAMEMONEY,             "gameMoney", Kept, AsText());
    it(p.payMoney,            QM_USERDATA_KEY_PAYMONEY,              "payMoney", Kept, AsText());
    it(p.pvpMedal,            QM_USERDATA_KEY_PVPMEDAL,              "pvpMedal", Kept, AsText());
    it(p.tapjoyMoney,         QM_USERDATA_KEY_TAPJOYMONEY,           "tapjoyMoney", Kept);
    // A plain number would do for most rows, as the 0 of `XP` below shows. The type is spelled out
    // here because `Missing` takes a second argument, which the two level rows set and the XP rows
    // leave out.
    it(p.level,               QM_USERDATA_KEY_LEVEL,                 "level", Missing(0, true));
    it(p.XP,                  QM_USERDATA_KEY_XP,                    "XP", 0);
    it(p.level_pvp,           QM_USERDATA_KEY_LEVEL_PVP,             "level_pvp", Missing(0, true));
    it(p.XP_pvp,              QM_USERDATA_KEY_XP_PVP,                "XP_pvp", 0);
    it(p.grenadesCount,       QM_USERDATA_KEY_GRENADESCOUNT,         "grenadesCount", 0);
    it(p.aidKitCount,         QM_USERDATA_KEY_AIDKITCOUNT,           "aidKitCount", 0);
    it(p.curLevelBossMission, QM_USERDATA_KEY_CUR_LEVEL_BOSSMISSION, "curLevelBossMission", 0);
    it(p.curIndexMission,     QM_USERDATA_KEY_CUR_INDEXMISSION,      "curIndexMission", 0);
    it(p.countBattleInit,     QM_USERDATA_KEY_COUNT_BATTLE_INIT,     "countBattleInit", 0);

    // Lucky spin and promotion times
    it(p.numOfFreeSpin,               QM_USERDATA_KEY_FREE_CASINO_SPIN,              "numOfFreeSpin", Empty);
    it(p.lastTimeFreeSpin,            QM_USERDATA_KEY_LASTTIME_CASINO_FREE_SPIN,     "lastTimeFreeSpin", Empty);
    it(p.remainFreeSpinTime,          QM_USERDATA_KEY_REMAIN_FREE_CASINO_SPINTIME,   "remainFreeSpinTime", Empty);
    // The -1 for a missing key remains distinct from a stored 0. A cloud load thus gives -1 when
    // the record says nothing and 0 when it says 0, a difference that a default of 0 would lose.
    it(p.lastTimeOpenPromoPack,       QM_USERDATA_KEY_LASTTIME_OPEN_PROMOPACK,       "lastTimeOpenPromoPack", -1);
    // The preference name leaves out "Cash", unlike the field and the key. The next row also has a
    // name that differs from its field. Both must stay as they are to find existing entries.
    it(p.lastTimeOpenSpecialCashPack, QM_USERDATA_KEY_LASTTIME_OPEN_SPECIALCASHPACK, "lastTimeOpenSpecialPack", -1);
    it(p.curIdSpecialCashPackByGun,   QM_USERDATA_KEY_CURRENT_ID_SPECIAL_CASHPACK,   "crtIdSpecialCashPack", -1);
    it(p.lastTimeWaitPromoPack,       QM_USERDATA_KEY_LASTTIME_WAIT_PROMOPACK,       "lastTimeWaitPromoPack", -1);

    // Armour, guns and what is equipped
    it(p.curArmor,            QM_USERDATA_KEY_CUR_ARMOR,                    "_curArmor", -1);
    it(p.armor,               QM_USERDATA_KEY_ARMOR_LENGTH,                 "armor", Empty);
    // The local writer treats these guns differently from other optional values. When they are
    // absent it leaves "gunstore" untouched, because the guns may not have been loaded yet, and
    // deleting the entry would lose them.
    it(p._guns,               QM_USERDATA_KEY_GUN_INVENTORY_LENGTH,         "gunstore", Empty);
    it(p.upgradeDeliveryTime, QM_USERDATA_KEY_UPGRADE_DELIVERY_TIME_LENGTH, "upgradeDeliveryTime", Empty);
    it(p.inventory,           QM_USERDATA_KEY_INVENTORY_LENGTH,             "inventory", Empty);
    it(p.unlockinventory,     QM_USERDATA_KEY_UNLOCK_INVENTORY_LENGTH,      "unlockinventory", Empty);
    // The key speaks of ARMOR, but the row stores the ammunition. The armour itself has its own
    // key a few rows above, so the two are easy to confuse when a key is looked up by its name.
    it(p.ammoInventory,       QM_USERDATA_KEY_ARMOR_INVENTORY_LENGTH,       "ammoInventory", Empty);
    it(p.equipedItems,        QM_USERDATA_KEY_EQUIPITEMS_LENGTH,            "equipedItems", Empty);
    it(p.listBattleWaitInit,  QM_USERDATA_KEY_LIST_BATTLE_WAIT_INIT_ROOT,   "listBattleWaitInit", Empty);
    it(p.equipedPVPItems,     QM_USERDATA_KEY_EQUIP_PVPITEMS_LENGTH,        "equipedPVPItems", Empty, SkipsGaps());
    // The suffix belongs to the stored name. The text under it is written by `SaveMission` and has
    // to be readable by `LoadMission`, so a change to one needs the same change to the other.
    it(p.dicMission,          QM_USERDATA_KEY_DIC_MISSIONS_LENGTH,          "dicMissionV2", Empty);

    // Settings and return rewards
    it(p.sensitivity,            QM_USERDATA_KEY_SEENSITIVITY,               "sensitivity", -1);
    // On the device a flag is stored as 1 or 0, and the local reader takes only 1 for true. When a
    // cloud record lacks the key, the setting comes out as off, not as its earlier value.
    it(p.isEnableSoundBG,        QM_USERDATA_KEY_IS_ENABLE_SOUND_BACKGROUND, "isEnableSoundBG", false);
    it(p.isEnableSoundEffect,    QM_USERDATA_KEY_IS_ENABLE_SOUND_EFFECT,     "isEnableSoundEffect", false);
    // Again the key says ARMOR where the field is about ammunition; the preference name follows
    // the field.
    it(p.isAutoBuyAmmo,          QM_USERDATA_KEY_IS_AUTO_BUY_ARMOR,          "isAutoBuyAmmo", false);
    it(p.showDamageType,         QM_USERDATA_KEY_SHOW_DAMAGE_TYPE,           "showDamageType", -1);
    it(p.isNotifyDaily,          QM_USERDATA_KEY_IS_NOTIFY_DAILY,            "isNotifyDaily", false);
    it(p.isNotifyDailyQuest,     QM_USERDATA_KEY_IS_NOTIFY_DAILY_QUEST,      "isNotifyDailyQuest", false);
    it(p.isNotifyEvent,          QM_USERDATA_KEY_IS_NOTIFY_EVENT,            "isNotifyEvent", false);
    it(p.isNotifyGunRepaired,    QM_USERDATA_KEY_IS_NOTIFY_GUN_REPAIRED,     "isNotifyGunRepaired", false);
    it(p.isNotifyPromoPack,      QM_USERDATA_KEY_IS_NOTIFY_PROMO_PACK,       "isNotifyPromoPack", false);
    it(p.isUseNotification,      QM_USERDATA_KEY_IS_USE_NOTIFICATION,        "isUseNotification", false);
    it(p.DailyRecallRewardLevel, QM_USERDATA_KEY_DAILY_RECALL_REWARD_LEVEL,  "DailyRecallRewardLevel", -1);
    it(p.isGet3DayOffReward,     QM_USERDATA_KEY_IS_GET_3DAYS_REWARD,        "isGet3DayOffReward", false);
    it(p.isGet7DayOffReward,     QM_USERDATA_KEY_IS_GET_7DAYS_REWARD,        "isGet7DayOffReward", false);
    it(p.isGet14DayOffReward,    QM_USERDATA_KEY_IS_GET_14DAYS_REWARD,       "isGet14DayOffReward", false);
    // This value passes through `beside` and not straight into the profile. `LocalStore::Read`
    // first copies the profile's time into it and copies it back after the walk, so a missing
    // preference leaves the time as it was.
    it(beside.lastPlayingTime,   QM_USERDATA_KEY_LAST_LOCAL_TIME_PLAYING,    "lastLocalTimePlaying", -1);

    // Boosts and event items
    it(p.inventoryBoostItem,            QM_USERDATA_KEY_INVENTORY_BOOST_ITEMS_LENGTH,
                                        "inventoryBoostItem", Empty, BoostStock());
    // The reasons, the plays and the trial times of boosts are separate rows with separate
    // entries, and the trial times come much later in the walk. A change to how boosts are
    // identified concerns all of them as well as the stock above.
    it(p.inventoryBoostItemTrialReason, QM_USERDATA_KEY_INVENTORY_BOOST_ITEM_TRIAL_REASON_LENGTH,
                                        "inventoryBoostItemTrialReason", Empty);
    it(p.inventoryBoostItemTimeOfPlay,  QM_USERDATA_KEY_INVENTORY_BOOST_ITEM_TIME_OF_PLAY_LENGTH,
                                        "inventoryBoostItemTimeOfPlay", Empty);
    it(p.dataEvent,                     QM_USERDATA_KEY_DATA_EVENT,                               "dataEvent", Empty);
    it(p.eventItems,                    QM_USERDATA_KEY_EVENT_ITEMS_LENGTH,                       "eventItems", Empty);

    // Achievements, quests and loot boxes
    it(p.listAchievedId,             QM_USERDATA_KEY_LIST_INT_ACHIEVEDID,               "listAchievementId", Empty);
    it(p.currAchievementData,        QM_USERDATA_KEY_CURRENT_ACHIEVEMENT_DATA_LENGTH,   "currAchievementData", Empty);
    it(p.currAchievementActive,      QM_USERDATA_KEY_CURRENT_ACHIEVEMENT_ACTIVE_LENGTH, "currAchievementActive", Empty);
    it(p.levelQuestMission,          QM_USERDATA_KEY_LEVEL_QUEST_MISSION,               "levelQuestMission", -1);
    it(p.currSkull,                  QM_USERDATA_KEY_CURRENT_SKULL,                     "currSkull", -1);
    it(p.questMissionData,           QM_USERDATA_KEY_QUEST_MISSION_DATA_LENGTH,         "questMissionData", Empty);
    it(p.LootBoxSlots,               QM_USERDATA_KEY_LOOTBOX_LENGTH,                    "lootBoxData", Empty);
    // Without free times the preference is deleted. The slots in the row above have no such form,
    // so an empty set of slots is still written as a text.
    it(p.LootBoxSlots_NextFreeTime,  QM_USERDATA_KEY_LOOTBOX_FREE_TIME_INFO_LENGTH,
                                     "lootBoxFreeTimeInfo", Empty, DeletedWhenEmpty());
    // On the device this one entry holds the quests and the flags of the next two rows, since
    // `SaveDailyQuestData` and `LoadDailyQuestData` work on the whole profile. In the cloud record
    // each of the three has its own key.
    it(p.dailyQuestData,             QM_USERDATA_KEY_DAILYQUEST_DATA_LENGTH,            "dailyQuestData", Empty);
    it(p.dailyQuestClaimedBigReward, QM_USERDATA_KEY_DAILYQUEST_CLAIM_BIG_REWARD,       NoName, false);
    it(p.dailyQuestNewFeature,       QM_USERDATA_KEY_DAILYQUEST_NEW_FEATURE,            NoName, false);
    // The event's quests stand here because of the order of the cloud record, apart from the other
    // event fields, which follow the skins. `LocalStore::ReadEvent` walks both lists without the
    // rest.
    ListEventQuests(p, it);
    it(p.questReceivedStatus,        QM_USERDATA_KEY_QUEST_RECEIVE_STATUS_LENGTH,       "questReceivedStatus", Empty);
    it(p.questLoopCount,             QM_USERDATA_KEY_QUEST_LOOP_COUNT_LENGTH,           "questLoopCount", Empty);
    it(p.achievementLoopCount,       QM_USERDATA_KEY_ACHIEVEMENT_LOOP_COUNT_LENGTH,     "achievementLoopCount", Empty);

    // Tutorials
    it(p.tutorialStep,        QM_USERDATA_KEY_TUTORIAL_STEP,         "_tutorialStep", -1);
    // A missing key gives step 1 here and for the third tutorial, but -1 for the first one above.
    // Copying a row for a new tutorial means choosing this value on purpose.
    it(p.tutorialStep2,       QM_USERDATA_KEY_TUTORIAL2_STEP,        "_tutorialStep2", 1);
    it(p.tutorialStep2Active, QM_USERDATA_KEY_TUTORIAL2_ACTIVE_STEP, "_tutorialStep2Act", false);
    it(p.tutorialStep3,       QM_USERDATA_KEY_TUTORIAL3_STEP,        "_tutorialStep3", 1);
    it(p.tutorialStep3Active, QM_USERDATA_KEY_TUTORIAL3_ACTIVE_STEP, "_tutorialStep3Act", false);
    it(p.curStepStories,      QM_USERDATA_KEY_CUR_STEP_STORIES,      "curStepStories", Empty);
    it(p.curDataUnlockObj,    QM_USERDATA_KEY_CUR_DATA_UNLOCK_OBJ,   "curDataUnlockObj", -1);

    // Sales, trials, endless and challenge modes
    it(p.dayHaveBonusMission,            QM_USERDATA_KEY_HAVE_BONUS_MISSION,                 "dayHaveBonusMission", -1);
    it(p.idGunSale,                      QM_USERDATA_KEY_GUN_SALE_ID,                        "idGunSale", -1);
    it(p.idBoostSale,                    QM_USERDATA_KEY_BOOST_SALE_ID,                      "idBoostSale", -1);
    it(p.FirstTimeGunTrial,              QM_USERDATA_KEY_FIRST_TIME_GUN_TRIAL, "FirstTimeGunTrial", false);
    // A missing key gives true here and for `FirstTimeLootBox` further down, while the other flags
    // of this list fall to false. Bringing these two into line would change what a player with an
    // older or shorter record gets.
    it(p.TrialAK47,                      QM_USERDATA_KEY_TRIAL_AK47,                         "TrialAK47", true);
    it(p.HaveTrialMissionInDay,          QM_USERDATA_KEY_HAVE_TRIAL_MISSION_IN_DAY, "HaveTrialMissionInDay", -1);
    // An empty list removes its preference, so the entry exists only while there are missions in
    // it.
    it(p.MissionTriggerTrial,            QM_USERDATA_KEY_MISSIONTRIGGER_TRIAL_LIST,
                                         "MissionTriggerTrial", Empty, DeletedWhenEmpty());
    it(p.MissionTrialId,                 QM_USERDATA_KEY_MISSIONTRIAL_ID,                    "MissionTrialId", -1);
    it(p.GunTrialSkin,                   QM_USERDATA_KEY_TRIAL_SKIN,                         "GunTrialSkin", 0);
    it(p.DateTriggerMission,             QM_USERDATA_KEY_DATE_TRIGGER_MISSION,               "DateTriggerMission", -1);
    it(p.FirstTimeEndlessMission,        QM_USERDATA_KEY_FIRST_TIME_ENDLESSMISSION, "FirstTimeEndlessMission", false);
    it(p.FirstTimeShowUnlockEndless,     QM_USERDATA_KEY_FIRST_TIME_SHOW_UNLOCK_ENDLESS,
                                         "FirstTimeShowUnlockEndless", false);
    it(p.FirstTimeShowUnlockGunTrial,    QM_USERDATA_KEY_FIRST_TIME_SHOW_UNLOCK_GUN_TRIAL,
                                         "FirstTimeShowUnlockGunTrial", false);
    it(p.FirstTimeChallengeMission,      QM_USERDATA_KEY_FIRST_TIME_CHALLENGEMISSION,
                                         "FirstTimeChallengeMission", false);
    it(p.FirstTimeLootBox,               QM_USERDATA_KEY_FIRST_TIME_LOOTBOX,                 "FirstTimeLootBox", true);
    it(p.CurrentEndlessWave,             QM_USERDATA_KEY_CURRENT_ENDLESS_WAVE,               "CurrentEndlessWave", -1);
    it(p.RemainTimeOfPlayEndless,        QM_USERDATA_KEY_REMAIN_TIME_OF_PLAY_ENDLESS, "RemainTimeOfPlayEndless", -1);
    it(p.CurrentEndlessZombieKilled,     QM_USERDATA_KEY_CURRENT_ENDLESS_ZOMBIE_KILLED,
                                         "CurrentEndlessZombieKilled", -1);
    it(p.CurrentBonusEndlessWave,        QM_USERDATA_KEY_CURRENT_BONUS_ENDLESS_WAVE, "CurrentBonusEndlessWave", -1);
    // This time and the server time in the next row are stored separately, each with its own key
    // and name. A change that sets one does not carry over to the other.
    it(p.TimeRefreshRewardEndless,       QM_USERDATA_KEY_TIME_REFRESH_REWARD_ENDLESS, "TimeRefreshRewardEndless", -1);
    it(p.TimeServerRefreshRewardEndless, QM_USERDATA_KEY_TIME_SERVER_REFRESH_REWARD_ENDLESS,
                                         "TimeServerRefreshRewardEndless", -1);
    // An empty list of skins deletes its preference, while the skin in use, in the next row, is
    // stored as a number in any case and falls to 0 when a cloud record lacks it.
    it(p.listHandSkin,                   QM_USERDATA_KEY_LIST_HAND_SKIN, "listHandSkin", Empty, DeletedWhenEmpty());
    it(p.curHandSkin,                    QM_USERDATA_KEY_CUR_HAND_SKIN,                      "curHandSkin", 0);
    it(p.EndlessGunUsed,                 QM_USERDATA_KEY_ENDLESS_GUN_USED_LENGTH,            "EndlessGunUsed", Empty);
    // Both generations of this field are stored side by side. `LocalStore::Read` checks for the
    // preference "EndlessGunUsed_v2" by name and passes the answer to `RepairAfterLoad`, so that
    // name has to match the one written there.
    it(p.EndlessGunUsed_v2,              QM_USERDATA_KEY_ENDLESS_GUN_USED_V2_LENGTH,         "EndlessGunUsed_v2", Empty);
    it(p.challengeMode_missions,         QM_USERDATA_KEY_CHALLENGE_MODE_MISSION_LENGTH,
                                         "challengeMode_missions", Empty);
    it(p.CurMissionSniper,               QM_USERDATA_KEY_CUR_MISSION_SNIPER,                 "CurMissionSniper", -1);
    it(p.timeSaleEnd,                    QM_USERDATA_KEY_TIME_SALE_END,                      "timeSaleEnd", -1);
    it(p.timeSaleBoostEnd,               QM_USERDATA_KEY_TIME_SALE_BOOST_END,                "timeSaleBoostEnd", -1);
    it(p.playBatleTime,                  QM_USERDATA_KEY_PLAY_BATTLE_TIME,                   "playBatleTime", -1);

    // Spins, promotions and packs
    it(p.playFreeSpinTime,            QM_USERDATA_KEY_PLAY_FREE_SPIN_TIME,                    "playFreeSpinTime", -1);
    it(p.playGoldSpinTime,            QM_USERDATA_KEY_PLAY_GOLD_SPIN_TIME,                    "playGoldSpinTime", -1);
    it(p.playFreeSpinCounter,         QM_USERDATA_KEY_PLAY_FREE_SPIN_COUNTER, "playFreeSpinCounter", Empty);
    it(p.playGoldSpinCounter,         QM_USERDATA_KEY_PLAY_GOLD_SPIN_COUNTER, "playGoldSpinCounter", Empty);
    it(p.isShowingPromoPack,          QM_USERDATA_KEY_IS_SHOWING_PROMO_PACK, "isShowingPromoPack", false);
    it(p.isShowingPromoPackIntro,     QM_USERDATA_KEY_IS_SHOWING_PROMO_PACK_INTRO, "isShowingPromoPackIntro", false);
    it(p.isPlayedSpecOps1,            QM_USERDATA_KEY_IS_PLAYED_SPECOPS1, "isPlayedSpecOps1", false);
    it(p.isPlayedMainMission5,        QM_USERDATA_KEY_IS_PLAYED_MAINMISSION5, "isPlayedMainMission5", false);
    // The promotion goes through `beside` because `LocalStore::Read` puts it into the profile with
    // `SetCurPromo` after the walk. Reading it straight into `curPromo_` would go round that
    // method.
    it(beside.curPromo,               QM_USERDATA_KEY_CURRENT_PROMO_V2,                       "curPromo_v2", 0);
    // This one is read directly into the profile, so it already has its loaded value when
    // `SetCurPromo` runs.
    it(p.curPromoRepeat_,             QM_USERDATA_KEY_CURRENT_PROMO_REPEAT,                   "curPromoRepeat", -1);
    it(p.watchedVideoCount,           QM_USERDATA_KEY_WATCH_VIDEO_COUNT,                      "watchedVideoCount", -1);
    it(p.boughtPromoPack,             QM_USERDATA_KEY_BOUGHT_PROMOPACK_LIST,                  "boughtPromoPack", Empty);
    it(p.boughtMoneyCount,            QM_USERDATA_KEY_BOUGHT_MONEY_COUNTER_LIST, "boughtMoneyCount", Empty);
    it(p.boughtRecommendPack,         QM_USERDATA_KEY_BOUGHT_RECOMMEND_PACK_LENGTH, "boughtRecommendPack", Empty);
    it(p.ignoredRecommendPack,        QM_USERDATA_KEY_IGNORED_RECOMMEND_PACK_LENGTH, "ignoredRecommendPack", Empty);
    it(p.boughtLimitedPacks,          QM_USERDATA_KEY_BOUGHT_LIMMIT_PACK_LENGTH, "boughtLimitedPacks", Empty);
    // The daily packs keep three separate records: their start by the server's time, their start
    // by the local time, and the last local time. Each has its own key, and values must not be
    // copied between them as if they shared a clock.
    it(p.serverTimeStartDailyPacks,   QM_USERDATA_KEY_SERVERTIME_START_DAILYPACK_LENGTH,
                                      "serverTimeStartDailyPacks", Empty);
    it(p.localTimeStartDailyPacks,    QM_USERDATA_KEY_LOCALTIME_START_DAILYPACK_LENGTH,
                                      "localTimeStartDailyPacks", Empty);
    it(p.localTimeLastDailyPacks,     QM_USERDATA_KEY_LOCALTIME_LAST_DAILYPACK_LENGTH,
                                      "localTimeLastDailyPacks", Empty);
    it(p.inventoryBoostItemTrialTime, QM_USERDATA_KEY_INVENTORY_BOOST_ITEM_TRIAL_TIME_LENGTH,
                                      "inventoryBoostItemTrialTime", Empty);

    // Skins and the running event
    it(p.gunSkinInfo, QM_USERDATA_KEY_GUN_SKIN_INFO_LENGTH, "gunSkinInfo", Empty, WideValues());
    // The row before this one has the form `WideValues` and this one has none, so the two skin
    // rows are not stored by the same rule in spite of their similar names.
    it(p.gunSkinData, QM_USERDATA_KEY_GUN_SKIN_DATA_LENGTH, "gunSkinData", Empty);
    // Which rows are added here, and under which keys, depends on the event that `EventStatics`
    // names at this moment. The length of the walk therefore differs from one event to another.
    ListEventFields(p, it);

    // Language, gifts and invitations
    it(p.isFirstPurchase,      QM_USERDATA_KEY_IS_FIRST_PURCHASE,          "isFirstPurchase", false);
    // The local writer stores a language as the number of its enumerator and casts it back on
    // loading. Renumbering `Country_Use_Lang` would change the language of existing players.
    it(p.langUse,              QM_USERDATA_KEY_LANG_USE_2,                 "langUse2", -1);
    it(p.countryCode,          QM_USERDATA_KEY_COUNTRY_CODE_2,             "countryCode2", Empty);
    it(p.dayFirstGetGift,      QM_USERDATA_KEY_DAY_FIRST_GET_GIFT,         "dayFirstGetGift", -1);
    // The preference is called "curGiftGot", which matches the key and not the field. A search for
    // the field's name will not find the stored entry.
    it(p.countLastDayGift,     QM_USERDATA_KEY_CURRENT_GIFT_GOT,           "curGiftGot", -1);
    it(p.isRate5OK,            QM_USERDATA_KEY_IS_RATE_50K,                "isRate5OK", false);
    it(p.isReceiveGoldLiked,   QM_USERDATA_KEY_IS_RECEIVE_GOLD_LIKE,       "isReceiveGoldLiked", false);
    it(p.isFirstInvited,       QM_USERDATA_KEY_IS_FIRST_INVITED,           "isFirstInvited", false);
    it(p.isReceiveGoldInvited, QM_USERDATA_KEY_IS_RECEIVE_GOLD_INVITE,     "isReceiveGoldInvited", false);
    it(p.numPeopleInvited,     QM_USERDATA_KEY_NUM_PEOPLE_INVITED,         "numPeopleInvited", -1);
    it(p.dayGetFreeFB,         QM_USERDATA_KEY_DAY_GET_FREE_FB,            "dayGetFreeFB", -1);
    it(p.usedGiftCode,         QM_USERDATA_KEY_USE_GIFT_CODE_LIST,         "usedGiftCode", Empty);
    it(p.dataPreviewZombie,    QM_USERDATA_KEY_DATA_REVIEW_ZOMBIE,         "dataPreviewZombie", Empty);
    it(p.inventoryOverHeat,    QM_USERDATA_KEY_INVENTORY_OVER_HEAT_LENGTH, "inventoryOverHeat", Empty);
    it(p.moneyGameRewardLimit, QM_USERDATA_KEY_MONEY_GAME_REWARD_LIMMIT,   "moneyGameRewardLimit", -1);

    // Start, A/B tests, ads and friends
    it(p.newUserVersion,            QM_USERDATA_KEY_NEW_USER_VERSION,           "NewUserVersion", -1);
    // `Kept` protects the time of the first start: a cloud record without the key does not replace
    // it, whereas `newUserVersion` in the row above would become -1.
    it(p.firstStartTime,            QM_USERDATA_KEY_FIRST_START_TIME,           "FirstStartTime", Kept, AsText());
    // The tests have a key but no preference, so `LocalStore` passes them over in both directions.
    // After a local load `beside.abTests` still holds its initial value and must not be taken for
    // stored data.
    it(beside.abTests,              QM_USERDATA_KEY_AB_TESTING_TYPE,            NoName, Empty);
    it(p.abTesting_ddsdk_user_id,   QM_USERDATA_KEY_AB_TESTING_DDSDK_USER_ID,   "abTesting_ddsdk_user_id", Empty);
    it(p.abTestingInfo,             QM_USERDATA_KEY_AB_TESTING_INFOS_LENGTH,    "abTestingInfo", Empty);
    // The name speaks of interstitial ads and the field of banners, yet they are the same entry.
    // `LocalStore::Read` sets the flag to false before the walk, so a device without the entry
    // does not keep the flag from memory.
    it(p.isTriggerBannerAdsStart,   QM_USERDATA_KEY_IS_BADS_START,              "triggerInterstitialAdsStart", false);
    it(p.friendlist.strInvitedList, QM_USERDATA_KEY_FRIEND_INVITED,             "FriendInvited", Empty);
    it(p.IsGetRewards5FriendsFB,    QM_USERDATA_KEY_IS_G5_FRIEND_FB,            "IsG5FriendFb", false);
    it(p.IsGetRewards10FriendsFB,   QM_USERDATA_KEY_IS_G10_FRIEND_FB,           "IsG10FriendFb", false);
    it(p.getRewardsFriendsInfo,     QM_USERDATA_KEY_REWARDS_FRIENDINFO_LIST,    "getRewardsFriendsInfo", Empty);
    it(p.numOfOtherFriend,          QM_USERDATA_KEY_NUM_OF_OTHER_FRIENDS,       "numOfOtherFriend", -1);
    it(p.otherInviterList,          QM_USERDATA_KEY_OTHER_INVITED_LIST,         "otherInviterList", Empty);
    // The two stored forms have different defaults. `LocalStore::Read` sets the flag to true
    // before the walk, so a missing preference means true, while a cloud record without the key
    // gives false.
    it(p.isNewAdsWordMap,           QM_USERDATA_KEY_IS_NEW_ADS_WORLDMAP,        "IsNewAdsWordMap", false);
    // With `NoName` the amount lives in the cloud record alone; a local save does not write it and
    // a local load does not change it.
    it(p.intersAmountOfDay,         QM_USERDATA_KEY_INTERSTITIAL_AMOUNT_OF_DAY, NoName, -1);

    // Challenge mode, offers and side modes
    it(p.challengeMode_playableCounter,    QM_USERDATA_KEY_CM_PLAYABLE_COUNTER,     "CMPlayableCounter", -1);
    it(p.challengeMode_timeRechargeMarker, QM_USERDATA_KEY_CM_TIME_RECHARGE_MARKER, "CMTimeRChargeMarker", -1);
    it(p.challengeMode_curbattleCounter,   QM_USERDATA_KEY_CM_CUR_BATTLE_COUNTER,   "CMCurBattleCounter", -1);
    it(p.challengeMode_curGunName,         QM_USERDATA_KEY_CM_CUR_GUN_NAME,         "CMCurGunName", Empty);
    it(p.isReqLoginFacebook,               QM_USERDATA_KEY_IS_REQ_LOGIN_FB,         "IsReqLoginFB", false);
    // Adds between zero and four rows, depending on the offers that the server has announced.
    ListOfferFlags(p, it);
    it(p.lifeIAPCounter,                   QM_USERDATA_KEY_LIFE_IAP_COUNTER,        "lifeIAPCounter", 0);
    it(p.isFeedBackSniper,                 QM_USERDATA_KEY_IS_FEEDBACK_SNIPER,      "isFeedBackSniper", false);
    it(p.highScoreAR,                      QM_USERDATA_KEY_HIGHSCORE_AR,            "highScoreAR", -1);
    it(p.firstTimePlayAR,                  QM_USERDATA_KEY_FIRSTTIME_PLAY_AR,       "firstTimePlayAR", false);
    it(p.countClickAR,                     QM_USERDATA_KEY_COUNT_CLICK_AR,          "countClickAR", -1);
    // A local save writes the weeks of the mini-event both here and through
    // `LocalStore::WriteEvent`, from the same row, so the two cannot differ in key or name.
    ListMiniEvents(p, it);

    // Regions, mods, gear, seasons and energy
    it(p.regionStoreDatas,                QM_USERDATA_KEY_REGION,                          "regionStoreDatas", Empty);
    // The slots and the inventory of mods are read into `beside` and reach the game only when
    // `ApplyMods` is called after the walk. Until then the profile does not show what was loaded.
    it(beside.modSlots,                   QM_USERDATA_KEY_MOD_EQUIP, "modEquip", Empty, UnlessEmpty());
    it(beside.modInventory,               QM_USERDATA_KEY_MOD_INVENTORY, "modInventoryData", Empty, UnlessEmpty());
    it(p.gearInventory,                   QM_USERDATA_KEY_GEAR_INVENTORY_LENGTH,           "gearInventory", Empty);
    it(p.gearEquiped,                     QM_USERDATA_KEY_GEAR_EQUIPED_LENGTH,             "gearEquiped", Empty);
    // The ranking of world operations and that of PvP have a pair of rows each. The fields differ
    // only in the suffix "_PvP", so it is worth checking that key and name belong to the same
    // pair.
    it(p.isFinishPersonalTierRanking,     QM_USERDATA_KEY_WORLDOPS_IS_FINISH_TIER_RANKING,
                                          "isFinishPersonalTierRanking", false);
    it(p.curTierRanking,                  QM_USERDATA_KEY_WORLDOPS_CUR_TIER,               "curTierRanking", -1);
    it(p.isFinishPersonalTierRanking_PvP, QM_USERDATA_KEY_PVP_IS_FINISH_TIER_RANKING,
                                          "isFinishPersonalTierRanking_PvP", false);
    it(p.curTierRanking_PvP,              QM_USERDATA_KEY_PVP_CUR_TIER,                    "curTierRanking_PvP", -1);
    // `LocalStore::WritePools` walks this list alone, so a change of a pool can be saved without
    // the rest of the profile and still lands in the same entries as a full save.
    ListEnergyPools(p, it);
    it(p.modTradePoint,                   QM_USERDATA_KEY_MOD_TRADE_SCORE,                 "modTradePoint", 0);
    it(p.droneinbattle,                   QM_USERDATA_KEY_DRONE_IN_BATTLE,                 "droneinbattle", 0);

    // Later additions
    it(p.firstTimeDailyReward, QM_USERDATA_KEY_FIRSTTIME_DAILY_REWARD,      "firstTimeDailyReward", false);
    // An offer that is absent deletes its preference. If the entry exists but holds an empty text,
    // the local reader leaves the offer in memory as it is.
    it(p.recommendGunInfo,     QM_USERDATA_KEY_RECOMMENDGUN_INFO,           "recommendGunInfo", Empty);
    it(p.recommendGunStatus,   QM_USERDATA_KEY_RECOMMENDGUN_STATUS_LENGTH,  "recommendGunStatus", Empty);
    it(p.worldOpsEventCode,    QM_USERDATA_KEY_WORLDOPS_EVENTCODE,          "worldOpsEventCode", Kept);
    it(p.pvpEventCode,         QM_USERDATA_KEY_PVP_EVENTCODE,               "pvpEventCode", Kept);
    it(p.piggyBank_PigLevel,   QM_USERDATA_KEY_PIGGYBANK_PIGLEVEL,          "piggyBank_PigLevel", Kept);
    it(p.piggyBank_CurStep,    QM_USERDATA_KEY_PIGGYBANK_CURSTEP,           "piggyBank_CurStep", Kept);
    // The device stores this time as a float and turns it back into a whole number when loading,
    // so the entry has another type than the 64-bit numbers that are saved as text. A row without
    // this form would not read it correctly.
    it(p.piggyBank_BuyingTime, QM_USERDATA_KEY_PIGGYBANK_BUYINGTIME, "piggyBank_BuyingTime", Kept, SavedAsFloat());
    it(p.boughtPocketOfGold,   QM_USERDATA_KEY_BOUGHT_POCKET_GOLD,          "boughtPocketOfGold", Kept);
    it(p.getDroneFromLootBox,  QM_USERDATA_KEY_GET_DRONE_FROM_LOOTBOX,      "getDroneFromLootBox", Empty);
    it(p.getGunFromLootBox,    QM_USERDATA_KEY_GET_GUN_FROM_LOOTBOX_LENGTH, "getGunFromLootBox", Empty);
    it(p.pvpPainPoint,         QM_USERDATA_KEY_PAINPOINT,                   "pvpPainPoint", Kept);
    it(p.dailyQuestDay,        QM_USERDATA_KEY_DAILYQUEST_DAY,              "dailyQuestDay", 0);

    // Kept on the device only
    it(p.isLoginGoogle,              NoKey, "isLoginGoogle");
    // These rows leave out the fourth argument. The callback's default is `Kept`, and without a
    // key there is no cloud record that could lack the value.
    it(p.isSynchonized,              NoKey, "isSynchonized");
    it(p.timePopupRemindFB,          NoKey, "timePopupRemindFB");
    it(p.CurrentBoxBonusEndlessWave, NoKey, "CurrentBoxBonusEndlessWave");
    // `Kept` is written out here only because the form comes after it. With no key, the deleted
    // preference is the sole trace of an empty list, so after a restart it stays at its initial
    // value.
    it(p.CutSceneMapPlayed,          NoKey, "CutSceneMapPlayed", Kept, DeletedWhenEmpty());
    it(p.skipEventPopupToday,        NoKey, "skipEventPopupToday");
    it(p.sessionId,                  NoKey, "SessionId");
    it(p.isFirstIAPSession,          NoKey, "IsFirstIAPSession");
    it(p.numberOf100Pack,            NoKey, "NumberOf100Pack");
    it(p.numberOf50Pack,             NoKey, "NumberOf50Pack");
    it(p.skipTracking,               NoKey, "SkipTracking");
    // The last row of the profile. A field that must follow the player to another device needs a
    // key and a place among the rows above, not here.
    it(p.curWorldOpsDiff,            NoKey, "curWorldOpsDiff");
    // clang-format on
}

/// The hub's own counters, which are kept on the device beside the profile.
void ListHubFields(auto& hub, auto& it) {
    // clang-format off
    it(hub.playingTimeInMin,                               NoKey, "playingTimeInMin");
    // The callback takes these fields just as it takes those of the profile. A writer gets a const
    // hub, which is why `hub` is a template parameter, as `p` is in the other lists.
    it(hub.playingTimeInDay,                               NoKey, "playingTimeInDay");
    it(hub.serverTimeStartPlayingGame,                     NoKey, "serverTimeStartPlayingGame");
    it(hub.playingSession,                                 NoKey, "playingSession");
    it(hub.playingFailed,                                  NoKey, "playingFailed");
    it(hub.consWin,                                        NoKey, "consWin");
    it(hub.consWinFullHP,                                  NoKey, "consWinFullHP");
    it(hub.isPurchasedGold,                                NoKey, "isPurchasedGold");
    it(hub.purchasedCount,                                 NoKey, "purchasedCount");
    it(hub.prevPurchased,                                  NoKey, "prevPurchased");
    it(hub.enterGiftCodeFailed,                            NoKey, "enterGiftCodeFailed");
    it(hub.realTimeLockGiftCode,                           NoKey, "realTimeLockGiftCode");
    // The stored name leaves out most of the field's name, here and in several rows below, such as
    // "restoredPurchase". The names are the link to existing entries and the fields can be renamed
    // freely.
    it(hub.playedChallengeModeCounterPerday,               NoKey, "CMPlayedPerDayCounter");
    it(hub.boughtChallengeTurnCounterPerday,               NoKey, "CMBoughtChallengeTurnCounterPerDay");
    it(hub.trk_totalGolds,                                 NoKey, "trk_totalGolds");
    it(hub.trk_totalCashes,                                NoKey, "trk_totalCashes");
    it(hub.trk_totalGrenades,                              NoKey, "trk_totalGrenades");
    it(hub.trk_totalAidKits,                               NoKey, "trk_totalAidKits");
    it(hub.trk_totalEndlessPlayedCounter,                  NoKey, "trk_totalEndlessPlayedCounter");
    it(hub.trk_totalChallengePlayedCounter,                NoKey, "trk_totalChallengePlayedCounter");
    it(hub.trk_totalMainMissionPlayedCounter,              NoKey, "trk_totalMainMissionPlayedCounter");
    it(hub.trk_totalSessionPerDay,                         NoKey, "trk_totalSessionPerDay");
    it(hub.trk_totalGrenadesUsed,                          NoKey, "trk_totalGrenadesUsed");
    it(hub.trk_totalAidKitUsed,                            NoKey, "trk_totalAidKitUsed");
    it(hub.trk_totalSkipQuest,                             NoKey, "trk_totalSkipQuest");
    it(hub.trk_totalCompletedDailyQuest,                   NoKey, "trk_totalCompletedDailyQuest");
    it(hub.trk_totalRebornCounter,                         NoKey, "trk_totalRebornCounter");
    it(hub.trk_timeSpanToEnterGame,                        NoKey, "trk_timeSpanToEnterGame");
    it(hub.isUsedRestoreNonConsumablePurchaseInThisDevice, NoKey, "restoredPurchase");
    it(hub.popupRequestLoginFacebookTimelifeCounter,       NoKey, "requestLoginFBCounter");
    it(hub.timeToPlayingGameRecordOnceAtBeginning,         NoKey, "timerecordToPlayingGame");
    it(hub.sessionPlayingGamePerDay,                       NoKey, "sessionPlayingGamePerDay");
    // `NotSaved` makes the local writer pass over this row and the next, while the reader still
    // loads them. A full save therefore does not store a change to either field; the preference
    // keeps what was set in it by other means.
    it(hub.battleEndlessLasttime.steps,                    NoKey, "LasttimePlayEndless", Kept, NotSaved());
    it(hub.battleEndlessPlayedPerDay,                      NoKey, "PlayEndlessPerDayCounter", Kept, NotSaved());
    // clang-format on
}

}  // namespace game::stored
