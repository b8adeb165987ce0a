#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/assets/Asset.hpp"
#include "engine/core/Handler.hpp"

namespace engine {

class HttpTransfer;
class Image;

/// One request over http or https, and its answer. It goes out at the start of the next frame, and changes only at
/// the start of a frame. Letting go of the last reference cancels it, unless it has a handler.
///
///     request = HttpRequest::Get(address);                                    // then ask IsDone() each frame
///     HttpRequest::Post(address, bytes)->WhenDone(On(this, &Shop::OnReply));  // void OnReply(HttpRequest&)
class HttpRequest : public std::enable_shared_from_this<HttpRequest> {
public:
    /// Names and values, sent as given.
    using Headers = std::vector<std::pair<std::string, std::string>>;

    /// An address that is not fit to be sent throws nothing: the request ends with an error.
    static std::shared_ptr<HttpRequest> Get(std::string_view address, Headers headers = {});
    static std::shared_ptr<HttpRequest> Post(std::string_view address, std::span<const std::uint8_t> bytes,
                                             Headers headers = {});
    static std::shared_ptr<HttpRequest> Post(std::string_view address, std::string_view text, Headers headers = {});
    ~HttpRequest();

    /// Called once, in a later frame, after success or failure; never after `Drop`.
    void WhenDone(Handler<HttpRequest&> handler);

    /// Seconds of real time from the making of the request until it fails. At rest there is no limit.
    void SetTimeOut(double seconds) { timeOut = seconds; }

    /// The same, counted from the last bytes that came: for a download that may take long but must not hang.
    void SetLongestSilence(double seconds) { longestSilence = seconds; }

    /// A larger answer is an error; at rest 16 MB. Counts only when set before the request goes out.
    void SetLargestReply(std::size_t bytes) { largestReply = bytes; }

    /// Cancels the request, which is then done with an error, and its handler.
    void Drop();

    bool IsDone() const { return isDone; }

    /// Empty while under way and after success. An answer with a status outside 200..299 is an error. It never holds
    /// the address, so it may be logged.
    const std::string& Error() const { return error; }

    /// The status of the answer; 0 without one.
    int Status() const { return status; }

    /// 0..1; 0 while the size is unknown, 1 when done.
    float Progress() const { return progress; }

    /// The body of the answer, also of one with an error status. Empty until done.
    const std::vector<std::uint8_t>& Bytes() const { return reply; }

    /// The same without a byte-order mark.
    std::string Text() const;

    /// The answer as a picture, decoded anew at each call; none after an error, or when it is no PNG or JPEG.
    Held<Image> Picture() const;

    /// What was asked.
    const std::string& Address() const { return address; }
    bool IsPost() const { return isPost; }
    const std::vector<std::uint8_t>& SentBytes() const { return sentBytes; }

private:
    friend class HttpTransfer;
    friend class Net;

    HttpRequest(std::string_view target, Headers headers);

    /// Why the request cannot be sent, or the empty text.
    std::string Flaw() const;
    bool IsOverdue() const;
    void Answer(int answerStatus, std::vector<std::uint8_t> body);
    void End(std::string failure);

    std::string address;
    Headers sentHeaders;
    std::vector<std::uint8_t> sentBytes;
    bool isPost = false;
    double madeAt;
    double timeOut;
    double heardAt = madeAt;
    double longestSilence = timeOut;
    std::size_t largestReply = std::size_t{16} << 20;
    Handler<HttpRequest&> whenDone;

    bool isSent = false;
    bool isDone = false;
    std::unique_ptr<HttpTransfer> transfer;
    float progress = 0;
    int status = 0;
    std::string error;
    std::vector<std::uint8_t> reply;
};

}  // namespace engine
