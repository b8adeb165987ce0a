#include "game/tutorial/UnlockItemUI.hpp"

#include <initializer_list>
#include <utility>

#include "engine/core/ClassList.hpp"
#include "engine/tween/WidgetTweenKinds.hpp"
#include "engine/ui/Label.hpp"
#include "game/hub/DataPlayerDefault.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/seasons/badges/RankIconControl.hpp"
#include "game/shop/guns/ControlShop.hpp"
#include "game/tutorial/TutorialManager.hpp"
#include "game/tutorial/UnlockItemUIInfo.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/ManualScale.hpp"
#include "game/ui/PopupController.hpp"

namespace game {
namespace {

constexpr int LastingTweens = -1;  ///< the group of those that run all the time
constexpr float SecondsToStories = 0.1f;
constexpr float NarrowBadgePlace = 325;

int EntryAt(const std::vector<int>& ids, int index) {
    return static_cast<std::size_t>(index) < ids.size() ? ids[static_cast<std::size_t>(index)] : 0;
}

void MoveTo(Ref<SceneObject> part, float Vec3::*axis, float place) {
    Vec3 position = part->LocalPosition();
    position.*axis = place;
    part->SetLocalPosition(position);
}

/// Leaves one alone that a template hides by its scale.
void ShrinkGroup(Ref<SceneObject> group, float ratio) {
    if (group->LocalScale() != Vec3(0)) group->SetLocalScale({ratio, ratio, 1});
}

/// Shows an object at each place, and hides those for which there is none.
void Spread(std::initializer_list<Ref<SceneObject>> objects, float Vec3::*axis, std::initializer_list<float> places) {
    const float* place = places.begin();
    for (const Ref<SceneObject> object : objects) {
        const bool isShown = place != places.end();
        object->SetLocalScale(isShown ? 1.f : 0.f);
        if (isShown) MoveTo(object, axis, *place++);
    }
}

}  // namespace

void UnlockItemUI::Describe(ClassList<UnlockItemUI>& it) {
    FIELDS(allGo, backAll, rankControl_temp, rankControl, rankEffect, goBtnShop, goldRewardAmount, infoGunL, infoGunM,
           infoAchR, infoAchM);
    FIELDS(_Cen_IconRank, Rewards_Title, Rewards_BG, Rewards_1, Rewards_2, Rewards_3, Gun_Title, Gun_Name, CheckIt_Btn,
           ttAllOB, rewardsAllOB, unlockAllOB);
    FIELDS(posShowRe1, posShowRe2, posShowRe3, posShowRe4, posShowRe5, posShowInfo1, posShowInfo2, posShowInfo3,
           posShowInfo4, posShowInfo5);
    METHODS(Init, AutoScale_34, OnCloseClick, OnShopClick, ScaleIconOnFinished);
}

bool UnlockItemUI::IsUp() {
    const Ref<GuiManager> gui = GuiManager::instance();
    return gui->IsScreenActive(ScreenId::unlockItemUI) && gui->unlockItemUI()->allGo->IsOn();
}

void UnlockItemUI::Init() {
    GuiManager::instance()->manualScale->isScaleChanged.AddSingle(this, &UnlockItemUI::AutoScale_34);
    wideBadgePlace = _Cen_IconRank->Get<TweenPosition>()->to.x;
    allGo->SetOn(false);
    backAll->SetOn(false);
}

// ---- Showing

/// The first story holds the queue past the next battle, whose energy the popup would still call full. It covers the
/// map at once then, and the guide waits until it is closed.
void UnlockItemUI::CallShow() {
    if (TutorialManager::IsFirstStoryPlaying()) return Open();
    const Ref<PopupController> queue = PopupController::Instance();
    if (queue->HavePopup(DISPLAY_TYPE::REGIONMAP, POPUP_NAME::LEVELUP)) return;
    queue->Push(On(this, &UnlockItemUI::Open), POPUP_NAME::LEVELUP, POPUP_TYPE::MESSAGEBOX, DISPLAY_TYPE::REGIONMAP);
}

void UnlockItemUI::Open() {
    backAll->SetOn(true);
    CheckNewItem();
    ShowMe();
}

void UnlockItemUI::CheckNewItem() {
    ++indexShow;
    idGun = EntryAt(*listIDGun, indexShow);
    idAch = EntryAt(*listIDAch, indexShow);
    if (idGun != 0 || idAch != 0) return;
    listIDGun->clear();
    listIDAch->clear();
    indexShow = -1;
}

void UnlockItemUI::ShowMe() {
    ZSystem& hub = *ZSystem::instance();
    hub.showingLevelUpUI = true;
    GuiManager::instance()->ShowShow(allGo);
    rankControl_temp->InitIcon(hub.level() - 1);
    rankControl->InitIcon(hub.level());
    rankEffect->SetOn(false);
    goBtnShop->SetOn(false);
    for (const Ref<UnlockItemUIInfo> info : {infoGunL, infoGunM, infoAchR, infoAchM}) info->Object().SetLocalScale(0);
    goldRewardAmount->SetText(ToText(hub.goldOfNewLevels));
    Rewards_3->SetOn(hub.level() == DataPlayerDefault::Default_LevelGetArmor);
    for (const Ref<WidgetTween> tween : Object().AllBelow<WidgetTween>(Which::Any))
        if (tween->group != LastingTweens) tween->Restart();
}

void UnlockItemUI::ScaleIconOnFinished() { rankEffect->SetOn(true); }

// ---- Leaving

void UnlockItemUI::OnCloseClick() {
    ZSystem& hub = *ZSystem::instance();
    Run(TellStories());
    GuiManager::instance()->HideHide(allGo);
    backAll->SetOn(false);
    hub.showingLevelUpUI = false;
    RankIconControl& badgeOnMap = *GuiManager::instance()->bigMap->rankIconController;
    badgeOnMap.InitIcon(hub.level());
    badgeOnMap.InitPos();
    hub.goldOfNewLevels = 0;
    PopupController::Instance()->Pop();
}

Routine UnlockItemUI::TellStories() {
    co_await Seconds(SecondsToStories);
    if (const Ref<TutorialManager> stories = TutorialManager::instance()) stories->OnShowRegion.Raise();
}

void UnlockItemUI::OnShopClick() {
    OnCloseClick();
    if (idGun == 0) return ControlShop::ShowShop();
    ControlShop::ShowShop(idGun, false, false);
}

// ---- Layout

void UnlockItemUI::AutoScale_34() {
    constexpr Vec3 BadgeScale{0.8f, 0.8f, 1};
    const bool isNarrow = GuiManager::instance()->manualScale->isScale;
    LandBadgeAt(isNarrow ? NarrowBadgePlace : wideBadgePlace);
    const std::vector<Ref<TweenScale>> scaling = _Cen_IconRank->GetAll<TweenScale>();
    if (scaling.size() == 2) scaling[0]->to = scaling[1]->from = isNarrow ? BadgeScale : Vec3(1);

    wideLayout.Restore({Rewards_1, Rewards_2, Rewards_3, Rewards_Title, Rewards_BG, Gun_Title, Gun_Name, CheckIt_Btn,
                        ttAllOB, rewardsAllOB, unlockAllOB});
    if (!isNarrow) return;

    for (const Ref<SceneObject> reward : {Rewards_1, Rewards_2, Rewards_3}) reward->SetLocalScale(BadgeScale);
    for (const auto& [part, x] : {std::pair(Rewards_Title, -425.f),
                                  {Rewards_BG, -44.f},
                                  {Gun_Title, -425.f},
                                  {Gun_Name, 425.f},
                                  {CheckIt_Btn, 345.f}})
        MoveTo(part, &Vec3::x, x);
    ShrinkGroup(ttAllOB, 0.85f);
    for (const Ref<SceneObject> group : {rewardsAllOB, unlockAllOB}) ShrinkGroup(group, 0.9f);
}

/// One that has landed already moves there at once.
void UnlockItemUI::LandBadgeAt(float x) {
    const Ref<TweenPosition> flight = _Cen_IconRank->Get<TweenPosition>();
    flight->to.x = x;
    if (!flight->IsOn()) MoveTo(_Cen_IconRank, &Vec3::x, x);
}

void UnlockItemUI::SetUpPos0Reward(Ref<SceneObject> go1, Ref<SceneObject> go2, Ref<SceneObject> go3) {
    Spread({go1, go2, go3}, &Vec3::x, {});
}

void UnlockItemUI::SetUpPos1Reward(Ref<SceneObject> go1, Ref<SceneObject> go2, Ref<SceneObject> go3) {
    Spread({go1, go2, go3}, &Vec3::x, {posShowRe2});
}

void UnlockItemUI::SetUpPos2Reward(Ref<SceneObject> go1, Ref<SceneObject> go2, Ref<SceneObject> go3) {
    Spread({go1, go2, go3}, &Vec3::x, {posShowRe4, posShowRe5});
}

void UnlockItemUI::SetUpPos3Reward(Ref<SceneObject> go1, Ref<SceneObject> go2, Ref<SceneObject> go3) {
    Spread({go1, go2, go3}, &Vec3::x, {posShowRe1, posShowRe2, posShowRe3});
}

void UnlockItemUI::SetUpPos1Info(Ref<SceneObject> go1, Ref<SceneObject> go2, Ref<SceneObject> go3) {
    Spread({go1, go2, go3}, &Vec3::y, {posShowInfo2});
}

void UnlockItemUI::SetUpPos2Info(Ref<SceneObject> go1, Ref<SceneObject> go2, Ref<SceneObject> go3) {
    Spread({go1, go2, go3}, &Vec3::y, {posShowInfo4, posShowInfo5});
}

void UnlockItemUI::SetUpPos3Info(Ref<SceneObject> go1, Ref<SceneObject> go2, Ref<SceneObject> go3) {
    Spread({go1, go2, go3}, &Vec3::y, {posShowInfo1, posShowInfo2, posShowInfo3});
}

}  // namespace game
