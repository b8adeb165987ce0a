#include "game/tutorial/TutorialNode.hpp"

#include <cmath>
#include <utility>

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/input/Device.hpp"
#include "engine/tween/WidgetTweenKinds.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "engine/ui/TouchArea.hpp"
#include "game/battle/scene/AutoPlay.hpp"
#include "game/config/progress/ConfigTutorial.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/tutorial/TutorialDarkNode.hpp"
#include "game/tutorial/TutorialManager.hpp"
#include "game/tutorial/TutorialNodeOB.hpp"
#include "game/tutorial/ZTutorialManager.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

constexpr int SecondsToOffer = 3;
constexpr float TipDepth = -0.02f, FingerDepth = -0.01f;

/// How far the tip and the finger stand off, as multiples of half the way out of the control's middle.
Vec2 ReachOfTip(int step) { return step == 12 ? Vec2(1.2f, 2.4f) : Vec2(1.5f, 2); }
float ReachOfFinger(int step) { return step == 8 || step == 9 ? 1.4f : 2; }

/// Has a widget of its own size lie on this side of the middle, and gives its centre.
Vec2 LayBeside(Widget& widget, std::string_view side) {
    widget.SetPivot(TutorialDarkNode::SetPivot(side));
    widget.Object().SetLocalPosition({});
    widget.SetPivot(Pivot::Centre);
    return widget.Object().LocalPosition();
}

/// From the lower left corner, in pixels.
Vec2 PlaceAtEdge(std::string_view edges, const Vec2& size) {
    const auto way = [edges](std::string_view low, std::string_view high) {
        return Contains(edges, low) ? -1 : Contains(edges, high) ? 1 : 0;
    };
    const int x = way("L", "R"), y = way("B", "T");
    const int width = static_cast<int>(Device::ScreenSize().x), height = static_cast<int>(Device::ScreenSize().y);
    return Vec2(width / 2 + width * x / 2, height / 2 + height * y / 2) - size / 2.f * Vec2(x, y);
}

void HaveBotLookAgain() { ZSystem::instance()->autoPlay().CheckNewAction(); }

}  // namespace

void TutorialNode::Describe(ClassList<TutorialNode>& it) {
    FIELDS(idControl, targetCol, posZ);
    METHODS(OnPress, OnRelease, OnDrag);
}

// ---- Its track

int TutorialNode::StepOfTrack() const { return Profile().tutorialStep; }

void TutorialNode::Advance() { ZTutorialManager::Advance(); }

void TutorialNode::SetIsTutorialPlay(bool isPlaying) { *ZTutorialManager::isTutorialPlay = isPlaying; }

// ---- Showing

Routine TutorialNode::ShowMeDelay(Ref<TutorialNode> node, float seconds) {
    co_await Seconds(seconds);
    if (node) node->ShowMe();
}

void TutorialNode::ShowMe() {
    isShowing = true;
    if (myconfig->delay > 0) {
        ZSystem::instance()->RunRoutineOnHub(ShowMeDelay(this, std::exchange(myconfig->delay, std::uint8_t{0})));
        return;
    }
    if (!tutorialNodeOB) tutorialNodeOB = ZTutorialManager::CreateTutorialNodeOB();
    if (!tutorialNodeOB) return;

    SceneObject& object = *tutorialNodeOB;
    object.PutUnder(&GuiManager::instance()->_UIcamera->Object());
    object.SetLocalScale(1);
    object.name = "tutorialNodeOB " + ToText(idControl);
    object.SetPosition(Vec3(Vec2(Object().Position()), posZ));

    tutorialNodeUI = object.Get<TutorialNodeOB>();
    TutorialNodeOB& overlay = *tutorialNodeUI;
    overlay.tuto = this;
    ForgetEarlyUses();
    PointAtControl(overlay);
    if (!targetCol) targetCol = Get<TouchArea>();
    if (targetCol) Surround(overlay, targetCol->Area());
    if (myconfig->isPause == 1) PauseAllZombie();
    OfferToGoOn(overlay);
    SetIsTutorialPlay(true);
    HaveBotLookAgain();
}

void TutorialNode::PointAtControl(TutorialNodeOB& overlay) const {
    const TutorialConfig& row = *myconfig;
    Sprite& finger = *overlay.spImange;
    if (!row.image.empty()) finger.SetSpriteName(row.image);
    finger.SetAlpha(row.image.empty() ? 0 : 1);
    finger.NaturalSize();
    overlay.lbTip->SetText(row.stringTip);

    const Vec2 tip = LayBeside(*overlay.lbTip, row.sideText) * ReachOfTip(row.step);
    overlay.lbTip->Object().SetLocalPosition(Vec3(tip, TipDepth));
    const Vec2 way = LayBeside(finger, row.sideFinger) * ReachOfFinger(row.step);
    overlay.goImange->SetLocalPosition(Vec3(way, FingerDepth));
    // It points at the control.
    overlay.goImange->SetLocalEuler({0, 0, glm::degrees(std::atan2(way.x, -way.y))});
    finger.Object().SetLocalPosition({});
}

void TutorialNode::Surround(TutorialNodeOB& overlay, const Rect& hole) {
    overlay.Darken(hole);
    overlay.ShrinkFrame(TutorialNodeOB::FrameScaleFor(hole.Size()));
}

void TutorialNode::OfferToGoOn(TutorialNodeOB& overlay) {
    overlay.lbTouchToContinue->Object().SetOn(false);
    if (myconfig->isShowNext != 1) return;
    SceneObject& next = overlay.btnNext->Object();
    const Vec2 place = PlaceAtEdge(myconfig->sideBtnNext, overlay.btnNext->Area().Size());
    next.SetPosition(GuiManager::instance()->_UIcamera->ToWorld(Vec3(place, 0)));
    next.SetLocalPosition(Vec3(Vec2(next.LocalPosition()), TipDepth));
    overlay.lbTouchToContinue->Object().SetPosition(next.Position());
    overlay.AutoHideFinger();
    timeTouchCont = Clock::RealTime() + SecondsToOffer;
}

void TutorialNode::UpdateByTutorial() {
    if (!isShowing) return;
    if (myconfig->useCount > 0 && useCount >= myconfig->useCount && !isEnd) {
        isEnd = true;
        return EndShow();
    }
    if (tutorialNodeOB && myconfig->isShowNext == 1 && Clock::RealTime() > timeTouchCont)
        tutorialNodeUI->lbTouchToContinue->Object().SetOn(true);
}

void TutorialNode::EndShow() {
    ZTutorialManager::LockAllControl(true);
    Advance();
    isShowing = false;
    if (myconfig->isPause == 1) ResumeAllZombie();
    if (tutorialNodeOB) ZTutorialManager::FreeTutorialNodeOB(std::exchange(tutorialNodeOB, nullptr));
    DestroyNow();
}

// ---- The uses of its control

bool TutorialNode::HasReachedStep() const { return !myconfig || StepOfTrack() >= myconfig->step; }

void TutorialNode::OnClick() {
    if (HasReachedStep() && isShowing && !IsDragControl()) ++useCount;
}

void TutorialNode::OnDrag(Vec2 delta) {
    if (HasReachedStep() && isShowing && IsDragControl() && delta != Vec2()) ++useCount;
}

// ---- The zombies

void TutorialNode::PauseAllZombie() { TutorialManager::HoldZombies(true); }

void TutorialNode::ResumeAllZombie() { TutorialManager::HoldZombies(false); }

}  // namespace game
