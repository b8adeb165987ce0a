#include "game/config/ConfigManager.hpp"
#include "game/config/battle/ConfigBattle.hpp"
#include "game/config/battle/ConfigEnvironmentPosition.hpp"
#include "game/config/battle/ConfigMission.hpp"
#include "game/config/battle/ConfigZombie.hpp"
#include "game/config/events/ConfigLazyEvent2ItemRequired.hpp"
#include "game/config/events/ConfigLazyEvent2Reward.hpp"
#include "game/config/events/ConfigLazyEventBossChallengeBiasHealth.hpp"
#include "game/config/events/ConfigLazyEventBossChallengeReward.hpp"
#include "game/config/events/ConfigLazyEventCtrler.hpp"
#include "game/config/events/ConfigLazyEventFrankensteinSkin.hpp"
#include "game/config/events/ConfigLazyEventRewardTypePct.hpp"
#include "game/config/events/ConfigLazyEventRewardValuePct.hpp"
#include "game/config/events/ConfigLazyEventZombieEquip.hpp"
#include "game/config/events/ConfigLazyEventZombieEquipDetail.hpp"
#include "game/config/events/ConfigLazyEventZombieSkin.hpp"
#include "game/config/progress/ConfigEventQuest.hpp"
#include "game/events/EventStatics.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/framework/ConfigLoader.hpp"
#include "game/quests/EventQuestType.hpp"

