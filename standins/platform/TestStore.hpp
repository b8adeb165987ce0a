#pragma once

#include "engine/services/local/LocalStore.hpp"
#include "standins/platform/Card.hpp"

namespace standins {

/// An open store that asks before each purchase and charges nothing. Its card is "TestStore".
class TestStore : public engine::LocalStore {
public:
    TestStore() { isOpen = true; }

    /// It sells the products that "StandIns/Prices" gives a price.
    void Start(std::vector<std::string> productIds) override;
    void Buy(std::string productId) override;

private:
    void Refuse(const std::string& productId, Refusal reason);

    Card card;
};

}  // namespace standins
