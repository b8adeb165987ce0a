/*
 * Checks how commands travel to the game server and what their callers hear back. A command is
 * sent as its number, a hash and its payload; the handler later gets a result code and the bytes
 * of the reply. Code 1 means that a whole record came, 901 that nothing could be sent, and 902
 * that no usable reply came in time. Replies arrive while frames run, so tests send first, run
 * frames and then look at what the fixture has recorded.
 */
#include "engine/core/Clock.hpp"
#include "engine/net/Net.hpp"
#include "engine/services/Settings.hpp"
#include "game/online/Fhash.hpp"
#include "game/online/HttpClient.hpp"
#include "tests/game/support/TestServer.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

using namespace std::string_literals;
using Fault = TestServer::Fault;
using ::testing::IsSupersetOf;
using ::testing::Pair;

Bytes BytesOf(std::string_view text) { return {text.begin(), text.end()}; }

struct Commands : ::testing::Test {
    // Copies the bytes into a string, so that replies can be compared after the handler has
    // returned.
    ReplyHandler Recorder() {
        return Unowned(
            [this](int code, ByteView bytes) { replies.emplace_back(code, std::string(bytes.begin(), bytes.end())); });
    }
    // Leaving out the payload is not the same as giving an empty one: only the latter is hashed.
    void Send(int command, std::optional<ByteView> payload = {}) {
        HttpClient::SendToGameServer(command, payload, Recorder());
    }

    TestServer server;
    std::vector<std::pair<int, std::string>> replies;
};

TEST_F(Commands, OneWithoutPayloadIsItsNumberAndFourZeros) {
    Send(100);
    EXPECT_THAT(replies, IsEmpty());
    RunFrames();

    const auto request = server.Requests().at(0);
    // 0x64 is 100, written with the highest byte first. The s after the literal keeps the zero
    // bytes, which would otherwise end the string.
    EXPECT_EQ(request.body, "\0\0\0\x64\0\0\0\0"s);
    EXPECT_THAT(request.headers,
                IsSupersetOf({Pair("ContentType", "application/x-www-form-urlencoded"), Pair("Method", "POST")}));
    // 0x13 is 19, the length of the date text. The literal is split there because the digits of
    // the year would otherwise be read as part of the hex number.
    EXPECT_THAT(replies, ElementsAre(Pair(1,
                                          "\x02\x00\x01\x08\x03\x13"
                                          "2030/01/15 12:00:00"s)));
}

TEST_F(Commands, TheServerAgreesWithTheHashOfEveryLength) {
    Send(109, ByteView());
    RunFrames();
    EXPECT_NE(server.Requests().at(0).body.substr(4), "\0\0\0\0"s) << "an empty payload is hashed too";

    // Lengths from 1 to 9 leave every remainder that a hash working on groups of up to eight bytes
    // could meet. The byte E7 is above 7F, so treating it as a signed char would change the sum.
    for (std::size_t length = 1; length <= 9; ++length) {
        const std::string payload = WireRecord().Binary(2, std::string(length, '\xE7')).Encoded();
        Send(109, BytesOf(payload));
        RunFrames();
        EXPECT_EQ(server.Requests().back().body.substr(8), payload);
    }
    EXPECT_EQ(server.Commands().size(), 10u);
}

TEST(Fhash, GivesKnownSums) {
    Settings::Set("commandHashKey", "4000000000");
    // Fixed results notice a change that alters the sums on both sides alike. The key is above the
    // range of a signed int.
    EXPECT_EQ(Fhash::hash({}), 539164358);
    EXPECT_EQ(Fhash::hash(BytesOf("\xFF\xFE\xFD\xFC\xFB\xFA\xF9")), 1045495076);
    // A character outside ASCII is hashed as one question mark, although it takes two bytes in
    // UTF-8.
    EXPECT_EQ(Fhash::hashString("h\u00e9"), Fhash::hash(BytesOf("h?")));
}

