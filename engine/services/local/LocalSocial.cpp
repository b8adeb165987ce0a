/*
 * Answers a social network's calls from lists and flags that are set from outside. The dialogs go
 * through `Request` under paths of their own, so they are recorded like other requests and need a
 * login too. Events are recorded at once, with or without a login.
 */
#include "engine/services/local/LocalSocial.hpp"

namespace engine {

std::unique_ptr<Social> Social::MakeStandIn() { return std::make_unique<LocalSocial>(); }

void LocalSocial::Start(std::string_view /*appId*/, Handler<> started) { Later(started); }

void LocalSocial::LogIn(std::vector<std::string> permissions, Done done) {
    Later([this, permissions, done] {
        if (playerCancels) return done({.isCancelled = true});
        if (accountId.empty()) return done({.error = "there is no social network on this device"});
        // A token already held is kept, even if `accountId` has changed since. The new permissions
        // are appended unchecked, so asking for the same one twice lists it twice.
        if (!token) token = Token{accountId, "local"};
        token->permissions.insert(token->permissions.end(), permissions.begin(), permissions.end());
        done({.text = loginReply});
    });
}

void LocalSocial::Request(std::string path, Method /*method*/, ValueMap form, Done done) {
    // Recorded before the login is tested, so `requests` also holds those that fail.
    requests.push_back({path, std::move(form)});
    Later([this, path, done] {
        if (!token) return done({.error = "not logged in"});
        const auto reply = replies.find(path);
        done(reply != replies.end() ? Result(reply->second) : Result{.error = "unknown path"});
    });
}

void LocalSocial::ShowFeedDialog(ValueMap post, Done done) {
    Request(std::string(FeedDialog), Method::Post, std::move(post), std::move(done));
}

void LocalSocial::ShowInviteDialog(ValueMap invitation, Done done) {
    Request(std::string(InviteDialog), Method::Post, std::move(invitation), std::move(done));
}

void LocalSocial::LogEvent(std::string name, float valueToSum, ValueMap values) {
    values["valueToSum"] = valueToSum;
    events.Add(std::move(name), std::move(values));
}

void LocalSocial::LogPurchase(float amount, std::string currency, ValueMap values) {
    values["amount"] = amount;
    values["currency"] = std::move(currency);
    events.Add("Purchase", std::move(values));
}

}  // namespace engine
