#include "game/offers/luck/GuiWatchVideo2.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/ui/Label.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZDefine.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/offers/luck/TextIds.hpp"
#include "game/profile/UserData.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/PopupController.hpp"
#include "game/ui/TextIds.hpp"

namespace game {
namespace {

constexpr auto OnWorldMap = AdsManager::MEDIATION_STATE::WORLDMAP;
constexpr auto RewardedVideo = AdsManager::MEDIATION_TYPE::REWARDED_VIDEO;

}  // namespace

void GuiWatchVideo2::Describe(ClassList<GuiWatchVideo2>& it) {
    FIELDS(_BaseDialog, groupYes, groupNo, LabelYes, LabelNo, LabelTittle, labelDis, rewards, boxes, groupIcon);
    METHODS(SetReward, OnBtnYes, OnBtnNo, OnBtnYesOnly, ClosePopup);
}

void GuiWatchVideo2::OnStart() {
    labelDis->SetText(ZUtil::GetString(TextId::VideoGiftOffer));
    LabelNo->SetText(ZUtil::GetString(TextId::NoVideo));
    // The claim display writes no title of its own, and may be the first to show.
    if (!boxes->IsActive()) LabelTittle->SetText(Upper(ZUtil::GetString(TextId::VideoGiftTitle)));
}

bool GuiWatchVideo2::IsLimitAdsInTime(AdsManager::MEDIATION_STATE state) const {
    using enum AdsManager::MEDIATION_STATE;
    if (state == SPIN || state == RESPAWN || state == WINGAME) return false;
    const bool isSpared = state == WORLDMAP && !AdsManager::IsFreeUser();
    return curNumAds < (isSpared ? ZDefine::MAX_ADS_WORLDMAP_LIMIT_INTIME_PAY_USER
                                 : ZDefine::MAX_ADS_WORLDMAP_LIMIT_INTIME_FREE_USER);
}

bool GuiWatchVideo2::CanOfferVideo() const {
    AdsManager& ads = *ZSystem::instance()->adsManager;
    return ads.IsMediationAvaiable(RewardedVideo, OnWorldMap) && ads.IsLimitAds(OnWorldMap) &&
           IsLimitAdsInTime(OnWorldMap);
}

void GuiWatchVideo2::WorldMapShow(Type type) {
    if (type != Type::ClaimAndWatch && !CanOfferVideo()) {
        if (isShowWorldMapOffer) Display(Type::Claim);
        return;
    }
    const Ref<ZSystem> hub = ZSystem::instance();
    const auto open = [this, type, watched = hub->userData->dicVideoAdsInfo.adsWorldMap, level = hub->level()] {
        Open(watched, type, level);
    };
    PopupController::Instance()->Push(On(this, open), POPUP_NAME::WATCHVIDEOADS, POPUP_TYPE::CONTROLLER,
                                      DISPLAY_TYPE::WORLDMAP);
}

void GuiWatchVideo2::Open(int videosWatched, Type type, int level) {
    holdsQueue = isShowWorldMapOffer = true;
    ++curNumAds;
    curReward = VideoGift::GetWorldMapGift(videosWatched, level);
    Display(type);
}

void GuiWatchVideo2::Display(Type type) {
    const bool isPicking = type == Type::ClaimAndWatch;
    _BaseDialog->SetOn(true);
    groupYes->SetOn(type == Type::Watch);
    groupNo->SetOn(type == Type::Claim);
    boxes->SetOn(isPicking);
    rewards->SetOn(!isPicking);
    for (const Ref<SceneObject> icon : groupIcon) icon->SetOn(false);
    if (type == Type::Claim) return EndVisit();

    LabelTittle->SetText(Upper(ZUtil::GetString(isPicking ? TextId::PickABox : TextId::VideoGiftTitle)));
    LabelYes->SetText(ZUtil::GetString(isPicking ? TextId::WatchAgain : TextId::WatchVideo));
    labelDis->Object().SetOn(!isPicking);
}

void GuiWatchVideo2::EndVisit() {
    isShowWorldMapOffer = false;
    curNumAds = 0;
}

void GuiWatchVideo2::Hide() {
    _BaseDialog->SetOn(false);
    if (std::exchange(holdsQueue, false)) PopupController::Instance()->Pop();
}

void GuiWatchVideo2::SetReward(Ref<SceneObject> box) {
    const std::optional<VideoGift> gift = std::exchange(curReward, std::nullopt);
    if (!gift) return;
    SceneObject& icon = *groupIcon.at(static_cast<std::size_t>(gift->kind));
    icon.SetPosition(box->Position());
    icon.SetOn(true);
    gift->Grant();

    groupYes->SetOn(CanOfferVideo());
    groupNo->SetOn(!groupYes->IsOn());
}

void GuiWatchVideo2::OnBtnYes() {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (!hub->isNetworkAvailable()) return ShowOkBox(ZUtil::GetString(TextId::NoNetwork));
    if (!hub->adsManager->Show(AdsManager::MediationStateToTag(OnWorldMap), RewardedVideo)) return;
    Hide();
    hub->adsManager->SetState(OnWorldMap);
}

void GuiWatchVideo2::OnBtnNo() {
    if (groupYes->IsOn() || groupNo->IsOn()) ClosePopup();
}

void GuiWatchVideo2::ClosePopup() {
    EndVisit();
    OnBtnYesOnly();
}

void GuiWatchVideo2::OnBtnYesOnly() {
    ++numShowWorldMapOffer;
    Hide();
}

void GuiWatchVideo2::GiveWorldMapFreeGold() {
    const int roll = Random::Shared().Below(100);
    ZSystem::instance()->AddPayMoney(roll < 70 ? 1 : roll < 90 ? 2 : 3);
}

}  // namespace game
