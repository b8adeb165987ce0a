#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Handler.hpp"
#include "engine/core/Value.hpp"
#include "engine/net/HttpRequest.hpp"
#include "game/framework/ManualSingletonMono.hpp"
#include "game/profile/FBType.hpp"

namespace game {

struct ServerHost;

/// Gets a result code of `HttpClient` and the reply: empty after a failure, and valid only during the call.
using ReplyHandler = Handler<int, ByteView>;

/// A command that waits in the queue.
struct CommandObj {
    int cmdId = 0;
    std::optional<Bytes> data;
    ReplyHandler response;
};

/// The one channel to the game's servers. It stands on a kept object: requests end with it, unanswered.
///
/// Each request calls back once. With `NoNetwork` that happens before the call returns, else in a later frame.
class HttpClient : public ManualSingletonMono<HttpClient> {
public:
    static constexpr int Success = 1;      ///< a reply came; what it says is the caller's matter
    static constexpr int NoNetwork = 901;  ///< the device has no connection or the server is not set: nothing was sent
    static constexpr int NoReply = 902;    ///< an error, the time ran out, or our server's reply was not to be read

    using JsonHandler = Handler<int, const Value&>;

    /// Game time until all requests under way fail, counted from the start of the latest. None outlasts a minute of
    /// real time.
    float waitTime = 15;

    /// Posts the command's number, the payload's hash and the payload. No payload is not the same as an empty one.
    void SendCmd(int cmdId, std::optional<ByteView> data, ReplyHandler response, std::string_view host,
                 std::string_view port);

    /// `SendCmd` to one of our servers, whose replies are records. Without a client the answer is `NoNetwork`.
    static void SendToGameServer(int cmdId, std::optional<ByteView> data, ReplyHandler response);
    static void SendToSeasonServer(int cmdId, std::optional<ByteView> data, ReplyHandler response);

    /// Queues a command for the game server; one goes out in each frame.
    void PushCmd(int cmdId, std::optional<Bytes> data, ReplyHandler response);

    /// Posts a player's feedback.
    void RequestSentEmail(std::string_view body, JsonHandler response);

    /// Post a text and read the reply as JSON; one that is no JSON gives `Success` and no value.
    void RequestDataPOSTResponseJson(std::string_view host, std::string_view port, std::string_view api,
                                     HttpRequest::Headers headers, std::string_view body, JsonHandler response);
    void RequestPOSTPaymentResponseJson(std::string_view host, std::string_view port, std::string_view api,
                                        HttpRequest::Headers headers, std::string_view body, JsonHandler response);

    /// Has the service at the setting "urlShortener" shorten "urlToShorten" with "urlShortenerKey", and logs the reply.
    void RequestGGAPI();

    /// "http://host:port", and "/api" when there is one.
    static std::string GetRequestAPI(std::string_view host, std::string_view port, std::string_view api = {});

    /// Whether the device has a connection.
    static bool IsNetworkAvaiable();
    static bool isInternetReachable() { return IsNetworkAvaiable(); }

    static void Describe(ClassList<HttpClient>& it);

private:
    static void SendTo(const ServerHost& server, int cmdId, std::optional<ByteView> data, ReplyHandler response);
    void OnFrame() override;
    void PostText(std::string_view address, HttpRequest::Headers headers, std::string_view body, JsonHandler response);
    Routine AwaitReply(std::shared_ptr<HttpRequest> request, ReplyHandler response);

    double elapsedTimeDataPOST = 0;  ///< game time at which the latest request started
    std::vector<CommandObj> poolCmds;
};

}  // namespace game
