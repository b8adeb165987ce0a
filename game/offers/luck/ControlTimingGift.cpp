#include "game/offers/luck/ControlTimingGift.hpp"

#include <algorithm>

#include "engine/assets/Resources.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/scene/Template.hpp"
#include "engine/tween/Tween.hpp"
#include "engine/tween/WidgetTween.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Grid.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Slider.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/hub/sound/SoundManager.hpp"
#include "game/offers/TGConst.hpp"
#include "game/offers/luck/ControlTimingGiftItem.hpp"
#include "game/offers/luck/FreeSpins.hpp"
#include "game/offers/luck/SpinPrizes.hpp"
#include "game/offers/luck/TextIds.hpp"
#include "game/offers/luck/TimingGiftController.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/DailyQuestManager.hpp"
#include "game/quests/QuestManager.hpp"
#include "game/services/ads/AdsManager.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/TextChangeEff.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {
namespace {

constexpr std::size_t CellsInView = 3;
constexpr float WidestJitter = 0.5f;
constexpr float ShortestJitterSeconds = 0.05f;

void PlaySpinSound() { SoundManager::instance()->PlayAudio2D(EffectID::Spin); }

void FloatNextAmountFrom(const SceneObject& source) {
    *TextChangeEff::isShowAtPos = true;
    *TextChangeEff::posShow = source.ToWorld({40, 0, 0});
}

}  // namespace

void ReelView::Describe(ClassList<ReelView>& it) {
    FIELDS(itemsPos, btnFreeSpin, btnGoldSpin, btnVideoSpin, labelFreeSpin, cost, labelVideoSpin, sprLight);
}

void ControlTimingGift::Describe(ClassList<ControlTimingGift>& it) {
    FIELDS(reels, curveStart, curveDown, curveEnd, processBar, NextFree_Timer, nextFreeTime);
    METHODS(OnExit, SetFreeSpin, SetGoldSpin, ClickSpinVideo);
}

// ---- Opening and closing

void ControlTimingGift::Init() {
    ShowProcess(0);
    InitAllItems();
}

void ControlTimingGift::InitAllItems() {
    const Ref<Template> cell = Resources::Get<Template>("Prefab/UI/TimingGiftItem");
    curPinItem.resize(reels.size());
    for (std::size_t reel = 0; reel < reels.size(); ++reel) {
        ReelView& view = reels[reel];
        const Rows<ConfigTGItemData> rows =
            ConfigManager::instance()->configTGItem()->GetAllItemOfSpin(static_cast<std::uint8_t>(reel));
        view.cost->SetText(ToText(TGConst::cost[reel]));
        if (rows.size() < CellsInView) {
            Log::Warning("Reel {} of the lucky spin has too few prizes", reel);
            continue;
        }
        curPinItem[reel].configItems = rows;
        curPinItem[reel].cellHeight = view.itemsPos->cellSize.y;
        for (std::size_t index = 0; index < rows.size() + CellsInView; ++index) {
            view.giftItems.push_back(Scenes::Copy(cell, view.itemsPos->Object())->Get<ControlTimingGiftItem>());
            view.giftItems.back()->SetDataView(*rows[index % rows.size()]);
        }
        view.itemsPos->LayOut();
    }
}

void ControlTimingGift::ShowTimingGift() {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (hub->subMapState() == SubMapState::MAP_STATE_NONE) hub->SetSubMapState(SubMapState::MAP_STATE_TIMINGGIFT);
    GuiManager::instance()->ShowShow(Object());
    Object().SetOn(true);
    CheckFreeSpin();
    CheckVideoSpin();
}

void ControlTimingGift::HideTimingGift() {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (hub->subMapState() == SubMapState::MAP_STATE_TIMINGGIFT) hub->SetSubMapState(SubMapState::MAP_STATE_NONE);
    GuiManager::instance()->HideHide(Object());
}

void ControlTimingGift::OnExit() {
    if (isSpinning()) return;
    ZSystem::instance()->SaveGame();
    HideTimingGift();
}

void ControlTimingGift::OnPause(bool paused) {
    if (paused) StopAllReels();
}

// ---- Starting a spin

bool ControlTimingGift::isSpinning() const { return std::ranges::any_of(curPinItem, &SpinItem::isActive); }

std::optional<std::size_t> ControlTimingGift::IdleReel(int reel) const {
    const auto index = static_cast<std::size_t>(reel);
    const SpinItem& wanted = curPinItem.at(index);
    return wanted.isActive() || wanted.nOfItems() == 0 ? std::nullopt : std::optional(index);
}

