#pragma once

#include "engine/services/Store.hpp"

namespace engine {

/// A store that takes no money and signs nothing. Closed at rest. Unconfirmed purchases are kept in the data
/// folder, and nothing is sold that could not be noted there.
class LocalStore : public Store {
public:
    bool isOpen = false;             ///< whether `Start` succeeds
    std::vector<Product> products;   ///< when empty, it sells whatever it was started with for 0.99 USD
    std::optional<Refusal> refusal;  ///< how purchases end; none: they succeed

    LocalStore();

    void Start(std::vector<std::string> productIds) override;
    bool IsReady() const override { return isReady; }
    std::optional<Product> FindProduct(std::string_view id) const override;
    void Buy(std::string productId) override;
    /// Having no key, it vouches for the purchases that it has sold itself and not yet seen confirmed.
    bool IsGenuine(const Purchase& purchase, std::string_view publicKey) const override;
    void Confirm(std::string_view transactionId) override;
    void Restore(Handler<bool> done) override;

    const std::vector<Purchase>& Unconfirmed() const { return unconfirmed; }

private:
    void Sell(const std::string& productId);
    void ReportUnconfirmed();
    bool Save() const;

    bool isReady = false;
    std::int64_t soldCount = 0;
    std::vector<Purchase> unconfirmed;
};

}  // namespace engine
