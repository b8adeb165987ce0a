#pragma once

#include "engine/services/local/LocalSocial.hpp"
#include "standins/platform/Card.hpp"

namespace standins {

/// A social network on this machine only, with the made-up friends of "StandIns/Friends". Nobody hears of anything.
///
/// Log-in and the right to post are asked for on the card "TestLogin", posts on "TestPost", invitations on
/// "TestInvite"; each that is sent brings the game a new player. The game's page is the card "TestPage", on which the
/// player can like it; while it is open the game is in the background.
class TestSocial : public LocalSocial {
public:
    TestSocial();

    void LogIn(std::vector<std::string> permissions, Done done) override;
    void LogOut() override;
    void Request(std::string path, Method method, ValueMap form, Done done) override;
    void ShowFeedDialog(ValueMap post, Done done) override;
    void ShowInviteDialog(ValueMap invitation, Done done) override;

    /// Whether the link leads to the game's page, which then opens.
    bool OpenLink(std::string_view address);

    /// A friend's picture as the bytes of a PNG file, by the address in the network's replies; none for any other.
    static std::optional<std::string> PictureAt(std::string_view address);

private:
    std::string ReplyTo(std::string_view path) const;
    void Keep() const;

    bool likesPage = false;
    Card loginCard, postCard, inviteCard, pageCard;
};

}  // namespace standins
