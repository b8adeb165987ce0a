#include "game/battle/shots/Gunfire.hpp"

#include "engine/core/ClassList.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/hud/AutoTargetCrosshair.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/player/UpgradeWeaponRecord.hpp"
#include "game/hub/DataPlayerDefault.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/seasons/arena/BattlePlayer.hpp"

namespace game {

void Gunfire::Describe(ClassList<Gunfire>& it) {
    FIELDS(autoTargetCrosshair, targetCrosshairParent, targetCrosshairTemplate);
}

Ref<Gunfire> Gunfire::instance() { return Hud()->Get<Gunfire>(); }

GunController& Gunfire::Gun() { return *Player().gun; }

void Gunfire::OnStart() {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (!hub->player) return;
    gunConfigCur = hub->GetCurEquipedGun(DataPlayerDefault::Default_SlotEqui1);
    lenghtTest = ReachOfShots(gunConfigCur ? gunConfigCur->idItem : 0);
}

void Gunfire::OnFrame() {
    if (!ZSystem::instance()->player || !Gameplay::instance()) return;
    UpdateAutoAim();
    UpdateTargetCrosshairForFirstARWave();
    DrawWaitingTrails();
    UpdateCheckZombieDeadAtOneShot();
    UpdateCheckZombieDeadAtOneSkill();
}

void Gunfire::TakeUpGun() {
    const Ref<BattlePlayer> combatant = Player().battlePlayer;
    gunConfigCur = combatant ? Row(combatant->currentWeapon->rec) : Gun().gunConfig;
    if (!gunConfigCur) gunConfigCur = ZSystem::GetDefaultGun();
}

}  // namespace game
