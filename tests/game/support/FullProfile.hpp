#pragma once

#include <type_traits>

#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/shop/mods/ModManager.hpp"

/// Every field of `UserData`, named apart from the game's own list, so that one which that list forgets is noticed.
// clang-format off
#define EVERY_PROFILE_FIELD(X) \
    X(_ggid) X(woid) X(udid) X(fbid) X(twid) X(aliasName) X(worldOpsEventCode) X(pvpEventCode) X(userType) \
    X(isLoginGoogle) X(isReqLoginFacebook) X(isSynchonized) X(langUse) X(countryCode) X(sessionId) X(newUserVersion) \
    X(firstStartTime) X(purchasedMoney) X(gameMoney) X(payMoney) X(pvpMedal) X(tapjoyMoney) X(isFirstPurchase) \
    X(isFirstIAPSession) X(numberOf100Pack) X(numberOf50Pack) X(lifeIAPCounter) X(moneyGameRewardLimit) X(level) \
    X(XP) X(level_pvp) X(XP_pvp) X(grenadesCount) X(aidKitCount) X(inventory) X(inventoryOverHeat) \
    X(unlockinventory) X(ammoInventory) X(equipedItems) X(equipedPVPItems) X(inventoryBoostItem) \
    X(inventoryBoostItemTrialTime) X(inventoryBoostItemTrialReason) X(inventoryBoostItemTimeOfPlay) X(eventItems) \
    X(gearInventory) X(gearEquiped) X(_guns) X(upgradeDeliveryTime) X(curArmor) X(armor) X(gunSkinInfo) \
    X(gunSkinData) X(listHandSkin) X(curHandSkin) X(modTradePoint) X(droneinbattle) X(recommendGunInfo) \
    X(recommendGunStatus) X(getDroneFromLootBox) X(getGunFromLootBox) X(curLevelBossMission) X(curIndexMission) \
    X(countBattleInit) X(listBattleWaitInit) X(dicMission) X(regionStoreDatas) X(CurMissionSniper) \
    X(dayHaveBonusMission) X(CutSceneMapPlayed) X(curStepStories) X(curDataUnlockObj) X(playBatleTime) \
    X(dataPreviewZombie) X(dataPreviewZombieTemp) X(isPlayedSpecOps1) X(isPlayedMainMission5) X(tutorialStep) \
    X(tutorialStep2) X(tutorialStep3) X(tutorialStep2Active) X(tutorialStep3Active) X(FirstTimeGunTrial) \
    X(TrialAK47) X(FirstTimeEndlessMission) X(FirstTimeChallengeMission) X(FirstTimeShowUnlockEndless) \
    X(FirstTimeShowUnlockGunTrial) X(FirstTimeLootBox) X(firstTimeDailyReward) X(idGunSale) X(idBoostSale) \
    X(timeSaleEnd) X(timeSaleBoostEnd) X(HaveTrialMissionInDay) X(MissionTriggerTrial) X(MissionTrialId) \
    X(GunTrialSkin) X(DateTriggerMission) X(RemainTimeOfPlayEndless) X(CurrentEndlessWave) \
    X(CurrentEndlessZombieKilled) X(CurrentBonusEndlessWave) X(CurrentBoxBonusEndlessWave) \
    X(TimeRefreshRewardEndless) X(TimeServerRefreshRewardEndless) X(EndlessGunUsed) X(EndlessGunUsed_v2) \
    X(challengeMode_playableCounter) X(challengeMode_timeRechargeMarker) X(challengeMode_missions) \
    X(challengeMode_curbattleCounter) X(challengeMode_curGunName) X(curTierRanking) X(isFinishPersonalTierRanking) \
    X(curWorldOpsDiff) X(curTierRanking_PvP) X(isFinishPersonalTierRanking_PvP) X(pvpPainPoint) X(listAchievedId) \
    X(currAchievementData) X(currAchievementActive) X(achievementLoopCount) X(levelQuestMission) X(currSkull) \
    X(questMissionData) X(skippedQuest) X(questReceivedStatus) X(questLoopCount) X(dailyQuestData) X(dailyQuestDay) \
    X(dailyQuestClaimedBigReward) X(dailyQuestNewFeature) X(eventQuestData) X(eventQuestClaimedBigReward) \
    X(eventQuestNewFeature) X(dataEvent) X(lazyEventTokens) X(SilverBoxOpened) X(GoldenBoxOpened) \
    X(isLazyEventPaidUser) X(havex2Token) X(hadGetLoginReward) X(skinPackListPurchased) X(claimRankRewardEvent2) \
    X(lazyEventFrankensteinScore) X(claimRewardFrankensteinEvent) X(frankensteinBattelId) X(lazyEventCDNSuffix) \
    X(wasDownloadedEventData) X(skipEventPopupToday) X(crossbowminieventdata) X(numOfFreeSpin) X(lastTimeFreeSpin) \
    X(remainFreeSpinTime) X(playFreeSpinTime) X(playGoldSpinTime) X(playFreeSpinCounter) X(playGoldSpinCounter) \
    X(curPromo_) X(curPromoRepeat_) X(lastTimeOpenPromoPack) X(lastTimeWaitPromoPack) X(lastTimeOpenSpecialCashPack) \
    X(curIdSpecialCashPackByGun) X(isShowingPromoPack) X(isShowingPromoPackIntro) X(watchedVideoCount) \
    X(boughtPromoPack) X(boughtMoneyCount) X(boughtRecommendPack) X(ignoredRecommendPack) X(boughtLimitedPacks) \
    X(serverTimeStartDailyPacks) X(localTimeStartDailyPacks) X(localTimeLastDailyPacks) \
    X(isBoughtCurrentSpeicalOfferPack1) X(isBoughtCurrentSpeicalOfferPack2) X(isBoughtCurrentSpeicalOfferForm2Pack1) \
    X(isBoughtCurrentSpeicalOfferForm2Pack2) X(piggyBank_PigLevel) X(piggyBank_CurStep) X(piggyBank_BuyingTime) \
    X(boughtPocketOfGold) X(LootBoxSlots) X(LootBoxSlots_NextFreeTime) X(AP) X(sensitivity) X(isEnableSoundBG) \
    X(isEnableSoundEffect) X(isAutoBuyAmmo) X(showDamageType) X(isUseNotification) X(isNotifyGunRepaired) \
    X(isNotifyPromoPack) X(isNotifyDailyQuest) X(isNotifyDaily) X(isNotifyEvent) X(DailyRecallRewardLevel) \
    X(isGet3DayOffReward) X(isGet7DayOffReward) X(isGet14DayOffReward) X(lastLocalTimePlaying) X(dayFirstGetGift) \
    X(countLastDayGift) X(usedGiftCode) X(isRate5OK) X(friendlist) X(isReceiveGoldLiked) X(isFirstInvited) \
    X(isReceiveGoldInvited) X(numPeopleInvited) X(dayGetFreeFB) X(IsGetRewards5FriendsFB) X(IsGetRewards10FriendsFB) \
    X(getRewardsFriendsInfo) X(numOfOtherFriend) X(otherInviterList) X(timePopupRemindFB) X(dicVideoAdsInfo) \
    X(isNewAdsWordMap) X(intersAmountOfDay) X(isTriggerBannerAdsStart) X(abTestingManager) \
    X(abTesting_ddsdk_user_id) X(abTestingInfo) X(skipTracking) X(isFeedBackSniper) X(highScoreAR) \
    X(firstTimePlayAR) X(countClickAR)
