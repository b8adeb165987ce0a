#pragma once

#include "engine/services/OfferWall.hpp"

namespace engine {

/// An offer wall that closes after one frame. At rest it has no offers.
class LocalOfferWall : public OfferWall {
public:
    bool isReachable = true;  ///< when not, every request fails
    bool hasOffers = false;
    int balance = 0;
    int timesShown = 0;

    void Connect(std::string_view key, Handler<bool> done) override;
    bool IsConnected() const override { return isConnected && isReachable; }
    void Request(std::string_view placement, Handler<bool> done) override;
    void Show(std::string_view placement, Handler<bool> closed) override;
    void AskBalance(Handler<std::optional<int>> done) override;
    void Spend(int amount, Handler<bool> done) override;

private:
    bool isConnected = false;
};

}  // namespace engine
