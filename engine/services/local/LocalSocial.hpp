#pragma once

#include <map>

#include "engine/services/Social.hpp"
#include "engine/services/local/EventRecord.hpp"

namespace engine {

/// A social network that answers from a list. At rest it has no account, so logging in fails.
class LocalSocial : public Social {
public:
    /// The paths under which the dialogs count as requests.
    static constexpr std::string_view FeedDialog = "dialog/feed";
    static constexpr std::string_view InviteDialog = "dialog/invite";

    struct Asked {
        std::string path;
        ValueMap form;
    };

    std::string accountId;  ///< who logs in; empty: nobody can
    bool playerCancels = false;
    std::string loginReply = "{}";
    std::map<std::string, Result, std::less<>> replies;  ///< by path; any other path gives an error
    std::vector<Asked> requests;
    EventRecord events{"Social"};

    void Start(std::string_view appId, Handler<> started) override;
    void LogIn(std::vector<std::string> permissions, Done done) override;
    void LogOut() override { token.reset(); }
    std::optional<Token> CurrentToken() const override { return token; }
    bool IsLoggedIn() const override { return token.has_value(); }
    void Request(std::string path, Method method, ValueMap form, Done done) override;
    void ShowFeedDialog(ValueMap post, Done done) override;
    void ShowInviteDialog(ValueMap invitation, Done done) override;
    void ActivateApp() override { events.Add("ActivateApp", {}); }
    void LogEvent(std::string name, float valueToSum, ValueMap values) override;
    void LogPurchase(float amount, std::string currency, ValueMap values) override;

protected:
    std::optional<Token> token;
};

}  // namespace engine
