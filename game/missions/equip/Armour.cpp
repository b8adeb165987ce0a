#include "game/missions/equip/Armour.hpp"

#include "engine/core/Text.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/gear/ConfigPlayerArmor.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/DataPlayerDefault.hpp"
#include "game/hub/TextIds.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/DailyQuestManager.hpp"
#include "game/quests/QuestManager.hpp"
#include "game/services/analytics/DeltaDNATrackingMng.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/TextIds.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {
namespace {

/// The armour that the player wears: its saved state and its kind.
struct WornArmour {
    InfoArmor& state;
    const ConfigPlayerArmorRecord& kind;

    int FullDurability() const { return kind.GetTotalArmor(state.level); }
    bool IsDamaged() const { return state.durability < FullDurability(); }
    int RepairPrice() const { return kind.GoldRepair(state.durability, state.level); }
    bool IsAtHighestLevel() const { return state.level >= kind.GetMaxLevelUpgrade(); }
};

std::optional<WornArmour> Worn(UserData& profile) {
    InfoArmor* state = profile.armor.Find(profile.curArmor);
    if (!state) return std::nullopt;
    const Row<ConfigPlayerArmor> kinds = ConfigManager::instance()->configPlayerArmor();
    const Row<ConfigPlayerArmorRecord> kind = kinds->GetConfigPlayerRecordByID(profile.curArmor);
    if (!kind) return std::nullopt;
    return WornArmour{*state, *kind};
}

void MakeWhole(ZSystem& hub, const WornArmour& armour) {
    armour.state.durability = armour.FullDurability();
    hub.MarkChanged();
    hub.ArmorItemChange.Raise();
}

void Ask(ZSystem& hub, int question, PriceType currency, int price, void (*onYes)(ZSystem&)) {
    ShowPriceBox(ZUtil::GetString("ARMOUR"), question, currency, price, On(&hub, [&hub, onYes] { onYes(hub); }));
}

std::string LevelItem(int level) { return "Amor_Lvl" + ToText(level); }

void Inform(int text) {
    ZMessageBox::instance()->Show(ZMessageType::Information, ZUtil::GetString(TextId::InformationTitle),
                                  ZUtil::GetString(text));
}

}  // namespace

void Armour::AddFirst(ZSystem& hub) {
    if (!hub.userData->armor.IsEmpty() || hub.userData->level < DataPlayerDefault::Default_LevelGetArmor) return;
    const Row<ConfigPlayerArmorRecord> kind = ConfigManager::instance()->configPlayerArmor()->FirstRow();
    if (!kind) return;

    hub.userData->curArmor = kind->ID;
    MakeWhole(hub, {hub.userData->armor.Set(kind->ID, {.level = DataPlayerDefault::Default_LevelArmor}), *kind});
}

int Armour::UpgradePrice(const ZSystem& hub, PriceType& typePrice) {
    typePrice = PriceType::Unknown;
    const std::optional<WornArmour> armour = Worn(*hub.userData);
    const Row<ConfigUpgradeArmorRecord> upgrade = armour ? armour->kind.GetConfig(armour->state.level) : nullptr;
    if (!upgrade) return 0;

    typePrice = upgrade->priceType != 0 ? PriceType::PriceTypePay : PriceType::PriceTypeGame;
    return upgrade->price;
}

int Armour::RepairPrice(const ZSystem& hub) {
    const std::optional<WornArmour> armour = Worn(*hub.userData);
    return armour ? armour->RepairPrice() : 0;
}

void Armour::AskToUpgrade(ZSystem& hub) {
    const std::optional<WornArmour> armour = Worn(*hub.userData);
    if (!armour) return;

    PriceType currency = PriceType::Unknown;
    const int price = UpgradePrice(hub, currency);
    if (armour->kind.CanUpgrade(armour->state.level))
        Ask(hub, TextId::UpgradeQuestion, currency, price, Upgrade);
    else if (armour->IsAtHighestLevel())
        Inform(TextId::ArmourAtHighestLevel);
}

void Armour::Upgrade(ZSystem& hub) {
    const std::optional<WornArmour> armour = Worn(*hub.userData);
    if (!armour || !armour->kind.CanUpgrade(armour->state.level)) return;

    PriceType currency = PriceType::Unknown;
    const int price = UpgradePrice(hub, currency);
    if (!hub.Pay(currency, price)) return;
    const int oldLevel = armour->state.level++;
    MakeWhole(hub, *armour);
    QuestManager::Counter(QuestType::UpgradeArmor);
    const char* spent = currency == PriceType::PriceTypePay ? "GOLD" : "GAME_CASH";
    DeltaDNATrackingMng::Transaction_BuySomethings(DNATransactionBuy::UPGRADE_ARMOR, hub.level(), "",
                                                   {{DNAPackageType::ITEM, LevelItem(armour->state.level), "GRIND", 1}},
                                                   {{DNAPackageType::VIRTUAL_CURRENCIES, spent, "PREMIUM", price},
                                                    {DNAPackageType::ITEM, LevelItem(oldLevel), "GRIND", 1}},
                                                   -1);
}

void Armour::AskToRepair(ZSystem& hub) {
    const std::optional<WornArmour> armour = Worn(*hub.userData);
    if (!armour) return;

    if (hub.gameMoney() < armour->RepairPrice())
        hub.AddGameMoney(-armour->RepairPrice());  // takes nothing, and opens the not-enough dialog
    else if (armour->IsDamaged())
        Ask(hub, armour->IsAtHighestLevel() ? TextId::RepairArmourQuestion : TextId::RepairOrUpgradeArmourQuestion,
            PriceType::PriceTypeGame, armour->RepairPrice(), Repair);
    else
        Inform(TextId::ArmourUndamaged);
}

void Armour::Repair(ZSystem& hub) {
    const std::optional<WornArmour> armour = Worn(*hub.userData);
    if (!armour || !armour->IsDamaged() || hub.gameMoney() < armour->RepairPrice()) return;

    const int price = armour->RepairPrice();
    hub.AddGameMoney(-price);
    MakeWhole(hub, *armour);
    QuestManager::Counter(QuestType::RepairArmor);
    DailyQuestManager::Counter(DailyQuestType::RepairArmor);
    DeltaDNATrackingMng::Transaction_BuySomethings(
        DNATransactionBuy::REPAIR_ARMOR, hub.level(), "", {{DNAPackageType::VIRTUAL_ITEM, "RepairedArmor", "GRIND", 1}},
        {{DNAPackageType::VIRTUAL_CURRENCIES, "GAME_CASH", "PREMIUM", price}}, -1);
}

Colour Armour::Tint(const ZSystem& hub, std::string& hpShow) {
    hpShow.clear();
    const std::optional<WornArmour> armour = Worn(*hub.userData);
    if (!armour) return Colour::FromBytes(255, 255, 255);

    const int full = armour->FullDurability();
    hpShow = Fill("{0}/{1}", armour->state.durability, full);
    const auto shade =
        Whole<std::uint8_t>(static_cast<float>(armour->state.durability) / static_cast<float>(full) * 255);
    return Colour::FromBytes(255, shade, shade);
}

}  // namespace game
