#include "game/seasons/arena/PvPBattleBox.hpp"

#include "engine/core/Random.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/scene/Gift.hpp"
#include "game/battle/scene/eTypeGiftReward.hpp"
#include "game/seasons/arena/BattleObstacle.hpp"
#include "game/seasons/arena/BattlePlayer.hpp"

namespace game {

void PvPBattleBox::ReSpawn() { Show(true); }

void PvPBattleBox::Show(bool isShown) {
    crtObstacleInst->isBattleBoxVisible = isShown;
    Object().SetOn(isShown);
}

eTypeGiftReward PvPBattleBox::GetGift() {
    constexpr int GrenadePercent = 40, AidKitPercent = 40;
    const int roll = Random::Shared().Below(100);
    if (roll < GrenadePercent) return eTypeGiftReward::Grenades;
    return roll < GrenadePercent + AidKitPercent ? eTypeGiftReward::AidKit : eTypeGiftReward::PvPMedal;
}

void PvPBattleBox::OnPlayerClaimBox(BattlePlayer& player, bool isClaimRewards, bool isNotify) {
    constexpr int LeastScore = 10, MostScore = 15;
    constexpr Vec3 TextAbove{0, 0.25f, 0};
    Show(false);
    if (!isClaimRewards) return;

    const Vec3 point = Object().Position() + TextAbove;
    const Ref<Gift> texts = isNotify ? Gifts() : nullptr;
    switch (GetGift()) {
    case eTypeGiftReward::Grenades:
        player.SetGrenadeBattleBonus(player.grenadeBattleBonus() + 1);
        if (texts) texts->ShowTextGrenadesBonus(point, 1);
        break;
    case eTypeGiftReward::AidKit:
        player.SetAidKitBattleBonus(player.aidKitBattleBonus() + 1);
        if (texts) texts->ShowTextAidKitBonus(point, 1);
        break;
    default:
        const int score = Random::Shared().Between(LeastScore, MostScore);
        player.Score += score;
        if (texts) texts->ShowTextPvPMedalBonus(point, score);
    }
}

}  // namespace game
