#include "game/quests/TaskManager.hpp"

#include <algorithm>
#include <iterator>

#include "engine/core/Numbers.hpp"
#include "game/config/battle/BattleConfig.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/missions/MissionType.hpp"
#include "game/missions/equip/BattleEquip.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/DailyQuestManager.hpp"
#include "game/quests/EventQuestManager.hpp"
#include "game/quests/screens/GuiQuestEvent.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

/// Where the profile keeps each kind of list.
template <class Quest>
struct Kept;

template <>
struct Kept<DailyQuestData> {
    static constexpr auto quests = &UserData::dailyQuestData;
    static constexpr auto claimedBigReward = &UserData::dailyQuestClaimedBigReward;
};

template <>
struct Kept<EventQuestData> {
    static constexpr auto quests = &UserData::eventQuestData;
    static constexpr auto claimedBigReward = &UserData::eventQuestClaimedBigReward;
};

template <class Quest>
std::deque<Quest>& Quests() {
    return (Profile()).*Kept<Quest>::quests;
}

template <class Quest>
bool& IsBigRewardClaimed() {
    return (Profile()).*Kept<Quest>::claimedBigReward;
}

template <class Quest>
bool IsFinished(const Quest& quest) {
    return quest.status != decltype(quest.status)::NEW;
}

template <class Quest>
bool IsToClaim(const Quest& quest) {
    return quest.status == decltype(quest.status)::DONE;
}

template <class Action>
bool IsMission(Action action) {
    return action >= Action::ENTER_EASY_MISSION && action <= Action::ENTER_BOSS_MISSION;
}

/// The world map's first mission of the kind that an action names. May be none.
template <class Action>
Row<BattleConfig> MissionFor(Action action) {
    const int difficulty = static_cast<int>(action) - static_cast<int>(Action::ENTER_ANY_MISSION);
    for (const auto& [position, mission] : Profile().dicMission) {
        const Row<BattleConfig> battle = ZSystem::GetMainMissionBattleConfigById(mission.battleInfoID);
        if (!battle) continue;
        if (action == Action::ENTER_BOSS_MISSION ? battle->type == "B" : battle->difficultInfo == difficulty)
            return battle;
    }
    return nullptr;
}

}  // namespace

// ---- What is finished, and what it pays

template <class Quest, class Action>
std::vector<Quest> TaskManager<Quest, Action>::GetIncompleteQuest() const {
    std::vector<Quest> open;
    std::ranges::remove_copy_if(Quests<Quest>(), std::back_inserter(open), IsFinished<Quest>);
    return open;
}

template <class Quest, class Action>
int TaskManager<Quest, Action>::CountFinishedQuest() const {
    return static_cast<int>(std::ranges::count_if(Quests<Quest>(), IsFinished<Quest>));
}

template <class Quest, class Action>
int TaskManager<Quest, Action>::CountFinishedQuestButNotClaimed() const {
    return static_cast<int>(std::ranges::count_if(Quests<Quest>(), IsToClaim<Quest>));
}

template <class Quest, class Action>
int TaskManager<Quest, Action>::GetIndexQuestCompleteButNotClaimed() const {
    const std::deque<Quest>& quests = Quests<Quest>();
    const auto first = std::ranges::find_if(quests, IsToClaim<Quest>);
    return first == quests.end() ? -1 : static_cast<int>(first - quests.begin());
}

template <class Quest, class Action>
int TaskManager<Quest, Action>::NUM_QUEST_TO_CLAIM_GOLD() {
    return std::min(static_cast<int>(Quests<Quest>().size()), Config::NUM_QUEST_TO_CLAIM_GOLD);
}

template <class Quest, class Action>
bool TaskManager<Quest, Action>::CanClaimBigReward() const {
    // An empty list asks for no quests, and would pay each time.
    return !Quests<Quest>().empty() && !IsBigRewardClaimed<Quest>() &&
           CountFinishedQuest() >= NUM_QUEST_TO_CLAIM_GOLD();
}

