#include "standins/platform/TestOfferWall.hpp"

#include "engine/core/Clock.hpp"
#include "engine/core/Text.hpp"

namespace standins {

TestOfferWall::TestOfferWall(StateFile stateFile) : file(stateFile) {
    const Value state = file.Read();
    balance = state["balance"].ToDouble();
    completedAt = {state["completedAt"].ToInt64()};
    hasOffers = true;
}

void TestOfferWall::Show(std::string_view /*placement*/, Handler<> opened, Handler<bool> closed) {
    Later([this, opened, closed] {
        if (!OpensNow()) return closed(false);
        opened();
        card.Ask(Offer(), On(this, [this, closed](bool isAccepted) {
                     if (isAccepted) CompleteOffer();
                     closed(true);
                 }));
    });
}

void TestOfferWall::Spend(int amount, Handler<bool> done) {
    LocalOfferWall::Spend(amount, On(this, [this, done](bool isSpent) {
                              if (isSpent) Keep();
                              done(isSpent);
                          }));
}

// Forgotten only once the game has taken them.
void TestOfferWall::TakeEarnings(Handler<std::optional<double>> done) {
    LocalOfferWall::TakeEarnings(On(this, [this, done](std::optional<double> earnings) {
        done(earnings);
        if (earnings && *earnings > 0) Keep();
    }));
}

Card::Question TestOfferWall::Offer() const {
    Card::Question offer{.name = "TestOffers", .title = "Offer of the day", .decline = "CLOSE"};
    if (IsDoneToday()) {
        offer.text = "You have completed today's offer. A new one comes tomorrow.";
    } else {
        offer.text = Fill("A sponsor's task would stand here. Complete it to earn {0} gold.", OfferGold);
        offer.accept = "COMPLETE";
    }
    return offer;
}

bool TestOfferWall::IsDoneToday() const { return completedAt.Midnight() == Clock::Utc().Midnight(); }

void TestOfferWall::CompleteOffer() {
    if (IsDoneToday()) return;
    completedAt = Clock::Utc();
    balance += OfferGold;
    Keep();
    earned.Raise();
}

void TestOfferWall::Keep() const { file.Write(ValueMap{{"balance", balance}, {"completedAt", completedAt.steps}}); }

}  // namespace standins
