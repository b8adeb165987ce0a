#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Event.hpp"
#include "engine/services/Services.hpp"

namespace engine {

/// The platform's store, which sells the game's products for real money.
class Store : public Service {
public:
    using Interface = Store;
    static std::unique_ptr<Store> MakeStandIn();

    struct Product {
        std::string id;
        double price = 0;       ///< in the player's currency
        std::string currency;   ///< ISO 4217
        std::string priceText;  ///< as the store shows it
    };

    struct Purchase {
        std::string productId;
        std::string transactionId;  ///< the same each time that this purchase is reported
        std::string receipt;        ///< signed by the store; never logged
    };

    enum class Refusal { UserCancelled, PaymentDeclined, ProductUnavailable, PurchasingUnavailable };

    Event<> ready;
    Event<const std::string&> failed;  ///< the store could not be started, and why
    /// Comes again at each start until the purchase is confirmed: credit it and save, then call `Confirm`.
    Event<const Purchase&> bought;
    Event<const std::string&, Refusal> cancelled;  ///< the product was not bought

    /// Answers with `ready`, followed by the unconfirmed purchases, or with `failed`.
    virtual void Start(std::vector<std::string> productIds) = 0;
    virtual bool IsReady() const = 0;
    /// None before the store is ready, and for a product that it does not sell.
    virtual std::optional<Product> FindProduct(std::string_view id) const = 0;

    /// Answers with `bought` or `cancelled`.
    virtual void Buy(std::string productId) = 0;
    /// Whether the receipt bears the store's signature, by the game's public key, and is for this very purchase.
    virtual bool IsGenuine(const Purchase& purchase, std::string_view publicKey) const = 0;
    /// Says that the player has got what was bought.
    virtual void Confirm(std::string_view transactionId) = 0;
    /// Reports the unconfirmed purchases again; then `done` hears whether the store could be asked.
    virtual void Restore(Handler<bool> done) = 0;
};

}  // namespace engine
