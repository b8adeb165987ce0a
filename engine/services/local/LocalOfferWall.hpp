#pragma once

#include "engine/services/OfferWall.hpp"

namespace engine {

/// An offer wall that closes after one frame. At rest it has no offers.
class LocalOfferWall : public OfferWall {
public:
    bool isReachable = true;  ///< when not, every request fails
    bool hasOffers = false;
    bool refusesToSpend = false;
    double balance = 0;
    int timesShown = 0;

    void Connect(std::string_view key, std::string_view token, Handler<bool> done) override;
    bool IsConnected() const override { return isConnected && isReachable; }
    void Request(std::string_view placement, Handler<bool> done) override;
    bool IsReady(std::string_view /*placement*/) const override { return isReady; }
    void Show(std::string_view placement, Handler<> opened, Handler<bool> closed) override;
    void AskBalance(Handler<std::optional<int>> done) override;
    void Spend(int amount, Handler<bool> done) override;
    void TakeEarnings(Handler<std::optional<double>> done) override;

protected:
    /// Whether the wall may open now; the offers then count as shown.
    bool OpensNow();

private:
    bool isConnected = false;
    bool isReady = false;
};

}  // namespace engine