// clang-format on

namespace game {

/// Gives each field a value that no other has. Two fillers whose seeds differ by 1 agree in no field.
class ProfileFiller {
public:
    /// Maps and lists get `size` elements.
    explicit ProfileFiller(int seed, int size = 2) : next(1000 * seed), isOdd(seed % 2 != 0), count(size) {}

    /// Fills the hub's profile and the mods, and keeps to what the tables allow.
    void FillLive(ZSystem& hub) {
        UserData& profile = *hub.userData;
#define FILL_FIELD(name) Fill(profile.name);
        EVERY_PROFILE_FIELD(FILL_FIELD)
#undef FILL_FIELD
        profile.level_pvp = 1 + isOdd;
        profile.XP_pvp = 7 + isOdd;
        profile.curPromo_ = -int{isOdd};
        profile.EndlessGunUsed.Clear();
        profile.curStepStories.resize(4, 1);
        hub.InitDefaultBoost(profile.inventoryBoostItem);
        for (auto& [boost, stock] : profile.inventoryBoostItem) Fill(stock);
        hub.lastplayinglocaltime = profile.lastLocalTimePlaying;

        ModManager& mods = ModManager::Instance();
        mods.modSlots.at(0) = {SlotStatus::Equip, 0, Made<int>(), 2.3f, Made<std::int64_t>()};
        mods.modInventoryData = {{Made<int>(), 3.09f, false, 1}, {Made<int>(), 1, true, Made<int>()}};
    }

private:
    template <class T>
    T Made() {
        T value{};
        Fill(value);
        return value;
    }

