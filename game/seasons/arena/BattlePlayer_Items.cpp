#include "game/battle/effects/EffectPoolManager.hpp"
#include "game/battle/hits/FastCollider.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/seasons/arena/BattlePlayer.hpp"

namespace game {

// ---- Counts

int BattlePlayer::grenadesCount() const { return controller ? controller->grenadesCount() : _grenadesCount; }

void BattlePlayer::SetGrenadesCount(int count) {
    controller ? controller->SetGrenadesCount(count) : void(_grenadesCount = count);
}

int BattlePlayer::aidKitCount() const { return controller ? controller->aidKitCount() : _aidKitCount; }

void BattlePlayer::SetAidKitCount(int count) {
    controller ? controller->SetAidKitCount(count) : void(_aidKitCount = count);
}

void BattlePlayer::SetAidKitBattleBonus(int count) {
    _aidKitBattleBonusCount = count;
    Player().isChangeAidKitCount = true;
}

void BattlePlayer::SetGrenadeBattleBonus(int count) {
    _grenadeBattleBonusCount = count;
    Player().isChangeGrenadesCount = true;
}

// ---- Use

void BattlePlayer::Heal() {
    if (Hp < 1) return;
    if (aidKitBattleBonus() > 0)
        SetAidKitBattleBonus(aidKitBattleBonus() - 1);
    else if (aidKitCount() > 0)
        SetAidKitCount(aidKitCount() - 1);
    else
        return;

    Hp = MaxHP;
    if (controller) controller->isChangeHP = true;
    healEff->SetOn(false);  // it begins anew
    healEff->SetOn(true);
    EffectPoolManager::instance()->ShowHPBarZB(view, 1, ShowHPType::Victim);
}

void BattlePlayer::ThrowGrenade() {
    if (!IsIn(STATE_HIDE)) return;
    if (grenadeBattleBonus() > 0)
        SetGrenadeBattleBonus(grenadeBattleBonus() - 1);
    else if (grenadesCount() > 0)
        SetGrenadesCount(grenadesCount() - 1);
    else
        return;
    if (controller) Hud()->PlayEffectGrenade();
    sm->SwitchState(STATE_GRENADE);
}

void BattlePlayer::GrenadeOut() {
    if (!IsIn(STATE_GRENADE)) return;
    const Vec3 from = grenadePos->Position();
    Vec3 way;
    if (controller) {
        way = controller->getPlayerDirection();
        controller->isChangeGrenadesCount = true;
    } else if (shootTarget) {
        way = Normalised(shootTarget->targetCollider->Object().Position() - from);
    }
    Player().ThrowsGrenadePvP(way, from, this);
    sm->SwitchState(STATE_HIDE);
}

}  // namespace game
