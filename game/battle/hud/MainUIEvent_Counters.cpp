#include <algorithm>

#include "engine/core/Clock.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/hits/ArmorController.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/player/BattleBoosts.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/player/TweensBelow.hpp"
#include "game/battle/player/UpgradeWeaponRecord.hpp"
#include "game/battle/scene/MyProgressBar.hpp"
#include "game/battle/zombies/pool/ZombiePoolManager.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/ConfigMission.hpp"
#include "game/framework/IsAmong.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/hub/sound/SoundManager.hpp"
#include "game/profile/UserData.hpp"
#include "game/seasons/arena/BattlePlayer.hpp"
#include "game/tutorial/TutorialManager.hpp"

namespace game {
namespace {

constexpr float LowHealthShare = 0.3f, DireHealthShare = 0.2f;
constexpr float LowClipShare = 0.5f, DireClipShare = 0.2f;
constexpr int RoundsInRow = 20;  ///< in the picture of the clip

constexpr std::array MissionsWithFreeBullets{MissionType::Trial, MissionType::CrossbowEventTrialTarget,
                                             MissionType::CrossbowEventTrialZombie};

float ShareOfFull(int amount, int full) { return full > 0 ? static_cast<float>(amount) / static_cast<float>(full) : 0; }

std::string ItemCountText(int owned, int lentForBattle) {
    return lentForBattle > 0 ? ToText(owned) + " + " + ToText(lentForBattle) : ToText(owned);
}

}  // namespace

void MainUIEvent::UpdateUserInterface() {
    if (Player().isChangeHP && !ShowHealth()) return;
    UpdateArmorBar();
    ShowClip();
    ShowItemCounts();
    if (ZSystem::instance()->missiontype == MissionType::AR) UpdateResetButton();
}

// ---- Health and armour

/// False while the player has no health to show.
bool MainUIEvent::ShowHealth() {
    PlayerController& player = Player();
    const Ref<BattlePlayer> combatant = player.battlePlayer;
    const int health = combatant ? combatant->Hp : player.curHP();
    const int full = combatant ? combatant->MaxHP : player.maxHP();
    if (full < 1) return false;

    HP_Bar->SetValue(ShareOfFull(health, full));
    healthNum->SetTextUnhooked(ToText(std::max(health, 0)));
    ShowHpLowEffect(ShareOfFull(health, full));
    player.isChangeHP = false;
    return true;
}

void MainUIEvent::ShowHpLowEffect(float share) {
    const bool isLow = share <= LowHealthShare;
    Gameplay::instance()->isPlayerLowHP = isLow;
    tweenLowHPTip->Object().SetOn(isLow);
    share > 0 && share <= DireHealthShare ? CheckActiveGrenadeAndAidEffect() : DisableGrenadeAndAidEffect();
    if (!isLow) return;

    SoundManager::instance()->UpdateSoundHPPlayer();
    FlashOnce(tweealphLowHPOB);
    tweenLowHPTip->Restart();
}

void MainUIEvent::UpdateArmorBar() {
    constexpr int SecondsToDrain = 5;
    const ArmorController& armour = *Player().armor;
    const bool isWorn = armour.totalArmor > 0 && !Gameplay::isPvP();
    armorBar->Object().SetOn(isWorn);
    if (!isWorn) return;

    const int perSecond = armour.totalArmor / SecondsToDrain;
    valueCurrentArmor = std::max(valueCurrentArmor - static_cast<float>(perSecond) * Clock::FrameTime(),
                                 static_cast<float>(armour.currentArmor));
    armorBar->SetValue(valueCurrentArmor / static_cast<float>(armour.totalArmor));
}

// ---- The clip

void MainUIEvent::ShowClip() {
    GunController& gun = Gun();
    const Ref<BattlePlayer> combatant = Player().battlePlayer;
    const int clip = combatant ? combatant->currentWeapon->bullets : gun.curBullet();
    if (!std::exchange(gun.isChangeBulletNum, false) && clip == lastBulletNum) return;
    lastBulletNum = clip;

    const int clipSize = combatant ? combatant->currentWeapon->rec.clipSize() : gun.clipSize;
    WriteClip(clip, clipSize);

    const float share = ShareOfFull(clip, clipSize);
    if (const Ref<TutorialManager> tutorial = TutorialManager::instance(); tutorial && share < DireClipShare)
        tutorial->OnReloadGun.Raise();
    if (share >= LowClipShare) {
        SetActiveBtnReloadEffect(false);
    } else if (ZSystem::instance()->zombilePool->NumOfActiveZombie() < 1) {
        SetActiveBtnReloadEffect(true);
    }

    if (clip > 0 || ZSystem::GetCurBulletGun(gun.gunID) > 0) return noticeEmpty->SetOn(false);
    AnswerEmptyStock(clipSize);
}

void MainUIEvent::WriteClip(int clip, int clipSize) {
    static std::string clipText;  // keeps its memory from shot to shot
    clipText.assign("[e1e1e1]").append(ToText(clip)).append("[-][9b9b9b]/").append(ToText(clipSize)).append("[-]");
    bulletNum->SetTextUnhooked(clipText);

    const int rounds = std::min(clipSize, RoundsInRow);
    const float lit = std::ceil(ShareOfFull(clip * rounds, clipSize));
    clipRoundsSpent->SetFill(ShareOfFull(rounds, RoundsInRow));
    clipRounds->SetFill(lit / RoundsInRow);
}

void MainUIEvent::AnswerEmptyStock(int clipSize) {
    const Ref<ZSystem> hub = ZSystem::instance();
    noticeEmptyLb->SetText(hub->userData->isAutoBuyAmmo ? "Auto buy : on" : "Auto buy : off");
    if (!IsBoostInUse(BoostItems::NoLimitBullet) && !IsAmong(hub->missiontype, MissionsWithFreeBullets))
        return ShowNoticeEmpty();
    hub->AddBulletGun(Gun().gunID, clipSize);
    Gun().DoReload();
}

// ---- Items

void MainUIEvent::ShowItemCounts() {
    PlayerController& player = Player();
    const Ref<BattlePlayer> combatant = player.battlePlayer;
    if (std::exchange(player.isChangeAidKitCount, false))
        txtAidKitCount->SetText(ItemCountText(player.aidKitCount(), combatant ? combatant->aidKitBattleBonus() : 0));
    if (std::exchange(player.isChangeGrenadesCount, false))
        txtGrenadesCount->SetText(
            ItemCountText(player.grenadesCount(), combatant ? combatant->grenadeBattleBonus() : 0));
}

void MainUIEvent::UpdateResetButton() {
    constexpr float StrayedDistance = 50;
    const bool hasStrayed = glm::length(Player().Object().Position()) > StrayedDistance;
    const int nextWave = Gameplay::instance()->GetCurrentWave() + 1;
    btnResetAR->SetOn(hasStrayed && !ConfigManager::instance()->configARMission()->IsBonusWave(nextWave));
}

}  // namespace game
