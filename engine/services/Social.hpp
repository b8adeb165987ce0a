#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Handler.hpp"
#include "engine/core/Value.hpp"
#include "engine/services/Services.hpp"

namespace engine {

/// The social network: log-in, its web interface, and its dialogs for posts and invitations.
class Social : public Service {
public:
    using Interface = Social;
    static std::unique_ptr<Social> MakeStandIn();

    struct Token {
        std::string userId;
        std::string text;  ///< a secret
        std::vector<std::string> permissions;
    };

    struct Result {
        std::string error;  ///< empty when there is none
        bool isCancelled = false;
        std::string text;  ///< the reply as it came: JSON

        bool Succeeded() const { return error.empty() && !isCancelled; }
    };
    using Done = Handler<const Result&>;

    enum class Method { Get, Post };

    virtual void Start(std::string_view appId, Handler<> started) = 0;
    /// Also asks a player who is logged in for more permissions.
    virtual void LogIn(std::vector<std::string> permissions, Done done) = 0;
    virtual void LogOut() = 0;
    /// None while logged out.
    virtual std::optional<Token> CurrentToken() const = 0;
    /// Cheap enough to be asked in every step.
    virtual bool IsLoggedIn() const = 0;

    /// A request to the network's graph. A file in the form is a map of "fileName" and "bytes", a text.
    virtual void Request(std::string path, Method method, ValueMap form, Done done) = 0;
    /// The post has "link", "linkName", "linkCaption", "linkDescription" and "picture", an address.
    virtual void ShowFeedDialog(ValueMap post, Done done) = 0;
    /// The invitation has a "message". It may have "to", a list of ids, else the player picks the friends; "title",
    /// "data", "filters", "excludeIds" and "maxRecipients".
    virtual void ShowInviteDialog(ValueMap invitation, Done done) = 0;

    /// Counts the player's coming to the game. Like the other two reports, it needs no log-in.
    virtual void ActivateApp() = 0;
    /// The network adds `valueToSum` up for each name.
    virtual void LogEvent(std::string name, float valueToSum, ValueMap values) = 0;
    virtual void LogPurchase(float amount, std::string currency, ValueMap values) = 0;
};

}  // namespace engine
