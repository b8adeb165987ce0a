#include "game/quests/EventQuestManager.hpp"

#include <algorithm>

#include "engine/core/Clock.hpp"
#include "engine/core/Numbers.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/progress/ConfigEventQuest.hpp"
#include "game/events/EventStatics.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/TaskData.hpp"
#include "game/quests/TaskText.hpp"
#include "game/quests/TextIds.hpp"
#include "game/quests/ZNofitication.hpp"
#include "game/tutorial/ZTutorialManager.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

constexpr int RowsOfOneDifficulty = 3;

EventQuestDifficulty DifficultyAt(int position) {
    const int hardest = static_cast<int>(EventQuestDifficulty::HARD);
    return static_cast<EventQuestDifficulty>(std::min(hardest, position / RowsOfOneDifficulty));
}

std::deque<EventQuestData> BuildQuests(const UserData& profile) {
    std::deque<EventQuestData> quests;
    for (int position = 0;; ++position) {
        const auto quest = createEventQuestData(profile, DifficultyAt(position), position);
        if (!quest) break;
        quests.push_back(*quest);
    }
    std::ranges::stable_sort(quests, {}, &EventQuestData::questType);
    return quests;
}

/// The list has an order of its own, so a quest's row is found by the deed. None when several rows ask for the same.
Row<EventQuestRecord> RowFor(const EventQuestData& quest, const ConfigEventQuest& table) {
    Row<EventQuestRecord> found;
    for (const Row<EventQuestRecord> row : table) {
        if (row->questType != static_cast<int>(quest.questType) || row->objId != quest.objectId) continue;
        if (found) return nullptr;
        found = row;
    }
    return found;
}

/// A hit or kill asks this first: most find no quest that waits for them.
bool IsAwaited(EventQuestType type) {
    return std::ranges::any_of(Profile().eventQuestData, [type](const EventQuestData& quest) {
        return quest.questType == type && quest.status == EventQuestStatus::NEW;
    });
}

int TokensFor(const EventQuestData& quest) {
    const int tokens = quest.rewardMoney;
    return Profile().havex2Token ? Add(tokens, tokens) : tokens;
}

bool AreQuestsCounted() {
    return *EventStatics::Form == EventStatics::FormOfCrates &&
           ZSystem::instance()->lazyEventController->isValidEventTimeAndDownloadDone();
}

}  // namespace

const EventQuestManager::Actions EventQuestManager::ActionDictionary = [] {
    using enum EventQuestType;
    using enum EventQuestAction;
    return Actions{{HeadshotEventZombies, ENTER_ANY_MISSION},
                   {KillEventZombies, ENTER_ANY_MISSION},
                   {Destroy, ENTER_ANY_MISSION},
                   {Multikill, ENTER_ANY_MISSION},
                   {RemoveHat, ENTER_ANY_MISSION},
                   {GetGoldInCasino, GOTO_CASINO}};
}();

// ---- The list

void EventQuestManager::Init(bool force) {
    const Ref<ZSystem> hub = ZSystem::instance();
    UserData& profile = *hub->userData;
    if (force || profile.eventQuestData.empty()) {
        Pay(ClaimWhatIsDone());
        profile.eventQuestData = BuildQuests(profile);
        profile.eventQuestClaimedBigReward = false;
        hub->CallResetEventQuest();
    }
    SettleQuests();
    *StartGameTime = static_cast<float>(Clock::RealTime());
}

void EventQuestManager::UpdateQuestInfo(bool isDataObsolete) {
    const Ref<ZSystem> hub = ZSystem::instance();
    std::deque<EventQuestData>& quests = hub->userData->eventQuestData;
    if (isDataObsolete || quests.empty()) return;

    const Row<ConfigEventQuest> table = ConfigManager::instance()->configEventQuest();
    if (std::ssize(quests) != table->count()) return Init(true);
    for (EventQuestData& quest : quests)
        if (const Row<EventQuestRecord> row = RowFor(quest, *table)) UpdateQuest(quest, *row, hub->level());
    SettleQuests();
}

void EventQuestManager::Pay(const EventQuestData& quest) {
    ZSystem::instance()->AddLazyEventTokens(TokensFor(quest), false);
}

void EventQuestManager::PayAfterEvent() { ZSystem::instance()->AddLazyEventTokens(TokensFor(ClaimWhatIsDone()), true); }

// ---- Progress

void EventQuestManager::Counter(EventQuestType type, int count, int objectid) {
    if (!ZTutorialManager::IsRunning()) _Counter(type, count, objectid);
}

void EventQuestManager::_Counter(EventQuestType type, int counter, int objectid) {
    if (!IsAwaited(type) || !AreQuestsCounted()) return;
    for (EventQuestData& quest : Profile().eventQuestData) {
        if (quest.questType != type) continue;
        // A win counts for the first quest that asks for no more than it; its object is the least that must be won.
        if (type == EventQuestType::GetGoldInCasino) objectid = std::min(objectid, quest.objectId);
        if (quest.status != EventQuestStatus::NEW || quest.objectId != objectid) continue;

        quest.curCounter = Add(quest.curCounter, counter);
        if (quest.curCounter >= quest.counterObjective) Complete(quest);
    }
}

void EventQuestManager::Complete(EventQuestData& quest) {
    const Ref<ZSystem> hub = ZSystem::instance();
    const bool paysNothing = quest.rewardMoney == 0 && quest.rewardGold == 0;
    quest.curCounter = quest.counterObjective;
    quest.status = paysNothing ? EventQuestStatus::CLAIMED : EventQuestStatus::DONE;
    // Whoever comes back tomorrow evening may find the event over, and its tokens buy nothing any more.
    const Duration leftUntilTomorrowEnds = hub->LeftOfPlayersDay() + Duration::FromDays(1);
    if (hub->lazyEventController->EventTimeLeft() <= leftUntilTomorrowEnds) Claim(quest);
    hub->CallQuestComplete();
    hub->MarkChanged();
    if (quest.questType != EventQuestType::Complete2EventQuest)
        _Counter(EventQuestType::Complete2EventQuest, 1, AnyObject);
    hub->SaveGame();
    ShowNotifySuccess(quest);
}

void EventQuestManager::ShowNotifySuccess(const EventQuestData& quest) {
    if (ZTutorialManager::IsRunning()) return;
    ZNofitication::instance()->ShowEventQuest(ZUtil::GetString(TextId::EventQuestComplete), TaskText(quest));
}

// ---- Where quests lead

void EventQuestManager::Open(EventQuestAction action) {
    if (action == EventQuestAction::GOTO_CASINO) Open_Casino();
}

void EventQuestManager::Open_Casino() { GuiManager::instance()->bigMap->OpenCasino(); }

}  // namespace game
