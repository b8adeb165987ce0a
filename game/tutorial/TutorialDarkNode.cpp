#include "game/tutorial/TutorialDarkNode.hpp"

#include <algorithm>
#include <array>

#include "engine/core/ClassList.hpp"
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
constexpr float ArrowGap = 14;  ///< from the control to the arrow, which moves within it

struct Side {
    std::string_view name;
    Pivot pivot;
};

constexpr std::array Sides{Side{"T", Pivot::Bottom},    Side{"R", Pivot::Left},        Side{"B", Pivot::Top},
                           Side{"L", Pivot::Right},     Side{"TR", Pivot::BottomLeft}, Side{"BR", Pivot::TopLeft},
                           Side{"BL", Pivot::TopRight}, Side{"TL", Pivot::BottomRight}};

void PutSide(Ref<Widget> side, const Vec2& size, const Vec2& place) {
    side->SetSize(size);
    side->Object().SetLocalPosition({place, 0});
}

Row<TutorialEffectConfig> EffectOf(std::string_view controlId) {
    return ConfigManager::instance()->configTutorialEffect()->GetConfigByStoryID(controlId);
}

}  // namespace

void TutorialDarkNode::Describe(ClassList<TutorialDarkNode>& it) {
    FIELDS(allCollider, spOverTop, spOverBot, spOverLef, spOverRig, lbTip, bgTip, goImage, spImage, tutoEff);
}

Pivot TutorialDarkNode::SetPivot(std::string_view side) {
    const auto found = std::ranges::find(Sides, side, &Side::name);
    return found == Sides.end() ? Pivot::Centre : found->pivot;
}

void TutorialDarkNode::ShowAnimTranferent(Ref<TouchArea> box) {
    target = box;
    if (target) Arrange();
}

void TutorialDarkNode::TouchScreen(Ref<TouchArea> /*box*/) { allCollider->SetOn(true); }

void TutorialDarkNode::ResetTouchScreen() {
    target = nullptr;
    allCollider->SetOn(false);
}

void TutorialDarkNode::HideTipInfo() {
    lbTip->Object().SetOn(false);
    goImage->SetOn(false);
    tutoEff->Object().SetOn(false);
}

void TutorialDarkNode::OnLateFrame() {
    if (!target) return;
    const bool isInTheWay = !target->CanBePressed();
    Get<Panel>()->SetOn(!isInTheWay);
    if (!isInTheWay) Arrange();
}

void TutorialDarkNode::Arrange() {
    const Rect control = BoundsIn(&*Object().Parent(), target->Object(), target->Area());
    Object().SetLocalPosition({control.Centre(), 0});
    holeSize = control.Size();

    const Vec2 screen = UiRoot::Screen().Size();
    const Vec2 way = holeSize / 2.f + screen;
    PutSide(spOverTop, screen * 2.f, {0, way.y});
    PutSide(spOverBot, screen * 2.f, {0, -way.y});
    PutSide(spOverLef, {screen.x * 2, holeSize.y}, {-way.x, 0});
    PutSide(spOverRig, {screen.x * 2, holeSize.y}, {way.x, 0});
    PlaceArrow();
}

void TutorialDarkNode::PlaceArrow() {
    const Vec2 side = Vec2(0.5f) - SharesOf(arrowPivot);
    const Vec2 place = side * (holeSize + spImage->Size() + 2 * ArrowGap);
    const float turn = glm::degrees(std::atan2(place.x, -place.y));
    goImage->SetLocalPosition({place, 0});
    goImage->SetLocalEuler({0, 0, arrowPivot == Pivot::Centre ? 0 : turn});
}

void TutorialDarkNode::ShowTipInfo(const ConfigStoryLine& story, std::string_view controlId, Ref<TouchArea> /*box*/) {
    const Row<StoryLineConfig> step = story.GetConfigByIdControl(controlId);
    arrowPivot = SetPivot(step->sideFinger);
    goImage->SetOn(true);
    PlaceArrow();

    const bool hasTip = step->stringTipId != NoTip;
    lbTip->Object().SetOn(hasTip);
    if (!hasTip) return;
    lbTip->SetOverflow(Overflow::ResizeFreely);
    lbTip->SetText(ZUtil::GetString(step->stringTipId));
    lbTip->Object().SetLocalPosition({});
    UpdateLbInfo(controlId);
}

void TutorialDarkNode::UpdateLbInfo(std::string_view controlId) {
    if (lbTip->Width() >= LongestTip.x) {
        lbTip->SetOverflow(Overflow::ShrinkToFit);
        lbTip->SetSize(LongestTip);
    }
    bgTip->SetSize({lbTip->Width() + PlateMargin, PlateHeight});
    if (const Row<TutorialEffectConfig> effect = EffectOf(controlId))
        lbTip->Object().SetLocalPosition({effect->lbPosX, effect->lbPosY, 0});
}

void TutorialDarkNode::ShowEffectLine(std::string_view controlId) {
    const Row<TutorialEffectConfig> effect = EffectOf(controlId);
    const bool hasOutline = effect && effect->effWidth > 0;
    tutoEff->Object().SetOn(hasOutline);
    if (!hasOutline) return;
    constexpr int Corners = 4, SmoothPoints = 40;
    tutoEff->size = Vec3(effect->effSizeX, 1, effect->effizeY);
    tutoEff->step = effect->effType == 0 ? Corners : SmoothPoints;
    tutoEff->width = effect->effWidth;
    tutoEff->Object().SetLocalPosition({effect->effPosX, effect->effPosY, 0});
    tutoEff->Test = true;
}

}  // namespace game
