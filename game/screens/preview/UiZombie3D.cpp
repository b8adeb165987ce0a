#include "game/screens/preview/UiZombie3D.hpp"

#include <algorithm>

#include "engine/assets/Resources.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/tween/WidgetTween.hpp"
#include "engine/ui/Label.hpp"
#include "game/battle/scene/AutoPlay.hpp"
#include "game/config/battle/BattleConfig.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/loading/LoadingManager.hpp"
#include "game/screens/preview/ZombiePreviewer.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/ManualScale.hpp"
#include "game/ui/SwitchIfAlive.hpp"
#include "game/ui/widgets/TweenTextMatrix.hpp"

namespace game {
namespace {

constexpr MissionType ModesWithoutPreview[] = {MissionType::Sniper, MissionType::CrossbowEventTrialTarget,
                                               MissionType::CrossbowEventTrialZombie,
                                               MissionType::CrossbowEventTrialBullseye};
constexpr float SecondsToPrompt = 0.5f;
constexpr float DegreesPerUnitDragged = 0.5f;
constexpr int BackTweens = 1;
constexpr int NextTweens = 2;

void MoveToHeight(SceneObject& object, float y) {
    object.SetLocalPosition({object.LocalPosition().x, y, object.LocalPosition().z});
}

}  // namespace

void UiZombie3D::Describe(ClassList<UiZombie3D>& it) {
    FIELDS(arrClipAni, arrClipAniAttack, pathPreviewer, isShow, goShowZB, posShow, titleBG, BG, goNext, goBack, info,
           nameZB, lbTouchToReady, tweenTextMatrix);
    METHODS(NextZB, BackZB, OnDrag, OnBtnOKClick, OnClick);
}

void UiZombie3D::FitToScreen() {
    const Ref<ManualScale> screen = GuiManager::instance()->manualScale;
    if (screen->isScale) {
        Object().SetLocalScale({0.8f, 0.8f, 1});
        BG->SetLocalScale({1, 1.3f, 1});
        MoveToHeight(*titleBG, 369.85f);
        MoveToHeight(nameZB->Object(), 333.4f);
        MoveToHeight(info->Object(), 248);
        MoveToHeight(lbTouchToReady->Object(), -335);
    }
    if (screen->isIphoneX) MoveToHeight(lbTouchToReady->Object(), -260);
}

// ---- Opening and closing

bool UiZombie3D::ModeHasPreview() {
    return std::ranges::count(ModesWithoutPreview, ZSystem::instance()->missiontype) == 0;
}

bool UiZombie3D::MayShow() const {
    const Ref<ZSystem> hub = ZSystem::instance();
    return isShow && ModeHasPreview() && hub->GetConfigByID(hub->GetCurMissionSelect().battleInfoID);
}

void UiZombie3D::Show(std::span<const PreviewZBInfo> zombies) {
    const Ref<ZSystem> hub = ZSystem::instance();
    hub->isOpenIntroNewZombie = true;
    SwitchIfAlive(hub->goGameLogo, false);
    Object().SetOn(true);
    if (MayShow()) MakePreviewers(zombies);
    if (listView.empty()) return Close();

    tweenTextMatrix->OnComplete = On(this, [this] { isCompleteTextEff = true; });
    FitToScreen();
    indexShow = 0;
    ShowZombie();
    hub->autoPlay().CheckNewAction();
}

void UiZombie3D::MakePreviewers(std::span<const PreviewZBInfo> zombies) {
    for (const PreviewZBInfo& zombie : zombies) {
        if (!ZombiePreviewer::HasModel(zombie.idZB)) continue;
        listView.push_back(Scenes::Copy(Resources::Get<Template>(pathPreviewer))->Get<ZombiePreviewer>());
        listView.back()->Setup(zombie, goShowZB, posShow);
    }
}

void UiZombie3D::Close() {
    LoadingManager::instance()->IsReadyPlay2();
    Hide();
}

void UiZombie3D::Hide() {
    for (const Ref<ZombiePreviewer> previewer : std::exchange(listView, {})) previewer->Object().DestroyNow();
    Object().SetOn(false);
    const Ref<ZSystem> hub = ZSystem::instance();
    SwitchIfAlive(hub->goGameLogo, true);
    hub->isOpenIntroNewZombie = false;
}

// ---- One zombie

void UiZombie3D::ShowZombie() {
    isCompleteTextEff = false;
    timeWait = SecondsToPrompt;
    ShowPrompt(false);
    goBack->SetLocalScale(indexShow > 0 ? 1.f : 0.f);
    goNext->SetLocalScale(indexShow + 1 < std::ssize(listView) ? 1.f : 0.f);
    listView[indexShow]->ShowModel(arrClipAni, arrClipAniAttack, info, nameZB);
    tweenTextMatrix->PlayEffText(false);
}

void UiZombie3D::ShowPrompt(bool isShown) {
    lbTouchToReady->SetText(isShown ? "TOUCH TO CONTINUE" : "");
    lbTouchToReady->Object().SetOn(isShown);
}

void UiZombie3D::OnFrame() {
    if (!isCompleteTextEff || timeWait <= 0) return;
    // Real time: a pause of the program stops game time, and nothing behind the loading screen would start it again.
    timeWait -= Clock::RealFrameTime();
    if (timeWait <= 0) ShowPrompt(true);
}

void UiZombie3D::NextZB() { Step(1, NextTweens); }

void UiZombie3D::BackZB() { Step(-1, BackTweens); }

void UiZombie3D::Step(int by, int tweenGroup) {
    if (const int next = indexShow + by; next >= 0 && next < std::ssize(listView)) {
        listView[std::exchange(indexShow, next)]->HideModel();
        ShowZombie();
    }
    WidgetTween::RestartBelow(Object(), tweenGroup);
}

void UiZombie3D::OnDrag(Vec2 delta) {
    if (!listView.empty()) listView[indexShow]->Rot(delta * DegreesPerUnitDragged);
}

void UiZombie3D::OnBtnOKClick() {
    if (timeWait > 0) return tweenTextMatrix->CompleteEff();
    Close();
}

}  // namespace game
