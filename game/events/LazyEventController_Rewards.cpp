#include "engine/core/Random.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/events/ConfigForm3GachaReward.hpp"
#include "game/config/events/ConfigLazyEvent2Reward.hpp"
#include "game/config/events/ConfigLazyEventBossChallengeReward.hpp"
#include "game/config/guns/ConfigHandSkin.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/events/EventStatics.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/events/TextIds.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/services/analytics/DeltaDNATrackingMng.hpp"
#include "game/shop/guns/ControlShop.hpp"
#include "game/shop/skins/GunSkinManager.hpp"
#include "game/shop/skins/HandSkinRecord.hpp"
#include "game/ui/PopupController.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {

namespace {

/// What analytics are to hear of a reward. None when it gave nothing, as what is owned does, or nothing that they
/// count.
using Report = std::optional<DNAPackageReward>;

std::optional<BoostItems> BoostOf(LazyEventRewardEnum kind) {
    switch (kind) {
    case LazyEventRewardEnum::BOOST_50DAMAGE: return BoostItems::IncreaseDamage50;
    case LazyEventRewardEnum::BOOST_30FIRERATE: return BoostItems::IncreaseFireSpeed30;
    case LazyEventRewardEnum::BOOST_X2CRITICAL: return BoostItems::DoubleFatalRate;
    case LazyEventRewardEnum::NORELOAD: return BoostItems::NeverReload;
    case LazyEventRewardEnum::INFINITYBULLET: return BoostItems::NoLimitBullet;
    case LazyEventRewardEnum::DOUBLECASH: return BoostItems::DoubleGold;
    case LazyEventRewardEnum::UNBREAKABLE: return BoostItems::NeverRepair;
    default: return std::nullopt;
    }
}

Report Money(std::string name, int amount) {
    return DNAPackageReward{DNAPackageType::VIRTUAL_CURRENCIES, std::move(name), "GRIND", amount};
}

Report Item(std::string name, int amount) {
    return DNAPackageReward{DNAPackageType::ITEM, std::move(name), "PREMIUM", amount};
}

/// Grants money, boosts and supplies; nothing for any other kind.
Report GiveSupplies(LazyEventRewardEnum kind, int amount) {
    ZSystem& hub = *ZSystem::instance();
    if (const auto boost = BoostOf(kind)) {
        hub.AddBoostItems(*boost, amount, false);
        return Item(std::string(NameOf(*boost)), amount);
    }
    switch (kind) {
    case LazyEventRewardEnum::CASH: hub.AddGameMoney(amount); return Money("GAME_CASH", amount);
    case LazyEventRewardEnum::GOLD: hub.AddPayMoney(amount); return Money("GOLD", amount);
    case LazyEventRewardEnum::MEDAL: hub.AddPvPMedal(amount); return Money("MEDAL", amount);
    case LazyEventRewardEnum::ITEM_GRENADE: hub.UpdateGrenades(amount, false); return Item("Grenades", amount);
    case LazyEventRewardEnum::ITEM_AIDKIT: hub.UpdateAidKit(amount, false); return Item("AidKit", amount);
    default: return std::nullopt;
    }
}

ZMessage RewardBox(int nameId) {
    return {.type = ZMessageType::GetReward,
            .title = "CONGRATULATION!",
            .caption = ZUtil::ParseString(TextId::ItemReceived, ZUtil::GetString(nameId)),
            .yesAction = ZMessageBox::Closing(),
            .noAction = ZMessageBox::Closing()};
}

/// One after the other, since a former event can pay several at once.
void Announce(ZMessage box) {
    const auto show = [box = std::move(box)] { ZMessageBox::instance()->Show(box); };
    PopupController::Instance()->Push(Unowned(show), POPUP_NAME::MESSAGEBOX, POPUP_TYPE::MESSAGEBOX,
                                      DISPLAY_TYPE::ANYWHERE);
}

Report GiveSkin(Row<ItemConfig> gun, int skin) {
    ZSystem& hub = *ZSystem::instance();
    if (!gun || (hub.CheckHaveGun(gun->idItem) && hub.IsOwnSkin(gun->picName, skin))) return std::nullopt;
    hub.UnlockGunByEvent(gun->picName, skin);

    ZMessage box = RewardBox(GunSkinManager::GetNameID(gun->idItem, skin));
    box.idGun = gun->idItem;
    box.gunSkin = skin;
    box.txtYes = "WEAPON SHOP";
    box.txtNo = "LATER";
    box.yesAction = Unowned([gunId = gun->idItem] {
        ControlShop::ShowShop(gunId, false, false);
        ZMessageBox::instance()->Hide();
    });
    Announce(std::move(box));
    return Item("Skin_" + gun->picName + "_" + *EventStatics::currentEventCodeName, 1);
}

Report GiveGlove(Row<HandSkinRecord> glove) {
    if (!glove || ZSystem::instance()->IsOwnGlove(glove->picName)) return std::nullopt;
    ZSystem::instance()->UnlockGlove(glove->picName);

    ZMessage box = RewardBox(glove->nameID);
    box.spriteNameItem = glove->picName;
    Announce(std::move(box));
    return Item("Glove_" + glove->picName + "_" + *EventStatics::currentEventCodeName, 1);
}

/// Grants what a composite reward id names.
Report GiveNamedItem(const LazyEventController::RewardDetail& item, int amount) {
    const Ref<ConfigManager> tables = ConfigManager::instance();
    if (item.rewardtype == LazyEventRewardEnum::GLOVE)
        return GiveGlove(tables->configHandSkin()->GetIDSkinRecords(item.itemid));

    const Row<ItemConfig> gun = tables->configItem()->GetConfigByID(item.itemid);
    if (item.rewardtype != LazyEventRewardEnum::GUN_PIECE) return GiveSkin(gun, item.skinid);
    if (gun) ZSystem::instance()->AddSkinPart(gun->idItem, 0, amount, false);
    return std::nullopt;
}

Report GiveRankReward(int rewardId, int amount) {
    if (const auto item = LazyEventController::GetRewardDetail(rewardId)) return GiveNamedItem(*item, amount);
    const Row<ConfigWeapon> guns = ConfigManager::instance()->configItem();
    switch (const auto kind = static_cast<LazyEventRewardEnum>(rewardId)) {
    case LazyEventRewardEnum::FARM_SKIN:
        return GiveSkin(guns->GetConfigByName(*EventStatics::eventFarmGun), *EventStatics::eventFarmSkinId);
    case LazyEventRewardEnum::PAY_SKIN:
        return GiveSkin(guns->GetConfigByName(*EventStatics::eventPayGun), *EventStatics::eventPaySkinId);
    default: return GiveSupplies(kind, amount);
    }
}

void GivePiecesOfCrossbow(int amount) {
    const auto gun = ConfigManager::instance()->configItem()->GetConfigByName(*EventStatics::monkeyEventGunName);
    if (gun) ZSystem::instance()->AddSkinPart(gun->idItem, *EventStatics::monkeyEventSkinId, amount, false);
}

}  // namespace

