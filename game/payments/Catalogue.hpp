#pragma once

#include <span>
#include <string>
#include <string_view>

#include "game/offers/RecommendPackType.hpp"
#include "game/payments/PurchaseItems.hpp"

namespace game {

/// One of the game's own store products, and what it gives.
struct CatalogueProduct {
    enum class Goods {
        Nothing,
        Gold,       ///< the amount of its row in `ConfigBasicGamePack`
        Cash,       ///< the same, scaled for the region
        OfferPack,  ///< the first pack of `offerKind` that is sold as this product
        PocketOfGold,
        LootBox,  ///< the box that is sold as this product, opened at once
        ModSlot,  ///< the locked slot that is sold as this product
    };

    PurchaseItems item;
    std::string_view name;  ///< its id without the maker's prefix
    int countedDollars;     ///< what it adds to `UserData::purchasedMoney`; not its price
    Goods goods;
    RecommendPackType offerKind = RecommendPackType::OTHER;
};

/// The products that the game always sells.
struct Catalogue {
    static constexpr std::string_view Prefix = "com.sorvane.x9.a.zombie.";

    /// In the order of `PurchaseItems`.
    static std::span<const CatalogueProduct> Products();

    /// The store's id of a product's name.
    static std::string IdOf(std::string_view name) { return std::string(Prefix) + std::string(name); }

    /// The product of an id as a store reports it, with or without a store's or a version's ending; else null.
    static const CatalogueProduct* Find(std::string_view reportedId);
};

}  // namespace game