    template <class... Fields>
    void FillAll(Fields&... fields) {
        (Fill(fields), ...);
    }

    void Fill(int& number) { number = ++next; }
    void Fill(std::uint8_t& number) { number = static_cast<std::uint8_t>(++next); }
    void Fill(std::int64_t& number) { number = 636'000'000'000'000'000 + ++next; }
    void Fill(float& number) { number = static_cast<float>(++next) + 0.5f; }
    void Fill(bool& flag) { flag = ((next++ % 2) != 0) != isOdd; }
    void Fill(std::string& text) { text = "é" + std::to_string(++next); }

    template <class E>
    requires std::is_enum_v<E>
    void Fill(E& value) { value = static_cast<E>(++next); }

    template <class T>
    void Fill(std::optional<T>& value) {
        Fill(value.emplace());
    }

    template <class T, std::size_t Size>
    void Fill(std::array<T, Size>& values) {
        for (T& value : values) Fill(value);
    }

    template <class List>
    requires requires(List list) { list.emplace_back(); }
    void Fill(List& list) {
        list.clear();
        for (int index = 0; index < count; ++index) Fill(list.emplace_back());
    }

    template <class Key, class T>
    void Fill(OrderedMap<Key, T>& map) {
        map.Clear();
        for (int index = 0; index < count; ++index) {
            const T value = Made<T>();
            if constexpr (std::is_same_v<T, InfoGun>)
                map.Set(value.gun_id, value);
            else if constexpr (std::is_same_v<T, MisssionInfo>)
                map.Set(value.idPosition, value);
            else
                map.Set(Made<Key>(), value);
        }
    }

    void Fill(OrderedMap<std::string, SkinData>& skins) {
        skins = ZSystem::InitDefaultGunSkin();
        for (auto& [picture, gun] : skins) FillAll(gun.CurrentIndex, gun.PartInfo);
    }

    // A pool that is full does not recharge, and so stays as it was filled.
    void Fill(std::deque<ActionPoint>& pools) {
        pools.clear();
        ZSystem::instance()->ApplyMissingTypeFromData();
        for (ActionPoint& pool : pools) FillAll(pool.maxAP, pool.curAP, pool._checkpointLastRecharge);
    }

    void Fill(InfoGun& it) { FillAll(it.gun_id, it.part_levels); }
    void Fill(InfoArmor& it) { FillAll(it.level, it.durability); }
    void Fill(MisssionInfo& it) {
        FillAll(it.battleInfoID, it.iconID, it.idPosition);
        it.RecheckID();
    }
    void Fill(LootBoxData& it) { FillAll(it.state, it.boxId, it.time, it.canReduceTime); }
    void Fill(LootBoxFreeTime& it) { FillAll(it.count, it.time); }
    void Fill(FacebookFriendList& it) { Fill(it.strInvitedList); }
    void Fill(RecommendGunInfo& it) { FillAll(it.id, it.gunId, it.priceType, it.offerRate1, it.offerRate2); }
    void Fill(RegionStoreData& it) {
        FillAll(it.region, it.done, it.curmainmisson, it.curspecialmission, it.curfarmmission);
    }
    void Fill(ABTestingManager& it) { it.allTestingAB.fill(ABTestingManager::ABTestingType(2 + isOdd)); }

    void Fill(MiniEventStoreData& it) {
        FillAll(it.token, it.ticket, it.buytime, it.haveplayminievent, it.rankclaimed, it.timenextfree);
    }

    void Fill(QuestData& it) {
        FillAll(it.questId, it.questType, it.counterObjective, it.currCounter, it.oldCounter, it.idObject,
                it.rewardPaymentMoney, it.rewarded, it.oneTimeOffer);
    }

    template <class Quest>
    requires requires(Quest quest) { quest.descriptionId; }
    void Fill(Quest& it) {
        FillAll(it.questType, it.descriptionId, it.objectId, it.counterObjective, it.curCounter, it.oldCounter,
                it.rewardMoney, it.rewardGold, it.difficulty, it.status);
    }

    void Fill(VideoAdsInfo& it) {
        FillAll(it.adsWorldMap, it.adsSpin, it.adsReSpawn, it.adsDoubReward, it.adsIncreateAP, it.adsIncreateWOAP,
                it.adsDoubReward_PvP, it.adsFreeGold, it.viewAdsCount);
    }

    int next;
    bool isOdd;
    int count;
};

}  // namespace game
