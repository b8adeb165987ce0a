/*
 * Sends commands and JSON texts to servers and hands the outcome to a callback. A command for one
 * of our servers goes through SendTo, which adds the check for whole replies, to SendCmd, which
 * wraps it in an envelope; JSON goes through PostText. Both end in AwaitReply, which looks at the
 * request frame by frame until it is done or its time is up. PushCmd feeds a queue that OnFrame
 * empties from the front. All requests share one waiting time and one start time.
 */
#include "game/online/HttpClient.hpp"

#include <utility>

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/DataText.hpp"
#include "engine/net/Net.hpp"
#include "engine/services/Settings.hpp"
#include "game/framework/CDebug.hpp"
#include "game/online/AwaitRequest.hpp"
#include "game/online/Fhash.hpp"
#include "game/online/ServerReply.hpp"
#include "game/services/NetworkInfos.hpp"

namespace game {
namespace {

/// Game time stands still in the pause screen, where a waiting box would otherwise stay for good.
constexpr double LongestRealSeconds = 60;

// The servers expect these names, not the standard "Content-Type".
HttpRequest::Headers CommandHeaders() {
    return {{"ContentType", "application/x-www-form-urlencoded"}, {"Method", "POST"}};
}
HttpRequest::Headers JsonHeaders() { return {{"ContentType", "application/json"}}; }

void AppendBigEndian(Bytes& bytes, int number) {
    // Highest byte first: command 108 becomes 0, 0, 0, 108.
    for (const int shift : {24, 16, 8, 0}) bytes.push_back(Wrap<std::uint8_t>(number >> shift));
}

// Four bytes of command, four of hash, then the payload: three bytes of payload make a body of
// eleven.
Bytes Envelope(int cmdId, std::optional<ByteView> payload) {
    Bytes body;
    AppendBigEndian(body, cmdId);
    // A missing payload writes 0 here, while an empty one writes its own hash, which depends on
    // the key.
    AppendBigEndian(body, payload ? Fhash::hash(*payload) : 0);
    if (payload) body.insert(body.end(), payload->begin(), payload->end());
    return body;
}

/// What is no whole record comes from a hotel's sign-in page, or over a line that broke off. It says nothing of what
/// the server has done.
ReplyHandler ForWholeReplies(ReplyHandler response) {
    return Unowned([response = std::move(response)](int code, ByteView reply) {
        // A failure passes through with its own code. Only a Success whose bytes are no whole
        // record is turned into NoReply, and its bytes are withheld from the caller.
        if (code != HttpClient::Success || WholeReply(code, reply)) return response(code, reply);
        CDebug::Log("Unreadable reply!");
        response(HttpClient::NoReply, {});
    });
}

bool CanReach(std::string_view host) { return !host.empty() && HttpClient::IsNetworkAvaiable(); }

}  // namespace

void HttpClient::Describe(ClassList<HttpClient>& it) { FIELDS(waitTime); }

void HttpClient::SendCmd(int cmdId, std::optional<ByteView> data, ReplyHandler response, std::string_view host,
                         std::string_view port) {
    if (!CanReach(host)) return response(NoNetwork, {});
    CDebug::Log("Send to server = command {}", cmdId);
    // The envelope copies the payload before the first wait, so the caller's bytes need to last
    // only for this call.
    Run(AwaitReply(HttpRequest::Post(GetRequestAPI(host, port), Envelope(cmdId, data), CommandHeaders()),
                   std::move(response)));
}

void HttpClient::SendToGameServer(int cmdId, std::optional<ByteView> data, ReplyHandler response) {
    SendTo(NetworkInfos::GameServer(), cmdId, data, std::move(response));
}

void HttpClient::SendToSeasonServer(int cmdId, std::optional<ByteView> data, ReplyHandler response) {
    SendTo(NetworkInfos::SeasonServer(), cmdId, data, std::move(response));
}

void HttpClient::SendTo(const ServerHost& server, int cmdId, std::optional<ByteView> data, ReplyHandler response) {
    if (!instance()) return response(NoNetwork, {});
    // The check for whole records is added here alone. Whoever calls SendCmd directly gets the
    // reply unchecked.
    instance()->SendCmd(cmdId, data, ForWholeReplies(std::move(response)), server.host, server.port);
}

void HttpClient::PushCmd(int cmdId, std::optional<Bytes> data, ReplyHandler response) {
    // The queue owns its bytes, unlike the sending methods, which take a view: the command may
    // wait here for many frames.
    poolCmds.push_back({cmdId, std::move(data), std::move(response)});
}

void HttpClient::OnFrame() {
    if (poolCmds.empty()) return;
    // Moved out and erased before sending. The handler may be called at once and may push further
    // commands, which could move the queue's memory under a reference into it.
    const CommandObj command = std::move(poolCmds.front());
    poolCmds.erase(poolCmds.begin());
    SendToGameServer(command.cmdId, command.data, command.response);
}

void HttpClient::RequestSentEmail(std::string_view body, JsonHandler response) {
    const ServerHost server = NetworkInfos::FeedbackServer();
    RequestDataPOSTResponseJson(server.host, server.port, "", JsonHeaders(), body, std::move(response));
}

void HttpClient::RequestDataPOSTResponseJson(std::string_view host, std::string_view port, std::string_view api,
                                             HttpRequest::Headers headers, std::string_view body,
                                             JsonHandler response) {
    if (!CanReach(host)) return response(NoNetwork, {});
    PostText(GetRequestAPI(host, port, api), std::move(headers), body, std::move(response));
}

void HttpClient::RequestPOSTPaymentResponseJson(std::string_view host, std::string_view port, std::string_view api,
                                                HttpRequest::Headers headers, std::string_view body,
                                                JsonHandler response) {
    RequestDataPOSTResponseJson(host, port, api, std::move(headers), body, std::move(response));
}

void HttpClient::RequestGGAPI() {
    const std::string address = Settings::Get("urlShortener");
    if (!CanReach(address)) return CDebug::Log("Not connect network!");
    const ValueMap members{{"key", Settings::Get("urlShortenerKey")}, {"longUrl", Settings::Get("urlToShorten")}};
    PostText(address, JsonHeaders(), WriteJson(members),
             Unowned([](int, const Value& reply) { CDebug::Log("{}", WriteJson(reply)); }));
}

void HttpClient::PostText(std::string_view address, HttpRequest::Headers headers, std::string_view body,
                          JsonHandler response) {
    const auto readJson = [response = std::move(response)](int code, ByteView reply) {
        // Bytes that do not parse, such as the empty ones after a failure, become an empty value.
        // The code is passed on unchanged, so it alone tells a failed request from a reply that
        // was no JSON.
        response(code, ParseJson(std::string(reply.begin(), reply.end())).value_or(Value()));
    };
    Run(AwaitReply(HttpRequest::Post(address, body, std::move(headers)), Unowned(readJson)));
}

Routine HttpClient::AwaitReply(std::shared_ptr<HttpRequest> request, ReplyHandler response) {
    request->SetTimeOut(LongestRealSeconds);
    // Overwrites the start that earlier requests also measure from. With the default of 15
    // seconds, one begun at 0 and another at 10 both run out after 25.
    elapsedTimeDataPOST = Clock::GameTime();
    while (!request->IsDone() && Clock::GameTime() - elapsedTimeDataPOST <= waitTime) co_await NextFrame();

    // Asked before looking at why the loop ended, so a request that finished in the very frame in
    // which the time ran out still counts.
    if (Succeeded(*request)) {
        response(Success, request->Bytes());
        co_return;
    }
    // Still unfinished here means that the time ran out. The two cases differ only in the log; the
    // caller gets NoReply for both.
    if (request->IsDone())
        CDebug::Log("Error: {}", request->Error());
    else
        CDebug::Log("Timeout!");
    response(NoReply, {});
}

std::string HttpClient::GetRequestAPI(std::string_view host, std::string_view port, std::string_view api) {
    return fmt::format("http://{}:{}{}{}", host, port, api.empty() ? "" : "/", api);
}

bool HttpClient::IsNetworkAvaiable() { return Net::Reach() != NetReach::None; }

}  // namespace game
