#include "standins/platform/TestStore.hpp"

#include <fmt/core.h>

#include "standins/Outages.hpp"

namespace standins {

void TestStore::Start(std::vector<std::string> productIds) {
    const Value catalogue = ReadContent("StandIns/Prices");
    const std::string prefix = catalogue["prefix"].ToText();
    products.clear();
    for (const auto& [name, dollars] : catalogue["dollars"].Map()) {
        products.push_back({prefix + name, dollars.ToDouble(), "USD", fmt::format("$ {:.2f}", dollars.ToDouble())});
    }
    LocalStore::Start(std::move(productIds));
}

void TestStore::Buy(std::string productId) {
    const std::optional<Product> product = FindProduct(productId);
    if (!product) return LocalStore::Buy(productId);
    if (card.IsOpen() || HasOutage()) return Refuse(productId, Refusal::PurchasingUnavailable);

    card.Ask({.name = "TestStore",
              .title = "Buy this for " + product->priceText + "?",
              .text = "This is a test purchase, nothing is charged.",
              .accept = "BUY",
              .decline = "CANCEL"},
             On(this, [this, productId](bool isAccepted) {
                 if (!isAccepted) return Refuse(productId, Refusal::UserCancelled);
                 LocalStore::Buy(productId);
             }));
}

void TestStore::Refuse(const std::string& productId, Refusal reason) {
    Later([this, productId, reason] { cancelled.Raise(productId, reason); });
}

}  // namespace standins
