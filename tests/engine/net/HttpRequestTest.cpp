#include "engine/app/App.hpp"
#include "engine/assets/Image.hpp"
#include "engine/core/Error.hpp"
#include "engine/net/HttpRequest.hpp"
#include "engine/net/Net.hpp"
#include "tests/support/LoopbackServer.hpp"
#include "tests/support/Testing.hpp"

namespace engine {
namespace {

using testing::Pair;

// Runs exactly one frame and hands the same request back, so that a test can make, finish and read
// a request in one expression. It suits only answers that are there within a single frame, and it
// also proves that a new request is never done at once, not even one that is bound to fail.
std::shared_ptr<HttpRequest> AfterAFrame(std::shared_ptr<HttpRequest> request) {
    EXPECT_FALSE(request->IsDone());
    App::RunFrame();
    EXPECT_TRUE(request->IsDone());
    return request;
}

TEST(HttpRequest, FollowsARedirectFromAnAddressWithoutAPath) {
    LoopbackServer server;
    server.Serve("/", {.status = 302, .headers = {{"Location", "/news"}}});
    // The body starts with the three bytes of a UTF-8 byte order mark. Text() leaves them out and
    // Bytes() keeps them, hence 3 + 5 = 8 bytes below.
    server.Serve("/news", LoopbackServer::Reply{.body = "\xEF\xBB\xBFhello"});
    const auto request = AfterAFrame(HttpRequest::Get(server.Address()));
    EXPECT_EQ(request->Error(), "");
    EXPECT_EQ(request->Text(), "hello");
    EXPECT_EQ(request->Bytes().size(), 8u);
    EXPECT_EQ(request->Progress(), 1);
}

TEST(HttpRequest, PostsBytesAndHeadersAsGiven) {
    LoopbackServer server;
    server.Serve("/a b", [](const LoopbackServer::Request& request) {
        return LoopbackServer::Reply{200, request.body};
    });
    // The first body has zero bytes, which would cut it short if it were handled as a C string.
    // The second is empty and must still go out as a POST, which is why the method is checked on
    // request 1.
    for (const std::vector<std::uint8_t>& bytes : {std::vector<std::uint8_t>{0, 255, 0, 13}, {}})
        EXPECT_EQ(AfterAFrame(HttpRequest::Post(server.Address("/a b"), bytes, {{"cmd_ID", "101"}}))->Bytes(), bytes);
    EXPECT_EQ(server.Requests().at(1).method, "POST");
    EXPECT_THAT(server.Requests().at(0).headers, testing::Contains(Pair("cmd_ID", "101")));
}

TEST(HttpRequest, EveryFailureIsAnErrorThatHidesTheAddress) {
    // The temporary server is destroyed at the end of this statement, so only its address is left,
    // with no server behind it.
    const std::string nobodyListens = LoopbackServer().Address("/secret");
    LoopbackServer server;
    server.Serve("/secret/loop", {.status = 302, .headers = {{"Location", "/secret/loop"}}});
    // A redirect must not lead from the web to a local file, and the same file address is also
    // asked for directly in the list below.
    server.Serve("/secret/out", {.status = 302, .headers = {{"Location", "file:///etc/passwd"}}});
    for (const std::string& address :
         {nobodyListens, server.Address("/secret"), server.Address("/secret/loop"), server.Address("/secret/out"),
          std::string("file:///etc/passwd"), std::string()}) {
        const auto request = AfterAFrame(HttpRequest::Get(address));
        // The message has to say something, yet must not repeat the address, whose path may be
        // private. The address after << is only printed when the check itself fails.
        EXPECT_THAT(request->Error(), testing::AllOf(Not(IsEmpty()), Not(HasSubstr("secret")))) << address;
        EXPECT_THAT(request->Bytes(), IsEmpty());
    }
}

TEST(HttpRequest, AHeaderCannotSmuggleAnother) {
    LoopbackServer server;
    // A line break inside a value would end that header and begin a new one, so the request has to
    // fail before anything reaches the server.
    EXPECT_NE(AfterAFrame(HttpRequest::Get(server.Address(), {{"Name", "a\r\nAdmin: 1"}}))->Error(), "");
    EXPECT_THAT(server.Requests(), IsEmpty());
}

TEST(HttpRequest, AnAnswerMayHaveTheLargestSizeAndNoMore) {
    LoopbackServer server;
    // The limit has to hold both when the server tells the size and when it hides it, so that the
    // size shows only as the bytes come in. The limit itself is still allowed: 50,000 bytes pass a
    // limit of 50,000 and fail one of 49,999.
    for (const bool hidesSize : {false, true}) {
        server.Serve("/", LoopbackServer::Reply{.body = std::string(50'000, 'x'), .hidesSize = hidesSize});
        for (const auto& [largest, error] : {std::pair{50'000u, ""}, {49'999u, "the answer is too large"}}) {
            const auto request = HttpRequest::Get(server.Address());
            request->SetLargestReply(largest);
            EXPECT_EQ(AfterAFrame(request)->Error(), error);
        }
    }
}

TEST(HttpRequest, AStalledDownloadShowsItsProgressAndHoldsUpNoOther) {
    LoopbackServer server;
    // One byte arrives and three are held back, so the progress stops at 1 / (1 + 3) = 0.25.
    server.Serve("/slow", LoopbackServer::Reply{.body = "x", .bytesWithheld = 3});
    server.Serve("/quick", LoopbackServer::Reply{.body = "done"});
    Net::SetPatience(0.01);
    const auto slow = HttpRequest::Get(server.Address("/slow"));
    const auto quick = HttpRequest::Get(server.Address("/quick"));
    while (!quick->IsDone() || slow->Progress() == 0) App::RunFrame();
    EXPECT_EQ(quick->Text(), "done");
    EXPECT_EQ(slow->Progress(), 0.25f);
    // Dropping ends the request at once, without another frame, and leaves "dropped" as its error.
    slow->Drop();
    EXPECT_EQ(slow->Error(), "dropped");
}

TEST(HttpRequest, OnlyAGoodAnswerIsAPicture) {
    const std::vector<std::uint8_t> png = Image(3, 2).ToPng();
    const auto pictureOf = [](const Net::Reply& reply) {
        Net::SetStandIn([reply](const HttpRequest&) { return reply; });
        return AfterAFrame(HttpRequest::Get("http://pictures"))->Picture();
    };
    EXPECT_EQ(pictureOf({200, {png.begin(), png.end()}})->Width(), 3);
    // The bytes are a valid picture here, so it is the status alone that rules it out. In the next
    // line the status is good and the bytes are not a picture.
    EXPECT_FALSE(pictureOf({404, {png.begin(), png.end()}}));
    EXPECT_FALSE(pictureOf({200, "<html>"}));
}

/// Answers each request with its own address, but never one to "http://silent".
class HttpStandIn : public testing::Test, public Tracked {
protected:
    void SetUp() override {
        Net::SetStandIn([this](const HttpRequest& request) -> std::optional<Net::Reply> {
            sent.push_back(request.Address());
            // No value means that there is no answer yet, so the request stays open until it is
            // dropped or times out. Its address is already noted in `sent` by then.
            if (request.Address() == "http://silent") return std::nullopt;
            return Net::Reply{.body = request.Address()};
        });
    }

    Handler<HttpRequest&> Hear() {
        // Text and error are joined so that one list shows both outcomes: a good answer appears as
        // its address, a failure as its message.
        return On(this, [this](HttpRequest& request) { heard.push_back(request.Text() + request.Error()); });
    }

    std::vector<std::string> sent;
    std::vector<std::string> heard;
};

TEST_F(HttpStandIn, OnlyAHandlerKeepsARequestThatNobodyHolds) {
    // The returned pointer is thrown away, so this request dies before the frame that would have
    // sent it. The next one is thrown away too, but its handler keeps it alive.
    HttpRequest::Get("http://forgotten");
    HttpRequest::Get("http://kept")->WhenDone(Hear());
    EXPECT_THAT(heard, IsEmpty());
    App::RunFrame();
    // The second frame would show a handler that is called twice for one answer.
    App::RunFrame();
    EXPECT_THAT(sent, ElementsAre("http://kept"));
    EXPECT_THAT(heard, ElementsAre("http://kept"));
}

TEST_F(HttpStandIn, AHandlerMayDropStartAndFailWithoutHarmToOthers) {
    const auto second = HttpRequest::Get("http://second");
    HttpRequest::Get("http://first")->WhenDone(On(this, [&](HttpRequest&) {
        second->Drop();
        HttpRequest::Get("http://later")->WhenDone(Hear());
        Fail("odd reply");
    }));
    second->WhenDone(Hear());
    HttpRequest::Get("http://third")->WhenDone(Hear());
    App::RunFrame();
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("odd reply")));
    EXPECT_THAT(heard, ElementsAre("http://third"));
    App::RunFrame();
    EXPECT_THAT(heard, ElementsAre("http://third", "http://later"));
}

TEST_F(HttpStandIn, ATimeOutEndsOnlyWhatHasNoAnswer) {
    const auto patient = HttpRequest::Get("http://silent");
    const auto hasty = HttpRequest::Get("http://silent");
    const auto justInTime = HttpRequest::Get("http://quick");
    hasty->SetTimeOut(0.99);
    // An answer wins over a time-out that falls in the same frame, so even zero seconds are enough
    // for a request that is answered in its first frame.
    justInTime->SetTimeOut(0);
    // At 60 frames a second, 0.99 seconds are 59.4 frames. After 58 frames the request is still
    // open, and after 61 it has timed out.
    for (int frame = 0; frame < 58; ++frame) App::RunFrame();
    EXPECT_FALSE(hasty->IsDone());
    for (int frame = 0; frame < 3; ++frame) App::RunFrame();
    EXPECT_EQ(hasty->Error(), "timed out");
    EXPECT_EQ(justInTime->Error(), "");
    EXPECT_FALSE(patient->IsDone());
}

TEST_F(HttpStandIn, NothingGoesOutWhileTheNetworkIsOff) {
    EXPECT_EQ(Net::Reach(), NetReach::LocalNetwork);
    Net::SetReach(NetReach::None);
    EXPECT_EQ(AfterAFrame(HttpRequest::Get("http://anywhere"))->Error(), "no network");
    EXPECT_THAT(sent, IsEmpty());
}

}  // namespace
}  // namespace engine
