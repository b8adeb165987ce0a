/*
 * Runs one request over libcurl, on a multi handle that all transfers share. The constructor sets
 * up an easy handle and joins it to the shared one; `MoveAll` then drives the traffic, during
 * which `Receive` gathers the body, and stores the result of each transfer that ended. `Report`,
 * called afterwards, passes progress or the outcome to the request. The request owns the transfer,
 * so the reference back stays valid.
 */
#include "engine/net/HttpTransfer.hpp"

#include "engine/core/Clock.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/core/Static.hpp"
#include "engine/core/Text.hpp"
#include "engine/net/HttpRequest.hpp"

namespace engine {
namespace {

constexpr long MostRedirects = 8;

}  // namespace

// Global set-up comes before the first handle and global clean-up after the last, since each
// transfer holds a share of this.
struct HttpTransfer::Connections {
    Connections() {
        curl_global_init(CURL_GLOBAL_DEFAULT);
        all = curl_multi_init();
    }

    ~Connections() {
        curl_multi_cleanup(all);
        curl_global_cleanup();
    }

    CURLM* all;
};

std::shared_ptr<HttpTransfer::Connections> HttpTransfer::SharedConnections() {
    static Static<std::shared_ptr<Connections>> shared{[] { return std::make_shared<Connections>(); }};
    return *shared;
}

HttpTransfer::HttpTransfer(HttpRequest& owner)
    : request(owner), connections(SharedConnections()), handle(curl_easy_init()) {
    curl_easy_setopt(handle, CURLOPT_URL, Replace(request.address, " ", "%20").c_str());
    curl_easy_setopt(handle, CURLOPT_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(handle, CURLOPT_FOLLOWLOCATION, 1L);
    curl_easy_setopt(handle, CURLOPT_MAXREDIRS, MostRedirects);
    curl_easy_setopt(handle, CURLOPT_MAXFILESIZE_LARGE, Saturated<curl_off_t>(request.largestReply));
    // Without this, cancelling a request holds the frame until its name look-up has ended.
    curl_easy_setopt(handle, CURLOPT_QUICK_EXIT, 1L);
    // Leads back from the easy handle to this object in `MoveAll`; the object must therefore stay
    // at its address.
    curl_easy_setopt(handle, CURLOPT_PRIVATE, this);
    curl_easy_setopt(handle, CURLOPT_WRITEDATA, this);
    curl_easy_setopt(handle, CURLOPT_WRITEFUNCTION, &Receive);
    if (request.isPost) {
        // The library does not copy the body: `sentBytes` has to stay unchanged while the transfer
        // lives.
        const std::vector<std::uint8_t>& body = request.sentBytes;
        curl_easy_setopt(handle, CURLOPT_POSTFIELDSIZE_LARGE, Saturated<curl_off_t>(body.size()));
        // Given null, the library would send the program's standard input.
        curl_easy_setopt(handle, CURLOPT_POSTFIELDS, body.empty() ? "" : reinterpret_cast<const char*>(body.data()));
    }
    SetHeaders();
    // A result set here makes the transfer count as ended, so the next `Report` fails the request.
    if (curl_multi_add_handle(connections->all, handle) != CURLM_OK) result = CURLE_FAILED_INIT;
}

HttpTransfer::~HttpTransfer() {
    // The easy handle leaves the shared one before it is cleaned up; the header list, which the
    // library does not copy, goes last.
    curl_multi_remove_handle(connections->all, handle);
    curl_easy_cleanup(handle);
    curl_slist_free_all(headers);
}

// To the library "Name:" means "leave this header out", and "Name;" an empty one.
void HttpTransfer::SetHeaders() {
    // Keeps the library from announcing a large body and waiting for the server's consent before
    // sending it.
    headers = curl_slist_append(headers, "Expect:");
    for (const auto& [name, value] : request.sentHeaders)
        headers = curl_slist_append(headers, (value.empty() ? name + ";" : name + ": " + value).c_str());
    curl_easy_setopt(handle, CURLOPT_HTTPHEADER, headers);
}

void HttpTransfer::MoveAll(int waitMs) {
    CURLM* all = SharedConnections()->all;
    if (waitMs > 0) curl_multi_poll(all, nullptr, 0, waitMs, nullptr);
    int count = 0;
    curl_multi_perform(all, &count);
    while (const CURLMsg* ended = curl_multi_info_read(all, &count)) {
        HttpTransfer* transfer = nullptr;
        curl_easy_getinfo(ended->easy_handle, CURLINFO_PRIVATE, &transfer);
        transfer->result = ended->data.result;
    }
}

void HttpTransfer::Report() {
    if (!result) {
        curl_off_t size = 0;
        curl_easy_getinfo(handle, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &size);
        if (size > 0) request.progress = Clamp01(static_cast<float>(received.size()) / static_cast<float>(size));
        return;
    }
    if (result == CURLE_FILESIZE_EXCEEDED || result == CURLE_WRITE_ERROR) return request.End(TooLarge);
    if (result != CURLE_OK) return request.End(curl_easy_strerror(*result));
    long status = 0;
    curl_easy_getinfo(handle, CURLINFO_RESPONSE_CODE, &status);
    // The body moves into the parameter before `End` destroys this transfer.
    request.Answer(Saturated<int>(status), std::move(received));
}

std::size_t HttpTransfer::Receive(char* bytes, std::size_t, std::size_t size, void* transfer) {
    auto& self = *static_cast<HttpTransfer*>(transfer);
    // Taking fewer bytes than were given makes the library stop with `CURLE_WRITE_ERROR`, which
    // `Report` turns into `TooLarge`.
    if (self.received.size() + size > self.request.largestReply) return 0;
    self.request.heardAt = Clock::RealTime();
    const auto* first = reinterpret_cast<const std::uint8_t*>(bytes);
    self.received.insert(self.received.end(), first, first + size);
    return size;
}

}  // namespace engine
