#pragma once

#include "engine/core/Date.hpp"
#include "engine/services/local/LocalOfferWall.hpp"
#include "engine/services/local/StateFile.hpp"
#include "standins/platform/Card.hpp"

namespace standins {

/// An offer wall with one offer, which pays once a day. Its card is "TestOffers".
class TestOfferWall : public LocalOfferWall {
public:
    static constexpr int OfferGold = 10;

    /// What was earned and not yet taken over by the game is kept in that file.
    explicit TestOfferWall(StateFile stateFile);

    void Show(std::string_view placement, Handler<> opened, Handler<bool> closed) override;
    void Spend(int amount, Handler<bool> done) override;
    void TakeEarnings(Handler<std::optional<double>> done) override;

private:
    Card::Question Offer() const;
    bool IsDoneToday() const;
    void CompleteOffer();
    void Keep() const;

    StateFile file;
    Date completedAt;  ///< UTC
    Card card;
};

}  // namespace standins
