#include "game/quests/screens/GuiQuestItem.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/tween/WidgetTweenKinds.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/battle/effects/EffectPoolManager.hpp"
#include "game/battle/scene/AutoPlay.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/progress/ConfigQuest.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/DailyQuestManager.hpp"
#include "game/quests/QuestManager.hpp"
#include "game/quests/screens/GuiQuestEvent.hpp"
#include "game/quests/screens/GuiSkipQuestController.hpp"
#include "game/tutorial/ZTutorialManager.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {
namespace {

constexpr float LeastShownProgress = 0.001f;
constexpr float BoostIconScale = 0.6f;
constexpr float SlidWidth = 1000;
constexpr int TutorialStepOfQuests = 27;

// The tween groups of the template, below `groupOB2`.
constexpr int FlourishTweens = 10;
constexpr int BackInTweens = 12;
constexpr int BurstTweens = 13;
constexpr int SkullPathTween = 3000;
constexpr int SkullSizeTween = 3001;
constexpr int LastStepTweens = 3002;

constexpr float FirstSkullPath = 1;  ///< seconds
constexpr float FirstSkullStep = 0.5f;
constexpr float SkullStep = 0.25f;
constexpr float StalledAfter = 5;  ///< times the length of its step
constexpr float Never = std::numeric_limits<float>::max();

// The bullet holes that mark the skulls.
constexpr Vec3 HoleShift{0, -0.2f, 0};
constexpr float HoleRadius = 0.1f;
constexpr float HoleSeconds = 0.5f;
constexpr float SecondsBetweenHoles = 0.2f;

/// The first of a kind and group; the template must have it.
template <class Kind>
Kind& TweenOf(const SceneObject& parent, int group) {
    for (const Ref<Kind>& tween : parent.AllBelow<Kind>(Which::Any))
        if (tween->group == group) return *tween;
    throw std::logic_error(fmt::format("No tween of group {} below {}", group, parent.Path()));
}

float BounceInOut(float share) {
    if (share < 0.5f) return Eased(Easing::BounceIn, share * 2) / 2;
    return (1 + Eased(Easing::BounceOut, share * 2 - 1)) / 2;
}

void Say(const char* text) { ZMessageBox::instance()->Show(ZMessageType::Information, "information", text); }

}  // namespace

void GuiQuestItem::Describe(ClassList<GuiQuestItem>& it) {
    FIELDS(outTime, outTimeDelay1, outTimeDelay2, progressBar, progressBarCur, txtPayMoney, txtDesc, lbNumSkull,
           lbNumBoost, spBoost, goBoost, iconCheck, bkgFinish, finishGO, tipGO, groupOB1, groupOB2, skullSource,
           skullTarget1, skullTarget2, skullEffect1, skullEffect2, skullNumber);
    METHODS(CheckMyQuest, OnBtnSkipClick, ShowTip);
}

Row<QuestData> GuiQuestItem::ActiveQuest() const {
    return questRecord ? QuestManager::GetQuestData(questRecord->questId) : nullptr;
}

// ---- What it shows

void GuiQuestItem::ItemQShow(Ref<GuiQuestEvent> screen, int questId) {
    parentHandler = screen;
    RefreshInfo(questId);
}

void GuiQuestItem::RefreshInfo(int questId) {
    bkgFinish->SetOn(false);
    iconCheck->SetOn(false);
    finishGO->SetOn(true);
    questRecord = ConfigManager::instance()->configQuest()->GetQuest(questId);
    if (!questRecord) return;

    progressBarCur->SetValue(lastValue);
    std::string progress;
    if (const Row<QuestData> quest = ActiveQuest()) {
        ShowProgress(*quest);
        progress = fmt::format("({}/{})", quest->currCounter, quest->counterObjective);
    }
    txtDesc->SetText(QuestManager::DescriptionOf(*questRecord) + progress);
    ItemQuestUpdateReward();
    lbNumSkull->SetText(ToText(questRecord->skull));
    ShowExtraReward();
    tipGO->SetOn(parentHandler->InitInfoTip(*questRecord));
    skullEffect1->SetOn(false);
    skullEffect2->SetOn(false);
}