void ControlTimingGift::SetFreeSpin(int reel) {
    const std::optional<std::size_t> idle = IdleReel(reel);
    if (!idle) return;
    SetSpin(*idle, TGSpinType::Free);
    FreeSpins::Use(*idle);
}

void ControlTimingGift::SetGoldSpin(int reel) {
    const std::optional<std::size_t> idle = IdleReel(reel);
    if (!idle) return;
    const Ref<ZSystem> hub = ZSystem::instance();
    const int price = TGConst::cost[*idle];
    if (hub->payMoney() < price) return hub->ShowNotEnough(PriceType::PriceTypePay, price);

    FloatNextAmountFrom(reels[*idle].btnGoldSpin->Object());
    if (hub->AddPayMoney(-price)) SetSpin(*idle, TGSpinType::Gold);
}

void ControlTimingGift::ClickSpinVideo(int reel) {
    const std::optional<std::size_t> idle = IdleReel(reel);
    if (!idle) return;
    using enum AdsManager::MEDIATION_STATE;
    AdsManager& ads = *ZSystem::instance()->adsManager;
    itemCurrentVideo = *idle;
    SwitchVideoButtons(false);
    if (IsVideoAvailable()) {
        HasVideoSession = ads.Show(AdsManager::MediationStateToTag(SPIN), AdsManager::MEDIATION_TYPE::REWARDED_VIDEO);
        isRunVideoSpin = HasVideoSession;
        if (isRunVideoSpin) return ads.SetState(SPIN);
    }
    ZMessageBox::instance()->Show(ZMessageType::Information, "information", ZUtil::GetString(TextId::NoVideoNow));
    OfferVideoSpins(false);
}

void ControlTimingGift::SetVideoSpin() {
    if (curPinItem[itemCurrentVideo].isActive()) StopReel(itemCurrentVideo);
    SetSpin(itemCurrentVideo, TGSpinType::Ads);
    if (!IsActive()) StopAllReels();
}

void ControlTimingGift::SetSpin(std::size_t reel, TGSpinType type) {
    UserData& profile = Profile();
    int& earlierSpins = (type == TGSpinType::Gold ? profile.playGoldSpinCounter : profile.playFreeSpinCounter)[reel];
    SpinItem& spun = curPinItem[reel];
    spun.Begin(type, spun.DrawRow(type, earlierSpins == 0));
    earlierSpins = Add(earlierSpins, 1);
    QuestManager::Counter(QuestType::Draw);
    DailyQuestManager::Counter(DailyQuestType::PlayCasino);

    PlaySpinSound();
    SwitchVideoButtons(false);
    reels[reel].btnFreeSpin->SetOn(false);
    reels[reel].btnGoldSpin->SetOn(false);
    reels[reel].sprLight->SetOn(false);
    UpdateProcessBar();
}

// ---- Turning and stopping

void ControlTimingGift::OnFrame() {
    for (std::size_t reel = 0; reel < curPinItem.size(); ++reel)
        if (curPinItem[reel].isActive()) Spin(reel);
    CheckFreeSpin();
}

void ControlTimingGift::Spin(std::size_t reel) {
    SpinItem& turning = curPinItem[reel];
    const int onLine = turning.curItemID;
    const bool isOver = turning.Spin(Clock::FrameTime(), {curveStart, curveDown, curveEnd});
    reels[reel].itemsPos->Object().SetLocalPosition({0, turning.position, 0});
    if (isOver || turning.curItemID != onLine) PlaySpinSound();
    if (!isOver) return;

    StopReel(reel);
    CheckVideoSpin();
}

void ControlTimingGift::StopReel(std::size_t reel) {
    SpinItem& stopped = curPinItem[reel];
    ReelView& view = reels[reel];
    stopped.Stop();
    isRunVideoSpin = false;
    view.itemsPos->Object().SetLocalPosition({0, stopped.position, 0});

    const auto row = static_cast<std::size_t>(stopped.curItemID);
    ControlTimingGiftItem& won = *view.giftItems[row == 0 ? stopped.configItems.size() : row];
    FloatNextAmountFrom(won.Object());
    GiveSpinPrize(*stopped.configItems[row], stopped.spinType, reel);
    // Not before: a save would hold the price of a reel that still turns, but not its prize.
    if (!isSpinning()) ZSystem::instance()->SaveChange();

    if (!IsActive()) return;
    won.OnGettingItem();
    view.sprLight->SetOn(true);
    WidgetTween::RestartBelow(view.sprLight, 0);
}

