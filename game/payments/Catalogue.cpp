/*
 * Holds the fixed table of store products and finds a row by the id that a store reports. `Find`
 * trims the id, then compares it with each row's full id, built by `IdOf`, and for some offers
 * also with a second version of it. Callers get views of the static table, so the rows live as
 * long as the program and nobody has to free them.
 */
#include "game/payments/Catalogue.hpp"

#include "game/framework/ZUtil.hpp"

namespace game {
namespace {

using Item = PurchaseItems;
using Goods = CatalogueProduct::Goods;
using Offer = RecommendPackType;

// Names must differ, since `Find` returns the first match. The number in a name is not the amount
// counted: `002paymoney` counts 5 and `goldpack10` counts 20. Rows without a fifth value keep
// `RecommendPackType::OTHER`.
constexpr CatalogueProduct CatalogueRows[] = {
    {Item::StarterPack001USD, "001item", 0, Goods::Nothing},
    {Item::PayMoneySmall, "002paymoney", 5, Goods::Gold},
    {Item::PayMoneyMedium, "005paymoney", 10, Goods::Gold},
    {Item::PayMoneyDeluxe, "020paymoney", 30, Goods::Gold},
    {Item::PayMoneyXLarge, "050paymoney", 50, Goods::Gold},
    {Item::PayMoneyHuge, "100paymoney", 100, Goods::Gold},
    {Item::GameMoneySmall, "002gamemoney", 5, Goods::Cash},
    {Item::GameMoneyMedium, "005gamemoney", 10, Goods::Cash},
    {Item::GameMoneyDeluxe, "020gamemoney", 30, Goods::Cash},
    {Item::GameMoneyXLarge, "050gamemoney", 50, Goods::Cash},
    {Item::GameMoneyHuge, "100gamemoney", 100, Goods::Cash},
    {Item::PayMoneyLarge, "goldpack10", 20, Goods::Gold},
    {Item::GameMoneyLarge, "cashpack", 20, Goods::Cash},
    {Item::TinyGoldPack, "001paymoney", 1, Goods::Gold},
    {Item::TinyCashPack, "001gamemoney", 1, Goods::Cash},
    {Item::DailyGoldPack, "001dailypaymoney", 1, Goods::Gold},
    {Item::DailyCashPack, "001dailygamemoney", 1, Goods::Cash},
    {Item::StarterPack, "recommendpack2.starterpack", 5, Goods::OfferPack, Offer::STARTER},
    {Item::PermanentZombieHunter, "recommendpack2.permanentzombiehunter", 20, Goods::OfferPack, Offer::PERMANENT},
    {Item::PermanentRampageKiller, "recommendpack2.permanentrampagekiller", 50, Goods::OfferPack, Offer::PERMANENT},
    {Item::PermanentSupportingPack, "recommendpack2.permanentsupporting", 3, Goods::OfferPack, Offer::PERMANENT},
    {Item::ResupplyGrenadePack, "itemresupply.grenade", 2, Goods::OfferPack, Offer::ITEMOFFERS},
    {Item::ResupplyAIDKit, "itemresupply.aid", 2, Goods::OfferPack, Offer::ITEMOFFERS},
    {Item::PiggyBank1, "piggybank1", 3, Goods::OfferPack, Offer::PIGGYBANK},
    {Item::PiggyBank2, "piggybank2", 30, Goods::OfferPack, Offer::PIGGYBANK},
    {Item::PocketOfGold, "pocketofgold", 5, Goods::PocketOfGold},
    {Item::LootBoxSilver, "lootbox.silver", 5, Goods::LootBox},
    {Item::LootBoxGold, "lootbox.gold", 10, Goods::LootBox},
    {Item::LootBoxPlatinum, "lootbox.platinum", 20, Goods::LootBox},
    {Item::LootBoxDiamond, "lootbox.diamond", 50, Goods::LootBox},
    {Item::ModUnlockSlotRare, "modunlockslot_rare", 0, Goods::ModSlot},
    {Item::ModUnlockSlotEpic, "modunlockslot_epic", 0, Goods::ModSlot},
    {Item::ModUnlockSlotLG, "modunlockslot_lg", 0, Goods::ModSlot},
    {Item::PvPMedalSmall, "pvpmedal.small", 5, Goods::OfferPack, Offer::PVP_MEDAL},
    {Item::PvPMedalMedium, "pvpmedal.medium", 10, Goods::OfferPack, Offer::PVP_MEDAL},
    {Item::PvPMedalLarge, "pvpmedal.large", 20, Goods::OfferPack, Offer::PVP_MEDAL},
    {Item::PvPMedalDeluxe, "pvpmedal.deluxe", 30, Goods::OfferPack, Offer::PVP_MEDAL},
    {Item::PvPMedalXLarge, "pvpmedal.xlarge", 50, Goods::OfferPack, Offer::PVP_MEDAL},
    {Item::PvPMedalHuge, "pvpmedal.huge", 100, Goods::OfferPack, Offer::PVP_MEDAL},
};

// The offer's kind decides, not its goods. `StarterPack` and the three permanent packs qualify,
// while `StarterPack001USD` has no offer kind of its own and so has no second version.
bool HasSecondVersion(const CatalogueProduct& product) {
    return product.offerKind == Offer::STARTER || product.offerKind == Offer::PERMANENT;
}

}  // namespace

std::span<const CatalogueProduct> Catalogue::Products() { return CatalogueRows; }

// The whole id must match, prefix included, so no product is found by a mere part of its id. For
// example, the prefix followed by `recommendpack2.starterpack.v2` gives the `StarterPack` row, but
// `piggybank1.v2` after the same prefix gives null. Callers must be ready for null.
const CatalogueProduct* Catalogue::Find(std::string_view reportedId) {
    const std::string id = ZUtil::TrimAppleStorePurchaseId(reportedId);
    for (const CatalogueProduct& product : CatalogueRows) {
        const std::string own = IdOf(product.name);
        if (id == own || (HasSecondVersion(product) && id == own + ".v2")) return &product;
    }
    return nullptr;
}

}  // namespace game
