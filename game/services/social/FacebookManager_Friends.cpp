#include "engine/assets/Image.hpp"
#include "engine/core/DataText.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/services/social/FacebookEventManager.hpp"
#include "game/services/social/FacebookManager.hpp"

namespace game {
namespace {

constexpr std::string_view FriendsPath = "/me/friends?fields=id,first_name,last_name&limit=100";
constexpr std::string_view InvitablePath = "/me/invitable_friends?limit=100";

/// The entries of the reply; none when it is no such list.
std::optional<Values> EntriesOf(const Social::Result& result) {
    if (!result.Succeeded()) return std::nullopt;
    const Value data = ParseJson(result.text).value_or(Value())["data"];
    if (!data.Is<Values>()) return std::nullopt;
    return data.List();
}

FBUserInfo FriendFrom(const Value& entry) {
    return {entry["id"].ToText(), Trim(entry["first_name"].ToText() + " " + entry["last_name"].ToText()), ""};
}

FBUserInfo InvitableFriendFrom(const Value& entry) {
    return {entry["id"].ToText(), entry["name"].ToText(), entry["picture"]["data"]["url"].ToText()};
}

/// An entry without an id or a name is nobody to be shown.
void FillList(FBUserList& list, const Values& entries, FBUserInfo (*read)(const Value&)) {
    list.flist.clear();
    for (const Value& entry : entries) {
        if (FBUserInfo info = read(entry); !info.fbId.empty() && !info.fbName.empty()) list.AddFriend(std::move(info));
    }
    list.isCache = true;
}

void AskForFriends(std::string_view path, Social::Done done) {
    Services::Get<Social>().Request(std::string(path), Social::Method::Get, {}, std::move(done));
}

}  // namespace

FacebookFriendList& FacebookManager::Friends() { return Profile().friendlist; }

void FacebookManager::GetFriendList() {
    if (!Friends().fbMyFriends.isCache) AskForFriends(FriendsPath, On(this, &FacebookManager::AskMyFriendsCallback));
}

// The friends may have been asked for twice before the first answer: the second changes nothing.
void FacebookManager::AskMyFriendsCallback(const Social::Result& result) {
    const std::optional<Values> entries = EntriesOf(result);
    FacebookFriendList& friends = Friends();
    if (!entries || friends.fbMyFriends.isCache) return;
    FillList(friends.fbMyFriends, *entries, FriendFrom);
    friends.fbInvitableList.isCache = true;
    ZSystem::instance()->facebookEventManager->LoadAllAvatars();
}

void FacebookManager::AskAllFriendsHaveNotSeenQuellmark() {
    if (!Friends().fbInvitableList.isCache)
        AskForFriends(InvitablePath, On(this, &FacebookManager::AskInvitableFriendsCallback));
}

void FacebookManager::AskInvitableFriendsCallback(const Social::Result& result) {
    const std::optional<Values> entries = EntriesOf(result);
    if (!entries || Friends().fbInvitableList.isCache) return;
    FillList(Friends().fbInvitableList, *entries, InvitableFriendFrom);
    ZSystem::instance()->facebookEventManager->LoadAllAvatars();
}

}  // namespace game
