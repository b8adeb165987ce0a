/*
 * Pays out for kills and head kills and counts them for achievements and quests. DropKillRewards
 * draws the gifts, adds the score of the running event or mission, lays the gifts on the ground
 * and raises the combo; RewardHeadKill pays the extra for a head. CountHeadHit and CountKill only
 * keep counts, in the battle's own totals and in the achievement and quest managers. Scores go to
 * the current Gameplay, so the methods need a running battle.
 */
#include "engine/core/Numbers.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/Combo.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/hud/ePopup.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/scene/ARScoreUI.hpp"
#include "game/battle/scene/Gift.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/states/AnimTypes.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/ConfigCrossbowZombieScore.hpp"
#include "game/config/battle/ConfigGiftReward.hpp"
#include "game/config/battle/ConfigLuckyMissionGiftRecord.hpp"
#include "game/config/progress/AchievementRecord.hpp"
#include "game/config/progress/ConfigTutorial.hpp"
#include "game/events/EventController.hpp"
#include "game/events/EventStatics.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/hub/ZDefine.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/region/RegionMissionType.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/DailyQuestManager.hpp"
#include "game/quests/EventQuestManager.hpp"
#include "game/quests/QuestManager.hpp"
#include "game/quests/ZAchievementManager.hpp"
#include "game/seasons/WorldOpsManager.hpp"
#include "game/shop/mods/ModManager.hpp"

