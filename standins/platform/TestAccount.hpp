#pragma once

#include "engine/services/local/LocalGameServices.hpp"
#include "standins/platform/Card.hpp"

namespace standins {

/// Game services with one account, which exists on this machine only.
///
/// The first sign-in asks on the banner "TestSignIn", and so does the first after signing out. The game asks by itself
/// as it starts, so the banner blocks nothing, and signs in when nobody objects. Lists are shown on the card
/// "TestList".
class TestAccount : public LocalGameServices {
public:
    static constexpr int SecondsToObject = 5;

    TestAccount();

    void SignIn(Handler<bool> done) override;
    void SignOut() override;
    void ShowAchievements() override;
    void ShowLeaderboard(std::string_view leaderboardId) override;

private:
    void SetAgreed(bool agreed);
    void ShowList(std::string title, std::string text);

    bool hasAgreed = false;
    Card signInBanner;
    Card listCard;
};

}  // namespace standins
