#include "game/map/points/ControlPointMap2D.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Text.hpp"
#include "engine/tween/WidgetTweenKinds.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/battle/player/GunTrainManager.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZDefine.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/hub/sound/SoundManager.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/map/points/MapNews.hpp"
#include "game/map/points/TextIds.hpp"
#include "game/profile/UserData.hpp"

namespace game {
namespace {

constexpr float SecondsPerSpin = 1.5f;
constexpr Colour SaleColour{0, 205 / 255.f, 0};
constexpr Colour ShopColour{245 / 255.f, 179 / 255.f, 39 / 255.f};

std::string ClockText(Duration left) {
    const std::string ofDay = Fill("{0} : {1} : {2}", left.Hours(), left.Minutes(), left.Seconds());
    return left.Days() > 0 ? Fill("{0}d : {1}", left.Days(), ofDay) : ofDay;
}

}  // namespace

void ControlPointMap2D::Describe(ClassList<ControlPointMap2D>& it) {
    FIELDS(pic, text, numR, tween1, WaitingObj, scriptToInvoke, funcName, idMark, missiontype);
    METHODS(OnClick, RegisterListener, ActiveWaitingObj);
}

void ControlPointMap2D::OnClick() {
    const bool isBattle = funcName.find("Battle") != std::string::npos;
    if (isBattle) ZSystem::instance()->missiontype = missiontype;
    const Value mark[] = {idMark};
    for (Ref<SceneObject> target = scriptToInvoke; target; target = target->Parent())
        if (CallByName(*target, funcName, mark)) break;
    SoundManager::instance()->PlayAudio2D(isBattle ? EffectID::ClickOk : EffectID::ClickNormal);
}

void ControlPointMap2D::ActiveWaitingObj(bool reqActive) {
    isWaitingObjActive = reqActive;
    WaitingObj->SetLocalScale(reqActive ? Vec3(0.5f, 0.5f, 1) : Vec3(0));
    const Ref<TweenRotation> spin = WidgetTween::Of<TweenRotation>(WaitingObj, SecondsPerSpin);
    if (!reqActive) return spin->Kill();
    spin->from = {0, -180, 0};
    spin->to = {0, -180, 360};
    spin->style = WidgetTween::Style::Loop;
    spin->Restart();
}

void ControlPointMap2D::SetText(std::string_view caption, const Colour& colour) {
    text->SetText(caption);
    text->SetColour(colour);
}

// ---- Timers

void ControlPointMap2D::OnFrame() {
    if (funcName == "Shop") return StepSale();
    if (funcName == "NoReloadTrial") return StepNoReloadTrial();
    if (IsBattleOf(MissionType::Trial)) return StepDailyTrial();

    const bool hasDownload = IsBattleOf(MissionType::Endless) || IsBattleOf(MissionType::Sniper);
    if (hasDownload && isWaitingObjActive && !ZSystem::instance()->isSceneDownloading) ActiveWaitingObj(false);
}

void ControlPointMap2D::StepSale() {
    const Ref<ZSystem> hub = ZSystem::instance();
    const int secondsLeft = Saturated<int>(hub->userData->timeSaleEnd - ZUtil::GetNumberOfSecondsFromMilestone());
    if (IsNewGunOnSale() && secondsLeft >= 0)
        return SetText(ZUtil::TimeToString(Duration::FromSeconds(secondsLeft)), SaleColour);

    numR->SetText("");
    tween1->Kill();
    if (hub->idGunSale() != 0) hub->SetIdGunSale(0);
    SetText(ZUtil::GetString(TextId::ShopPoint), ShopColour);
}

void ControlPointMap2D::StepDailyTrial() {
    const Duration left{Duration::StepsPerDay - 1 - Clock::Local().TimeOfDay().steps};
    text->SetText(ClockText(left));
    if (left.WholeSeconds() > 0) return;
    GunTrainManager::RemoveGunTrialMission();
    Object().SetOn(false);
}

void ControlPointMap2D::StepNoReloadTrial() {
    const Ref<ZSystem> hub = ZSystem::instance();
    const std::int64_t* end = hub->userData->inventoryBoostItemTrialTime.Find(BoostItems::NeverReload);
    const Duration left = Date{end ? *end : 0} - Clock::Local();
    if (left.steps >= 0) return text->SetText(ClockText(left));
    hub->EndBoostItemTrial(BoostItems::NeverReload, "The time of the trial is over");
    ControlMap2D::instance()->RemoveNoReloadTrialIcon();
}

// ---- The badge

void ControlPointMap2D::RegisterListener() {
    ZSystem& hub = *ZSystem::instance();
    const auto follow = [this](Event<>& change) { change.AddSingle(this, &ControlPointMap2D::DetectNotificationShow); };
    if (funcName == "Achievement") follow(hub.AchievementComplete);
    if (IsBattleOf(MissionType::Endless) && hub.userData->FirstTimeEndlessMission) follow(hub.FirstEndlessMission);
    if (funcName == "Challenge" && hub.userData->FirstTimeChallengeMission) follow(hub.FirstChallengeMission);
    if (funcName == "Shop") follow(hub.idGunSaleChange);
    if (funcName == "Quest") {
        follow(hub.QuestComplete);
        follow(hub.UnlockDailyQuest);
    }
    DetectNotificationShow();
}

void ControlPointMap2D::DetectNotificationShow() {
    const std::string badge = BadgeText();
    numR->SetText(badge);
    tween1->SetOn(!badge.empty() || ZSystem::instance()->level() < *ZDefine::MAX_DAILY_MISSION_SHOW);
}

std::string ControlPointMap2D::BadgeText() const {
    const Ref<ZSystem> hub = ZSystem::instance();
    const UserData& profile = *hub->userData;
    const auto newFrom = [&hub](int level, bool isUnplayed) {
        return isUnplayed && hub->level() >= level ? "New" : "";
    };

    if (funcName == "Achievement") return BadgeOfCount(CountAchievementsToClaim());
    if (funcName == "Shop") return IsNewGunOnSale() ? "Sale" : "";
    if (funcName == "Quest" && profile.questMissionData)
        return AreDailyQuestsNew() ? "New" : BadgeOfCount(CountQuestsToClaim());
    if (IsBattleOf(MissionType::Endless))
        return newFrom(*ZDefine::MIN_LEVEL_UNLOCK_ENLESS_MISSION, profile.FirstTimeEndlessMission);
    if (funcName == "Challenge" && missiontype == MissionType::Challenge)
        return newFrom(*ZDefine::LEVEL_UNLOCK_CHALLENGE_MODE, profile.FirstTimeChallengeMission);
    return "";
}

}  // namespace game
