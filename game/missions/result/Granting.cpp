#include "game/missions/result/Granting.hpp"

#include "game/config/ConfigManager.hpp"
#include "game/config/battle/ConfigChallengeMode.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/events/EventStatics.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/missions/result/ControlResult.hpp"
#include "game/profile/UserData.hpp"
#include "game/seasons/WorldOpsServerController.hpp"
#include "game/services/analytics/TrackingManager.hpp"
#include "game/shop/skins/WeaponSkinRecord.hpp"

namespace game {
namespace {

constexpr bool Silently = true;

void GrantGold(ZSystem& hub, int amount, MissionType earnedIn) {
    using enum TrackingManager::GoldReceivedSource;
    hub.AddPayMoneyInvi(amount);
    TrackingManager::LogReceiveGold(earnedIn == MissionType::Endless ? ENDLESS_MISSION : NORMAL_MISSION_WIN, amount,
                                    TrackingManager::LogDashboard::FACEBOOK);
}

void GrantConsumable(ZSystem& hub, int which, int amount) {
    if (which == ConsumableGrenade) hub.UpdateGrenades(amount, Silently);
    if (which == ConsumableAidKit) hub.UpdateAidKit(amount, Silently);
}

void GrantBoost(ZSystem& hub, eTypeBoost which, int amount) {
    switch (which) {
    case eTypeBoost::Damage: return hub.AddBoostItems(BoostItems::IncreaseDamage50, amount, Silently);
    case eTypeBoost::Critical: return hub.AddBoostItems(BoostItems::DoubleFatalRate, amount, Silently);
    case eTypeBoost::FireRate: return hub.AddBoostItems(BoostItems::IncreaseFireSpeed30, amount, Silently);
    case eTypeBoost::NoReloadLimited: return hub.AddBoostItemTrial(BoostItems::NeverReload, amount);
    case eTypeBoost::InfityBulletLimited: return hub.AddBoostItemTrial(BoostItems::NoLimitBullet, amount);
    }
}

void GrantSkinParts(ZSystem& hub, const std::string& gunName, int skinIndex, int amount) {
    if (SkinData* skins = hub.userData->gunSkinData.Find(gunName)) skins->AddPart(skinIndex, amount);
}

void GrantChallengePieces(ZSystem& hub, int amount) {
    const Row<WeaponSkinRecord> skin = SkinOfChallenge();
    if (!skin) return;
    *ControlResult::gunpiece = Add(*ControlResult::gunpiece, amount);
    GrantSkinParts(hub, skin->picName, skin->index, amount);
}

}  // namespace

void GrantReward(const Reward& reward, MissionType earnedIn) {
    using enum eTypeLuckyGift;
    ZSystem& hub = *ZSystem::instance();
    UserData& profile = *hub.userData;
    const int amount = reward.number;
    switch (reward.typeGift) {
    case GameMoney: hub.AddGameMoneyInvi(amount); break;
    case PayMoney: GrantGold(hub, amount, earnedIn); break;
    case Consumable: GrantConsumable(hub, reward.value, amount); break;
    case Boost: GrantBoost(hub, eTypeBoost{reward.value}, amount); break;
    case eTypeLuckyGift::Event: hub.AddLazyEventTokens(amount, Silently); break;
    case Piece: GrantChallengePieces(hub, amount); break;
    case FrankScore: profile.lazyEventFrankensteinScore = Add(profile.lazyEventFrankensteinScore, amount); break;
    case SpecialWeaponEventScore: hub.AddMonkeyEventTokensFromBattle(amount, Silently); break;
    case CrossbowPiece:
        GrantSkinParts(hub, *EventStatics::monkeyEventGunName, *EventStatics::monkeyEventSkinId, amount);
        break;
    case CrossbowArrow: break;  // the battle has handed them over
    case EXP:
        hub.SetXP(Add(hub.XP(), amount));
        hub.SpendXPOnLevels();
        break;
    case DNA: WorldOpsServerController::WORequest_PushScore(amount); break;
    }
    hub.MarkChanged();
}

Row<WeaponSkinRecord> SkinOfChallenge() {
    const Row<WeaponSkinRecord> skin = *ZSystem::currentSkinRecord;
    const Row<ConfigChallengeModeRecord> challenge = ZSystem::instance()->GetCurChallenge();
    if (!skin || !challenge) return nullptr;
    const Row<ItemConfig> gun = ConfigManager::instance()->configItem()->GetConfigByID(challenge->gunid);
    return gun && gun->picName == skin->picName ? skin : nullptr;
}

}  // namespace game
