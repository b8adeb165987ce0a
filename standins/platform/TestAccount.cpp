#include "standins/platform/TestAccount.hpp"

#include "engine/core/Text.hpp"
#include "engine/services/local/StateFile.hpp"

namespace standins {
namespace {

constexpr StateFile AccountFile("local-account.state");

}  // namespace

TestAccount::TestAccount() : hasAgreed(AccountFile.Read()["hasAgreed"].ToBool()) {
    accountId = "local-account";
    accountName = "Survivor";
}

void TestAccount::SignIn(Handler<bool> done) {
    if (hasAgreed) return LocalGameServices::SignIn(done);
    signInBanner.Ask({.name = "TestSignIn",
                      .title = "Signing in as " + accountName,
                      .text = "This account stays on this machine.",
                      .accept = "SIGN IN",
                      .decline = "NOT NOW",
                      .seconds = SecondsToObject,
                      .isBanner = true},
                     On(this, [this, done](bool isAccepted) {
                         if (!isAccepted) return done(false);
                         SetAgreed(true);
                         LocalGameServices::SignIn(done);
                     }));
}

void TestAccount::SignOut() {
    LocalGameServices::SignOut();
    SetAgreed(false);
}

void TestAccount::ShowAchievements() {
    ShowList("Achievements", "The platform's own list would show here. Your achievements are on the world map.");
}

void TestAccount::ShowLeaderboard(std::string_view leaderboardId) {
    const auto board = leaderboards.find(leaderboardId);
    const bool hasScore = board != leaderboards.end() && !board->second.empty();
    ShowList("Leaderboard", hasScore ? Fill("1.  {0}  {1}", accountName, Grouped(board->second.front().value))
                                     : "Other players' scores would show here. You are the only one on this machine.");
}

void TestAccount::SetAgreed(bool agreed) {
    if (std::exchange(hasAgreed, agreed) != agreed) AccountFile.Write(ValueMap{{"hasAgreed", agreed}});
}

void TestAccount::ShowList(std::string title, std::string text) {
    if (!isSignedIn) return;
    listCard.Ask({.name = "TestList", .title = std::move(title), .text = std::move(text), .decline = "CLOSE"}, {});
}

}  // namespace standins
