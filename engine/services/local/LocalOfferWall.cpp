/*
 * Plays an offer wall whose public fields say how it answers. Each answer comes through `Later`
 * and reads those fields when it runs, not when it was asked for. A showing needs `Connect` and
 * then `Request` to have succeeded, and it uses up that readiness.
 */
#include "engine/services/local/LocalOfferWall.hpp"

#include <utility>

#include "engine/core/Numbers.hpp"

namespace engine {

std::unique_ptr<OfferWall> OfferWall::MakeStandIn() { return std::make_unique<LocalOfferWall>(); }

void LocalOfferWall::Connect(std::string_view /*key*/, std::string_view /*token*/, Handler<bool> done) {
    Later([this, done] {
        isConnected = isReachable;
        done(isConnected);
    });
}

void LocalOfferWall::Request(std::string_view /*placement*/, Handler<bool> done) {
    Later([this, done] {
        isReady = IsConnected() && hasOffers;
        done(isReady);
    });
}

void LocalOfferWall::Show(std::string_view /*placement*/, Handler<> opened, Handler<bool> closed) {
    Later([this, opened, closed] {
        if (!OpensNow()) return closed(false);
        opened();
        Later([closed] { closed(true); });
    });
}

bool LocalOfferWall::OpensNow() {
    // The connection is tested first, so a failed showing while unreachable keeps `isReady`.
    // Otherwise the exchange clears it.
    if (!IsConnected() || !std::exchange(isReady, false)) return false;
    ++timesShown;
    return true;
}

void LocalOfferWall::AskBalance(Handler<std::optional<int>> done) {
    Later([this, done] { done(IsConnected() ? std::optional(Whole<int>(balance)) : std::nullopt); });
}

void LocalOfferWall::Spend(int amount, Handler<bool> done) {
    Later([this, amount, done] {
        if (!IsConnected() || refusesToSpend || amount < 0 || amount > balance) return done(false);
        balance -= amount;
        done(true);
    });
}

void LocalOfferWall::TakeEarnings(Handler<std::optional<double>> done) {
    // The whole balance is handed over and 0 stays behind, so a second call can't pay twice.
    // Without a connection the balance is untouched.
    Later([this, done] { done(IsConnected() ? std::optional(std::exchange(balance, 0)) : std::nullopt); });
}

}  // namespace engine
