#include "game/quests/screens/AchievementItem.hpp"

#include <algorithm>
#include <array>

#include "engine/core/ClassList.hpp"
#include "engine/core/Enum.hpp"
#include "engine/core/Text.hpp"
#include "engine/tween/Tween.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Panel.hpp"
#include "engine/ui/Slider.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/progress/ConfigAchievement.hpp"
#include "game/framework/IsAmong.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/ZAchievementManager.hpp"
#include "game/quests/screens/SkullLevel.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

constexpr float BesideScreen = 1000;

/// What the player has by now, for the types that follow something that the profile keeps anyway.
std::optional<int> LevelFor(const AchievementRecord& achievement) {
    using enum AchievementType;
    constexpr std::array FollowTheRank{UnlockBoost, UnlockGun, ReachRank};
    const AchievementType type{achievement.objectiveType};
    if (IsAmong(type, FollowTheRank)) return ZSystem::instance()->level();
    if (type >= UpgradeGun_01_ToLevel && type <= UpgradeGun_20_ToLevel)
        return ZUtil::GetLevelItem(achievement.IdObject);
    return std::nullopt;
}

std::string NameOfObject(const AchievementRecord& achievement) {
    return achievement.IdObjectName == 0 ? "" : ZUtil::GetString(achievement.IdObjectName);
}

}  // namespace

void AchievementItem::Describe(ClassList<AchievementItem>& it) {
    FIELDS(lbName, lbDesc, groupCompleted, lbRewardCompleted, groupProcess, lbRewardProcess, progress, skullLevel,
           goGui, timeMove);
    METHODS(OnBtnRewardClick);
}

void AchievementItem::Show(int achievementId, int currCounter) {
    if (const Ref<Panel> ownPanel = Get<Panel>()) ownPanel->SetOn(false);
    achieRecord = ConfigManager::instance()->configAchievement()->GetAchievement(achievementId);
    const Ref<ZSystem> hub = ZSystem::instance();
    if (const std::optional<int> level = LevelFor(*achieRecord)) {
        hub->achievementManager->CheckProperty(AchievementType{achieRecord->objectiveType}, *level);
        currCounter = std::max(currCounter, *level);
    }

    const int target = achieRecord->counter();
    lbName->SetText(ZUtil::GetNameAchievement(achieRecord->nameId, achievementId, achieRecord->skull));
    lbDesc->SetText(Fill(ZUtil::GetString(achieRecord->descId), target, NameOfObject(*achieRecord)));
    skullLevel->Init();
    skullLevel->Show(achieRecord->skull);

    const bool canClaim = currCounter >= target && !IsAmong(achievementId, hub->userData->listAchievedId);
    groupCompleted->SetOn(canClaim);
    groupProcess->SetOn(!canClaim);
    (canClaim ? lbRewardCompleted : lbRewardProcess)->SetText(ToText(achieRecord->rewardGold));
    progress->SetValue(static_cast<float>(currCounter) / static_cast<float>(target));
}

void AchievementItem::OnBtnRewardClick() {
    const Ref<ZSystem> hub = ZSystem::instance();
    const int id = achieRecord->achievementId;
    if (IsAmong(id, hub->userData->listAchievedId)) return;
    hub->AddPayMoney(achieRecord->rewardGold);
    hub->userData->listAchievedId.push_back(id);
    hub->SaveChange();
    onRewardedAchievement(id);
    hub->CallAchievementComplete();
    if (achieRecord->isFeedFB) GuiManager::instance()->Open(ScreenId::guiSkipQuest, {id, true});
}

void AchievementItem::MoveOut() {
    Tween::Complete(tweener);
    const Vec3 place = Object().LocalPosition();
    tweener = Tween::LocalPosition(&Object(), {BesideScreen, place.y, place.z}, timeMove,
                                   {.done = On(this, &AchievementItem::OnMoveOutFinished)});
}

void AchievementItem::OnMoveOutFinished() {
    const Row<AchievementRecord> next =
        ConfigManager::instance()->configAchievement()->GetNextAchievementById(achieRecord->achievementId);
    if (!next) {
        onReceivedAchievement(0);
        return Hide();
    }
    const int* counter = Profile().currAchievementData.Find(AchievementType{next->objectiveType});
    Show(next->achievementId, counter ? *counter : 0);
    MoveIn();
}

void AchievementItem::MoveIn() {
    StopMoving();
    const Vec3 place = Object().LocalPosition();
    Object().SetLocalPosition({0, place.y, place.z});
    OnMoveInFinished();
}

void AchievementItem::OnMoveInFinished() { onReceivedAchievement(achieRecord->achievementId); }

void AchievementItem::StopMoving() { Tween::Kill(tweener); }

}  // namespace game