TEST_F(Commands, WithoutConnectionServerOrClientTheAnswerComesAtOnce) {
    Net::SetReach(NetReach::None);
    Send(100);
    // Connecting again restores what the step before took away, so each command fails for one
    // reason only.
    server.Connect();
    Settings::Set(Settings::GameServer, "");
    Send(100);
    server.Connect();
    HttpClient::instance()->DestroyNow();
    Send(100);

    // Checked before any frame runs: the three answers came from within Send itself.
    EXPECT_THAT(replies, ElementsAre(Pair(901, ""), Pair(901, ""), Pair(901, "")));
    RunFrames();
    EXPECT_THAT(server.Requests(), IsEmpty());
}

TEST_F(Commands, WhatIsNoWholeRecordIsNoReply) {
    for (const Fault fault : {Fault::Error, Fault::Empty, Fault::Cut, Fault::Garbage, Fault::Refusal}) {
        server.Spoil(100, fault);
        Send(100);
        RunFrames();
    }
    // A refusal is a whole record too, so it arrives with code 1. The caller has to read the 0
    // inside it to learn that the server said no.
    EXPECT_THAT(replies, ElementsAre(Pair(902, ""), Pair(902, ""), Pair(902, ""), Pair(902, ""), Pair(1, "\x02\0\0"s)));
}

TEST_F(Commands, ALateReplyCountsUntilTheTimeIsUp) {
    server.Spoil(109, Fault::Late);
    Send(109);
    // Just short of the 15 seconds, so the late reply still counts.
    RunSeconds(14.9);
    EXPECT_THAT(replies, IsEmpty());
    server.AnswerLate();
    RunFrames();
    EXPECT_THAT(replies, ElementsAre(Pair(1, "\x02\0\x01"s)));
}

TEST_F(Commands, TheTimeOutCountsGameTimeFromTheLatestStart) {
    server.Spoil(100, Fault::Late);
    Send(100);
    RunSeconds(10);
    // The second command starts the time anew for both. After 14.9 more seconds the first has
    // waited 24.9 and is still open.
    Send(100);
    RunSeconds(14.9);
    // The second that passes while the game is paused does not count. The 0.2 afterwards bring the
    // total to 15.1, so both fail and the late reply is ignored.
    Clock::SetScale(0);
    RunSeconds(1);
    EXPECT_THAT(replies, IsEmpty());

    Clock::SetScale(1);
    RunSeconds(0.2);
    server.AnswerLate();
    RunFrames();
    EXPECT_THAT(replies, ElementsAre(Pair(902, ""), Pair(902, "")));
}

TEST_F(Commands, APausedGameDoesNotWaitForEver) {
    server.Spoil(100, Fault::Late);
    Clock::SetScale(0);
    Send(100);
    // Game time stands still here, so a separate limit of 60 real seconds has to end the wait.
    RunSeconds(60.1);
    EXPECT_THAT(replies, ElementsAre(Pair(902, "")));
}

TEST_F(Commands, TheQueueSendsOneInEachFrame) {
    HttpClient::instance()->PushCmd(100, {}, Recorder());
    HttpClient::instance()->PushCmd(101, Bytes{2, 7, 1}, Recorder());
    // After two frames only the first command has gone out; the third frame sends the second. The
    // bytes 2, 7, 1 read back as the integer 1 in field 7.
    RunFrames(2);
    EXPECT_THAT(server.CommandIds(), ElementsAre(100));
    RunFrames();
    EXPECT_EQ(server.Commands().at(1).payload.IntAt(7), 1);
    EXPECT_EQ(replies.size(), 2u);
}

TEST_F(Commands, FeedbackIsPostedAsItIsAndTheReplyReadAsJson) {
    std::vector<std::pair<int, int>> results;
    // Without a connection there is no JSON to read, and a missing "result" gives 0. The handler
    // therefore needs no check of its own.
    const auto record =
        Unowned([&](int code, const Value& reply) { results.emplace_back(code, reply["result"].ToInt()); });
    HttpClient::instance()->RequestSentEmail("Too many zombies", record);
    RunFrames();
    Net::SetReach(NetReach::None);
    HttpClient::instance()->RequestSentEmail("Hello?", record);

    EXPECT_THAT(server.Feedback(), ElementsAre("Too many zombies"));
    EXPECT_THAT(results, ElementsAre(Pair(1, 1), Pair(901, 0)));
    EXPECT_EQ(HttpClient::GetRequestAPI("host", "80", "pay"), "http://host:80/pay");
}

}  // namespace
}  // namespace game
