#include "game/services/social/Invites.hpp"

#include <utility>

#include "game/hub/ZSystem.hpp"
#include "game/online/HttpClient.hpp"
#include "game/online/QMCmd.hpp"
#include "game/online/ServerReply.hpp"
#include "game/profile/FBEncode.hpp"
#include "game/profile/QMKeys.hpp"
#include "game/profile/UserData.hpp"

namespace game {
namespace {

void SendAbout(std::string_view socialId, int command, ReplyHandler onReply) {
    FBEncode request;
    request.addString(QMKeys::QM_PROTOCOL_KEY_USER_ID, socialId);
    HttpClient::SendToGameServer(command, request.bytes(), std::move(onReply));
}

/// The server reports each friend once.
void CountJoined(ZSystem& hub, int code, ByteView bytes) {
    const std::optional<FBDecode> reply = SuccessfulReply(code, bytes);
    const int joined = reply ? reply->getInt(QMKeys::QM_RESP_KEY_INT_RESULT, -1) : 0;
    if (joined < 1) return;
    hub.CallNewFriendNotifications();
    hub.userData->numOfOtherFriend = Add(hub.userData->numOfOtherFriend, joined);
    hub.SaveGameLocal();
}

}  // namespace

void Invites::CountNewFriends(ZSystem& hub, std::string_view ownSocialId) {
    SendAbout(ownSocialId, QMCmd::QM_CMD_ASK_SMART_INVITE,
              On(&hub, [&hub](int code, ByteView bytes) { CountJoined(hub, code, bytes); }));
}

void Invites::Register(std::string_view friendSocialId) {
    SendAbout(friendSocialId, QMCmd::QM_CMD_REGISTER_SMART_INVITE, {});
}

}  // namespace game
