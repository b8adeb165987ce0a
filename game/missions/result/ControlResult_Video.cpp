#include "engine/tween/WidgetTweenKinds.hpp"
#include "engine/ui/Grid.hpp"
#include "engine/ui/Label.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/ConfigExtraReward.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/missions/result/ControlResult.hpp"
#include "game/missions/result/Granting.hpp"
#include "game/missions/result/ResultPopups.hpp"
#include "game/missions/result/Settlement.hpp"
#include "game/missions/result/TextIds.hpp"
#include "game/offers/RecommendPackMng.hpp"
#include "game/services/ads/AdsManager.hpp"
#include "game/services/ads/ExtraRewardUI.hpp"
#include "game/services/analytics/TrackingManager.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/SwitchIfAlive.hpp"
#include "game/ui/TextIds.hpp"

namespace game {
namespace {

// When the prompt to continue comes.
constexpr float PromptWithoutOffer = 2.5f;
constexpr float PromptWithoutVideo = 3.5f;
constexpr float PromptAfterVideoButton = 0.5f;

constexpr float SecondsBetweenTries = 0.1f;
constexpr float SecondsAfterVideo = 0.5f;

void CountWinForAds(AdsManager& ads, bool mayDouble) {
    const RegionMissionType type = ZSystem::instance()->regionManager().last_battle_type;
    ++ads.WinRowForItertisial;
    if (mayDouble && (type == RegionMissionType::Main || type == RegionMissionType::Farm)) ++ads.WinRowForDoubleCash;
}

/// None when the table leaves the offer to the screen's own button.
Row<ConfigExtraRewardRecord> OfferOfPopup() {
    const ConfigExtraReward& offers = *ConfigManager::instance()->configExtraReward();
    if (offers.begin() == offers.end()) return nullptr;
    const Row<ConfigExtraRewardRecord> first = *offers.begin();
    return first->ShowPopup ? first : nullptr;
}

}  // namespace

void ControlResult::AdsCheckAfterResult(bool dCash, float timewaitbtnvideo) {
    AdsManager& ads = *ZSystem::instance()->adsManager;
    ads.Fetch(AdsManager::MEDIATION_TYPE::INTERSTITIAL, AdsManager::MEDIATION_STATE::WORLDMAP);
    if (outcome->isWin) CountWinForAds(ads, dCash);

    const bool mayOffer = dCash && outcome->isWin;
    if (!mayOffer) *RecommendPackMng::isBattleWin = false;
    IsAdsDoubleCashAvailable = mayOffer && ads.HaveVideoForDoubelReward();
    if (IsAdsDoubleCashAvailable) {
        ads.WinRowForDoubleCash = 0;
        Run(ShowVideoBtn(timewaitbtnvideo));
        Run(ShowBtnQuit(timewaitbtnvideo + PromptAfterVideoButton));
    } else {
        Run(ShowBtnQuit(mayOffer ? PromptWithoutVideo : PromptWithoutOffer));
    }
}

Routine ControlResult::ShowVideoBtn(float seconds) {
    co_await Wait(seconds);
    while (IsPopupOverResult()) co_await RealSeconds(SecondsBetweenTries);

    const Row<Reward> cash = FindReward(outcome->paid, eTypeLuckyGift::GameMoney);
    if (!cash || isClosing) co_return;
    if (const Row<ConfigExtraRewardRecord> offer = OfferOfPopup()) {
        GuiManager::instance()->extraRewardUI()->Show(cash->number, offer->Multiphy, offer->TimeLeft, offer->NPCText,
                                                      On(this, &ControlResult::OnCloseClick),
                                                      On(this, &ControlResult::DoubleRewardClick));
    } else if (goBtnVideo) {
        lbx2Cash->SetText("x2 " + ZUtil::GetString(TextId::DoubledCash));
        goBtnVideo->SetOn(true);
        btnList->LayOut();
    }
}

void ControlResult::DoubleRewardClick() {
    IsWatchAdsDoubleCashes = true;
    TrackingManager::LogImpressedByAds(TrackingManager::IMPRESSADS_TYPE::DOUBLE_CASH,
                                       TrackingManager::IMPRESSADS_RESULT::WATCHED, TrackingManager::LogDashboard::ALL);
    const Ref<ZSystem> hub = ZSystem::instance();
    if (!hub->isNetworkAvailable()) return ShowOkBox(ZUtil::GetString(TextId::NoNetwork));
    if (hub->adsManager->Show(AdsManager::TAG_POST_VICTORY, AdsManager::MEDIATION_TYPE::REWARDED_VIDEO))
        hub->adsManager->SetState(AdsManager::MEDIATION_STATE::WINGAME);
}

void ControlResult::DoubleReward() {
    if (doubling != Doubling::None || !outcome || !outcome->isWin) return;
    doubling = Doubling::Owed;
    if (isClosing) return GiveAndDisplayForWatchingVideo();
    Run(GiveRewardForWatchingVideo(SecondsAfterVideo));
}

Routine ControlResult::GiveRewardForWatchingVideo(float seconds) {
    co_await Seconds(seconds);
    if (doubling == Doubling::Owed) GiveAndDisplayForWatchingVideo();
}

void ControlResult::GiveAndDisplayForWatchingVideo() {
    doubling = Doubling::Paid;
    for (std::size_t index = 0; index < outcome->paid.size(); ++index) {
        Reward& reward = outcome->paid[index];
        if (reward.typeGift != eTypeLuckyGift::GameMoney) continue;
        GrantReward(reward, outcome->kind);
        reward.number = Add(reward.number, reward.number);
        if (const Ref<SceneObject> item = listLuckyItem->Child(static_cast<int>(index)))
            item->Get<TweenScale>()->Restart();
    }
    ZSystem::instance()->SaveChange();

    SwitchIfAlive(goBtnVideo, false);
    btnList->LayOut();
    ShowTotalAmounts();
}

}  // namespace game
