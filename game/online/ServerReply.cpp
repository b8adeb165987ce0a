#include "game/online/ServerReply.hpp"

#include "game/online/HttpClient.hpp"
#include "game/profile/QMKeys.hpp"

namespace game {

std::optional<FBDecode> WholeReply(int code, ByteView bytes) {
    FBDecode reply;
    if (code != HttpClient::Success || bytes.empty() || !reply.decode(bytes) || reply.wasCutShort())
        return std::nullopt;
    return reply;
}

std::optional<FBDecode> SuccessfulReply(int code, ByteView bytes) {
    std::optional<FBDecode> reply = WholeReply(code, bytes);
    if (!reply || reply->getInt(QMKeys::QM_RESP_KEY_SUCCESS, -1) != 1) return std::nullopt;
    return reply;
}

}  // namespace game
