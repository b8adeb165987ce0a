#include "engine/services/local/LocalOfferWall.hpp"

namespace engine {

std::unique_ptr<OfferWall> OfferWall::MakeStandIn() { return std::make_unique<LocalOfferWall>(); }

void LocalOfferWall::Connect(std::string_view /*key*/, Handler<bool> done) {
    Later([this, done] {
        isConnected = isReachable;
        done(isConnected);
    });
}

void LocalOfferWall::Request(std::string_view /*placement*/, Handler<bool> done) {
    Later([this, done] { done(IsConnected() && hasOffers); });
}

void LocalOfferWall::Show(std::string_view /*placement*/, Handler<bool> closed) {
    Later([this, closed] {
        if (!IsConnected() || !hasOffers) return closed(false);
        ++timesShown;
        closed(true);
    });
}

void LocalOfferWall::AskBalance(Handler<std::optional<int>> done) {
    Later([this, done] { done(IsConnected() ? std::optional(balance) : std::nullopt); });
}

void LocalOfferWall::Spend(int amount, Handler<bool> done) {
    Later([this, amount, done] {
        if (!IsConnected() || amount < 0 || amount > balance) return done(false);
        balance -= amount;
        done(true);
    });
}

}  // namespace engine