std::optional<LazyEventController::RewardDetail> LazyEventController::GetRewardDetail(int rewardid) {
    const auto kind = static_cast<LazyEventRewardEnum>(rewardid / 10000 * 100);
    switch (kind) {
    case LazyEventRewardEnum::FARM_SKIN:
    case LazyEventRewardEnum::PAY_SKIN:
    case LazyEventRewardEnum::GLOVE:
    case LazyEventRewardEnum::GUN_PIECE: return RewardDetail{kind, rewardid % 10000 / 100, rewardid % 100};
    default: return std::nullopt;
    }
}

std::string LazyEventController::GetSpriteNameByRewardId(LazyEventRewardEnum rewardid) {
    switch (rewardid) {
    case LazyEventRewardEnum::CASH: return "Icon_Money1";
    case LazyEventRewardEnum::GOLD: return "Icon_Gold1";
    case LazyEventRewardEnum::BOOST_50DAMAGE: return "50Dam";
    case LazyEventRewardEnum::BOOST_30FIRERATE: return "30Firerate";
    case LazyEventRewardEnum::BOOST_X2CRITICAL: return "DoubleFatal";
    case LazyEventRewardEnum::ITEM_GRENADE: return "ItemGra";
    case LazyEventRewardEnum::ITEM_AIDKIT: return "ItemAID";
    case LazyEventRewardEnum::GUN_PIECE: return *EventStatics::monkeyEventGunName;
    case LazyEventRewardEnum::MEDAL: return "Icon_Medal0";
    default: return "";
    }
}

void LazyEventController::GiveRewardEvent(const std::vector<Row<ConfigLazyEvent2RewardsRecord>>& reward,
                                          int /*milestoneLevel*/) {
    std::vector<DNAPackageReward> received;
    for (const Row<ConfigLazyEvent2RewardsRecord> row : reward)
        if (Report report = GiveRankReward(row->RewardId, row->Number)) received.push_back(std::move(*report));
    DeltaDNATrackingMng::Transaction_BuySomethings(DNATransactionBuy::EVENT_CLAIM_MILESTONE,
                                                   ZSystem::instance()->level(), "FORM2", received, {}, -1);
}

void LazyEventController::GiveEventReward(const std::vector<EventReward>& rewards) {
    for (const auto& [kind, amount] : rewards) {
        switch (kind) {
        case LazyEventRewardEnum::GUN: ZSystem::instance()->GiveGun(amount); break;
        case LazyEventRewardEnum::GUN_PIECE: GivePiecesOfCrossbow(amount); break;
        default:
            // Boosts that are owned for good come only from ranks and from the boss challenge.
            if (const auto boost = BoostOf(kind); !boost || !IsLasting(*boost)) GiveSupplies(kind, amount);
        }
    }
}

std::vector<EventReward> LazyEventController::GetGachaRewardFrom3(
    const std::vector<Row<ConfigForm3GachaRewardRecord>>& records) {
    constexpr int CashStep = 100;
    Random& random = Random::Shared();
    std::vector<EventReward> rewards;
    for (const Row<ConfigForm3GachaRewardRecord> row : records) {
        if (random.Below(100) >= row->rate) continue;
        const auto kind = static_cast<LazyEventRewardEnum>(row->rewardid);
        const int step = kind == LazyEventRewardEnum::CASH ? CashStep : 1;
        rewards.push_back({kind, random.Between(row->min / step, row->max / step) * step});
    }
    return rewards;
}

void LazyEventController::GiveRewardFrankenstein(Row<ConfigLazyEventBossChallengeRewardRecord> record) {
    const auto kind = static_cast<LazyEventRewardEnum>(record->RewardId);
    if (kind == LazyEventRewardEnum::GLOVE) return ZSystem::instance()->UnlockGlove(*EventStatics::eventGlove);
    if (kind != LazyEventRewardEnum::MEDAL) GiveSupplies(kind, record->Number);
}

}  // namespace game
