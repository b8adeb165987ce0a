/*
 * Holds what a request asks and what came back, and takes it from being made to being done. `Get`
 * and `Post` only register the request with `Net`, which later sends it, checks `IsOverdue` and
 * hands in the outcome through `Answer` or `End`. `End` is the one place that sets `isDone`, so
 * success, failure and `Drop` all pass through it.
 */
#include "engine/net/HttpRequest.hpp"

#include <algorithm>
#include <limits>

#include <fmt/core.h>

#include "engine/assets/Image.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Text.hpp"
#include "engine/net/HttpTransfer.hpp"
#include "engine/net/Net.hpp"

namespace engine {
namespace {

// Bytes count as unsigned: where char is signed, UTF-8 text beyond ASCII would be negative and be
// refused.
bool HasControlCharacter(std::string_view text) {
    return std::ranges::any_of(text, [](unsigned char byte) { return byte < ' '; });
}

}  // namespace

// `heardAt` and `longestSilence` start as copies of `madeAt` and `timeOut`, which are declared
// before them, so neither limit strikes until it is set.
HttpRequest::HttpRequest(std::string_view target, Headers headers)
    : address(Trimmed(target)),
      sentHeaders(std::move(headers)),
      madeAt(Clock::RealTime()),
      timeOut(std::numeric_limits<double>::infinity()) {}

HttpRequest::~HttpRequest() = default;

std::shared_ptr<HttpRequest> HttpRequest::Get(std::string_view address, Headers headers) {
    std::shared_ptr<HttpRequest> request(new HttpRequest(address, std::move(headers)));
    Net::Watch(request);
    return request;
}

std::shared_ptr<HttpRequest> HttpRequest::Post(std::string_view address, std::span<const std::uint8_t> bytes,
                                               Headers headers) {
    std::shared_ptr<HttpRequest> request = Get(address, std::move(headers));
    // Still in time: `Get` has only registered the request, and `Net::Poll` sends it.
    request->isPost = true;
    request->sentBytes.assign(bytes.begin(), bytes.end());
    return request;
}

std::shared_ptr<HttpRequest> HttpRequest::Post(std::string_view address, std::string_view text, Headers headers) {
    return Post(address, std::span(reinterpret_cast<const std::uint8_t*>(text.data()), text.size()),
                std::move(headers));
}

void HttpRequest::WhenDone(Handler<HttpRequest&> handler) {
    whenDone = std::move(handler);
    Net::KeepUntilDone(shared_from_this());
}

void HttpRequest::Drop() {
    whenDone = {};
    if (!isDone) End("dropped");
}

std::string HttpRequest::Text() const {
    constexpr std::string_view ByteOrderMark = "\xEF\xBB\xBF";
    const std::string_view text(reinterpret_cast<const char*>(reply.data()), reply.size());
    return std::string(text.substr(text.starts_with(ByteOrderMark) ? ByteOrderMark.size() : 0));
}

Held<Image> HttpRequest::Picture() const { return isDone && error.empty() ? Image::Decode(reply) : nullptr; }

std::string HttpRequest::Flaw() const {
    const std::string start = Lower(First(address, 8));
    if (!start.starts_with("http://") && !start.starts_with("https://")) return "not an http or https address";
    if (HasControlCharacter(address)) return "a control character in the address";
    for (const auto& [name, value] : sentHeaders)
        if (HasControlCharacter(name) || HasControlCharacter(value)) return "a control character in a header";
    return {};
}

bool HttpRequest::IsOverdue() const {
    return Clock::RealTime() - madeAt >= timeOut || Clock::RealTime() - heardAt >= longestSilence;
}

void HttpRequest::Answer(int answerStatus, std::vector<std::uint8_t> body) {
    if (body.size() > largestReply) return End(HttpTransfer::TooLarge);
    status = answerStatus;
    reply = std::move(body);
    // 204 gives 2 and no error; 404 gives "status 404" and keeps its body.
    End(status / 100 == 2 ? "" : fmt::format("status {}", status));
}

void HttpRequest::End(std::string failure) {
    error = std::move(failure);
    isDone = true;
    progress = 1;
    // Destroys the transfer, possibly the one whose `Report` is calling, which must touch nothing
    // of its own afterwards.
    transfer.reset();
}

}  // namespace engine