void GuiQuestItem::ShowProgress(const QuestData& quest) {
    progressBar->SetValue(static_cast<float>(quest.currCounter) / static_cast<float>(quest.counterObjective));
    lastValue = progressBar->GetValue();
    if (lastValue >= LeastShownProgress) return;
    lastValue = 0;
    progressBar->SetValue(0);
    progressBarCur->SetValue(0);
}

void GuiQuestItem::ShowExtraReward() {
    const bool hasOne = questRecord->idBoost != 0;
    goBoost->SetLocalScale(hasOne ? 1.f : 0.f);
    if (!hasOne) return;
    spBoost->SetSpriteName(questRecord->iconBoost);
    spBoost->NaturalSize();
    spBoost->Object().SetLocalScale(Vec3(BoostIconScale, BoostIconScale, 1));
    lbNumBoost->SetText(ToText(questRecord->numBoost));
}

void GuiQuestItem::ItemQuestUpdateReward() {
    if (const Row<QuestData> quest = ActiveQuest())
        txtPayMoney->SetText(ZUtil::GetStringFormatNum(quest->rewardPaymentMoney));
}

// ---- A complete quest is paid and leaves

void GuiQuestItem::CheckMyQuest2() {
    runningEffect = false;
    Tween::Kill(tweener);
    groupOB1->SetLocalPosition({});
    const Row<QuestData> quest = ActiveQuest();
    if (!quest || !QuestManager::IsComplete(*quest)) return;

    QuestManager::Pay(*questRecord);
    parentHandler->QuestPanelUpdateReward();
    ZSystem::instance()->CallQuestComplete();

    WidgetTween::RestartBelow(groupOB2, FlourishTweens);
    FlySkull(skullSource, skullTarget1, FirstSkullPath);
    GrowSkull(1, 2.5f, FirstSkullStep, &GuiQuestItem::MoveSkull1, STEP::MOVE_SKULL_1);
    runningEffect = true;
    bkgFinish->SetOn(true);
    iconCheck->SetOn(true);
    finishGO->SetOn(false);
    ShootHoles();
}

void GuiQuestItem::ShootHoles() {
    const Vec3 place = iconCheck->Position() + HoleShift;
    for (int i = 0; i < questRecord->skull; ++i) {
        const Ref<SceneObject> hole = EffectPoolManager::instance()->ShowHoldBullet(
            place, HoleRadius, HoleSeconds, static_cast<float>(i) * SecondsBetweenHoles);
        if (hole) hole->PutUnder(groupOB1);
    }
}

void GuiQuestItem::FlySkull(Ref<SceneObject> from, Ref<SceneObject> to, float seconds) {
    auto& path = TweenOf<TweenPosition>(*groupOB2, SkullPathTween);
    path.from = from->LocalPosition();
    path.to = to->LocalPosition();
    path.duration = seconds;
    path.Restart();
}

void GuiQuestItem::GrowSkull(float from, float to, float seconds, void (GuiQuestItem::*next)(), STEP step) {
    auto& size = TweenOf<TweenScale>(*groupOB2, SkullSizeTween);
    size.from = Vec3(from);
    size.to = Vec3(to);
    size.duration = seconds;
    size.finished.Clear();
    size.finished.Add(this, next);
    size.Restart();
    moveSkullStep = step;
    moveSkullStepTime = StalledAfter * seconds;
}

void GuiQuestItem::MoveSkull1() {
    skullEffect1->SetOn(true);
    GrowSkull(2.5f, 3.5f, SkullStep, &GuiQuestItem::MoveSkull2, STEP::MOVE_SKULL_2);
}

