/*
 * Sells without money. A sale is written to the state file as unconfirmed, reported through
 * `bought`, and forgotten once `Confirm` names its transaction. The constructor reads back what is
 * still unconfirmed, and `Start` and `Restore` report it again, so a handler of `bought` must
 * expect the same purchase more than once. Nothing is found or sold until `Start` has succeeded.
 */
#include "engine/services/local/LocalStore.hpp"

#include <algorithm>

#include "engine/core/DataText.hpp"
#include "engine/services/local/StateFile.hpp"

namespace engine {

std::unique_ptr<Store> Store::MakeStandIn() { return std::make_unique<LocalStore>(); }

namespace {

constexpr StateFile PurchasesFile("local-store.state");

/// With a receipt of the form that the stores of phones give.
Store::Purchase PurchaseOf(const std::string& productId, const std::string& transactionId) {
    const ValueMap order{{"productId", productId}, {"purchaseToken", transactionId}};
    // JSON is nested here as text: a reader parses the receipt, then its `Payload`, then the
    // `json` within that.
    const ValueMap payload{{"json", WriteJson(order)}, {"signature", "local"}};
    const ValueMap receipt{{"Store", "local"}, {"TransactionID", transactionId}, {"Payload", WriteJson(payload)}};
    return {productId, transactionId, WriteJson(receipt)};
}

}  // namespace

LocalStore::LocalStore() {
    const Value saved = PurchasesFile.Read();
    soldCount = saved["soldCount"].ToInt64();
    // The file holds only transaction and product ids. The receipt is rebuilt from them, so
    // `PurchaseOf` must depend on nothing else.
    for (const std::string& transactionId : saved["unconfirmed"].Map().Keys()) {
        unconfirmed.push_back(PurchaseOf(saved["unconfirmed"][transactionId].ToText(), transactionId));
    }
}

void LocalStore::Start(std::vector<std::string> productIds) {
    Later([this, productIds] {
        isReady = isOpen;
        if (!isReady) return failed.Raise("there is no store on this device");
        // Once filled, the list stays: a second `Start` with other ids adds no products.
        if (products.empty()) {
            for (const std::string& id : productIds) products.push_back({id, 0.99, "USD", "$0.99"});
        }
        ready.Raise();
        ReportUnconfirmed();
    });
}

std::optional<Store::Product> LocalStore::FindProduct(std::string_view id) const {
    if (!isReady) return std::nullopt;
    for (const Product& product : products) {
        if (product.id == id) return product;
    }
    return std::nullopt;
}

void LocalStore::Buy(std::string productId) {
    // The order of the tests decides which reason is given: an unready store or an unknown product
    // is reported even when `refusal` is set.
    Later([this, productId] {
        if (!isReady) return cancelled.Raise(productId, Refusal::PurchasingUnavailable);
        if (!FindProduct(productId)) return cancelled.Raise(productId, Refusal::ProductUnavailable);
        if (refusal) return cancelled.Raise(productId, *refusal);
        Sell(productId);
    });
}

bool LocalStore::IsGenuine(const Purchase& purchase, std::string_view /*publicKey*/) const {
    return std::ranges::any_of(unconfirmed, [&](const Purchase& sold) {
        return sold.transactionId == purchase.transactionId && sold.productId == purchase.productId &&
               sold.receipt == purchase.receipt;
    });
}

void LocalStore::Confirm(std::string_view transactionId) {
    // An unknown or repeated id removes nothing, and then nothing is written.
    if (std::erase_if(unconfirmed, [&](const Purchase& open) { return open.transactionId == transactionId; })) Save();
}

void LocalStore::Restore(Handler<bool> done) {
    Later([this, done] {
        if (isReady) ReportUnconfirmed();
        done(isReady);
    });
}

void LocalStore::Sell(const std::string& productId) {
    // The count isn't taken back when saving fails, so within a run no number is used twice: after
    // a failed "local-5" comes "local-6".
    const Purchase purchase = PurchaseOf(productId, "local-" + std::to_string(++soldCount));
    // It has to be in the list before `Save`, which writes the list as a whole.
    unconfirmed.push_back(purchase);
    if (!Save()) {
        unconfirmed.pop_back();
        return cancelled.Raise(productId, Refusal::PurchasingUnavailable);
    }
    bought.Raise(purchase);
}

void LocalStore::ReportUnconfirmed() {
    // Walks a copy, because a handler may call `Confirm`, which erases from `unconfirmed` in the
    // middle of the loop.
    for (const Purchase& purchase : std::vector(unconfirmed)) bought.Raise(purchase);
}

bool LocalStore::Save() const {
    ValueMap open;
    for (const Purchase& purchase : unconfirmed) open[purchase.transactionId] = purchase.productId;
    ValueMap saved;
    saved["soldCount"] = soldCount;
    saved["unconfirmed"] = open;
    return PurchasesFile.Write(saved);
}

}  // namespace engine
