#include "game/tutorial/TutorialNodeOB.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/input/Device.hpp"
#include "engine/tween/WidgetTweenKinds.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "engine/ui/TouchArea.hpp"
#include "game/profile/UserData.hpp"
#include "game/tutorial/TutorialNode.hpp"
#include "game/tutorial/ZTutorialManager.hpp"

namespace game {
namespace {

constexpr float SecondsOfFinger = 4;

void PutPart(Ref<SceneObject> part, const Vec2& size, const Vec2& place) {
    part->SetLocalScale(Vec3(size, 1));
    part->SetLocalPosition(Vec3(place, 0));
}

}  // namespace

void TutorialNodeOB::Describe(ClassList<TutorialNodeOB>& it) {
    FIELDS(lbTip, lbTouchToContinue, spImange, goImange, spOverTop, spOverBot, spOverLef, spOverRig, btnNext, over);
    METHODS(NextClick, OnClick);
}

void TutorialNodeOB::Darken(const Rect& hole, const Vec2& narrower, float higher) {
    const Vec2 screen = Device::ScreenSize();
    const Vec2 centre = hole.Centre(), size = hole.Size();
    const float way = (size.y + 2 * screen.y) / 2;
    PutPart(spOverTop, 2.f * screen, {0, centre.y + way + higher});
    PutPart(spOverBot, 2.f * screen, {0, centre.y - way});
    PutPart(spOverLef, {screen.x - narrower.x, 2 * screen.y}, {centre.x - (size.x + screen.x) / 2, 0});
    PutPart(spOverRig, {2 * screen.x - narrower.y, 2 * screen.y}, {centre.x + (size.x + 2 * screen.x) / 2, 0});
}

void TutorialNodeOB::ShrinkFrame(const Vec2& scale, const Vec2& place) {
    const Ref<TweenScale> tween = over->Get<TweenScale>();
    if (!tween) return;
    over->SetLocalPosition(Vec3(place, 0));
    tween->to = Vec3(scale, 1);
    tween->Restart();
}

void TutorialNodeOB::AutoHideFinger() {
    constexpr int FirstStep = 1;
    if (Profile().tutorialStep != FirstStep) Run(HideFinger());
}

Routine TutorialNodeOB::HideFinger() {
    co_await RealSeconds(SecondsOfFinger);
    spImange->Object().SetOn(false);
}

void TutorialNodeOB::OnEnable() { spImange->Object().SetOn(true); }

void TutorialNodeOB::NextClick() {
    if (tuto) return tuto->EndShow();
    ZTutorialManager::Advance();
    Object().DestroyNow();
}

/// The dark area has been touched.
void TutorialNodeOB::OnClick() {
    if (tuto && lbTouchToContinue->Object().IsActive()) tuto->EndShow();
}

}  // namespace game
