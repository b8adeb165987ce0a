/*
 * Packs a player's profile, with the values kept beside it, into one protobuf message and unpacks
 * it again. Three macro tables pair each C++ field with its accessor in the message, and `Write`
 * and `Read` expand the same tables with macros of their own, so a field added to a table travels
 * both ways. Collections go through the overloads of `Put` and `Take`, which hand single values to
 * `PutValue` and `TakeValue`; these call back for a map inside a map. Numbers within an element
 * are known only by their position, so both directions must walk them in the same order.
 */
#pragma once

#include "Profile.pb.h"
#include "game/hub/ZSystem.hpp"
#include "game/profile/ProfileRow.hpp"
#include "game/profile/RecordParts.hpp"

// The profile to and from the messages of Profile.proto. They carry what a cloud load reads in an event of form 1.

// clang-format off
#define PEER_VALUES(X) \
    X(eventQuestClaimedBigReward, eventquestclaimedbigreward) X(eventQuestNewFeature, eventquestnewfeature) \
    X(lazyEventTokens, lazyeventtokens) X(isLazyEventPaidUser, islazyeventpaiduser) \
    X(hadGetLoginReward, hadgetloginreward) X(havex2Token, havex2token) X(SilverBoxOpened, silverboxopened) \
    X(GoldenBoxOpened, goldenboxopened) \
    X(wasDownloadedEventData, wasdownloadedeventdata) X(udid, udid) \
    X(fbid, fbid) X(twid, twid) X(_ggid, ggid) X(woid, woid) X(aliasName, aliasname) \
    X(purchasedMoney, purchasedmoney) X(userType, usertype) X(gameMoney, gamemoney) X(payMoney, paymoney) \
    X(pvpMedal, pvpmedal) X(tapjoyMoney, tapjoymoney) X(level, level) X(XP, xp) X(level_pvp, level_pvp) \
    X(XP_pvp, xp_pvp) X(grenadesCount, grenadescount) X(aidKitCount, aidkitcount) \
    X(curLevelBossMission, curlevelbossmission) X(curIndexMission, curindexmission) \
    X(countBattleInit, countbattleinit) X(lastTimeOpenPromoPack, lasttimeopenpromopack) \
    X(lastTimeOpenSpecialCashPack, lasttimeopenspecialcashpack) \
    X(curIdSpecialCashPackByGun, curidspecialcashpackbygun) X(lastTimeWaitPromoPack, lasttimewaitpromopack) \
    X(curArmor, curarmor) X(sensitivity, sensitivity) X(isEnableSoundBG, isenablesoundbg) \
    X(isEnableSoundEffect, isenablesoundeffect) X(isAutoBuyAmmo, isautobuyammo) X(showDamageType, showdamagetype) \
    X(isNotifyDaily, isnotifydaily) X(isNotifyDailyQuest, isnotifydailyquest) X(isNotifyEvent, isnotifyevent) \
    X(isNotifyGunRepaired, isnotifygunrepaired) X(isNotifyPromoPack, isnotifypromopack) \
    X(isUseNotification, isusenotification) X(DailyRecallRewardLevel, dailyrecallrewardlevel) \
    X(isGet3DayOffReward, isget3dayoffreward) X(isGet7DayOffReward, isget7dayoffreward) \
    X(isGet14DayOffReward, isget14dayoffreward) X(dataEvent, dataevent) X(levelQuestMission, levelquestmission) \
    X(currSkull, currskull) X(dailyQuestClaimedBigReward, dailyquestclaimedbigreward) \
    X(dailyQuestNewFeature, dailyquestnewfeature) X(tutorialStep, tutorialstep) X(tutorialStep2, tutorialstep2) \
    X(tutorialStep2Active, tutorialstep2active) X(tutorialStep3, tutorialstep3) \
    X(tutorialStep3Active, tutorialstep3active) X(curDataUnlockObj, curdataunlockobj) \
    X(dayHaveBonusMission, dayhavebonusmission) X(idGunSale, idgunsale) X(idBoostSale, idboostsale) \
    X(FirstTimeGunTrial, firsttimeguntrial) X(TrialAK47, trialak47) X(HaveTrialMissionInDay, havetrialmissioninday) \
    X(MissionTrialId, missiontrialid) X(GunTrialSkin, guntrialskin) X(DateTriggerMission, datetriggermission) \
    X(FirstTimeEndlessMission, firsttimeendlessmission) X(FirstTimeShowUnlockEndless, firsttimeshowunlockendless) \
    X(FirstTimeShowUnlockGunTrial, firsttimeshowunlockguntrial) \
    X(FirstTimeChallengeMission, firsttimechallengemission) X(FirstTimeLootBox, firsttimelootbox) \
    X(CurrentEndlessWave, currentendlesswave) X(RemainTimeOfPlayEndless, remaintimeofplayendless) \
    X(CurrentEndlessZombieKilled, currentendlesszombiekilled) X(CurrentBonusEndlessWave, currentbonusendlesswave) \
    X(TimeRefreshRewardEndless, timerefreshrewardendless) \
    X(TimeServerRefreshRewardEndless, timeserverrefreshrewardendless) X(curHandSkin, curhandskin) \
    X(CurMissionSniper, curmissionsniper) X(timeSaleEnd, timesaleend) X(timeSaleBoostEnd, timesaleboostend) \
    X(playBatleTime, playbatletime) X(playFreeSpinTime, playfreespintime) X(playGoldSpinTime, playgoldspintime) \
    X(isShowingPromoPack, isshowingpromopack) X(isShowingPromoPackIntro, isshowingpromopackintro) \
    X(isPlayedSpecOps1, isplayedspecops1) X(isPlayedMainMission5, isplayedmainmission5) \
    X(curPromoRepeat_, curpromorepeat) X(watchedVideoCount, watchedvideocount) X(isFirstPurchase, isfirstpurchase) \
    X(countryCode, countrycode) X(dayFirstGetGift, dayfirstgetgift) X(countLastDayGift, countlastdaygift) \
    X(isRate5OK, israte5ok) X(isReceiveGoldLiked, isreceivegoldliked) X(isFirstInvited, isfirstinvited) \
    X(isReceiveGoldInvited, isreceivegoldinvited) X(numPeopleInvited, numpeopleinvited) \
    X(dayGetFreeFB, daygetfreefb) X(dataPreviewZombie, datapreviewzombie) \
    X(moneyGameRewardLimit, moneygamerewardlimit) X(newUserVersion, newuserversion) \
    X(firstStartTime, firststarttime) X(abTesting_ddsdk_user_id, abtesting_ddsdk_user_id) \
    X(isTriggerBannerAdsStart, istriggerbanneradsstart) X(IsGetRewards5FriendsFB, isgetrewards5friendsfb) \
    X(IsGetRewards10FriendsFB, isgetrewards10friendsfb) X(numOfOtherFriend, numofotherfriend) \
    X(isNewAdsWordMap, isnewadswordmap) X(intersAmountOfDay, intersamountofday) \
    X(challengeMode_playableCounter, challengemode_playablecounter) \
    X(challengeMode_timeRechargeMarker, challengemode_timerechargemarker) \
    X(challengeMode_curbattleCounter, challengemode_curbattlecounter) \
    X(challengeMode_curGunName, challengemode_curgunname) X(isReqLoginFacebook, isreqloginfacebook) \
    X(lifeIAPCounter, lifeiapcounter) X(isFeedBackSniper, isfeedbacksniper) X(highScoreAR, highscorear) \
    X(firstTimePlayAR, firsttimeplayar) X(countClickAR, countclickar) \
    X(isFinishPersonalTierRanking, isfinishpersonaltierranking) X(curTierRanking, curtierranking) \
    X(modTradePoint, modtradepoint) X(droneinbattle, droneinbattle) X(firstTimeDailyReward, firsttimedailyreward) \
    X(worldOpsEventCode, worldopseventcode) X(pvpEventCode, pvpeventcode) X(piggyBank_PigLevel, piggybank_piglevel) \
    X(piggyBank_CurStep, piggybank_curstep) X(piggyBank_BuyingTime, piggybank_buyingtime) \
    X(boughtPocketOfGold, boughtpocketofgold) X(pvpPainPoint, pvppainpoint) \
    X(friendlist.strInvitedList, strinvitedlist)