namespace game {

namespace {

/// Reads the table into its empty variable, but only while the event has it.
template <class Table>
Row<Table> ReadOnce(Row<Table>& table, bool isPartOfEvent, const std::string& folder, const char* fileName) {
    if (!table && isPartOfEvent) ConfigLoader::LoadDataConfig(table, {folder + fileName});
    return table;
}

const std::string Configs = "DataEvents/Configs/";
const std::string Challenge = "DataEvents/Frankenstein/";

bool HasCrates() { return *EventStatics::Form == EventStatics::FormOfCrates; }
bool HasRanks() { return *EventStatics::Form == EventStatics::FormOfRanks; }

}  // namespace

Row<ConfigLazyEventCtrler> LazyEventController::dataEventController() {
    return ReadOnce(crates, HasCrates(), Configs, EventStatics::currentFileNameDataEvent_Controller);
}

Row<ConfigLazyEventRewardTypePct> LazyEventController::dataEventNormalCrate_DropRewardPercent() {
    return ReadOnce(normalKinds, HasCrates(), Configs, EventStatics::currentFileNameDataEvent_PercentRewardsNormal);
}

Row<ConfigLazyEventRewardValuePct> LazyEventController::dataEventNormalCrate_DropValuePercent() {
    return ReadOnce(normalAmounts, HasCrates(), Configs,
                    EventStatics::currentFileNameDataEvent_PercentRewardsValueNormal);
}

Row<ConfigLazyEventRewardTypePct> LazyEventController::dataEventEpicCrate_DropRewardPercent() {
    return ReadOnce(epicKinds, HasCrates(), Configs, EventStatics::currentFileNameDataEvent_PercentRewardsEpic);
}

Row<ConfigLazyEventRewardValuePct> LazyEventController::dataEventEpicCrate_DropValuePercent() {
    return ReadOnce(epicAmounts, HasCrates(), Configs, EventStatics::currentFileNameDataEvent_PercentRewardsValueEpic);
}

Row<ConfigEnvironmentPosition> LazyEventController::configEventObjectPos() {
    return ReadOnce(objectPositions, HasCrates(), Configs, EventStatics::currentFileNameDataEvent_EventObjectOnMap);
}

Row<ConfigLazyEvent2ItemRequired> LazyEventController::dataEvent2Rank() {
    return ReadOnce(ranks, HasRanks(), Configs, EventStatics::currentFileNameDataEvent2_Rank);
}

Row<ConfigLazyEvent2Reward> LazyEventController::dataEvent2Reward() {
    return ReadOnce(rankRewards, HasRanks(), Configs, EventStatics::currentFileNameDataEvent2_Rewards);
}

Row<ConfigLazyEventZombieEquip> LazyEventController::zombieEquip() {
    return ReadOnce(equipment, *EventStatics::EVENT_EQUIP_FOR_ZOMBIE, Configs,
                    EventStatics::currentFileNameDataEvent_ZombieEquip);
}

Row<ConfigLazyEventZombieEquipDetail> LazyEventController::zombieEquipDetail() {
    return ReadOnce(equipmentDetails, *EventStatics::EVENT_EQUIP_FOR_ZOMBIE, Configs,
                    EventStatics::currentFileNameDataEvent_ZombieEquipDetail);
}

Row<ConfigLazyEventZombieSkin> LazyEventController::zombieSkin() {
    return ReadOnce(skins, *EventStatics::EVENT_SKIN_FOR_ZOMBIE, Configs,
                    EventStatics::currentFileNameDataEvent_ZombieSkin);
}

Row<ConfigLazyEventBossChallengeReward> LazyEventController::bossChallengeReward() {
    return ReadOnce(challengeRewards, *EventStatics::EVENT_BOSS_CHALLENGE, Challenge,
                    EventStatics::currentFileNameDataEvent_BossChallengeReward);
}

Row<ConfigBattle> LazyEventController::configBattleFrankenstein() {
    return ReadOnce(challengeBattles, *EventStatics::EVENT_BOSS_CHALLENGE, Challenge,
                    EventStatics::currentFileNameDataEvent_BossChallengeConfigBattle);
}

Row<ConfigMission> LazyEventController::configMissionFrankenstein() {
    return ReadOnce(challengeMissions, *EventStatics::EVENT_BOSS_CHALLENGE, Challenge,
                    EventStatics::currentFileNameDataEvent_BossChallengeConfigMission);
}

Row<ConfigZombie> LazyEventController::configZombieFrankenstein() {
    return ReadOnce(challengeZombies, *EventStatics::EVENT_BOSS_CHALLENGE, Challenge,
                    EventStatics::currentFileNameDataEvent_BossChallengeConfigZombie);
}

Row<ConfigLazyEventBossChallengeBiasHealth> LazyEventController::configBattleFrankensteinBiasHealth() {
    return ReadOnce(challengeHealth, *EventStatics::EVENT_BOSS_CHALLENGE, Challenge,
                    EventStatics::currentFileNameDataEvent_BossChallengeConfigBattleBiasHealth);
}

Row<ConfigLazyEventFrankensteinSkin> LazyEventController::configFrankensteinSkin() {
    return ReadOnce(challengeLooks, *EventStatics::EVENT_BOSS_CHALLENGE, Challenge,
                    EventStatics::currentFileNameDataEvent_BossChallengeConfigSkin);
}

void LazyEventController::UnLoad() {
    crates = nullptr;
    normalKinds = epicKinds = nullptr;
    normalAmounts = epicAmounts = nullptr;
    ranks = nullptr;
    rankRewards = nullptr;
    equipment = nullptr;
    equipmentDetails = nullptr;
}

void LazyEventController::InitHalloweenFrankRewards() {
    if (!bossChallengeReward())
        ReadOnce(challengeRewards, true, Challenge, EventStatics::currentFileNameDataEvent_BossChallengeReward);
}

// ---- What zombies wear

int LazyEventController::GetNumberOfZombieEquip() {
    const auto table = zombieEquip();
    return table ? table->count() : 0;
}

Row<ConfigLazyEventZombieEquipRecord> LazyEventController::GetZombieEventEquipByIndex(int index) {
    const auto table = zombieEquip();
    return table ? table->RowAt(index) : nullptr;
}

Row<ConfigLazyEventZombieEquipRecord> LazyEventController::GetZombieEventEquipById(int id) {
    const auto table = zombieEquip();
    return table ? table->GetConfigById(static_cast<std::uint16_t>(id)) : nullptr;
}

Row<ConfigLazyEventZombieEquipDetailRecord> LazyEventController::GetZombieEventEquipDetail(int equipid, int zombieid) {
    const auto table = zombieEquipDetail();
    if (!table) return nullptr;
    return table->GetConfigById(static_cast<std::uint16_t>(equipid), static_cast<std::uint16_t>(zombieid));
}

int LazyEventController::GetNumberOfZombieSkin() {
    const auto table = zombieSkin();
    return table ? table->count() : 0;
}

Row<ConfigLazyEventZombieSkinRecord> LazyEventController::GetZombieEventSkinByIndex(int index) {
    const auto table = zombieSkin();
    return table ? table->RowAt(index) : nullptr;
}

Row<ConfigLazyEventZombieSkinRecord> LazyEventController::GetZombieEventSkinById(int id) {
    const auto table = zombieSkin();
    return table ? table->GetConfigById(static_cast<std::uint16_t>(id)) : nullptr;
}

bool LazyEventController::HaveQuestShotEventObject() {
    constexpr int EventObject = 3;
    return HasCrates() && ConfigManager::instance()->configEventQuest()->HaveQuestType(
                              static_cast<int>(EventQuestType::Destroy), EventObject);
}

}  // namespace game
