#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/offers/RecommendPackID.hpp"
#include "game/offers/RecommendPackType.hpp"

namespace game {

class ConfigRecommend;
class ConfigRecommendPack;
class ConfigRecommendPackItem;
struct RecommendPackItemRecord;
struct RecommendPackRecord;
struct RecommendRecord;

/// The three tables of one kind of offer.
struct RecommendSet {
    Row<ConfigRecommend> promotions;
    Row<ConfigRecommendPack> packs;
    Row<ConfigRecommendPackItem> items;
};

/// Knows which offer packs are on sale. An offer (`RecommendRecord`) has packs (`RecommendPackRecord`, by `promoType`),
/// and a pack has items (`RecommendPackItemRecord`, by `packID`). A screen takes a list of offers from here, their
/// packs from `GetConfigRecommendSet(offer.type).packs->GetListConfigByType(offer.packID)`, and makes a card of each.
///
/// It keeps nothing: every list is worked out anew from the tables, the profile and the server's windows. An offer
/// whose rows are missing is left out.
class RecommendPackMng : public Component {
public:
    using TYPE = RecommendPackType;
    using Offers = std::vector<RecommendPackID>;

    static inline Static<bool> isBattleWin;  ///< for the offer rules: the last battle was a win that paid cash

    /// The hub calls it at start-up; there is nothing to prepare.
    static void Init() {}
    static void Describe(ClassList<RecommendPackMng>&) {}

    // ---- RecommendPackMng_Tables.cpp: looking things up -------------------------------------------------------------

    /// All none for `OTHER`, and for the special offers before the registry's `Init`.
    static RecommendSet GetConfigRecommendSet(TYPE type);
    /// What a tester's account is shown; all none for a kind that it is not.
    static RecommendSet TablesForTesters(TYPE type);

    /// For a card's countdown; 0 for an offer without one.
    static std::int64_t TicksLeftOf(const RecommendPackID& offer);
    /// Of an offer that began at `start` on the local clock; 0 without its row.
    static std::int64_t TicksLeftOf(Row<RecommendRecord> offer, std::int64_t start);
    /// The store product whose price a card strikes out; `PromoPackObject::PriceByText` unless a skin pack is reduced.
    static int ProductOfFormerPrice(const RecommendPackRecord& pack, TYPE type);

    /// The pack that a purchase of this store product gives: the first one that names it. May be none.
    static Row<RecommendPackRecord> PackSoldAs(int purchaseId, TYPE type);

    /// The key under which a shown pack is remembered: "STARTER+10031000" for pack 0 of offer 3.
    static std::string GetUniqueID(TYPE type, int packId, int packIndex);

    /// The position of the cheapest pack, the first of equals; 0 in an empty list.
    static int GetPackIndexWithLowestPrice(std::span<const Row<RecommendPackRecord>> packs);

    /// The gun with this picture name, or of a "GUN" row; -1 for none.
    static int GetGunID(std::string_view picName);
    static int GetGunIDFromPack(const RecommendPackItemRecord& item);
    /// Whether the item is a gun that the player has. A skin is sold with its gun, also to whoever has that.
    static bool IsOfOwnedGun(const RecommendPackItemRecord& item);
    /// The `BoostItems` of a "BOOST" row whose boost is owned for good; else -1.
    static int GetBoostIDFromPack(const RecommendPackItemRecord& item);
    /// The same for all items of a starter, trigger or permanent offer, without the -1s.
    static std::vector<int> GetGunIDFromPack(int offerId, TYPE type);
    static std::vector<int> GetBoostIDFromPack(int offerId, TYPE type);

    /// The items of all packs of an offer, in table order.
    static std::vector<Row<RecommendPackItemRecord>> ItemsOfOffer(int offerId, TYPE type);

    // ---- RecommendPackMng.cpp: what is on sale ----------------------------------------------------------------------

    /// Everything on sale, in the order of the bank's pack tab.
    static Offers GetRecommendPack();

    /// The offers with a countdown: the starter offer and the special offers.
    static Offers GetStarterAndSpeicalOffer();

    /// The profile's starter offer while its life lasts and it has a pack left; else empty.
    static Offers GetStarterPackFromUserData();

    /// The permanent offers with a pack left; an empty list of ids restricts nothing. The card that restores purchases
    /// is never among them.
    static Offers GetPermanentPack(bool ignoredRestorepurchasePackage, std::span<const int> included,
                                   std::span<const int> excluded);

    /// From the level that opens challenges: the offers with a skin still to get, whose pictures need no download.
    static Offers GetChallengePack();
    /// The piggy bank of the player's level, once it holds something.
    static Offers GetPiggyBankPack();
    /// Once World Ops is open: the live event's chests, then the usual ones.
    static Offers GetBattleChestPack();

    /// Whether an offer of event tokens sells the pass that doubles them.
    static bool Havex2EventTokenOnPack(const RecommendRecord& offer);
    /// Both ask about the "SKIN_ONLY" items of a challenge offer, and are false when it has none.
    static bool HaveAllSkinInChallengePack(int offerId);
    static bool isCacheAllSkinInPack(int offerId);

    /// Marks a pack of offer `packId` as bought, so that it leaves the lists, and saves. With `isForSpecialOffer` it
    /// only saves.
    static void OnPurchased(int packId, int packIndex, TYPE type, bool isForSpecialOffer);

    // For testers' accounts: offers whether or not they are on sale. The first list is the five others in a row.
    static Offers GetRecommendPackFullForCheat();
    static Offers GetStarterPackFullForCheat();
    static Offers GetPermanentPackAllForCheat();
    static Offers GetChallengePackAllForCheat();
    static Offers GetTriggerPackAllForCheat();
    static Offers GetSpecialOfferPackAllForCheat();
};

}  // namespace game