// These fields are members of `BesideProfile`, not of `UserData`, so their macros read and write
// `beside`. As in the other tables, the first name is the C++ field and the second is pasted into
// the name of the message's accessor, which protobuf generates in lower case.
#define PEER_BESIDE(X) \
    X(lastPlayingTime, lastplayingtime) X(curPromo, curpromo) X(abTests, abtests) X(modSlots, modslots) \
    X(modInventory, modinventory)

// Each field here needs an overload of `Put` and one of `Take` that fit both its own type and the
// repeated field of the message. Maps, deques and box slots need a repeated `Element`; vectors and
// arrays are copied straight into a repeated field of plain values.
#define PEER_COLLECTIONS(X) \
    X(eventQuestData, eventquestdata) X(skinPackListPurchased, skinpacklistpurchased) \
    X(numOfFreeSpin, numoffreespin) X(lastTimeFreeSpin, lasttimefreespin) X(remainFreeSpinTime, remainfreespintime) \
    X(armor, armor) X(_guns, guns) X(upgradeDeliveryTime, upgradedeliverytime) X(inventory, inventory) \
    X(unlockinventory, unlockinventory) X(ammoInventory, ammoinventory) X(equipedItems, equipeditems) \
    X(listBattleWaitInit, listbattlewaitinit) X(equipedPVPItems, equipedpvpitems) X(dicMission, dicmission) \
    X(inventoryBoostItem, inventoryboostitem) X(inventoryBoostItemTrialReason, inventoryboostitemtrialreason) \
    X(inventoryBoostItemTimeOfPlay, inventoryboostitemtimeofplay) X(eventItems, eventitems) \
    X(listAchievedId, listachievedid) X(currAchievementData, currachievementdata) \
    X(currAchievementActive, currachievementactive) X(questMissionData, questmissiondata) \
    X(LootBoxSlots_NextFreeTime, lootboxslots_nextfreetime) X(dailyQuestData, dailyquestdata) \
    X(questReceivedStatus, questreceivedstatus) X(questLoopCount, questloopcount) \
    X(achievementLoopCount, achievementloopcount) X(curStepStories, curstepstories) \
    X(MissionTriggerTrial, missiontriggertrial) X(listHandSkin, listhandskin) X(EndlessGunUsed, endlessgunused) \
    X(EndlessGunUsed_v2, endlessgunused_v2) X(challengeMode_missions, challengemode_missions) \
    X(playFreeSpinCounter, playfreespincounter) X(playGoldSpinCounter, playgoldspincounter) \
    X(boughtPromoPack, boughtpromopack) X(boughtMoneyCount, boughtmoneycount) \
    X(boughtRecommendPack, boughtrecommendpack) X(ignoredRecommendPack, ignoredrecommendpack) \
    X(boughtLimitedPacks, boughtlimitedpacks) X(serverTimeStartDailyPacks, servertimestartdailypacks) \
    X(localTimeStartDailyPacks, localtimestartdailypacks) X(localTimeLastDailyPacks, localtimelastdailypacks) \
    X(inventoryBoostItemTrialTime, inventoryboostitemtrialtime) X(gunSkinInfo, gunskininfo) \
    X(gunSkinData, gunskindata) X(usedGiftCode, usedgiftcode) X(inventoryOverHeat, inventoryoverheat) \
    X(abTestingInfo, abtestinginfo) X(getRewardsFriendsInfo, getrewardsfriendsinfo) \
    X(otherInviterList, otherinviterlist) X(gearInventory, gearinventory) X(gearEquiped, gearequiped) \
    X(recommendGunStatus, recommendgunstatus) X(getDroneFromLootBox, getdronefromlootbox) \
    X(getGunFromLootBox, getgunfromlootbox) X(LootBoxSlots, lootboxslots) X(AP, ap)
