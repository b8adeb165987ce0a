#include <utility>

#include "engine/assets/Image.hpp"
#include "engine/net/HttpRequest.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/services/social/FacebookEventManager.hpp"
#include "game/services/social/GuiFBEvent.hpp"

namespace game {
namespace {

constexpr int FriendPictureSide = 160;
constexpr double MostSecondsForPicture = 15;

bool IsAtEnd(const FBUserList& list, int index) { return index >= static_cast<int>(list.flist.size()); }

}  // namespace

void FacebookEventManager::AddFriend(bool autoLogin) {
    if (!autoLogin && !FacebookManager::IsLoggedIn()) return GuiFBEvent::ShowFriendList(true);
    PassLoginGate(autoLogin, On(this, [this] {
                      facebookManager.GetFriendList();
                      GuiFBEvent::ShowFriendList(false);
                  }));
}

// ---- The friends' pictures

void FacebookEventManager::LoadAllAvatars() {
    requestLoadAvatar = true;
    if (FacebookManager::Friends().fbMyFriends.flist.empty()) isAllFriendlistAvatarLoaded = true;
}

void FacebookEventManager::UpdateLoadFriendAvatar() {
    if (!requestLoadAvatar) return;
    isAllFriendlistAvatarLoaded ? LoadInvitableAvatarIdx() : LoadFriendAvatarIdx();
}

void FacebookEventManager::LoadFriendAvatarIdx() {
    FBUserList& friends = FacebookManager::Friends().fbMyFriends;
    if (indexToLoad == -1) indexToLoad = 0;
    if (IsAtEnd(friends, indexToLoad)) {
        isAllFriendlistAvatarLoaded = true;
        indexToLoad = -1;
        waitForCurrentLoad = false;
    } else if (!std::exchange(waitForCurrentLoad, true)) {
        const std::string& id = friends.flist[indexToLoad].fbId;
        LoadPictureAPI(ZUtil::GetPictureURL(id, FriendPictureSide, FriendPictureSide), id,
                       On(this, [this](const Held<Image>& picture) {
                           OnAvatar(FacebookManager::Friends().fbMyFriends, picture);
                       }));
    }
}

void FacebookEventManager::LoadInvitableAvatarIdx() {
    FBUserList& friends = FacebookManager::Friends().fbInvitableList;
    if (indexToLoad == -1) indexToLoad = 0;
    if (IsAtEnd(friends, indexToLoad)) {
        requestLoadAvatar = false;
    } else if (!std::exchange(waitForCurrentLoad, true)) {
        const FBUserInfo& info = friends.flist[indexToLoad];
        LoadPictureWithUrl(info.fbAvatarUrl, info.fbId, On(this, [this](const Held<Image>& picture) {
                               OnAvatar(FacebookManager::Friends().fbInvitableList, picture);
                           }));
    }
}

/// A friend whose picture could not be had keeps the plain one.
void FacebookEventManager::OnAvatar(FBUserList& list, const Held<Image>& picture) {
    if (picture && !IsAtEnd(list, indexToLoad)) list.flist[indexToLoad].setAvatar(picture);
    ++indexToLoad;
    waitForCurrentLoad = false;
}

void FacebookEventManager::LoadPictureAPI(std::string path, std::string id, LoadPictureCallback callback) {
    Services::Get<Social>().Request(
        std::move(path), Social::Method::Get, {}, On(this, [this, id, callback](const Social::Result& result) {
            if (!result.error.empty()) return callback(nullptr, id);
            LoadPictureWithUrl(ZUtil::DeserializePictureURLString(result.text), id, callback);
        }));
}

Routine FacebookEventManager::LoadPictureEnumerator(std::string address, std::string id, LoadPictureCallback callback) {
    const auto request = HttpRequest::Get(address);
    request->SetTimeOut(MostSecondsForPicture);
    while (!request->IsDone()) co_await NextFrame();
    callback(request->Picture(), id);
}

void FacebookEventManager::LoadPictureWithUrl(std::string address, std::string id, LoadPictureCallback callback) {
    Run(LoadPictureEnumerator(std::move(address), std::move(id), std::move(callback)));
}

}  // namespace game
