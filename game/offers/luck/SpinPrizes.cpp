#include "game/offers/luck/SpinPrizes.hpp"

#include "game/hub/ZSystem.hpp"
#include "game/offers/TGConst.hpp"
#include "game/quests/DailyQuestManager.hpp"
#include "game/quests/EventQuestManager.hpp"
#include "game/quests/QuestManager.hpp"
#include "game/services/analytics/DeltaDNATrackingMng.hpp"
#include "game/services/analytics/TrackingManager.hpp"

namespace game {
namespace {

struct BoostPrize {
    std::string_view giftType;
    BoostItems boost;
};

constexpr BoostPrize BoostPrizes[] = {
    {"AddBoostNoLimmitBullet", BoostItems::NoLimitBullet},
    {"AddBoostNeverReload", BoostItems::NeverReload},
    {"AddBoostIncreaseDamage50", BoostItems::IncreaseDamage50},
    {"AddBoostIncreaseFireSpeed30", BoostItems::IncreaseFireSpeed30},
    {"AddBoostDoubleGold", BoostItems::DoubleGold},
    {"AddBoostDoubleXP", BoostItems::DoubleXP},
    {"AddBoostDoubleFatalRate", BoostItems::DoubleFatalRate},
    {"AddBoostNeverRepair", BoostItems::NeverRepair},
};

void GiveSpunGold(ZSystem& hub, int amount) {
    hub.AddPayMoney(amount);
    hub.eventQuestManager->Counter(EventQuestType::GetGoldInCasino, 1, amount);
    TrackingManager::LogReceiveGold(TrackingManager::GoldReceivedSource::CASINO, amount,
                                    TrackingManager::LogDashboard::FACEBOOK);
    DailyQuestManager::Counter(DailyQuestType::MakeGoldFromCasino, amount);
}

/// Answers what analytics are to hear of it.
std::vector<DNAPackageReward> GrantPrize(const ConfigTGItemData& prize) {
    ZSystem& hub = *ZSystem::instance();
    const auto received = [&prize](DNAPackageType type, std::string name) {
        return std::vector<DNAPackageReward>{{type, std::move(name), "PREMIUM_GRIND", prize.amount}};
    };
    if (prize.giftType == "AddGameMoney") {
        hub.AddGameMoney(prize.amount);
        return received(DNAPackageType::VIRTUAL_CURRENCIES, "GAME_CASH");
    }
    if (prize.giftType == "AddPayMoney") {
        GiveSpunGold(hub, prize.amount);
        return received(DNAPackageType::VIRTUAL_CURRENCIES, "GOLD");
    }
    if (prize.giftType == "AddGrenades") {
        hub.UpdateGrenades(prize.amount, false);
        return received(DNAPackageType::ITEM, "Grenades");
    }
    if (prize.giftType == "AddAidKit") {
        hub.UpdateAidKit(prize.amount, false);
        return received(DNAPackageType::ITEM, "AidKit");
    }
    for (const auto& [giftType, boost] : BoostPrizes) {
        if (giftType != prize.giftType) continue;
        hub.AddBoostItems(boost, prize.amount, false);
        return received(DNAPackageType::ITEM, std::string(NameOf(boost)));
    }
    return {};
}

DNATransactionBuy TransactionOf(TGSpinType type) {
    if (type == TGSpinType::Gold) return DNATransactionBuy::CASINO;
    return type == TGSpinType::Ads ? DNATransactionBuy::CASINO_ADS : DNATransactionBuy::CASINO_FREE;
}

}  // namespace

void GiveSpinPrize(const ConfigTGItemData& prize, TGSpinType type, std::size_t reel) {
    const std::vector<DNAPackageReward> received = GrantPrize(prize);
    QuestManager::Counter(QuestType::LuckyDraw, prize.giftTypeId);

    std::vector<DNAPackageReward> spent;
    if (type == TGSpinType::Gold)
        spent.push_back({DNAPackageType::VIRTUAL_CURRENCIES, "GOLD", "PREMIUM", TGConst::cost[reel]});
    DeltaDNATrackingMng::Transaction_BuySomethings(TransactionOf(type), ZSystem::instance()->level(), "", received,
                                                   spent, static_cast<int>(reel));
}

}  // namespace game
