#include "engine/core/Clock.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/hud/ShotPopup.hpp"
#include "game/battle/hud/TargetPanel.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/shots/Gunfire.hpp"
#include "game/hub/ZDefine.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/quests/DailyQuestManager.hpp"
#include "game/quests/EventQuestManager.hpp"
#include "game/quests/QuestManager.hpp"
#include "game/quests/ZAchievementManager.hpp"
#include "game/seasons/WorldOpsManager.hpp"
#include "game/services/social/SocialCaptureManager.hpp"
#include "game/shop/mods/ModManager.hpp"

namespace game {
namespace {

constexpr int FramesToShotsKills = 2;
constexpr float SecondsToShotsKills = 0.2f;
constexpr int KillsOfMultiKill = 2, KillsOfQuadraKill = 4;
constexpr Vec3 MultiKillPopupFromCrosshair{0.63f, -0.1f, 0};

}  // namespace

void Gunfire::OpenShotWindow() {
    const Ref<Gameplay> battle = Gameplay::instance();
    countFrameCheckShot = Clock::FrameNumber() + FramesToShotsKills;
    battle->CountZBDeadAtOneShot = battle->CountZBHeadShotAtOneShot = 0;
}

void Gunfire::UpdateCheckZombieDeadAtOneShot() {
    if (Clock::FrameNumber() == countFrameCheckShot) Run(CheckZombieDeadAtOneShot());
}

Routine Gunfire::CheckZombieDeadAtOneShot() {
    co_await Seconds(SecondsToShotsKills);
    const Ref<Gameplay> battle = Gameplay::instance();
    if (!battle || battle->playingLastShotSniperStep != ReplayStep::None) co_return;

    const int kills = std::exchange(battle->CountZBDeadAtOneShot, 0);
    const int headHits = std::exchange(battle->CountZBHeadShotAtOneShot, 0);
    SocialCaptureManager::CaptureTriggerZombieDead(kills, headHits, false);
    CheckMultiKill(kills);
    DailyQuestManager::Counter(DailyQuestType::MultiHeadshot, headHits);
}

void Gunfire::UpdateCheckZombieDeadAtOneSkill() {
    if (Clock::FrameNumber() == countFrameCheckSkill)
        CheckMultiKill(std::exchange(Gameplay::instance()->CountZBDeadAtOneSkill, 0));
}

void Gunfire::CheckMultiKill(int kills) {
    if (kills < KillsOfMultiKill) return;
    const Ref<ZSystem> hub = ZSystem::instance();
    if (kills >= KillsOfQuadraKill)
        hub->achievementManager->_Counter(AchievementType::CountQuadraKill, kills / KillsOfQuadraKill);
    QuestManager::Counter(QuestType::MultiKillCount);
    hub->eventQuestManager->Counter(EventQuestType::Multikill, 1, EventQuestManager::AnyObject);
    ++Player().countMultiMegaKill;

    const Ref<Gameplay> battle = Gameplay::instance();
    const Vec3 place = Hud()->targetPanel->Center->Object().Position() + MultiKillPopupFromCrosshair;
    if (ModManager::IsWorldOpsBattle()) {
        const int score = hub->worldOpsManager().GetCurMultiKillScore();
        MainUIEvent::AddWorldOpsScore(score);
        ShotPopups()->CreateShotEffect(ePopup::MultiKillWorldOps, place, score);
        ++battle->comboKillBonus;
    } else {
        ShotPopups()->CreateShotEffect(ePopup::MultiKill, place, ZDefine::MULTI_KILL_CASH);
        battle->AddTotalReward({.number = ZDefine::MULTI_KILL_CASH, .typeGift = eTypeLuckyGift::GameMoney});
        battle->comboKillBonus += ZDefine::MULTI_KILL_CASH;
    }
}

}  // namespace game