// clang-format on

namespace game::peers {

using peer::Element;
using Elements = google::protobuf::RepeatedPtrField<Element>;

// Whatever passes here is stored as a 64-bit integer and cast back on reading, so bools and enums
// need no branch of their own.
template <class T>
concept Number = std::is_arithmetic_v<T> || std::is_enum_v<T>;

// One listing serves both directions: `PutValue` passes a constant box, `TakeValue` one to be
// filled. The order of the lines is the order of the stored numbers, so swapping two of them makes
// older records read wrongly. The callbacks in this header ignore the key.
void ListParts(RecordOf<LootBoxData> auto& box, auto&& it) {
    it(box.boxId, NoKey);
    it(box.time, NoKey);
    it(box.state, NoKey);
    it(box.canReduceTime, NoKey);
}

// The braced list compiles only while the four members share one type. The checkpoint is passed on
// its own, so its type may differ.
void ListParts(RecordOf<ActionPoint> auto& pool, auto&& it) {
    for (auto* number : {&pool.typeAP, &pool.curAP, &pool.maxAP, &pool.rechargeTime}) it(*number, NoKey);
    it(pool._checkpointLastRecharge, NoKey);
}

// Either the type brings a listing of its parts already, or it is one of the two listed above.
// Another type that gets a `ListParts` here must be named here too, or it falls through to the
// branches for maps and lists.
template <class T>
concept Record = HasParts<T> || RecordOf<T, LootBoxData, ActionPoint>;

// Declared ahead because the two depend on each other: `PutValue` calls this for a map within a
// map, and its definition calls `PutValue` for each entry.
template <class Key, class T>
void Put(const OrderedMap<Key, T>& map, Elements& elements);
// Ahead of `TakeValue` for the same reason.
template <class Key, class T>
void Take(OrderedMap<Key, T>& map, const Elements& elements);

// Picks the fields of the element by type, at compile time; the first branch that fits is the only
// one compiled. The order matters: a string also has `begin` and `end`, so without its own branch
// it would end up in the last one as a list of character codes.
template <class T>
void PutValue(const T& value, Element& element) {
    if constexpr (Number<T>) {
        element.set_value(static_cast<std::int64_t>(value));
    } else if constexpr (std::same_as<T, std::string>) {
        element.set_text(value);
    } else if constexpr (std::same_as<T, InfoGun>) {
        // The id and the levels share one element. The id takes `value`, which leaves the other
        // fields to the levels.
        element.set_value(value.gun_id);
        PutValue(value.part_levels, element);
    } else if constexpr (Record<T>) {
        // Numbers are appended to `parts` in the order of the listing, and other parts go wherever
        // their type sends them. For a listing of number, string, number, `parts` holds two
        // entries and the string sits in `text`. An element has a single `text`, so a second
        // string in one record would replace the first.
        ListParts(value, [&]<class Part>(const Part& part, int) {
            if constexpr (Number<Part>)
                element.add_parts(static_cast<std::int64_t>(part));
            else
                PutValue(part, element);
        });
    } else if constexpr (requires { value.Keys(); }) {
        // A type counts as a map if it has `Keys()`. Its entries become elements of their own
        // below this one.
        Put(value, *element.mutable_inner());
    } else {
        // What is left is taken to be a list of numbers, and is appended whole.
        element.mutable_parts()->Add(value.begin(), value.end());
    }
}

// The mirror of `PutValue`: the branches have the same conditions in the same order, so a change
// to one side needs the same change on the other. The value is filled in place, and the caller
// provides it already constructed.
template <class T>
void TakeValue(T& value, const Element& element) {
    // Index of the next unread entry of `parts`. It lives outside the callback so that it keeps
    // counting from one part of a record to the next.
    int next = 0;
    if constexpr (Number<T>) {
        value = static_cast<T>(element.value());
    } else if constexpr (std::same_as<T, std::string>) {
        value = element.text();
    } else if constexpr (std::same_as<T, InfoGun>) {
        value.gun_id = static_cast<int>(element.value());
        TakeValue(value.part_levels, element);
    } else if constexpr (Record<T>) {
        // Only numbers move `next` on, just as only they were added to `parts`. For number,
        // string, number the numbers come from entries 0 and 1, although the second is the third
        // part listed.
        ListParts(value, [&]<class Part>(Part& part, int) {
            if constexpr (Number<Part>)
                part = static_cast<Part>(element.parts(next++));
            else
                TakeValue(part, element);
        });
    } else if constexpr (requires { value.Keys(); }) {
        Take(value, element.inner());
    } else {
        // A vector takes the stored length. A fixed array has no `resize` and keeps its own, so
        // the element must hold at least as many numbers as the array has places.
        if constexpr (requires { value.resize(0); }) value.resize(static_cast<std::size_t>(element.parts_size()));
        for (int& number : value) number = static_cast<int>(element.parts(next++));
    }
}

// Entries are added in the order in which the map is walked, and reading inserts them in that
// order again.
template <class Key, class T>
void Put(const OrderedMap<Key, T>& map, Elements& elements) {
    for (const auto& [key, value] : map) {
        Element& element = *elements.Add();
        // An element has two places for a key: `key` for numbers and enums, `name` for strings.
        // The type of the key decides, here and in `Take`, so no mark is stored to tell them
        // apart.
        if constexpr (Number<Key>)
            element.set_key(static_cast<int>(key));
        else
            element.set_name(key);
        PutValue(value, element);
    }
}

template <class Key, class T>
void Take(OrderedMap<Key, T>& map, const Elements& elements) {
    // Skins start from the defaults, and the record is laid over them: with defaults for A and B
    // and a record that holds only B, A keeps its default. Any other map is emptied, so a key that
    // the record lacks is gone afterwards.
    if constexpr (std::same_as<T, SkinData>)
        map = ZSystem::InitDefaultGunSkin();
    else
        map.Clear();
    // Indexing the map creates a missing entry, which is then filled in place. If a key occurs
    // twice, a plain number ends up with the later value.
    for (const Element& element : elements) {
        if constexpr (Number<Key>)
            TakeValue(map[static_cast<Key>(element.key())], element);
        else
            TakeValue(map[element.name()], element);
    }
}

// The optional must hold a map, since it is dereferenced without a test.
template <class T>
void Put(const std::optional<T>& map, Elements& elements) {
    Put(*map, elements);
}

// `emplace` discards the previous map and puts in a fresh one, which the overload for maps then
// fills. Afterwards the optional holds a map even if there were no elements.
template <class T>
void Take(std::optional<T>& map, const Elements& elements) {
    Take(map.emplace(), elements);
}

template <class T>
void Put(const std::deque<T>& list, Elements& elements) {
    for (const T& record : list) PutValue(record, *elements.Add());
}

// The list is replaced, not extended. `emplace_back` returns the new record, so it is filled where
// it stands.
template <class T>
void Take(std::deque<T>& list, const Elements& elements) {
    list.clear();
    for (const Element& element : elements) TakeValue(list.emplace_back(), element);
}

// No slot number is stored: the place among the elements is the number of the slot. That is why
// each slot writes an element, without skipping any.
inline void Put(const UserData::BoxSlots& slots, Elements& elements) {
    for (const auto& box : slots) PutValue(box.value(), *elements.Add());
}

// The iterator moves along with the elements, so there may be no more of them than slots. If there
// are fewer, the remaining slots keep what they had.
inline void Take(UserData::BoxSlots& slots, const Elements& elements) {
    auto slot = slots.begin();
    for (const Element& element : elements) TakeValue(slot++->emplace(), element);
}

// Serves vectors and arrays. Maps, optionals, deques and box slots have more specialised
// overloads, which the compiler prefers.
void Put(const auto& list, auto& repeated) { repeated.Add(list.begin(), list.end()); }

// Whatever the list held before is dropped.
template <class T>
void Take(std::vector<T>& list, const auto& repeated) {
    list.assign(repeated.begin(), repeated.end());
}

// Copies from the front without checking the length: the record may hold at most `Size` values,
// and with fewer the rest of the array stays as it was.
template <class T, std::size_t Size>
void Take(std::array<T, Size>& list, const auto& repeated) {
    std::copy(repeated.begin(), repeated.end(), list.begin());
}

// The arena owns the message and everything allocated below it, and frees it all at once on
// return. Nothing is deleted by hand, and the returned string is independent of it.
inline std::string Write(const UserData& profile) {
    google::protobuf::Arena arena;
    peer::Profile& message = *google::protobuf::Arena::CreateMessage<peer::Profile>(&arena);
#define PUT_VALUE(field, name) message.set_##name(profile.field);
#define PUT_COLLECTION(field, name) Put(profile.field, *message.mutable_##name());
#define PUT_BESIDE(field, name) message.set_##name(beside.field);
    // Gathered from the running hub and not from the argument, so `profile` should be that hub's
    // own for the two halves to belong together. `PUT_BESIDE` relies on the name `beside`.
    const BesideProfile beside = BesideProfile::Gather(*ZSystem::instance());
    // An entry such as `X(gameMoney, gamemoney)` turns into
    // `message.set_gamemoney(profile.gameMoney);`. As the first name is only pasted after
    // `profile.`, it may also be a path, as with `friendlist.strInvitedList`.
    PEER_BESIDE(PUT_BESIDE)
    PEER_VALUES(PUT_VALUE)
    PEER_COLLECTIONS(PUT_COLLECTION)
    message.add_texts(UserData::RegionDataToString(profile.regionStoreDatas));
    // Must stay the second text: `Read` looks for the regions at index 0 and for this at index 1.
    message.add_texts(profile.MiniEventDataToString());
    // From here on come fields that need a conversion or an unwrapping, which the tables cannot
    // express.
    message.set_languse(static_cast<int>(profile.langUse));
    message.set_recommendguninfo(profile.recommendGunInfo.value().ToStringData());
    message.set_lazyeventcdnsuffix(profile.lazyEventCDNSuffix.value());
    return message.SerializeAsString();
}

// Fills `profile` and `beside` in place. Maps of skins, short arrays and box slots can keep part
// of what `profile` held, so the result may depend on what is passed in.
inline bool Read(const std::string& bytes, UserData& profile, BesideProfile& beside) {
    google::protobuf::Arena arena;
    peer::Profile& message = *google::protobuf::Arena::CreateMessage<peer::Profile>(&arena);
    // Bytes that do not parse are refused before either output is touched.
    if (!message.ParseFromString(bytes)) return false;
#define TAKE_VALUE(field, name) profile.field = message.name();
#define TAKE_COLLECTION(field, name) Take(profile.field, message.name());
#define TAKE_BESIDE(field, name) beside.field = message.name();
    // Plain fields are assigned whether or not the bytes contained them; a missing one reads as
    // the default of its type and replaces the old value.
    PEER_BESIDE(TAKE_BESIDE)
    PEER_VALUES(TAKE_VALUE)
    PEER_COLLECTIONS(TAKE_COLLECTION)
    profile.regionStoreDatas = UserData::RegionDataFromString(message.texts(0));
    // Both texts are fetched by index, so the message must contain the two that `Write` adds.
    profile.MiniEventDataFromString(message.texts(1));
    profile.langUse = static_cast<Country_Use_Lang>(message.languse());
    profile.recommendGunInfo = RecommendGunInfo::FromStringData(message.recommendguninfo());
    profile.lazyEventCDNSuffix = message.lazyeventcdnsuffix();
    return true;
}

}  // namespace game::peers