namespace game {
namespace {

constexpr float DropScatter = 1.5f;  ///< how far to each side a further drop may land
constexpr Vec3 AboveHead{0, 0.25f, 0};

// The kind is stored twice, as a number in Type and as the enum in typeGift, and the two have to
// agree.
ConfigLuckyMissionGiftRecord RewardOf(eTypeLuckyGift kind, int number) {
    ConfigLuckyMissionGiftRecord reward;
    reward.Type = static_cast<std::uint8_t>(kind);
    reward.typeGift = kind;
    reward.number = number;
    return reward;
}

// The score goes into the battle's total and into its list of drops, as two separate records of
// the same value.
void BookScore(eTypeLuckyGift kind, int score) {
    Gameplay::instance()->AddTotalReward(RewardOf(kind, score));
    Gameplay::instance()->AddItemDrop(RewardOf(kind, score));
}

bool IsWorldOpsMission() {
    const Ref<ZSystem> hub = ZSystem::instance();
    return hub->missiontype == MissionType::RegionMission &&
           hub->GetCurRegionMissionType() == RegionMissionType::WorldOps;
}

/// The points that a mod adds this time, which go into `tally` too.
int PointsOfMod(ModType type, int& tally) {
    ModManager::Stats stats{};
    // An inactive mod gives 0 and leaves the tally alone. Otherwise stats[1], made whole, is the
    // number of points.
    if (!ModManager::Instance().IsActiveMod(type, stats, true)) return 0;
    const int points = Whole(stats[1]);
    tally = Add(tally, points);
    return points;
}

bool KillsDropTokens() {
    const Ref<ZSystem> hub = ZSystem::instance();
    // Tokens need the event's form, a valid and downloaded event and a finished tutorial, all at
    // once.
    return *EventStatics::Form == EventStatics::FormOfRanks &&
           hub->lazyEventController->isValidEventTimeAndDownloadDone() &&
           hub->userData->tutorialStep >= ConfigManager::instance()->configTutorial()->GetEndTuto();
}

std::vector<ConfigGiftRewardRecord> DrawDrops(ZombieModel model, float giftPercent) {
    std::vector<ConfigGiftRewardRecord> drops;
    for (const Row<ConfigGiftRewardRecord> gift :
         ConfigManager::instance()->configGiftReward()->GetRadomZombieGiftReward(giftPercent))
        drops.push_back(*gift);
    if (!KillsDropTokens()) return drops;

    // Rocky and Troll drop the whole boss set. Other kinds get a single token reward, and one with
    // value 0 is left out so that no empty gift appears.
    if (model == ZombieModel::Rocky || model == ZombieModel::Troll) {
        std::ranges::copy(ConfigGiftReward::GetEventRewardBossClover(), std::back_inserter(drops));
    } else if (const ConfigGiftRewardRecord tokens = ConfigGiftReward::GetEventRewardZombieClover();
               tokens.value != 0) {
        drops.push_back(tokens);
    }
    return drops;
}

// Each axis is drawn by itself, so the spot lies in a square 3 units wide around the place; the
// height doesn't change.
Vec3 ScatteredAround(Vec3 place) {
    place.x += Random::Shared().Real(-DropScatter, DropScatter);
    place.z += Random::Shared().Real(-DropScatter, DropScatter);
    return place;
}

}  // namespace

// What a kill pays

void ZombieBase::DropKillRewards() {
    const ZombieModel model = ZOMBIE_TYPE();
    // The drops are copies of the table's rows, so their addresses can be compared below without
    // touching the configuration.
    const std::vector<ConfigGiftRewardRecord> drops = DrawDrops(model, zombieConfig->giftPercent);
    AddEventScore();

    const Vec3 place = Object().Position();
    const bool isForcedOnGround = model == ZombieModel::Desmodus || model == ZombieModel::Troll;
    // The first gift lies exactly where the zombie stood and the others are scattered so they
    // don't pile up. The address comparison finds the first; with no drops the loop doesn't run
    // and front() isn't called.
    for (const ConfigGiftRewardRecord& drop : drops)
        Gifts()->CreateGift(drop, &drop == &drops.front() ? place : ScatteredAround(place), isForcedOnGround);
    if (EventController::DropFromKill()) Gifts()->ShowEventItem(ScatteredAround(place));
    KillCombo()->PlusCombo();
}

void ZombieBase::RewardHeadKill() {
    const Ref<Gameplay> battle = Gameplay::instance();
    // Outside WorldOps the reward is cash, and headShots grows by that amount. In WorldOps it
    // grows by one per head kill, so what the field measures depends on the mission.
    if (!IsWorldOpsMission()) {
        battle->AddTotalReward(RewardOf(eTypeLuckyGift::GameMoney, ZDefine::HEAD_KILL_CASH));
        battle->headShots += ZDefine::HEAD_KILL_CASH;
        return ShowHeadHit(ePopup::HeadKill, ZDefine::HEAD_KILL_CASH);
    }

    ++battle->headShots;
    // The mod's share is in the score and also in bonusHeadShotsByMod, so the tally is a part of
    // the total and not to be added again.
    const int score = Add(ZSystem::instance()->worldOpsManager().GetCurHeadKillScore(),
                          PointsOfMod(ModType::MoreDNAWhenHeadKill, battle->bonusHeadShotsByMod));
    battle->AddWorldOpsScore(score);
    ShowHeadHit(ePopup::HeadKillWorldOps, score);
}

void ZombieBase::AddEventScore() {
    const Ref<ZSystem> hub = ZSystem::instance();
    // The mission alone isn't enough here: the boss challenge must be switched on and its event
    // valid and downloaded.
    if (hub->missiontype == MissionType::Frankenstein && *EventStatics::EVENT_BOSS_CHALLENGE &&
        hub->lazyEventController->isValidEventTimeAndDownloadDone())
        AddFrankensteinScore();
    if (hub->missiontype == MissionType::CrossbowEventTrialZombie) AddCrossbowTrialScoreStep2();
    if (IsWorldOpsMission()) AddWorldOpsScore(hub->worldOpsManager().GetCurKillZombieScore());
}

void ZombieBase::AddFrankensteinScore() {
    const int score = LazyEventController::GetFrankensteinScoreByKillZombie(zombieConfig->zombieId);
    BookScore(eTypeLuckyGift::FrankScore, score);
    // This label floats a full unit above the head, while the crossbow and WorldOps labels use the
    // smaller AboveHead.
    Gifts()->ShowTextFrankensteinScore(HeadPosition() + Axis::Up, score);
}

void ZombieBase::AddCrossbowTrialScoreStep2() {
    const int score =
        ConfigManager::instance()->configCrossbowZombieScore()->GetScoreByZombieId(NumberOf(ZOMBIE_TYPE()));
    // The trial's score goes to the screen as well as into the booked rewards, with the same value
    // in both.
    Hud()->AddSpecialWeaponTrialScore(score);
    BookScore(eTypeLuckyGift::SpecialWeaponEventScore, score);
    Gifts()->ShowTextCrossbowScore(HeadPosition() + AboveHead, score);
}

void ZombieBase::AddWorldOpsScore(int score) {
    const Ref<Gameplay> battle = Gameplay::instance();
    // The mod's points are added here, so callers pass the plain score; adding them beforehand
    // would count them twice. The label shows the sum.
    score = Add(score, PointsOfMod(ModType::MoreDNAWhenKillZombie, battle->bonusZombieKilledByMod));
    battle->AddWorldOpsScore(score);
    Gifts()->ShowTextWorldOpsScore(HeadPosition() + AboveHead, score);
}

Routine ZombieBase::AddWorldScoreDelay(int score, float delay) {
    // The score is fixed when the routine starts, but the mod is asked only after the delay.
    co_await Seconds(delay);
    AddWorldOpsScore(score);
}

// What hits and kills count for

void ZombieBase::CountHeadHit() {
    const Ref<ZSystem> hub = ZSystem::instance();
    const Ref<Gameplay> battle = Gameplay::instance();
    const Ref<ZAchievementManager> achievements = hub->achievementManager;
    achievements->Counter(AchievementType::Headshot);
    // Counter adds to a running count, while CheckProperty is given the value reached. A first hit
    // isn't reported as a row; the third in a row reports 3.
    const int inARow = ++battle->headShotContinuously;
    if (inARow > 1) achievements->CheckProperty(AchievementType::HeadshotContinuously, inARow);
    QuestManager::Counter(QuestType::Headshot);
    DailyQuestManager::Counter(DailyQuestType::Headshot);

    const int inThisBattle = ++battle->CounterHeadShotPerBattle;
    hub->questManager->CheckProperty(QuestType::HeadshotPerBattle, inThisBattle);
    achievements->CheckProperty(AchievementType::HeadShotXXXIn1Battle, inThisBattle);
    QuestManager::Counter(QuestType::HeadshotZBByGunId, hub->player->gun->gunID);
}

void ZombieBase::CountKill(ZombiePart part, AnimSkill skill, Skill_Type skillType) {
    const Ref<ZSystem> hub = ZSystem::instance();
    const Ref<Gameplay> battle = Gameplay::instance();
    // The conditional picks one of two counters and the increment acts on it: a kill by a skill
    // and a kill by a shot never raise both.
    ++(skillType != Skill_Type::None ? battle->CountZBDeadAtOneSkill : battle->CountZBDeadAtOneShot);
    ++battle->CountZBDeadAtOneReload;
    // Whatever isn't a head kill counts here, kills by skills included.
    if (part != ZombiePart::Head) ++battle->deadByShotBody;
    if (hub->missiontype == MissionType::AR && *ARScoreUI::Instance) (*ARScoreUI::Instance)->SetAppendScore(baseScore);
    ++battle->zombieKilled;
    CountKillForQuests(part, skill, skillType);

    const int type = zombieConfig->zombieType;
    hub->achievementManager->Counter(AchievementType::KillZombie);
    const Row<AchievementRecord> series =
        hub->achievementManager->GetCurrAchievementByType(AchievementType::KillZBSeriesZBType);
    // The series moves on only if the achievement now in progress asks for this zombie's type.
    if (series && series->IdObject == type) hub->achievementManager->Counter(AchievementType::KillZBSeriesZBType);

    // The count for any zombie depends on the event item, but the count by type below it is made
    // for every kill.
    if (CountsForEventQuests())
        hub->eventQuestManager->Counter(EventQuestType::KillEventZombies, 1, EventQuestManager::AnyObject);
    hub->eventQuestManager->Counter(EventQuestType::KillEventZombies, 1, type);
}

void ZombieBase::CountKillForQuests(ZombiePart part, AnimSkill skill, Skill_Type skillType) const {
    using enum QuestType;
    const int type = zombieConfig->zombieType;
    if (part == ZombiePart::Head) QuestManager::Counter(KillingZombie_Type_Head, type);
    QuestManager::Counter(KillZombies);
    QuestManager::Counter(KillingZombie_Type, type);
    DailyQuestManager::Counter(DailyQuestType::KillZombies);
    if (Player().IsPow()) QuestManager::Counter(KillZombieInRageMode, type);
    QuestManager::Counter(BossKiller, type);

    // A mini grenade counts as the gun, as does a kill without a skill animation. The Fire
    // animation counts only without a skill type: skill Fire with skillType None is by gun, with
    // skillType Fire it isn't.
    const bool isByGun = skillType == Skill_Type::FireMiniGrenade || skill == AnimSkill::None ||
                         (skillType == Skill_Type::None && skill == AnimSkill::Fire);
    if (isByGun) QuestManager::Counter(KillingFree_ByGun, Player().gun->gunID);
    // Full health before the bullet means that this single shot killed it.
    if (isByGun && saveOldHPBulletHit == totalHP) QuestManager::Counter(OneShotKillZBCount);
    if (skillType == Skill_Type::Fire) QuestManager::Counter(KillingFree_Boss_Grenades, type);
    if (Gameplay::instance()->isPlayerLowHP) QuestManager::Counter(KillZB_LowHP, type);
}

/// In an event that dresses zombies, only those that wear its item count.
bool ZombieBase::CountsForEventQuests() const { return hasPumpkin || !*EventStatics::EVENT_EQUIP_FOR_ZOMBIE; }

}  // namespace game
