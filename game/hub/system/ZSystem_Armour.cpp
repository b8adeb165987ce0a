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

void Ask(Ref<ZSystem> hub, int question, void (ZSystem::*onYes)()) {
    const Ref<ZMessageBox> box = ZMessageBox::instance();
    const auto yes = [hub, box, onYes] {
        (hub.Get()->*onYes)();
        box->Hide();
    };
    box->Show(ZMessageType::Question, ZUtil::GetString(TextId::ConfirmTitle), ZUtil::GetString(question), On(hub, yes),
              ZMessageBox::Closing());
}

std::string LevelItem(int level) { return "Amor_Lvl" + ToText(level); }

void Inform(int text) {
    ZMessageBox::instance()->Show(ZMessageType::Information, ZUtil::GetString(TextId::InformationTitle),
                                  ZUtil::GetString(text));
}

}  // namespace

void ZSystem::AddArmor() {
    if (!userData->armor.IsEmpty() || userData->level < DataPlayerDefault::Default_LevelGetArmor) return;
    const Row<ConfigPlayerArmorRecord> kind = ConfigManager::instance()->configPlayerArmor()->FirstRow();
    if (!kind) return;

    userData->curArmor = kind->ID;
    MakeWhole(*this, {userData->armor.Set(kind->ID, {.level = DataPlayerDefault::Default_LevelArmor}), *kind});
}

int ZSystem::GetCurArmorPriceUpgrade(PriceType& typePrice) const {
    typePrice = PriceType::Unknown;
    const std::optional<WornArmour> armour = Worn(*userData);
    const Row<ConfigUpgradeArmorRecord> upgrade = armour ? armour->kind.GetConfig(armour->state.level) : nullptr;
    if (!upgrade) return 0;

    typePrice = upgrade->priceType != 0 ? PriceType::PriceTypePay : PriceType::PriceTypeGame;
    return upgrade->price;
}

int ZSystem::GetCurArmorPriceRepair() const {
    const std::optional<WornArmour> armour = Worn(*userData);
    return armour ? armour->RepairPrice() : 0;
}

void ZSystem::UpgradeCurrentArmor() {
    const std::optional<WornArmour> armour = Worn(*userData);
    if (!armour) return;

    if (armour->kind.CanUpgrade(armour->state.level))
        Ask(this, TextId::UpgradeQuestion, &ZSystem::UpgradeCurrentArmorOK);
    else if (armour->IsAtHighestLevel())
        Inform(TextId::ArmourAtHighestLevel);
}

void ZSystem::UpgradeCurrentArmorOK() {
    const std::optional<WornArmour> armour = Worn(*userData);
    if (!armour || !armour->kind.CanUpgrade(armour->state.level)) return;

    PriceType currency = PriceType::Unknown;
    const int price = GetCurArmorPriceUpgrade(currency);
    if (!Pay(currency, price)) return;
    const int oldLevel = armour->state.level++;
    MakeWhole(*this, *armour);
    QuestManager::Counter(QuestType::UpgradeArmor);
    const char* spent = currency == PriceType::PriceTypePay ? "GOLD" : "GAME_CASH";
    DeltaDNATrackingMng::Transaction_BuySomethings(DNATransactionBuy::UPGRADE_ARMOR, level(), "",
                                                   {{DNAPackageType::ITEM, LevelItem(armour->state.level), "GRIND", 1}},
                                                   {{DNAPackageType::VIRTUAL_CURRENCIES, spent, "PREMIUM", price},
                                                    {DNAPackageType::ITEM, LevelItem(oldLevel), "GRIND", 1}},
                                                   -1);
}

void ZSystem::RepairCurrentArmor() {
    const std::optional<WornArmour> armour = Worn(*userData);
    if (!armour) return;

    if (gameMoney() < armour->RepairPrice())
        AddGameMoney(-armour->RepairPrice());  // takes nothing, and opens the not-enough dialog
    else if (armour->IsDamaged())
        Ask(this, armour->IsAtHighestLevel() ? TextId::RepairArmourQuestion : TextId::RepairOrUpgradeArmourQuestion,
            &ZSystem::RepairCurrentArmorOK);
    else
        Inform(TextId::ArmourUndamaged);
}

void ZSystem::RepairCurrentArmorOK() {
    const std::optional<WornArmour> armour = Worn(*userData);
    if (!armour || !armour->IsDamaged() || gameMoney() < armour->RepairPrice()) return;

    const int price = armour->RepairPrice();
    AddGameMoney(-price);
    MakeWhole(*this, *armour);
    QuestManager::Counter(QuestType::RepairArmor);
    DailyQuestManager::Counter(DailyQuestType::RepairArmor);
    DeltaDNATrackingMng::Transaction_BuySomethings(
        DNATransactionBuy::REPAIR_ARMOR, level(), "", {{DNAPackageType::VIRTUAL_ITEM, "RepairedArmor", "GRIND", 1}},
        {{DNAPackageType::VIRTUAL_CURRENCIES, "GAME_CASH", "PREMIUM", price}}, -1);
}

Colour ZSystem::GetColorArmor(std::string& hpShow) const {
    hpShow.clear();
    const std::optional<WornArmour> armour = Worn(*userData);
    if (!armour) return Colour::FromBytes(255, 255, 255);

    const int full = armour->FullDurability();
    hpShow = Fill("{0}/{1}", armour->state.durability, full);
    const auto shade =
        Whole<std::uint8_t>(static_cast<float>(armour->state.durability) / static_cast<float>(full) * 255);
    return Colour::FromBytes(255, shade, shade);
}

}  // namespace game
