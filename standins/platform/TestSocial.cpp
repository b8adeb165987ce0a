#include "standins/platform/TestSocial.hpp"

#include <utility>

#include "engine/app/App.hpp"
#include "engine/assets/Image.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/core/DataText.hpp"
#include "engine/core/Text.hpp"
#include "engine/services/Settings.hpp"
#include "engine/services/local/StateFile.hpp"
#include "standins/servers/Hosts.hpp"

namespace standins {
namespace {

constexpr StateFile SocialFile("local-social.state");
constexpr std::string_view FriendsPath = "StandIns/Friends";
constexpr std::string_view PictureRoot = "http://social.invalid/";
constexpr std::string_view PageLinkSetting = "socialWebPageLink";

/// As the network replies with them.
const Value& FriendsReply() {
    static Static<Value> reply{[] { return Value(ReadContent(FriendsPath)); }};
    return *reply;
}

const Values& Friends() { return FriendsReply()["data"].List(); }

/// "/me/friends" of "/me/friends?limit=100".
std::string_view WithoutQuery(std::string_view path) { return path.substr(0, path.find('?')); }

std::string PictureReply(std::string_view path) {
    const std::string id = SplitNonEmpty(path, '/').front();
    return WriteJson(ValueMap{{"data", ValueMap{{"url", Fill("{0}{1}.png", PictureRoot, id)}}}});
}

std::string NamesOf(const Value& ids) {
    std::vector<std::string> names;
    for (const Value& one : Friends()) {
        for (const Value& id : ids.List())
            if (id == one["id"]) names.push_back(one["first_name"].ToText());
    }
    return Join(names, ", ");
}

}  // namespace

TestSocial::TestSocial() {
    accountId = "local-account";
    const Value state = SocialFile.Read();
    likesPage = state["likesPage"].ToBool();
    if (state["isLoggedIn"].ToBool()) token = Token{accountId, "local", {}};
}

void TestSocial::Keep() const {
    SocialFile.Write(ValueMap{{"isLoggedIn", token.has_value()}, {"likesPage", likesPage}});
}

// ---- Logging in

void TestSocial::LogIn(std::vector<std::string> permissions, Done done) {
    const bool isIn = IsLoggedIn();
    loginCard.Ask({.name = "TestLogin",
                   .title = isIn ? "Let the game post for you?" : "Log in to the social network?",
                   .text = isIn ? "Your posts stay on this machine." : "The network and your friends are made up.",
                   .accept = isIn ? "ALLOW" : "LOG IN",
                   .decline = "CANCEL"},
                  On(this, [this, permissions, done](bool isAccepted) {
                      if (!isAccepted) return done({.isCancelled = true});
                      const Values granted(permissions.begin(), permissions.end());
                      loginReply = WriteJson(ValueMap{{"granted_permissions", granted}});
                      LocalSocial::LogIn(permissions, On(this, [this, done](const Result& result) {
                                             Keep();
                                             done(result);
                                         }));
                  }));
}

void TestSocial::LogOut() {
    LocalSocial::LogOut();
    Keep();
}

// ---- The network's replies

void TestSocial::Request(std::string path, Method method, ValueMap form, Done done) {
    replies[path] = {.text = ReplyTo(path)};
    LocalSocial::Request(std::move(path), method, std::move(form), std::move(done));
}

std::string TestSocial::ReplyTo(std::string_view path) const {
    const std::string_view what = WithoutQuery(path);
    if (what == "/me") return WriteJson(ValueMap{{"id", accountId}, {"name", "Survivor"}});
    if (what == "/me/friends") return WriteJson(FriendsReply());
    if (what.ends_with("/picture")) return PictureReply(what);
    if (what.starts_with("me/likes/")) {
        const Values pages = likesPage ? Values{ValueMap{{"name", "Quellmark"}}} : Values{};
        return WriteJson(ValueMap{{"data", pages}});
    }
    return "{}";
}

std::optional<std::string> TestSocial::PictureAt(std::string_view address) {
    for (const Value& one : Friends()) {
        if (address != Fill("{0}{1}.png", PictureRoot, one["id"].ToText())) continue;
        const Ref<Image> picture = Resources::Get<Image>(one["picture"].ToText());
        if (!picture) return std::nullopt;
        const std::vector<std::uint8_t> png = picture->ToPng();
        return std::string(png.begin(), png.end());
    }
    return std::nullopt;
}

// ---- Posts and invitations

void TestSocial::ShowFeedDialog(ValueMap post, Done done) {
    postCard.Ask({.name = "TestPost",
                  .title = "Post this?",
                  .text = post["linkDescription"].ToText(),
                  .accept = "POST",
                  .decline = "CANCEL"},
                 Unowned([done](bool isAccepted) {
                     done(isAccepted ? Result{.text = R"({"id":"1"})"} : Result{.isCancelled = true});
                 }));
}

void TestSocial::ShowInviteDialog(ValueMap invitation, Done done) {
    const Value to = invitation["to"];
    const std::string names = NamesOf(to);
    inviteCard.Ask({.name = "TestInvite",
                    .title = names.empty() ? "Invite your friends?" : "Invite " + names + "?",
                    .text = invitation["message"].ToText(),
                    .accept = "SEND",
                    .decline = "CANCEL"},
                   Unowned([done, to](bool isAccepted) {
                       if (!isAccepted) return done({.isCancelled = true, .text = R"({"cancelled":true})"});
                       WelcomeInvitedFriend();
                       done({.text = WriteJson(ValueMap{{"request", "1"}, {"to", Values(to.List())}})});
                   }));
}

// ---- The game's page

bool TestSocial::OpenLink(std::string_view address) {
    const std::string root = Settings::Get(PageLinkSetting);
    if (root.empty() || !address.starts_with(root)) return false;
    Later([this] {
        App::Pause(true);
        pageCard.Ask({.name = "TestPage",
                      .title = "The game's page",
                      .text = likesPage ? "You like this page." : "It would open here, outside the game.",
                      .accept = likesPage ? "" : "LIKE",
                      .decline = "BACK TO THE GAME"},
                     On(this, [this](bool isAccepted) {
                         if (isAccepted) likesPage = true;
                         Keep();
                         App::Pause(false);
                     }));
    });
    return true;
}

}  // namespace standins