void GuiQuestItem::MoveSkull2() {
    skullNumber->SetOn(false);
    GrowSkull(3.5f, 2.5f, SkullStep, &GuiQuestItem::MoveSkull3, STEP::MOVE_SKULL_3);
}

void GuiQuestItem::MoveSkull3() {
    skullEffect1->SetOn(false);
    FlySkull(skullTarget1, skullTarget2, SkullStep);
    WidgetTween::RestartBelow(groupOB2, LastStepTweens);
    GrowSkull(2.5f, 1.5f, SkullStep, &GuiQuestItem::MoveOut, STEP::MOVE_SKULL_F);
}

/// A step of the flight whose tween was switched off goes on after a while.
void GuiQuestItem::OnFrame() {
    if (moveSkullStep == STEP::MOVE_SKULL_N) return;
    if (moveSkullStepTime > 0) {
        moveSkullStepTime -= Clock::FrameTime();
        return;
    }
    moveSkullStepTime = Never;
    auto& size = TweenOf<TweenScale>(*groupOB2, SkullSizeTween);
    if (!size.IsOn()) size.SetOn(true);
}

void GuiQuestItem::MoveOut() {
    moveSkullStep = STEP::MOVE_SKULL_N;
    moveSkullStepTime = Never;
    skullEffect2->SetOn(true);
    WidgetTween::RestartBelow(skullEffect2, BurstTweens);
    Slide(SlidWidth, useDelay, &GuiQuestItem::OnCompletedMoveOut);
    useDelay = outTimeDelay1;
    QuestManager::CreditSkulls(*questRecord);
    parentHandler->UpdateNumSkull();
}

void GuiQuestItem::Slide(float to, float delay, void (GuiQuestItem::*next)()) {
    const float from = groupOB1->LocalPosition().x;
    const auto place = [this, from, to](float share) {
        groupOB1->SetLocalPosition({from + (to - from) * BounceInOut(share), 0, 0});
    };
    tweener = Tween::Value(this, 0, 1, outTime, On(this, place),
                           {.easing = Easing::Linear, .delay = delay, .done = On(this, next)});
}

void GuiQuestItem::OnCompletedMoveOut() {
    progressBar->SetValue(0);
    if (const Row<QuestRecord> next = ZSystem::instance()->questManager->ReceiveQuest(*questRecord))
        RefreshInfo(next->questId);
    Slide(0, 0, &GuiQuestItem::OnCompletedMoveIn);
}

void GuiQuestItem::OnCompletedMoveIn() {
    skullNumber->SetOn(true);
    for (const Ref<WidgetTween> tween : groupOB2->AllBelow<WidgetTween>(Which::Any)) tween->Kill();
    WidgetTween::RestartBelow(groupOB2, BackInTweens);
    runningEffect = false;
    ZSystem& hub = *ZSystem::instance();
    hub.CallQuestComplete();
    DailyQuestManager::Counter(DailyQuestType::CompleteAnyMission);
    if (hub.userData->tutorialStep == TutorialStepOfQuests) ZTutorialManager::AddTutoAssistShow(TutorialStepOfQuests);
    hub.autoPlay().CheckNewAction();
}

// ---- Its buttons

bool GuiQuestItem::IsBusy() const { return parentHandler->RunningEffect() || ZTutorialManager::IsRunning(); }

void GuiQuestItem::OnBtnSkipClick() {
    if (IsBusy()) return;
    if (ZSystem::instance()->isMaxRank) return Say("You are at max rank. More rank coming soon.");
    const Row<QuestData> quest = ActiveQuest();
    if (!quest) return;
    if (QuestManager::IsComplete(*quest)) return Say("This object was finished.");
    GuiManager::instance()->Show(GuiManager::instance()->guiSkipQuest, {quest->questId});
}

void GuiQuestItem::ShowTip() {
    if (!IsBusy()) parentHandler->ShowTip(*questRecord);
}

}  // namespace game
