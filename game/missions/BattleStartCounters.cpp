#include "game/missions/BattleStartCounters.hpp"

#include "game/hub/ZSystem.hpp"
#include "game/missions/EquipSlots.hpp"
#include "game/quests/DailyQuestManager.hpp"
#include "game/quests/QuestManager.hpp"

namespace game {
namespace {

constexpr std::pair<BoostItems, DailyQuestType> CountedBoosts[] = {
    {BoostItems::IncreaseDamage50, DailyQuestType::UseBoostDamage},
    {BoostItems::IncreaseFireSpeed30, DailyQuestType::UseBoostFirerate},
    {BoostItems::DoubleGold, DailyQuestType::UseBoostX2Money},
    {BoostItems::DoubleFatalRate, DailyQuestType::UseBoostX2Critical}};

/// Only a player with a gun in both slots is counted.
void CountEquippedGuns() {
    const int first = GunInSlot(FirstSlot), second = GunInSlot(SecondSlot);
    if (first == EmptySlot || second == EmptySlot) return;
    if (const int advised = *DailyQuestManager::SuggestGunID; advised == first || advised == second)
        DailyQuestManager::Counter(DailyQuestType::Recommend);
    if (ZSystem::GetCurBulletGun(first) == 1 || ZSystem::GetCurBulletGun(second) == 1)
        DailyQuestManager::Counter(DailyQuestType::EnterBattleWithSomeBullets);
}

}  // namespace

void CountBattleStartForDailyQuests() {
    ZSystem& hub = *ZSystem::instance();
    for (const auto& [boost, quest] : CountedBoosts)
        if (hub.curBoostItemUsed.at(static_cast<std::size_t>(boost))) DailyQuestManager::Counter(quest);
    CountEquippedGuns();
    if (const float slider = hub.GetValueSliderSen(); slider == 0 || slider == 1)
        DailyQuestManager::Counter(DailyQuestType::Sensitive);
    *DailyQuestManager::BuyBullet = false;
}

void CountBoostsForMainQuests() {
    const auto& isUsed = ZSystem::instance()->curBoostItemUsed;
    for (std::size_t boost = 0; boost < isUsed.size(); ++boost)
        if (isUsed[boost]) QuestManager::Counter(QuestType::UseBoostCount, static_cast<int>(boost), 1);
}

}  // namespace game
