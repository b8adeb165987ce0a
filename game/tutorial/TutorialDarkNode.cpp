#include "game/tutorial/TutorialDarkNode.hpp"

#include <algorithm>
#include <array>
#include <numbers>

#include "engine/core/ClassList.hpp"
#include "engine/tween/WidgetTweenKinds.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Panel.hpp"
#include "engine/ui/Placement.hpp"
#include "engine/ui/TouchArea.hpp"
#include "engine/ui/UiRoot.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/progress/ConfigStoryLine.hpp"
#include "game/config/progress/ConfigTutorialEffect.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/ui/effects/SplineRenderer.hpp"

namespace game {
namespace {

constexpr int NoTip = -1;
constexpr Vec2 LongestTip{450, 36};
constexpr float PlateMargin = 30;
constexpr float PlateHeight = 60;
constexpr float ArrowGap = 14;  ///< on both sides of the arrow, which moves within it
constexpr float ScreenMargin = 8;

struct Side {
    std::string_view name;
    Pivot pivot;
};

constexpr std::array Sides{Side{"T", Pivot::Bottom},    Side{"R", Pivot::Left},        Side{"B", Pivot::Top},
                           Side{"L", Pivot::Right},     Side{"TR", Pivot::BottomLeft}, Side{"BR", Pivot::TopLeft},
                           Side{"BL", Pivot::TopRight}, Side{"TL", Pivot::BottomRight}};

/// From the middle to an edge or corner of a box, as shares of its sides. The arrow's pivot lies towards the control.
Vec2 WayTo(Pivot arrowPivot) { return Vec2(0.5f) - SharesOf(arrowPivot); }

/// The outline's corners when the table gives no size. A round one leads through them, and bulges between.
Vec2 OutlineRound(const Vec2& control, bool isRound) {
    constexpr float Gap = 8;
    return (control + 2 * Gap) / (isRound ? std::numbers::sqrt2_v<float> : 1);
}

void PutSide(Ref<Widget> side, const Vec2& size, const Vec2& place) {
    side->SetSize(size);
    side->Object().SetLocalPosition({place, 0});
}

bool IsHeld(const TouchArea& control) {
    const Ref<Button> button = control.Get<Button>();
    return button && button->GetState() == Button::State::Pressed;
}

Row<TutorialEffectConfig> EffectOf(std::string_view controlId) {
    return ConfigManager::instance()->configTutorialEffect()->GetConfigByStoryID(controlId);
}

}  // namespace

void TutorialDarkNode::Describe(ClassList<TutorialDarkNode>& it) {
    FIELDS(allCollider, spOverTop, spOverBot, spOverLef, spOverRig, roundHole, lbTip, bgTip, goImage, spImage, tutoEff);
}

Pivot TutorialDarkNode::SetPivot(std::string_view side) {
    const auto found = std::ranges::find(Sides, side, &Side::name);
    return found == Sides.end() ? Pivot::Centre : found->pivot;
}

void TutorialDarkNode::ShowAnimTranferent(Ref<TouchArea> box) {
    target = box;
    hole = {};
    SetOn(true);
    Get<TweenAlpha>()->Restart();
    Follow();
}

void TutorialDarkNode::TouchScreen(Ref<TouchArea> /*box*/) { allCollider->SetOn(true); }

void TutorialDarkNode::ResetTouchScreen() {
    allCollider->SetOn(false);
    SetOn(false);
}

void TutorialDarkNode::HideTipInfo() {
    lbTip->Object().SetOn(false);
    goImage->SetOn(false);
    tutoEff->Object().SetOn(false);
}

void TutorialDarkNode::Follow() {
    const bool isOfUse = target && target->CanBePressed();
    Get<Panel>()->SetOn(isOfUse);
    // A held button is smaller: the dark must not close in under a finger that is about to lift at its edge.
    if (isOfUse && (hole == Vec2() || !IsHeld(*target))) Arrange();
}

void TutorialDarkNode::Arrange() {
    const Rect control = BoundsIn(&*Object().Parent(), target->Object(), target->Area());
    Object().SetLocalPosition({control.Centre(), 0});
    hole = control.Size();
    // A screen may show the control smaller than it is.
    tutoEff->Object().SetLocalScale(hole.x / target->Area().Size().x);

    const Vec2 screen = UiRoot::Screen().Size();
    const Vec2 way = hole / 2.f + screen;
    PutSide(spOverTop, screen * 2.f, {0, way.y});
    PutSide(spOverBot, screen * 2.f, {0, -way.y});
    PutSide(spOverLef, {screen.x * 2, hole.y}, {-way.x, 0});
    PutSide(spOverRig, {screen.x * 2, hole.y}, {way.x, 0});
    roundHole->SetSize(hole);
    PlaceArrow();
    PlaceTip();
}

void TutorialDarkNode::PlaceArrow() {
    const Vec2 place = Beside({}, arrowPivot, ArrowRoom() / 2);
    goImage->SetLocalPosition({place, 0});
    goImage->SetLocalEuler({0, 0, place == Vec2() ? 0 : glm::degrees(std::atan2(place.x, -place.y))});
}

void TutorialDarkNode::PlaceTip() {
    const Vec2 plate = bgTip->Size();
    const Vec2 middle(Object().LocalPosition());
    const Vec2 reach = (UiRoot::Screen().Size() - plate) / 2.f - ScreenMargin;
    const auto onScreen = [&](const Vec2& place) { return glm::clamp(middle + place, -reach, reach) - middle; };

    Vec2 place = onScreen(tipPlace);
    if (tipPlace == Vec2()) {
        // Beyond the arrow; where the screen has no room for it there, above or below the control.
        for (const Pivot pivot : {arrowPivot, Pivot::Bottom, Pivot::Top}) {
            const Vec2 wanted = Beside(plate, pivot, ArrowRoom());
            place = onScreen(wanted);
            const float pushedBack = -glm::dot(place - wanted, WayTo(pivot));
            if (pivot != Pivot::Centre && pushedBack < 1) break;
        }
    }
    lbTip->Object().SetLocalPosition({place, 0});
}

Vec2 TutorialDarkNode::Beside(const Vec2& size, Pivot pivot, float distance) const {
    const Vec2 way = WayTo(pivot);
    return way == Vec2() ? way : way * (hole + size) + glm::normalize(way) * distance;
}

float TutorialDarkNode::ArrowRoom() const { return spImage->Height() + 2 * ArrowGap; }

void TutorialDarkNode::ShowTipInfo(const ConfigStoryLine& story, std::string_view controlId, Ref<TouchArea> /*box*/) {
    const Row<StoryLineConfig> step = story.GetConfigByIdControl(controlId);
    arrowPivot = SetPivot(step->sideFinger);
    PlaceArrow();
    goImage->SetOn(true);

    const bool hasTip = step->stringTipId != NoTip;
    if (hasTip) {
        lbTip->SetOverflow(Overflow::ResizeFreely);
        lbTip->SetText(ZUtil::GetString(step->stringTipId));
        UpdateLbInfo(controlId);
    }
    lbTip->Object().SetOn(hasTip);
}

void TutorialDarkNode::UpdateLbInfo(std::string_view controlId) {
    if (lbTip->Width() >= LongestTip.x) {
        lbTip->SetOverflow(Overflow::ShrinkToFit);
        lbTip->SetSize(LongestTip);
    }
    bgTip->SetSize({lbTip->Width() + PlateMargin, PlateHeight});
    const Row<TutorialEffectConfig> effect = EffectOf(controlId);
    tipPlace = effect ? Vec2(effect->lbPosX, effect->lbPosY) : Vec2();
    PlaceTip();
}

void TutorialDarkNode::ShowEffectLine(std::string_view controlId) {
    const Row<TutorialEffectConfig> effect = EffectOf(controlId);
    const bool hasOutline = target && effect && effect->effWidth > 0;
    const bool isRound = hasOutline && effect->effType != 0;
    roundHole->Object().SetOn(isRound);
    tutoEff->Object().SetOn(hasOutline);
    if (!hasOutline) return;

    constexpr int Corners = 4, SmoothPoints = 40;
    const Vec2 size(effect->effSizeX, effect->effizeY);
    const Vec2 drawn = size == Vec2() ? OutlineRound(target->Area().Size(), isRound) : size;
    tutoEff->size = {drawn.x, 1, drawn.y};
    tutoEff->step = isRound ? SmoothPoints : Corners;
    tutoEff->width = effect->effWidth;
    tutoEff->Test = true;
    tutoEff->Object().SetLocalPosition({effect->effPosX, effect->effPosY, 0});
}

}  // namespace game