void ControlTimingGift::StopAllReels() {
    if (!ZSystem::instance()) return;
    for (std::size_t reel = 0; reel < curPinItem.size(); ++reel)
        if (curPinItem[reel].isActive()) StopReel(reel);
}

void ControlTimingGift::ResetSpinPosition() {
    for (std::size_t reel = 0; reel < reels.size(); ++reel) {
        curPinItem[reel].position = 0;
        reels[reel].itemsPos->Object().SetLocalPosition(Vec3(0));
    }
}

// ---- The buttons and the countdown

void ControlTimingGift::CheckFreeSpin() {
    if (!isRunVideoSpin) FreeSpins::Refill();
    for (std::size_t reel = 0; reel < reels.size(); ++reel) ShowSpinButton(reel);

    NextFree_Timer->SetOn(ZSystem::instance()->IsNeedCheckFreeSpin());
    const int seconds = FreeSpins::SecondsUntilNext();
    if (std::exchange(currentRemainTime, seconds) != seconds) nextFreeTime->SetText(ZUtil::TimeToString(seconds));
}

void ControlTimingGift::ShowSpinButton(std::size_t reel) {
    ReelView& view = reels[reel];
    const int held = Profile().numOfFreeSpin[reel];
    if (std::exchange(view.shownFreeSpins, held) != held)
        view.labelFreeSpin->SetText(Fill("({0}/{1})", held, TGConst::maxFreeSpin[reel]));

    const bool isFree = FreeSpins::IsHeld(reel);
    view.btnFreeSpin->Object().SetOn(isFree);
    view.btnGoldSpin->Object().SetOn(!isFree);
    // The video takes the place of the button that is hidden: where the free spin was, one click too many costs nothing.
    // It does so as the reel starts, or gold would come to lie under a mouse that waits for the video.
    const Ref<Button> hidden = isFree ? view.btnGoldSpin : view.btnFreeSpin;
    view.btnVideoSpin->Object().SetLocalPosition(hidden->Object().LocalPosition());
    if (curPinItem[reel].isActive()) return;
    view.btnFreeSpin->SetOn(true);
    view.btnGoldSpin->SetOn(true);
}

bool ControlTimingGift::IsVideoAvailable() const {
    return HasVideoSession && ZSystem::instance()->adsManager->IsVideoAdsAvailable(
                                  AdsManager::MEDIATION_TYPE::REWARDED_VIDEO, AdsManager::MEDIATION_STATE::SPIN);
}

void ControlTimingGift::CheckVideoSpin() { OfferVideoSpins(IsVideoAvailable()); }

void ControlTimingGift::ComeBackFromVideo() {
    const Ref<GuiManager> screens = GuiManager::instance();
    const Ref<ControlTimingGift> wheel = screens ? screens->timingGiftController->controlTimingGift : nullptr;
    if (!wheel || wheel->isSpinning()) return;
    if (std::exchange(wheel->isRunVideoSpin, false)) wheel->CheckVideoSpin();
}

void ControlTimingGift::OfferVideoSpins(bool isOffered) {
    SwitchVideoButtons(isOffered);
    for (const ReelView& view : reels)
        view.labelVideoSpin->SetText(ZUtil::GetString(isOffered ? TextId::VideoSpin : TextId::NoVideo));
}

void ControlTimingGift::SwitchVideoButtons(bool on) {
    for (const ReelView& view : reels) view.btnVideoSpin->SetOn(on);
}

/// Sends the bars to another place nearby while a reel turns, and afterwards down to nothing.
void ControlTimingGift::UpdateProcessBar() {
    const bool isJittering = isSpinning();
    const float target = isJittering ? Clamp01(processBarVal + Random::Shared().Real(-WidestJitter, WidestJitter)) : 0;
    const float seconds = std::max(std::abs(target - processBarVal), ShortestJitterSeconds);
    Tween::Kill(processTweener);
    processTweener = Tween::Value(this, processBarVal, target, seconds, On(this, &ControlTimingGift::ShowProcess),
                                  {.done = isJittering ? On(this, &ControlTimingGift::UpdateProcessBar) : Handler<>()});
}

void ControlTimingGift::ShowProcess(float value) {
    processBarVal = value;
    for (const Ref<Slider> bar : processBar) bar->SetValue(value);
}

}  // namespace game
