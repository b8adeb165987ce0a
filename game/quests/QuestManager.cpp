#include "game/quests/QuestManager.hpp"

#include <algorithm>

#include "engine/core/Numbers.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/progress/ConfigLevelUp.hpp"
#include "game/config/progress/ConfigQuest.hpp"
#include "game/config/progress/ConfigQuestMission.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/DataPlayerDefault.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/TextIds.hpp"
#include "game/quests/ZNofitication.hpp"

namespace game {
namespace {

constexpr int QuestsAtOnce = 3;

// What `QuestRecord::idBoost` names besides the boosts.
constexpr int GrenadeReward = 20;
constexpr int AidKitReward = 21;

using ActiveQuests = OrderedMap<int, QuestData>;

/// May be null.
ActiveQuests* Active() {
    auto& quests = Profile().questMissionData;
    return quests ? &*quests : nullptr;
}

const ConfigQuest& Table() { return *ConfigManager::instance()->configQuest(); }

/// May be none.
Row<QuestMissionRecord> CurrentLevel() {
    return ConfigManager::instance()->configQuestMission()->GetMissionRecord(Profile().levelQuestMission);
}

template <class Change>
void ForEachOfType(QuestType type, Change change) {
    ActiveQuests* quests = Active();
    if (!quests || ZSystem::instance()->isMaxRank) return;
    for (auto& [id, quest] : *quests)
        if (quest.questType == type) change(quest);
}

void Complete(QuestData& quest) {
    quest.currCounter = quest.counterObjective;
    QuestManager::Notification(quest.questId);
}

void AddExtraReward(ZSystem& hub, const QuestRecord& quest) {
    if (quest.idBoost == 0 || quest.numBoost == 0) return;
    switch (quest.idBoost) {
    case GrenadeReward: return hub.UpdateGrenades(quest.numBoost, true);
    case AidKitReward: return hub.UpdateAidKit(quest.numBoost, true);
    default: return hub.AddBoostItems(int{quest.idBoost}, quest.numBoost, true);
    }
}

}  // namespace

// ---- The set of quests

void QuestManager::Init() {
    if (listQuestLoop.empty()) {
        for (const Row<QuestRecord> row : Table())
            if (row->loop != 0) listQuestLoop.push_back(row->questId);
    }
    const bool isNewPlayer = !Active();
    if (isNewPlayer) StartAnew();
    for (const Row<QuestRecord> row : Table()) Profile().questReceivedStatus[row->questId];
    isNewPlayer ? GiveFirstQuests() : RefreshSavedQuests();
}

void QuestManager::StartAnew() {
    UserData& profile = Profile();
    profile.questReceivedStatus = {};
    profile.questLoopCount = {};
    profile.achievementLoopCount = {};
    profile.levelQuestMission = DataPlayerDefault::Default_Level;
    profile.currSkull = 0;
    profile.questMissionData.emplace();
}

void QuestManager::GiveFirstQuests() {
    if (!CurrentLevel()) return;
    for (int given = 0; given < QuestsAtOnce; ++given) GiveNextQuest();
}

/// A quest whose row has gone makes room for another one.
void QuestManager::RefreshSavedQuests() {
    std::vector<int> gone;
    for (auto& [id, quest] : *Active())
        if (!quest.checkQuestData(id)) gone.push_back(id);
    for (const int id : gone) Active()->Remove(id);
    for (std::size_t i = 0; i < gone.size(); ++i) GiveNextQuest();
}

bool QuestManager::GiveNextQuest() {
    const Row<QuestRecord> next = GetNextQuest();
    if (!next) return false;
    Active()->Set(next->questId, *QuestData::createQuestData(next->questId));
    Profile().questReceivedStatus.Set(next->questId, true);
    return true;
}

Row<QuestRecord> QuestManager::GetNextQuest() {
    UserData& profile = Profile();
    for (const auto& [id, isReceived] : profile.questReceivedStatus) {
        if (isReceived || IsExistedQuestType(id)) continue;
        if (const Row<QuestRecord> row = Table().GetQuest(id)) return row;
    }

    std::vector<int> free;
    std::ranges::copy_if(listQuestLoop, std::back_inserter(free), [](int id) { return !GetQuestData(id); });
    if (free.empty()) return nullptr;
    const int drawn = ZSystem::instance()->random.Below(static_cast<int>(free.size()));
    const int id = free[static_cast<std::size_t>(drawn)];
    ++profile.questLoopCount[id];
    return Table().GetQuest(id);
}

bool QuestManager::IsExistedQuestType(int questId) {
    const Row<QuestRecord> row = Table().GetQuest(questId);
    const ActiveQuests* quests = Active();
    return row && quests && std::ranges::any_of(*quests, [&](const auto& entry) {
               const QuestData& quest = entry.value;
               return quest.questType == static_cast<QuestType>(row->questType) && quest.idObject == row->idObject;
           });
}

Row<QuestData> QuestManager::GetQuestData(int questId) {
    ActiveQuests* quests = Active();
    return quests ? quests->Find(questId) : nullptr;
}

int QuestManager::RewardOf(const QuestRecord& quest) {
    const Row<QuestMissionRecord> level = CurrentLevel();
    return level ? level->RewardFor(quest.skull) : 0;
}

std::string QuestManager::DescriptionOf(const QuestRecord& quest) {
    const std::string object = quest.idObjectName == 0 ? "" : ZUtil::GetString(quest.idObjectName);
    return ZUtil::ParseString(quest.descId, quest.counter(), object);
}

// ---- Progress

void QuestManager::CheckProperty(QuestType type, int value) {
    ForEachOfType(type, [value](QuestData& quest) {
        if (IsComplete(quest) || quest.currCounter >= value) return;
        quest.currCounter = value;
        if (IsComplete(quest)) Complete(quest);
    });
}

void QuestManager::CheckProperty(QuestType type, int id, int value) {
    ForEachOfType(type, [id, value](QuestData& quest) {
        if (quest.idObject != id || IsComplete(quest)) return;
        quest.currCounter = value;
        if (IsComplete(quest)) Complete(quest);
    });
}

void QuestManager::CheckProperty2(QuestType type, int value) {
    ForEachOfType(type, [value](QuestData& quest) {
        if (quest.counterObjective >= value) Complete(quest);
    });
}

void QuestManager::Notification(int questId) {
    if (const Row<QuestRecord> row = Table().GetQuest(questId))
        ZNofitication::instance()->ShowQuest(ZUtil::GetString(TextId::QuestComplete), DescriptionOf(*row));
    ZSystem::instance()->CallQuestComplete();
}

void QuestManager::SetCompletedQuest(int questId) {
    const Row<QuestData> quest = GetQuestData(questId);
    if (!quest) return;
    quest->currCounter = quest->counterObjective;
    Profile().skippedQuest.push_back(questId);
}

void QuestManager::ResetQuestBattle() {
    ActiveQuests* quests = Active();
    if (!quests) return;
    for (auto& [id, quest] : *quests)
        if (quest.questType == QuestType::HeadshotPerBattle && !IsComplete(quest)) quest.currCounter = 0;
}

void QuestManager::ProcessOneTimeOffer() {
    ActiveQuests* quests = Active();
    if (!quests) return;
    for (auto& [id, quest] : *quests) quest.oneTimeOffer = Add(quest.oneTimeOffer, 1);
}

// ---- From a complete quest to the next one

void QuestManager::Pay(const QuestRecord& quest) {
    const Row<QuestData> active = GetQuestData(quest.questId);
    if (!active || !IsComplete(*active) || active->rewarded) return;
    ZSystem& hub = *ZSystem::instance();
    active->rewarded = true;
    hub.AddGameMoneyInvi(active->rewardPaymentMoney);
    AddExtraReward(hub, quest);
    hub.SaveChange();
}

void QuestManager::CreditSkulls(const QuestRecord& quest) {
    const Row<QuestData> active = GetQuestData(quest.questId);
    if (!active || !active->rewarded || active->oldCounter == active->currCounter) return;
    active->oldCounter = active->currCounter;
    ZSystem& hub = *ZSystem::instance();
    hub.SetCurrSkull(Add(hub.currSkull(), quest.skull));
    hub.MarkChanged();
}

Row<QuestRecord> QuestManager::ReceiveQuest(const QuestRecord& oldQuest) {
    // A profile from the cloud may have taken the old one's place meanwhile.
    if (!GetQuestData(oldQuest.questId)) return nullptr;
    ActiveQuests& quests = *Active();
    // Only one that has left can be given out again.
    if (oldQuest.loop != 0) quests.Remove(oldQuest.questId);
    const Row<QuestRecord> next = GetNextQuest();
    if (!next) return nullptr;
    const QuestData quest = *QuestData::createQuestData(next->questId);
    quests.Remove(oldQuest.questId);
    quests.Set(next->questId, quest);
    Profile().questReceivedStatus.Set(next->questId, true);
    ZSystem::instance()->SaveChange();
    return next;
}

bool QuestManager::CanFinishLevel() {
    const Row<QuestMissionRecord> level = CurrentLevel();
    return level && level->numberOfSkull > 0 && Profile().currSkull >= level->numberOfSkull;
}

void QuestManager::FinishQuest() {
    ZSystem& hub = *ZSystem::instance();
    // The table of ranks is asked for a level of eight bits.
    const auto nextLevel = Wrap<std::uint8_t>(hub.levelQuestMission() + 1);
    if (!CanFinishLevel() || !ConfigManager::instance()->configLevelUp()->GetConfigByLevel(nextLevel)) return;
    const int spent = CurrentLevel()->numberOfSkull;
    hub.SetLevelQuestMission(hub.levelQuestMission() + 1);
    hub.SetCurrSkull(hub.currSkull() - spent);
    QuestManagerUpdateReward();
    hub.SaveChange();
}

void QuestManager::QuestManagerUpdateReward() {
    ActiveQuests* quests = Active();
    if (!quests || !CurrentLevel()) return;
    for (auto& [id, quest] : *quests)
        if (const Row<QuestRecord> row = Table().GetQuest(id)) quest.rewardPaymentMoney = RewardOf(*row);
}

}  // namespace game
