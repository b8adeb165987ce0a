/*
 * Covers the tables behind the bank and its offers: purchase packs, first-purchase items, the
 * piggy bank, promotions and the timed gift spin. Most of the logic concerns how much a pack
 * gives, which depends on the store and, for cash, on the active region. Pack amounts run from the
 * raw column through `ScaledForRegion` to `CashForActiveRegion`, which reads the region from
 * `ZSystem` and its percentage from `ConfigRegion`. The other tables index their keys after
 * loading and mostly return rows as they stand.
 */
#include <algorithm>

#include "engine/core/Numbers.hpp"
#include "engine/core/Text.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/map/ConfigRegion.hpp"
#include "game/config/offers/ConfigBasicGamePack.hpp"
#include "game/config/offers/ConfigFirstPurchaseItem.hpp"
#include "game/config/offers/ConfigPiggyBankInfo.hpp"
#include "game/config/offers/ConfigPromoRule.hpp"
#include "game/config/offers/ConfigTimingGiftFreeTime.hpp"
#include "game/config/offers/ConfigTimingGiftItem.hpp"
#include "game/config/offers/PackConfig.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/region/RegionManager.hpp"

namespace game {
namespace {

constexpr int CashPack = 2;
// Steps below this are listed one by one in `ShowingSteps`; from here on `ShowingStepDistance`
// sets the rhythm.
constexpr int FirstRegularPiggyStep = 10;

int ScaledForRegion(const PackConfig& pack, int amount) {
    // Only cash grows with the region. The test for `ZSystem` comes before the call because
    // `CashForActiveRegion` uses the instance at once; without it the raw amount stands.
    return pack.typeA == CashPack && ZSystem::instance() ? CashForActiveRegion(amount) : amount;
}

int AmountOnPlayersStore(const PackConfig& pack) {
    const ePaymentStore store = ZSystem::instance()->paymentStore;
    // These two stores read `nIAValue`, which is taken unscaled even for cash. They are sorted out
    // here because `getValueWithStore` has no case for them and would give the general value.
    const bool hasOwnColumn = store == ePaymentStore::NaverStore || store == ePaymentStore::TStore;
    return hasOwnColumn ? pack.nIAValue : pack.getValueWithStore(store);
}

}  // namespace

int CashForActiveRegion(int amount) {
    const int active = ZSystem::instance()->regionManager().curActiveRegion;
    // A region without a row counts as 100 percent, which leaves the amount unchanged.
    const auto region = ConfigManager::instance()->configRegion()->GetConfigById(active);
    // The product is formed in 64 bits because it can outgrow an int before the division:
    // 30,000,000 at 130 percent passes through 3,900,000,000 to reach 39,000,000. Multiplying
    // first also keeps the percentage exact, and the division drops the fraction: 99 at 130
    // percent gives 128.
    return Saturated<int>(std::int64_t{amount} * (region ? region->cashScale : 100) / 100);
}

void PackConfig::Describe(ClassList<PackConfig>& it) {
    FIELDS(index, _value, oldValue, fakePrice, typeA, Price, newPrice, priceType, paymentType, paymentParam, paymentIdx,
           bonus, bonusText, icon, tagIndex, idText, _iOSValue, iOSPrice, iOSNewPrice, iOSBonus, wp8Value, wp8Price,
           wp8NewPrice, wp8Bonus, nIAID, nIAValue, nIAPrice, nIANewPrice, nIABonus);
    // These columns may be left blank in the table and then read as "0". Columns outside the list,
    // such as `_value` and `Price`, get no such default.
    for (const char* column :
         {"oldValue", "paymentParam", "idText", "_iOSValue", "iOSPrice", "iOSNewPrice", "iOSBonus", "wp8Value",
          "wp8Price", "wp8NewPrice", "wp8Bonus", "nIAValue", "nIAPrice", "nIANewPrice", "nIABonus"})
        it.WhenEmpty(column, "0");
}

int PackConfig::value() const { return ScaledForRegion(*this, _value); }

int PackConfig::iOSValue() const { return ScaledForRegion(*this, _iOSValue); }

int PackConfig::getValueWithStore(ePaymentStore store) const {
    switch (store) {
    case ePaymentStore::iOSStore: return iOSValue();
    // Taken as it stands, whereas the other two branches scale cash packs by region.
    case ePaymentStore::Winphone8Store: return wp8Value;
    default: return value();
    }
}

ConfigBasicGamePack::ConfigBasicGamePack() : KConfigDataTable("ConfigBasicGamePack") {}

void ConfigBasicGamePack::OnDataLoaded() {
    RebuildIndexField("index");
    RebuildIndexField("typeA");
    RebuildIndexField("paymentIdx");
}

Row<PackConfig> ConfigBasicGamePack::GetConfigByIndex(int index) const { return Find("index", index); }

// Several packs can share a `typeA`, and this gives just one of them; `GetMinConfigByID` chooses
// among them by amount.
Row<PackConfig> ConfigBasicGamePack::GetConfigByTypeA(int itemID) const { return Find("typeA", itemID); }

Row<PackConfig> ConfigBasicGamePack::GetConfigByPaymentIdx(std::int16_t pmIdx) const {
    return Find("paymentIdx", pmIdx);
}

Row<PackConfig> ConfigBasicGamePack::GetConfigByNIAID(std::string_view value) const {
    // `nIAID` has no index, so this walks the rows and takes the first exact match.
    return FirstWhere([&](const PackConfig& pack) { return pack.nIAID == value; });
}

// Smallest by the amount the player would get on their store, not by price. The comparison is
// strict, so the earlier of two equal packs stays: amounts 500, 200, 200 give the second. None
// when no pack has this `typeA`. With two or more packs, `ZSystem` must already exist.
Row<PackConfig> ConfigBasicGamePack::GetMinConfigByID(int id) const {
    Row<PackConfig> smallest;
    for (const auto pack : FindAll("typeA", id))
        if (!smallest || AmountOnPlayersStore(*pack) < AmountOnPlayersStore(*smallest)) smallest = pack;
    return smallest;
}

void FirstPurchaseItemRecord::Describe(ClassList<FirstPurchaseItemRecord>& it) {
    FIELDS(index, item, type, icon, amount, scale);
}

ConfigFirstPurchaseItem::ConfigFirstPurchaseItem() : KConfigDataTable("ConfigFirstPurchaseItem") {}

void ConfigFirstPurchaseItem::OnDataLoaded() { RebuildIndexField("index"); }

Row<FirstPurchaseItemRecord> ConfigFirstPurchaseItem::GetConfigByIndex(std::uint8_t index) const {
    return Find("index", index);
}

void ConfigPiggyBankRecord::Describe(ClassList<ConfigPiggyBankRecord>& it) {
    FIELDS(PigLevel, GoldPerStep, GoldMax, ShowingSteps, ShowingStepDistance, ShowingDayDistance, PurchaseID, Price);
}

bool ConfigPiggyBankRecord::CanShowPiggyBankPopup(int step) const {
    if (step < FirstRegularPiggyStep) {
        // The entries are compared as text and in full. With "1|3|5" the popup shows at step 3 but
        // not at step 4.
        const std::vector<std::string> steps = Split(ShowingSteps, '|');
        return std::find(steps.begin(), steps.end(), ToText(step)) != steps.end();
    }
    // The test for 0 must come first, since a remainder by 0 is undefined. With a distance of 5
    // the popup shows at steps 10, 15, 20 and so on.
    if (ShowingStepDistance != 0) return step % ShowingStepDistance == 0;
    Log::Once("Piggy bank {} has a ShowingStepDistance of 0", PigLevel);
    return false;
}

ConfigPiggyBankInfo::ConfigPiggyBankInfo() : KConfigDataTable("ConfigPiggyBankInfo") {}

void ConfigPiggyBankInfo::OnDataLoaded() { RebuildIndexField("PigLevel"); }

Row<ConfigPiggyBankRecord> ConfigPiggyBankInfo::GetPiggyBankInfoByLevel(int pigLevel) const {
    const auto row = Find("PigLevel", pigLevel);
    // A level without a row takes the last row, so a pig that has outgrown the table keeps the
    // final settings.
    return row ? row : LastRow();
}

void ConfigPromoRuleRecord::Describe(ClassList<ConfigPromoRuleRecord>& it) {
    FIELDS(promoID, gunPicMin, gunPicMax, rankMin, rankMax, nextID_Bought, nextID_Ignored);
}

ConfigPromoRule::ConfigPromoRule() : KConfigDataTable("ConfigPromoRule") {}

Row<ConfigPromoRuleRecord> ConfigPromoRule::GetConfigByPromoID(std::uint8_t promoID) const {
    return FirstWhere([&](const ConfigPromoRuleRecord& rule) { return rule.promoID == promoID; });
}

void ConfigTGItemData::Describe(ClassList<ConfigTGItemData>& it) {
    FIELDS(idItem, spinPanelID, iconName, amount, colorID, giftType, giftTypeId, freeSpinRate0, freeSpinRate1,
           goldSpinRate0, goldSpinRate1);
}

ConfigTimingGiftItem::ConfigTimingGiftItem() : KConfigDataTable("ConfigTimingGiftItem") {}

void ConfigTimingGiftItem::OnDataLoaded() {
    RebuildIndexField("idItem");
    // One spin panel holds many items; `GetAllItemOfSpin` gathers them through this index.
    RebuildIndexField("spinPanelID");
}

Row<ConfigTGItemData> ConfigTimingGiftItem::GetConfigByID(std::uint8_t idItem) const { return Find("idItem", idItem); }

Rows<ConfigTGItemData> ConfigTimingGiftItem::GetAllItemOfSpin(std::uint8_t spinPanelID) const {
    return FindAll("spinPanelID", spinPanelID);
}

void ConfigTGFreeTimeData::Describe(ClassList<ConfigTGFreeTimeData>& it) { FIELDS(id, timeToSpin); }

ConfigTimingGiftFreeTime::ConfigTimingGiftFreeTime() : KConfigDataTable("ConfigTimingGiftFreeTime") {}

void ConfigTimingGiftFreeTime::OnDataLoaded() { RebuildIndexField("id"); }

Row<ConfigTGFreeTimeData> ConfigTimingGiftFreeTime::GetConfigByID(int id) const { return Find("id", id); }

// `index` is a position counted from 0, not the `id` that `GetConfigByID` takes. Positions past
// the end stay on the last row: with 4 rows, 2 reads the third row and 7 reads the fourth, so
// later spins keep the final waiting time.
int ConfigTimingGiftFreeTime::GetTimeToSpin(int index) const { return RowAt(std::min(index, count() - 1))->timeToSpin; }

}  // namespace game
