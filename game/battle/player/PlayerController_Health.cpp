#include <algorithm>

#include "engine/core/Clock.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/hits/ArmorController.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/hud/PlayerBehit.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/HitReaction.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/ZombieRecord.hpp"
#include "game/battle/zombies/bosses/ZombieBossButcher.hpp"
#include "game/battle/zombies/states/ZombieStateManager.hpp"
#include "game/config/gear/ConfigSkillSpAb.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/hub/sound/SoundManager.hpp"
#include "game/quests/DailyQuestManager.hpp"
#include "game/quests/ZAchievementManager.hpp"
#include "game/seasons/arena/BattlePlayer.hpp"
#include "game/tutorial/TutorialManager.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

constexpr int ManaAfterRefill = 25;
constexpr double RegenerationSeconds = 1;
constexpr float VenomSeconds = 5;
constexpr float ReviveBlastAhead = 4;

void ShowSplash(HitReaction::Splash splash) {
    switch (splash) {
    case HitReaction::Splash::None: break;
    case HitReaction::Splash::Venom: Hud()->BehitVenom(VenomSeconds); break;
    case HitReaction::Splash::VenomOrange: Hud()->BehitVenomOrange(VenomSeconds); break;
    case HitReaction::Splash::Toad: Hud()->BehitToad(); break;
    }
}

AnimAttackType AttackOf(const ZombieBase& attacker) {
    if (const auto* butcher = dynamic_cast<const ZombieBossButcher*>(&attacker)) return butcher->curAttackType;
    const ZombieStateManager* states = attacker.stateManager.get();
    return states && states->currentAnimationInfo ? states->attackType : AnimAttackType::None;
}

Blow BlowOf(const ZombieBase& attacker, const SceneObject& player, bool isThrown) {
    return {.kind = ZombieModel{attacker.zombieConfig->zombieType},
            .attack = AttackOf(attacker),
            .isFromLeft = player.ToLocal(attacker.Object().Position()).x < 0,
            .isCrawling = attacker.isCrawl(),
            .isThrown = isThrown};
}

}  // namespace

// ---- The numbers

int PlayerController::maxHP() const { return battlePlayer ? battlePlayer->MaxHP : health.most; }

void PlayerController::SetMaxHP(int value) {
    if (battlePlayer) return;
    health.most = value;
    isChangeHP = true;
}

int PlayerController::curHP() const { return battlePlayer ? battlePlayer->Hp : health.now; }

void PlayerController::SetCurHP(int value) {
    (battlePlayer ? battlePlayer->Hp : health.now) = value;
    isChangeHP = true;
}

void PlayerController::SetRegHP(int value) {
    health.regained = value;
    isChangeHP = true;
}

void PlayerController::SetMaxMP(int value) {
    mana.most = value;
    isChangeMP = true;
}

void PlayerController::SetCurMP(int value) {
    mana.now = value;
    isChangeMP = true;
}

void PlayerController::SetRegMP(int value) {
    mana.regained = value;
    isChangeMP = true;
}

void PlayerController::RefreshHpAndMp() {
    SetMaxHP(ZSystem::instance()->GetTotalSkill()->HP);
    SetCurHP(maxHP());
    SetRegHP(0);
    SetCurMP(ManaAfterRefill);
    powed = false;
}

void PlayerController::PlusHeath(int value) { SetCurHP(std::min(Add(curHP(), value), maxHP())); }

void PlayerController::Regenerate() {
    if (Clock::RealTime() - regTimeCounter <= RegenerationSeconds) return;
    regTimeCounter = Clock::RealTime();
    if (regHP() > 0 && curHP() < maxHP()) PlusHeath(regHP());
    if (curMP() < maxMP()) SetCurMP(std::min(Add(curMP(), regMP()), maxMP()));
}

// ---- Hits

bool PlayerController::CanBeHit() const {
    const Ref<ZSystem> hub = ZSystem::instance();
    return Gameplay::GoesOn() && currentPlayerState != ePlayerState::Immortal &&
           !(hub->isUseCheat && hub->isUseCheatPlayerImmortal);
}

void PlayerController::BeHit(int dame, ZombieModel myModel, Ref<ZombieBase> attacker, Ref<Tracked> obj) {
    if (!CanBeHit()) return;
    const Ref<ZSystem> hub = ZSystem::instance();
    const Ref<Gameplay> battle = Gameplay::instance();
    battle->isAttacked = true;
    ++battle->CountPlayerBehit;
    lastzombieattack = attacker;

    const int absorbed = armor ? armor->ReduceDame(dame) : 0;
    SetCurHP(Add(curHP(), std::int64_t{absorbed} - dame));
    if (isDead() && (!battle->CanBeLost() || TutorialManager::IsImmortal(true))) SetCurHP(1);
    if (isDead()) {
        PlayerDead();
        GuiManager::instance()->Open(ScreenId::reviveUIController);
        return;
    }

    hub->achievementManager->CheckProperty(AchievementType::BehitCount, battle->CountPlayerBehit);
    SoundManager::instance()->PlayerBehit();
    ShowHit(myModel, attacker, static_cast<bool>(obj));
}

void PlayerController::ShowHit(ZombieModel myModel, Ref<ZombieBase> attacker, bool isThrown) {
    const HitReaction reaction =
        attacker ? ReactionTo(BlowOf(*attacker, Object(), isThrown)) : ReactionToBlast(myModel);
    if (reaction.camera) cameraAnim->PlayCamAnim(*reaction.camera);
    if (reaction.edge) HitMarks()->CreateBehitEffect(*reaction.edge, reaction.mark);
    ShowSplash(reaction.splash);
}

// ---- Death and coming back

void PlayerController::PlayerDead() {
    gun->StopShotting();
    currentPlayerState = ePlayerState::Dead;
    SetCurHP(0);
}

void PlayerController::Revive(bool isUseGrenades) {
    lastAct = LastAction::Revive;
    currentPlayerState = ePlayerState::BeginImmortal;
    RefreshHpAndMp();
    EndDeathView();
    if (isUseGrenades) UseGrenades(Object().Position() + ReviveBlastAhead * getPlayerDirection() * Vec3(1, 0, 1));
    DailyQuestManager::Counter(DailyQuestType::RestoreLife);
    Hud()->DisableGrenadeAndAidEffect();
}

}  // namespace game
