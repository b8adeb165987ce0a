#include "game/hub/dev/FastPlay.hpp"

#include "engine/assets/Preferences.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Enum.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/services/Analytics.hpp"
#include "engine/ui/Sprite.hpp"
#include "engine/view/DeveloperPanel.hpp"
#include "game/battle/scene/AutoPlay.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/offers/ConfigRecommend.hpp"
#include "game/hub/DataPlayerDefault.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/loading/LoadingManager.hpp"
#include "game/loading/LoadingTipCotroller.hpp"
#include "game/loading/TransitionManager.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/online/BuildInfo.hpp"
#include "game/profile/UserData.hpp"
#include "game/services/NetworkInfos.hpp"
#include "game/services/ads/AdsManager.hpp"
#include "game/services/social/GameCenterMng.hpp"
#include "game/shop/boxes/LootBoxManager.hpp"

namespace game {
namespace {

struct Shortcut {
    const char* caption;
    void (FastPlay::*run)();
};

constexpr Shortcut Shortcuts[] = {
    {"Next language", &FastPlay::ChangeLanguage},
    {"Next loading tip", &FastPlay::ShowLoadingTip},
    {"Add XP", &FastPlay::RankUp},
    {"Sniper battle 1", &FastPlay::SniperMap},
    {"Sniper battle 2", &FastPlay::SniperMap2},
    {"Free boxes soon", &FastPlay::CheatTimeFreeChest},
    {"Interstitial", &FastPlay::RequestInterstitialAds},
    {"All ad networks", &FastPlay::ShowAllAdsNetWork},
    {"New day for ads", &FastPlay::ResetRecommendDays},
    {"Reset gold spins", &FastPlay::ResetCasinoGoldCost},
    {"Reset invitations", &FastPlay::ResetFriendInvite},
    {"Reset achievements", &FastPlay::ResetAchievement},
    {"Start again as a free player", &FastPlay::SetUserType},
    {"Clear all data", &FastPlay::ClearAllData},
    // Last, since their answers stand below the buttons.
    {"Payment history", &FastPlay::ShowPaymentHistory},
    {"A/B types", &FastPlay::ShowUserABType},
};

std::string DeviceAndBuildText(const ZSystem& hub) {
    std::string text = Fill("country:{0}\nuserID:{1}", hub.countryAutoDetect, Services::Get<Analytics>().UserId());
    for (const auto& [campaign, variant] : hub.userData->abTestingInfo) text += Fill("\n{0}:{1}", campaign, variant);
    return text + Fill("\nallCampaign:{0}\nCDN: {1}\nBUILD INFO{2}", *ZSystem::AllCampaignName,
                       NetworkInfos::CdnServer(), BuildInfo::ToString());
}

std::string StatisticsText(const ZSystem& hub) {
    using enum AdsManager::LIMITADS;
    const UserData& profile = *hub.userData;
    return Join({"INFO STAT", Fill("Session count: {0}", profile.sessionId),
                 Fill("Total time played : {0} min", hub.playingTimeInMin),
                 Fill("Purchase count : {0}", profile.lifeIAPCounter),
                 Fill("Total purchase value : {0} usd", profile.purchasedMoney),
                 Fill("AdsDoubleCash:{0}", profile.dicVideoAdsInfo.adsDoubReward),
                 Fill("IntersAmountOfSession:[{0}/{1}]", hub.adsManager->amountOfSession,
                      AdsManager::GetLimitAds(INTERS_ADS_AMOUNT_PER_SESSION)),
                 Fill("IntersAmountOfDay:[{0}/{1}]", hub.adsManager->amountOfDay,
                      AdsManager::GetLimitAds(INTERS_ADS_AMOUNT_PER_DAY)),
                 Fill("ViewAdsCount:{0}", profile.dicVideoAdsInfo.viewAdsCount)},
                "\n");
}

std::string PaymentsText(const UserData& profile) {
    OrderedMap<int, int> countsByCents;
    for (const int cents : profile.boughtMoneyCount) {
        const int* count = countsByCents.Find(cents);
        countsByCents.Set(cents, count ? *count + 1 : 1);
    }
    std::string text;
    for (const auto& [cents, count] : countsByCents) text += Fill("{0}$ X {1}\n", cents / 100.0, count);
    return text;
}

void ForgetPurchases(UserData& profile) {
    profile.SetCurPromo(
        ConfigManager::instance()->configRecommend_Starter()->GetFirstPromoIDByUserType(profile.userType));
    profile.SetCurPromoRepeat(0);
    profile.boughtPromoPack = profile.boughtMoneyCount = {};
    profile.boughtRecommendPack = profile.ignoredRecommendPack = {};
    profile.lastTimeOpenPromoPack = profile.lastTimeWaitPromoPack = Clock::Local().steps;
    profile.isShowingPromoPack = profile.isShowingPromoPackIntro = false;
    profile.purchasedMoney = 0;
}

void KeepOnlyFirstGuns(UserData& profile) {
    using Default = DataPlayerDefault;
    profile.inventory = profile.unlockinventory = profile.ammoInventory = {};
    for (const std::size_t position : {0u, 1u}) {
        const int gun = ConfigManager::instance()->configItem()->records.at(position)->idItem;
        profile.inventory.Set(gun, Default::Default_LevelGun);
        profile.unlockinventory.Set(gun, profile.level);
        profile.ammoInventory.Set(gun, Default::Default_Ammo);
    }
    profile.equipedItems = {{Default::Default_SlotEqui1, 1}, {Default::Default_SlotEqui2, -1}};
    profile.gunSkinData = ZSystem::InitDefaultGunSkin();
}

void TakeLastingBoosts(ZSystem& hub) {
    using enum BoostItems;
    for (const BoostItems boost : {NoLimitBullet, NeverReload, DoubleGold, NeverRepair}) {
        hub.userData->inventoryBoostItem.Set(boost, 0);
        hub.boostMonitor.NoteChange(boost, "D4", 0);
        hub.boostMonitor.Remove(boost, "FastPlay");
    }
}

}  // namespace

void FastPlay::Describe(ClassList<FastPlay>& it) { FIELDS(misID); }

int FastPlay::missionID() const {
    const int typed = ParseWhole(input).value_or(0);
    return typed != 0 ? typed : misID;
}

void FastPlay::OnStart() {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (!hub || !hub->isUseCheat) return;
    ShowHide();
    DeveloperPanel::Show("Cheats", On(this, &FastPlay::FillPanel));
}

void FastPlay::FillPanel(DeveloperPanel& panel) {
    if (panel.Button(areFunctionsShown ? "Hide Cheats" : "Show Cheats")) ShowHide();
    if (!areFunctionsShown) return;
    panel.TextField("Battle", input);
    panel.CheckBox("Gun trial", isGunTrial);
    panel.CheckBox("Test counters in achievements", isCheatAchievement);
    if (panel.Button(ZSystem::instance()->autoPlay().isAutoProcessMission ? "Auto-play: ON" : "Auto-play: OFF"))
        AutoPlayClick();
    for (const Shortcut& shortcut : Shortcuts) {
        if (panel.Button(shortcut.caption)) (this->*shortcut.run)();
    }
    for (const std::string* text : {&paymentHistory, &userABType, &infoStat, &starterPackType}) panel.Text(*text);
}

void FastPlay::AutoPlayClick() {
    AutoPlay& bot = ZSystem::instance()->autoPlay();
    bot.SetOn(!bot.isAutoProcessMission);
}

void FastPlay::ShowHide() {
    areFunctionsShown = !areFunctionsShown;
    starterPackType = DeviceAndBuildText(*ZSystem::instance());
    infoStat = StatisticsText(*ZSystem::instance());
}

void FastPlay::ShowUserABType() {
    const ABTestingManager& variants = Profile().abTestingManager;
    userABType = Fill("UserABType [ {0} ]; NRUType[{1}]", variants.GetPromotePackABType(),
                      NameOf(variants.VariantOf(ABTestingManager::ABTestingFunction::NRU_BALANCE_V1)));
}

void FastPlay::ShowPaymentHistory() {
    isShowPay = !isShowPay;
    paymentHistory = isShowPay ? PaymentsText(Profile()) : "";
}

void FastPlay::SetUserType() {
    constexpr int Level = 4;
    constexpr int FreePlayer = 0;
    const Ref<ZSystem> hub = ZSystem::instance();
    UserData& profile = *hub->userData;
    profile.level = profile.levelQuestMission = Level;
    hub->ChangeUserType(profile.userType, FreePlayer);
    ForgetPurchases(profile);
    KeepOnlyFirstGuns(profile);
    TakeLastingBoosts(*hub);
    ConfigManager::instance()->UnloadStarterPackConfig();
    ConfigManager::instance()->Init();
    hub->MarkChanged();
    hub->DoPreApplicationQuit();
}

void FastPlay::ChangeLanguage() {
    const Ref<ZSystem> hub = ZSystem::instance();
    const Country_Use_Lang present = hub->langUseByCountry();
    hub->ChangeLang(present >= Country_Use_Lang::TUR ? Country_Use_Lang::US
                                                     : Country_Use_Lang{static_cast<int>(present) + 1});
    hub->RefreshAllLabelInGuiManager();
    ControlMap2D::instance()->UpdateBgBtnFreeGold();
}

void FastPlay::ShowLoadingTip() {
    const Ref<ZSystem> hub = ZSystem::instance();
    hub->isClickPlay = true;
    if (hub->gameCurState() != GameState::GAME_STATE_MAP) return;

    const Ref<LoadingManager> loading = LoadingManager::instance();
    const std::vector<Ref<SceneObject>>& tips = loading->Object().Below<LoadingTipCotroller>(Which::Any)->tip;
    curLoadingTip = curLoadingTip + 1 < std::ssize(tips) ? curLoadingTip + 1 : NoTip;
    for (int index = 0; const Ref<SceneObject> tip : tips) tip->SetOn(index++ == curLoadingTip);

    const bool isShown = curLoadingTip != NoTip;
    loading->goTip->SetOn(isShown);
    loading->loadingCamera->SetOn(isShown);
    loading->transitionManage->fadingTexture->SetColour(isShown ? Colour{0, 0, 0, 1} : Colour{1, 1, 1, 0});
}

void FastPlay::RankUp() {
    const Ref<ZSystem> hub = ZSystem::instance();
    hub->SetXP(Add(hub->XP(), 2));
    hub->SpendXPOnLevels();
}

void FastPlay::ResetRecommendDays() { ZSystem::instance()->adsManager->ReSetNewDay(); }

void FastPlay::RequestInterstitialAds() {
    isAutoShowInterstitialAds = !isAutoShowInterstitialAds;
    if (isAutoShowInterstitialAds) ZSystem::instance()->adsManager->ShowStaticInterstitialAd("");
}

void FastPlay::ShowAllAdsNetWork() {
    const Ref<AdsManager> ads = ZSystem::instance()->adsManager;
    if (ads->isUsingIRS) {
        ads->Show("a", AdsManager::MEDIATION_TYPE::INTERSTITIAL);
    } else {
        ads->ShowAll();
    }
}

void FastPlay::ResetCasinoGoldCost() {
    const Ref<ZSystem> hub = ZSystem::instance();
    hub->userData->playGoldSpinTime = 0;
    hub->SaveChange();
}

void FastPlay::ResetFriendInvite() {
    const Ref<ZSystem> hub = ZSystem::instance();
    hub->userData->friendlist.strInvitedList.clear();
    hub->listToInviteByUniqueId.clear();
    hub->SaveGameLocal();
}

void FastPlay::ResetAchievement() { GameCenterMng::ResetAchievements(); }

void FastPlay::ClearAllData() {
    Preferences::Clear();
    Preferences::Save();
}

void FastPlay::PlaySniperBattle(int battleId) {
    input = ToText(battleId);
    const std::vector<int> marks = Profile().dicMission.Keys();
    ControlMap2D::instance()->BattleSniper(marks.empty() ? 0 : marks.back());
}

void FastPlay::CheatTimeFreeChest() {
    constexpr int LongestWaitSeconds = 300;
    for (auto& [boxId, free] : LootBoxManager::data().LootBoxSlots_NextFreeTime)
        free.time = std::min(free.time, LootBoxManager::CurrentTime() + LongestWaitSeconds);
}

}  // namespace game
