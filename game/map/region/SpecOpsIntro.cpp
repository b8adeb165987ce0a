#include "game/map/region/SpecOpsIntro.hpp"

#include "engine/assets/Image.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/tween/WidgetTweenKinds.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Picture.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/map/ConfigSpecOpsDetail.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/hub/sound/SoundManager.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/map/region/RegionMap.hpp"
#include "game/map/region/RegionPictures.hpp"
#include "game/map/region/TextIds.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/ManualScale.hpp"

namespace game {
namespace {

constexpr int SpecOpsPerRegion = 5;
constexpr float FocusX = 75;  ///< where the strip brings the badge that is meant
constexpr float GrownScale = 1.15f;

struct TweenTime {
    float seconds;
    float delay = 0;
};

template <class Kind>
Ref<WidgetTween> PlayTween(Ref<SceneObject> object, const auto& from, const auto& to, TweenTime time) {
    const Ref<Kind> tween = WidgetTween::Of<Kind>(object, time.seconds);
    tween->from = from;
    tween->to = to;
    tween->delay = time.delay;
    tween->Restart();
    return tween;
}

Ref<WidgetTween> Fade(Ref<SceneObject> object, float from, float to, TweenTime time) {
    return PlayTween<TweenAlpha>(object, from, to, time);
}

Ref<WidgetTween> Grow(Ref<SceneObject> object, float from, float to, TweenTime time) {
    return PlayTween<TweenScale>(object, Vec3(from), Vec3(to), time);
}

Ref<WidgetTween> Scroll(Ref<SceneObject> object, float fromX, float toX, TweenTime time) {
    return PlayTween<TweenPosition>(object, Vec3(fromX, 0, 0), Vec3(toX, 0, 0), time);
}

void ShowBadge(Sprite& picture, SceneObject& placeholder, Ref<Atlas> badges, int mission) {
    picture.SetAtlas(badges);
    picture.SetSpriteName(badges ? fmt::format("SpecOps{}", mission) : "");
    placeholder.SetOn(!badges);
}

Row<SpecOpsDetailConfig> BriefingOf(int region, int mission) {
    return ConfigManager::instance()->configSpecOpsDetail()->GetConfigById(region, mission);
}

}  // namespace

void SpecOpsIntro::Describe(ClassList<SpecOpsIntro>& it) {
    FIELDS(itemsize, timemovenextitem, timetweenspecdetail, timeinfoappear, regionBG, listspecops, specOps,
           lbSpecOpsMissionIds, goChecks, goNones, specOpsDetail, lbSpecOpsDetailMissionId, lbSpecOpsInfo,
           goSpecOpsDone, goSpecOpsNone, btnnext, lbNext, Dialog, soi_Dialog, textdialog);
    METHODS(StartSpecOps);
}

void SpecOpsIntro::OnEnable() {
    if (GuiManager::instance()->manualScale->isScale)
        ManualScale::SetUpButton(soi_Dialog, 0.85f, soi_Dialog->LocalPosition().x, -45);
}

void SpecOpsIntro::Open(SpecOpsIntroState newState) {
    GuiManager::instance()->ShowShow(Object());
    ZSystem::instance()->SetSubMapState(SubMapState::MAP_STATE_SPECOPS_INTRO);
    Dialog->SetOn(false);
    btnnext->SetOn(false);
    state = newState;
}

/// Only the intro's button starts a battle. After a win it leads back to the map.
void SpecOpsIntro::ShowNextButton() {
    lbNext->SetText(ZUtil::GetString(state == SpecOpsIntroState::Start ? "Move out" : "Continue"));
    btnnext->SetOn(true);
}

void SpecOpsIntro::Hide() {
    ZSystem::instance()->SetSubMapState(SubMapState::MAP_STATE_REGION);
    GuiManager::instance()->HideHide(Object());
}

void SpecOpsIntro::StartSpecOps() {
    switch (state) {
    case SpecOpsIntroState::Start: Hide(); return RegionMap::instance()->StartMissionOk(true);
    case SpecOpsIntroState::Finish:
        Hide();
        if (std::exchange(*willNextRegion, false)) RegionMap::instance()->NextRegionAndDownload();
        return;
    case SpecOpsIntroState::Dialog:
        btnnext->SetOn(false);
        Dialog->SetOn(false);
        return IsLastRegion() ? Hide() : ShowNextSpecOpsNextRegion();
    }
}

// ---- What the badges say

bool SpecOpsIntro::InitInfo(int region, int mission) {
    const Ref<Atlas> badges = LoadSpecOpsBadges(region);
    if (!badges) return false;
    curregion = region;
    curspecopsmission = mission;
    const Ref<Image> ownPicture = LoadRegionPicture(region);
    regionBG->SetImage(ownPicture ? ownPicture : LoadRegionPicture(1));
    FillStrip(badges, RegionManager::GetCurProgress(region, RegionMissionType::Special) - 1);
    FillDetail(badges, mission);
    return true;
}

void SpecOpsIntro::FillStrip(Ref<Atlas> badges, int wonCount) {
    for (std::size_t slot = 0; slot < specOps.size(); ++slot) {
        const int mission = static_cast<int>(slot) + 1;
        ShowBadge(*specOps[slot], *goNones.at(slot), badges, mission);
        lbSpecOpsMissionIds.at(slot)->SetText(NameOfMission(mission));
        goChecks.at(slot)->SetOn(mission <= wonCount);
    }
}

void SpecOpsIntro::FillDetail(Ref<Atlas> badges, int mission) {
    const Row<SpecOpsDetailConfig> briefing = BriefingOf(curregion, mission);
    ShowBadge(*specOpsDetail, *goSpecOpsNone, badges, mission);
    lbSpecOpsDetailMissionId->SetText(NameOfMission(mission));
    lbSpecOpsInfo->SetText(briefing ? ZUtil::GetString(briefing->DesId) : "");
}

std::string SpecOpsIntro::NameOfMission(int mission) const {
    const Row<SpecOpsDetailConfig> briefing = BriefingOf(curregion, mission);
    if (briefing && briefing->NameId != 0) return ZUtil::GetString(briefing->NameId);
    return fmt::format("{} #{}", ZUtil::GetString(TextId::SpecOpsMission), mission);
}

bool SpecOpsIntro::IsLastRegion() const { return curregion >= ZSystem::instance()->regionManager().MaxRegion(); }

// ---- The intro

void SpecOpsIntro::After(Ref<WidgetTween> tween, Step next) { Run(AwaitTween(tween, next)); }

Routine SpecOpsIntro::AwaitTween(Ref<WidgetTween> tween, Step next) {
    while (tween->IsOn()) co_await NextFrame();
    (this->*next)();
}

void SpecOpsIntro::ShowIntroSpecOps(int region, int mission) {
    if (!InitInfo(region, mission)) return RegionMap::instance()->StartMissionOk(true);
    *hasIntroSpecOps = true;
    Open(SpecOpsIntroState::Start);
    listspecops->Get<Widget>()->SetAlpha(1);
    listspecops->SetOn(true);
    specOpsDetail->Object().SetOn(false);
    lbSpecOpsInfo->Object().SetOn(false);

    if (mission == 1) return ScrollInFromAfar(0.4f);
    const float toX = itemsize * static_cast<float>(1 - mission);
    After(Scroll(listspecops, toX + itemsize, toX + FocusX, {timemovenextitem, 0.5f}),
          &SpecOpsIntro::ScrollToSpecOpsDone);
}

/// Shows the whole strip on the way to its first badge.
void SpecOpsIntro::ScrollInFromAfar(float delay) {
    After(Scroll(listspecops, -2 * itemsize, FocusX, {SpecOpsPerRegion * timemovenextitem, delay}),
          &SpecOpsIntro::ScrollToSpecOpsDone);
}

void SpecOpsIntro::ScrollToSpecOpsDone() {
    SceneObject& detail = specOpsDetail->Object();
    Fade(listspecops, 1, 0, {timetweenspecdetail});
    detail.SetOn(true);
    detail.SetLocalPosition({FocusX, 0, 0});
    goSpecOpsDone->SetOn(false);
    After(Grow(detail, 1, GrownScale, {timetweenspecdetail, 0.15f}), &SpecOpsIntro::SpecOpsDetailAppearDone);
}

void SpecOpsIntro::SpecOpsDetailAppearDone() {
    lbSpecOpsInfo->Object().SetOn(true);
    ShowNextButton();
    Fade(lbSpecOpsInfo->Object(), 0, 1, {timeinfoappear});
    Fade(btnnext, 0, 1, {timeinfoappear, 0.25f});
}

// ---- The finish

void SpecOpsIntro::ShowIntroSpecOpsFinish() {
    if (!std::exchange(*hasIntroSpecOps, false)) return Hide();
    *willShowSpecOpsFinish = false;
    *willNextRegion = curspecopsmission == SpecOpsPerRegion;
    if (*willNextRegion && !IsLastRegion()) FetchRegionPictures(curregion + 1);

    Open(SpecOpsIntroState::Finish);
    goSpecOpsDone->SetOn(true);
    After(Grow(goSpecOpsDone, 5, 1, {0.4f, 0.25f}), &SpecOpsIntro::TweenScaleSpecOpsFinishDone);
    // Unseen until it drops.
    goSpecOpsDone->SetLocalScale(0);
}

void SpecOpsIntro::TweenScaleSpecOpsFinishDone() {
    SoundManager::instance()->PlayAudio2D(EffectID::UpgradeSuccess);
    Fade(lbSpecOpsInfo->Object(), 1, 0, {0.5f, 0.5f});
    if (curspecopsmission < SpecOpsPerRegion)
        IntroForNextSpecOps();
    else
        IntroForNextRegion();
}

void SpecOpsIntro::IntroForNextSpecOps() {
    Grow(specOpsDetail->Object(), GrownScale, 1, {timetweenspecdetail, 0.5f});
    After(Fade(listspecops, 0, 1, {0.5f, 1}), &SpecOpsIntro::SpecOpsDetailFinishDone);
}

void SpecOpsIntro::SpecOpsDetailFinishDone() {
    specOpsDetail->Object().SetOn(false);
    lbSpecOpsInfo->Object().SetOn(false);
    UpdateFinishStatus();
    const float x = listspecops->LocalPosition().x;
    After(Scroll(listspecops, x, x - itemsize, {0.5f, 0.25f}), &SpecOpsIntro::ScrollToSpecOpsDone);
}

void SpecOpsIntro::UpdateFinishStatus() {
    const Ref<Atlas> badges = LoadSpecOpsBadges(curregion);
    FillStrip(badges, curspecopsmission);
    FillDetail(badges, curspecopsmission + 1);
}

void SpecOpsIntro::IntroForNextRegion() {
    After(Grow(specOpsDetail->Object(), GrownScale, 0, {timetweenspecdetail, 0.5f}), &SpecOpsIntro::ShowDialog);
}

void SpecOpsIntro::ShowDialog() {
    textdialog->SetText(ZUtil::GetString(IsLastRegion() ? TextId::LastRegionComplete : TextId::RegionComplete));
    Dialog->SetOn(true);
    state = SpecOpsIntroState::Dialog;
    ShowNextButton();
}

void SpecOpsIntro::ShowNextSpecOpsNextRegion() {
    state = SpecOpsIntroState::Finish;
    ++curregion;
    curspecopsmission = 1;
    const Ref<Atlas> badges = LoadSpecOpsBadges(curregion);
    FillStrip(badges, 0);
    FillDetail(badges, curspecopsmission);
    Fade(listspecops, 0, 1, {timetweenspecdetail, 0.25f});
    ScrollInFromAfar(0.6f);
}

}  // namespace game