template <class Quest, class Action>
void TaskManager<Quest, Action>::ClaimBigReward() {
    if (!CanClaimBigReward()) return;
    ZSystem::instance()->AddPayMoney(GOLD_FINISH_ALL_QUEST());
    IsBigRewardClaimed<Quest>() = true;
    ZSystem::instance()->SaveChange();
}

template <class Quest, class Action>
void TaskManager<Quest, Action>::Claim(Quest& quest) {
    if (!IsToClaim(quest)) return;
    Pay(quest);
    quest.status = decltype(quest.status)::CLAIMED;
    ZSystem::instance()->SaveChange();
    ZSystem::instance()->CallQuestComplete();
}

template <class Quest, class Action>
void TaskManager<Quest, Action>::Claim(int index) {
    std::deque<Quest>& quests = Quests<Quest>();
    if (index >= 0 && index < std::ssize(quests)) Claim(quests[static_cast<std::size_t>(index)]);
}

template <class Quest, class Action>
Quest TaskManager<Quest, Action>::ClaimWhatIsDone() {
    Quest sum;
    for (Quest& quest : Quests<Quest>()) {
        if (!IsToClaim(quest)) continue;
        sum.rewardMoney = Add(sum.rewardMoney, quest.rewardMoney);
        sum.rewardGold = Add(sum.rewardGold, quest.rewardGold);
        quest.status = decltype(quest.status)::CLAIMED;
    }
    return sum;
}

template <class Quest, class Action>
void TaskManager<Quest, Action>::SettleQuests() {
    for (Quest& quest : Quests<Quest>()) {
        // Its row offers the reward, so it must be there to take.
        if (!IsFinished(quest) && quest.curCounter >= quest.counterObjective)
            quest.status = decltype(quest.status)::DONE;
        if (IsToClaim(quest) && quest.rewardMoney == 0 && quest.rewardGold == 0)
            quest.status = decltype(quest.status)::CLAIMED;
    }
}

// ---- Where a quest leads

template <class Quest, class Action>
TaskGo<Action> TaskManager<Quest, Action>::GetQuestAction(Type type) const {
    const auto place = Places().find(type);
    if (place == Places().end()) return {};

    const Action action = place->second;
    const bool skipAccept = action == Action::ENTER_ANY_MISSION_SKIP_ACCEPT;
    if (!skipAccept && action != Action::ENTER_ANY_MISSION)
        return {CanExecuteQuest(action) ? action : Action::NONE, false};

    for (const Action mission : {Action::ENTER_EASY_MISSION, Action::ENTER_MEDIUM_MISSION, Action::ENTER_HARD_MISSION,
                                 Action::ENTER_BOSS_MISSION})
        if (CanExecuteQuest(mission)) return {mission, skipAccept};
    return {Action::NONE, skipAccept};
}

template <class Quest, class Action>
bool TaskManager<Quest, Action>::CanExecuteQuest(Action action) {
    return IsMission(action) ? MissionFor(action) != nullptr : action != Action::NONE;
}

template <class Quest, class Action>
void TaskManager<Quest, Action>::ExecuteQuest(const Quest& quest) {
    const auto [action, skipAccept] = GetQuestAction(quest.questType);
    if (IsMission(action)) return Open_Mission(action, skipAccept);
    if (action != Action::NONE) Open(action);
}

template <class Quest, class Action>
void TaskManager<Quest, Action>::Open_Mission(Action action, bool skipAccept) {
    const Row<BattleConfig> battle = MissionFor(action);
    if (!battle) return;
    const Ref<ZSystem> hub = ZSystem::instance();
    const Ref<GuiManager> gui = GuiManager::instance();
    hub->missiontype = MissionType::Normal;
    gui->guiQuest()->Hide(false);
    // A gun's skin leads here from GEAR UP, too, where the boosts were chosen for another battle.
    hub->CheckReStoreBoostIfUnused();
    gui->bigMap->CloseScreensAbove();
    gui->bigMap->Battle(battle->idPosition);
    if (!skipAccept) return;
    hub->curMissionSelect = battle->idPosition;
    ControlMap2D::battleEquip()->ShowMe();
}

template class TaskManager<DailyQuestData, DailyQuestAction>;
template class TaskManager<EventQuestData, EventQuestAction>;

}  // namespace game
