#include "game/screens/GuiAchievementEvent.hpp"

#include <algorithm>
#include <functional>

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Text.hpp"
#include "engine/scene/ObjectPool.hpp"
#include "engine/tween/WidgetTween.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/ScrollView.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/progress/ConfigAchievement.hpp"
#include "game/framework/IsAmong.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/hub/dev/FastPlay.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/ZAchievementManager.hpp"
#include "game/quests/screens/AchievementItem.hpp"
#include "game/screens/TextIds.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/ManualScale.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/ScreenLayout.hpp"

namespace game {
namespace {

/// The place of a row in the list, counted from 0.
Vec3 PlaceOfRow(int index) { return {0, -113 * index, -50}; }

const std::vector<int>& Claimed() { return Profile().listAchievedId; }

Row<ConfigAchievement> Table() { return ConfigManager::instance()->configAchievement(); }

}  // namespace

void GuiAchievementEvent::Describe(ClassList<GuiAchievementEvent>& it) {
    FIELDS(gridContainer, draggablePanel, completedCounter, spMedal, poolAchi, itemTrans, topOBY, botOBY, bttShare,
           bttLeaderboard, bttAchievement, btnExit, infoPanel);
    METHODS(OnBtnExitClick, OnChallengeFriend);
}

void GuiAchievementEvent::OnStart() {
    const Ref<ZSystem> hub = ZSystem::instance();
    bttLeaderboard->clicked.Add(hub, &ZSystem::OpenLeaderBoard);
    bttAchievement->clicked.Add(hub, &ZSystem::OpenAchievement);

    wideInfoPlace = infoPanel->LocalPosition();
    ManualScale& layout = *GuiManager::instance()->manualScale;
    layout.isScaleChanged.Add(this, &GuiAchievementEvent::FitWidth);
    if (layout.isScale) AutoScale34();
    if (layout.isIphoneX) MoveClearOfNotch(*btnExit);
}

void GuiAchievementEvent::AutoScale34() {
    ManualScale::SetUpButton(btnExit, 0.8f, 30, 281);
    btnExit->Get<Button>()->pressedScale = 1;
    FitWidth();
}

void GuiAchievementEvent::FitWidth() {
    const bool isNarrow = GuiManager::instance()->manualScale->isScale;
    gridContainer->SetLocalScale(isNarrow ? 0.8f : 1);
    infoPanel->SetLocalPosition(isNarrow ? Vec3(-250, 10, 0) : wideInfoPlace);
    infoPanel->SetLocalScale(isNarrow ? 0.93f : 1);
    needRefreshframe = Clock::FrameNumber();
}

void GuiAchievementEvent::Show() {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (hub->subMapState() == SubMapState::MAP_STATE_NONE) {
        hub->SetSubMapState(SubMapState::MAP_STATE_ACHIEVEMENT);
        hub->CheckForHidingAd();
    }
    GuiManager::instance()->ShowShow(&Object());
    RefreshSkull();

    std::vector<Entry> entries = CurrentAchievements();
    const auto firstOpen = std::stable_partition(entries.begin(), entries.end(), std::mem_fn(&Entry::IsComplete));
    int place = 0;
    for (auto entry = entries.begin(); entry != entries.end(); ++entry, ++place) {
        const std::string name = "AchievementItem" + ToText(entry->achievement->achievementId);
        AddRow(*entry, place, entry < firstOpen ? ToText(place) + name : name);
    }

    Object().SetOn(true);
    WidgetTween::RestartBelow(&Object(), 0);
    needRefreshframe = Clock::FrameNumber() + 1;
    draggablePanel->canDrag = true;
    draggablePanel->Reset();
}

bool GuiAchievementEvent::Entry::IsComplete() const { return counter >= achievement->counter(); }

std::vector<GuiAchievementEvent::Entry> GuiAchievementEvent::CurrentAchievements() const {
    const Ref<ZSystem> hub = ZSystem::instance();
    std::vector<Entry> entries;
    for (const auto& [type, counter] : hub->userData->currAchievementData) {
        const Row<AchievementRecord> current = hub->achievementManager->GetCurrAchievementByType(type);
        if (!current) continue;
        entries.push_back({type, current, FastPlay::instance()->isCheatAchievement ? current->counter() : counter});
    }
    return entries;
}

void GuiAchievementEvent::AddRow(const Entry& entry, int place, std::string name) {
    if (!poolAchi) poolAchi = ObjectPool::Named("PoolAchievementItem");
    const Ref<SceneObject> object = poolAchi->Spawn(itemTrans);
    object->name = std::move(name);
    object->PutUnder(gridContainer);
    object->SetLocalPosition(PlaceOfRow(place));
    object->SetLocalScale(1);
    const Ref<AchievementItem> row = object->Get<AchievementItem>();
    row->Show(entry.achievement->achievementId, entry.counter);
    row->onRewardedAchievement = On(this, &GuiAchievementEvent::OnRewardedAchievement);
    row->onReceivedAchievement = On(this, &GuiAchievementEvent::OnReceivedAchievement);
}

std::vector<Ref<AchievementItem>> GuiAchievementEvent::Rows() const {
    return gridContainer->AllBelow<AchievementItem>(Which::Any);
}

void GuiAchievementEvent::Hide() {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (hub->subMapState() == SubMapState::MAP_STATE_ACHIEVEMENT) {
        hub->SetSubMapState(SubMapState::MAP_STATE_NONE);
        hub->CheckForShowingAd();
    }
    for (const Ref<AchievementItem> row : Rows()) {
        row->StopMoving();
        row->onRewardedAchievement = {};
        row->onReceivedAchievement = {};
        poolAchi->Return(&row->Object());
    }
    hub->achievementManager->BeginNextRounds();
    GuiManager::instance()->HideHide(&Object());
}

void GuiAchievementEvent::OnBtnExitClick() {
    ZSystem::instance()->SaveGame();
    Hide();
}

void GuiAchievementEvent::OnChallengeFriend() { ShowOkBox(ZUtil::GetString(TextId::FriendsCannotBeChallenged)); }

// ---- A claim

void GuiAchievementEvent::OnRewardedAchievement(int achieveId) {
    for (const Ref<AchievementItem> row : Rows()) {
        if (row->achieRecord->achievementId != achieveId) continue;
        const AchievementType type{row->achieRecord->objectiveType};
        Profile().currAchievementData.Set(type, 0);
        row->MoveOut();
        break;
    }
    draggablePanel->canDrag = false;
    RefreshSkull();
}

void GuiAchievementEvent::OnReceivedAchievement(int achieveId) {
    draggablePanel->canDrag = true;
    Resort();
    if (achieveId == 0) needRefreshframe = Clock::FrameNumber() + 2;
}

void GuiAchievementEvent::RefreshSkull() {
    int earned = 0, total = 0;
    for (const Row<AchievementRecord> row : *Table()) {
        total += row->skull;
        if (IsAmong(row->achievementId, Claimed())) earned += row->skull;
    }
    completedCounter->SetText(ToText(earned));
    numMedalChange = std::max(total / (numMedal - 1), 1);
    RefreshMedal(earned);
}

void GuiAchievementEvent::RefreshMedal(int sumSkull) {
    spMedal->SetSpriteName("KillZombies" + ToText(std::clamp(sumSkull / numMedalChange + 1, 1, numMedal)));
    spMedal->NaturalSize();
}

// ---- The list

void GuiAchievementEvent::Resort() {
    std::vector<Ref<AchievementItem>> complete, open;
    for (const Ref<AchievementItem> row : Rows()) {
        const AchievementRecord& achievement = *row->achieRecord;
        const int* counter = Profile().currAchievementData.Find(AchievementType{achievement.objectiveType});
        if (!counter || IsAmong(achievement.achievementId, Claimed())) continue;
        (*counter >= achievement.counter() ? complete : open).push_back(row);
    }
    int place = 0;
    for (const auto& group : {complete, open})
        for (const Ref<AchievementItem> row : group) row->Object().SetLocalPosition(PlaceOfRow(place++));
    RecheckShowHide();
}

void GuiAchievementEvent::OnFrame() {
    const int y = static_cast<int>(draggablePanel->Object().LocalPosition().y * 1000);
    const bool haveRowsChanged = Clock::FrameNumber() == needRefreshframe + 1;
    if (y == saveY && !haveRowsChanged) return;
    if (haveRowsChanged) draggablePanel->KeepWithinEnds();
    saveY = y;
    RecheckShowHide();
}

void GuiAchievementEvent::RecheckShowHide() {
    const float top = topOBY->Position().y, bottom = botOBY->Position().y;
    for (const Ref<AchievementItem> row : Rows()) {
        const float y = row->Object().Position().y;
        const bool isInView = bottom <= y && y <= top;
        isInView ? row->ShowForPerfomance() : row->HideForPerfomance();
    }
}

}  // namespace game
