#include "standins/servers/GameServer.hpp"

#include <algorithm>

#include "game/online/QMCmd.hpp"
#include "game/online/ServerTimeText.hpp"
#include "game/profile/QMKeys.hpp"

namespace standins {
namespace {

using namespace QMCmd;
using namespace QMKeys;

/// The oldest goes when one more comes.
constexpr std::size_t MostFeedback = 100;

/// This server has the machine's clock, which stands in 1970 until the machine has set it.
bool KnowsTime(Date utc) { return utc >= Date::Of(2000, 1, 1); }

FBEncode TimeReply(Date utc) {
    if (!KnowsTime(utc)) return Outcome(false);
    FBEncode reply = Outcome(true);
    reply.addString(QM_RESP_KEY_STRING_RESULT, GameServer::TimeText(utc));
    return reply;
}

/// Everybody is in group B of each A/B test. The list has a ";" after each test.
FBEncode Variants(std::string_view tests) {
    FBEncode reply = Outcome(true);
    const auto count = std::ranges::count(tests, ';');
    for (int index = 0; index < count; ++index) reply.addString(QM_RESP_KEY_INT_RESULT + index, "B");
    return reply;
}

FBEncode GiftReply(const GameServer::Gift& gift) {
    FBEncode reply = Outcome(true);
    reply.addInt(QM_RESP_KEY_GIFTCODE_TYPE, gift.type);
    reply.addInt(QM_RESP_KEY_GIFTCODE_AMOUNT, gift.amount);
    reply.addString(QM_RESP_KEY_GIFTCODE_NAME, gift.gunName);
    return reply;
}

}  // namespace

FBEncode GameServer::Answer(const Command& command, Date utc) {
    const FBDecode& asked = command.payload;
    const std::string player = asked.getString(QM_PROTOCOL_KEY_USER_ID, "");
    switch (command.id) {
    case QM_CMD_GET_SERVER_TIME: return TimeReply(utc);
    case QM_CMD_CHECK_SERVER_CONFIG: return Configuration(utc);
    case QM_CMD_ASK_USER_DATA_IS_VISIBLE: return Headline(player);
    case QM_CMD_LOAD_USER_DATA: return Load(player);
    case QM_CMD_SAVE_USER_DATA: return Save(player, asked.getBinary(QM_PROTOCOL_KEY_USER_BINARY_DATA));
    case QM_CMD_DELETE_ACCOUNT: return DeleteAccount(player);
    case QM_CMD_ASK_AB_TYPE: return Variants(asked.getString(QM_PROTOCOL_KEY_AB_TYPE, ""));
    case QM_CMD_ASK_SMART_INVITE: return TakeNewInvitees(player);
    case QM_CMD_REGISTER_SMART_INVITE: return AddInvitee(player);
    case QM_CMD_CHECK_REDEEM_CODE: return Redeem(asked.getString(QM_PROTOCOL_KEY_REDEEM_CODE, ""));
    case QM_CMD_BEGIN_PAYMENT:
    case QM_CMD_COMPLETE_PAYMENT:
    case QM_CMD_SEND_MAIL_FEEDBACK:
    case QM_CMD_FB_INSTALL_LOGGER: return Outcome(true);
    default: return Outcome(false);
    }
}

bool GameServer::TakeFeedback(std::string text) {
    return Change([&](GameRecords& next) {
        if (next.feedback.size() >= MostFeedback) next.feedback.erase(next.feedback.begin());
        next.feedback.push_back(std::move(text));
    });
}

std::string GameServer::TimeText(Date utc) { return FormatDate(utc + Zone, ServerTimeFormat); }

FBEncode GameServer::Configuration(Date utc) const {
    FBEncode reply = Outcome(true);
    if (KnowsTime(utc)) reply.addString(QM_RESP_KEY_SERVERTIME, TimeText(utc));
    if (addOffers) addOffers(reply, utc);
    return reply;
}

FBEncode GameServer::Headline(const std::string& player) const {
    const auto copy = records.cloudCopies.find(player);
    if (copy == records.cloudCopies.end()) return Outcome(false);
    FBDecode profile;
    profile.decode(copy->second);
    FBEncode reply = Outcome(true);
    reply.addInt(QM_RESP_KEY_INT_RESULT, profile.getInt(QM_USERDATA_KEY_LEVEL, -1));
    reply.addString(QM_RESP_KEY_INT_RESULT_02, profile.getString(QM_USERDATA_KEY_PAYMONEY, ""));
    reply.addString(QM_RESP_KEY_INT_RESULT_03, profile.getString(QM_USERDATA_KEY_GAMEMONEY, ""));
    return reply;
}

FBEncode GameServer::Load(const std::string& player) const {
    const auto copy = records.cloudCopies.find(player);
    if (copy == records.cloudCopies.end()) return Outcome(false);
    FBEncode reply = Outcome(true);
    reply.addBinary(QM_RESP_KEY_BINARY_DATA, copy->second);
    return reply;
}

FBEncode GameServer::Save(const std::string& player, ByteView profile) {
    if (profile.empty()) return Outcome(false);
    return Outcome(Change([&](GameRecords& next) { next.cloudCopies[player].assign(profile.begin(), profile.end()); }));
}

// A player without a cloud copy has nothing left here either, so that counts as done.
FBEncode GameServer::DeleteAccount(const std::string& player) {
    return Outcome(Change([&](GameRecords& next) { next.cloudCopies.erase(player); }));
}

FBEncode GameServer::AddInvitee(const std::string& inviter) {
    return Outcome(Change([&](GameRecords& next) { next.newInvitees[inviter] = Add(next.newInvitees[inviter], 1); }));
}

FBEncode GameServer::TakeNewInvitees(const std::string& inviter) {
    const int count = records.newInvitees.contains(inviter) ? records.newInvitees[inviter] : 0;
    if (count > 0 && !Change([&](GameRecords& next) { next.newInvitees.erase(inviter); })) return Outcome(false);
    FBEncode reply = Outcome(true);
    reply.addInt(QM_RESP_KEY_INT_RESULT, count);
    return reply;
}

FBEncode GameServer::Redeem(const std::string& code) const {
    const auto gift = gifts.find(code);
    return GiftReply(gift == gifts.end() ? Gift{} : gift->second);
}

}  // namespace standins
